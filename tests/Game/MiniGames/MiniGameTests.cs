using Tarvo.Game.Shell;

namespace Tarvo.Tests.Game.MiniGames;

/// <summary>What mini-games share.</summary>
public class MiniGameTests : WorldTest
{
    [Theory]
    [InlineData(MiniGameTypes.SLOT_MACHINE)]
    [InlineData(MiniGameTypes.SCRATCH_AND_WIN)]
    [InlineData(MiniGameTypes.AVIATOR)]
    public void Without_chips_for_the_stake_the_play_button_leads_to_the_store(MiniGameTypes game) =>
        Player.OpensMiniGame(game).Has(chips: 50).WaitsToRead("SLOT_MACHINE.BUY_CHIP").Presses("Play").WaitsFor(Menus.Store);
}
