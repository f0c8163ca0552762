using Tarvo.Rules;

namespace Tarvo.Tests.Rules;

/// <summary>A case for each game that has a referee.</summary>
public sealed class AllGames() : TheoryData<GAME_TYPES>(TableGames.All);
