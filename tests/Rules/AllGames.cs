using Tarvo.Rules;
using static Tarvo.Rules.GAME_TYPES;

namespace Tarvo.Tests.Rules;

/// <summary>A case for each game that has a referee.</summary>
public sealed class AllGames() : TheoryData<GAME_TYPES>(SOLO, BIDDING, PAIRED, DISCARD, GAME358, SPADES, OKEY_CLASSIC, OKEY_101);
