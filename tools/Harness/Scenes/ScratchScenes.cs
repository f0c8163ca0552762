/*
 * Lists the scenes for the scratch card game, from the choice of cards to a finished one. Open
 * starts the game, Rub leaves a card half scratched, and BuyUntil plays card after card until the
 * result fits.
 */
namespace Tarvo.Harness.Scenes;

sealed class ScratchScenes : IScenes
{
    public IEnumerable<Scene> All =>
    [
        new("ScratchAndWin", player => Open(player)),
        new("ScratchAndWin-prizes", player => Open(player).Presses("GOLD_SCRATCHER/Prizes").Presses("BLUE_SCRATCHER/Prizes")),
        new("ScratchAndWin-fan", player => Open(player).Presses("Play").WaitsForFan().Waits(1.6)) { Rest = 0 },
        new("ScratchAndWin-hint", player => Open(player).WatchesVideo().PicksScratchCard().Waits(1)) { Rest = 0 },
        new("ScratchAndWin-scratching", player => Rub(Open(player).Presses("Play").PicksScratchCard().ScratchesRow(0))) { Rest = 0 },
        new("ScratchAndWin-won", player => BuyUntil(Open(player), prize => prize >= 0).Waits(0.4)) { Rest = 0 },
        new("ScratchAndWin-lost", player => BuyUntil(Open(player), prize => prize < 0).Waits(3)) { Rest = 0 },
    ];

    static TestPlayer Open(TestPlayer player) => player.OpensMiniGame(MiniGameTypes.SCRATCH_AND_WIN);

    /// <summary>
    /// The points are relative to the fifth field and turned into world positions, so the stroke
    /// follows the field if the layout moves. Nothing lifts the finger at the end.
    /// </summary>
    static TestPlayer Rub(TestPlayer player)
    {
        var field = player.ScratchFields[4].Rect;
        return player.HoldsAt(field.ToWorld(new(-300, -60))).MovesTo(field.ToWorld(new(-170, 60)))
            .MovesTo(field.ToWorld(new(-40, -190))).MovesTo(field.ToWorld(new(70, 30)));
    }

    /// <summary>
    /// Each check plays a whole card, so at least one is bought. An unwanted card is sat through
    /// before the next Play, and the wanted one is left on screen. A RewardIndex below zero counts
    /// as a loss.
    /// </summary>
    static TestPlayer BuyUntil(TestPlayer player, Func<int, bool> isWanted)
    {
        while (!isWanted(player.Presses("Play").PicksScratchCard().ScratchesCard().ScratchAnswer.RewardIndex)) player.SitsThroughCard();
        return player;
    }
}
