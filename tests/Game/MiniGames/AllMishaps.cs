namespace Tarvo.Tests.Game.MiniGames;

/// <summary>A case for each way in which a play can go wrong.</summary>
public sealed class AllMishaps() : TheoryData<Mishap>(Enum.GetValues<Mishap>());
