/*
 * Builds a new lesson on each call, chosen by a switch over the game type, so two calls never
 * share a step list.
 */
namespace Tarvo.Game.Tutorials.Lessons;

public static class TableLessons
{
    /// <summary>None for a game that has no lesson.</summary>
    public static GameTutorial? For(GAME_TYPES game) => game switch
    {
        GAME_TYPES.SOLO => new SoloTutorial(),
        GAME_TYPES.BIDDING => new BiddingTutorial(),
        GAME_TYPES.PAIRED => new PairedTutorial(),
        GAME_TYPES.DISCARD => new DiscardTutorial(),
        GAME_TYPES.OKEY_101 => new Vuri101Tutorial(),
        _ => null,
    };
}
