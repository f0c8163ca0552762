using Tarvo.Engine.UI;
using Tarvo.Game.Shell;

namespace Tarvo.Tests.Game.Shell;

public sealed class PanelTests : WorldTest
{
    [Theory]
    [InlineData(Menus.SlotMachine, MiniGameTypes.SLOT_MACHINE, "Payoffs")]
    [InlineData(Menus.ScratchAndWin, MiniGameTypes.SCRATCH_AND_WIN, "GOLD_SCRATCHER/Prizes")]
    [InlineData(Menus.KnockOutMap, null, "Start")]
    public void Escape_closes_what_lies_on_top(Menus screen, MiniGameTypes? game, string panelButton)
    {
        if (game is { } miniGame) Player.OpensMiniGame(miniGame);
        else Player.OnKnockoutMap();
        Player.Presses(panelButton).OpensStore();

        Assert.False(Player.Hits(Key.Escape).Sees(Menus.Store));
        Assert.True(Player.Hits(Key.Escape).Sees(screen));
        Assert.False(Player.Hits(Key.Escape).Sees(screen));
    }
}
