namespace Tarvo.Rules;

/// <summary>Seconds that a table gives people to look before it goes on, alike with a server and against the computer.</summary>
public static class Pauses
{
    /// <summary>From the last card of a trick until somebody takes it. After the card's flight it lies still for 1.5.</summary>
    public const double FullTrick = 1.72;

    /// <summary>From the end of a round to the next deal, where the table itself tells what the round has brought.</summary>
    public const double BetweenRounds = 2.5;
}
