/*
 * Checks that Enter does what a screen's main button does: a named scene is opened, Enter is
 * pressed and the menu that follows is compared. A further test covers the moment when Enter must
 * not use up a choice.
 */
using Tarvo.Engine.UI;
using Tarvo.Game.Shell;

namespace Tarvo.Tests.Game.Shell;

public sealed class MainButtonTests
{
    [Theory]
    [InlineData("KnockOutRules", Menus.KnockOutMap)]
    [InlineData("KnockOutMap-fee", Menus.KnockOutMatching)]
    [InlineData("RoomSelection", Menus.GameTable)]
    [InlineData("OfflineGameSelection", Menus.GameTable)]
    [InlineData("OfflineGameSelection-in-game", Menus.GameTable)]
    [InlineData("GameResult-offline", Menus.GameTable)]
    [InlineData("TutorialOnboarding", Menus.GameTable)]
    [InlineData("TutorialFinish", Menus.GameTable)]
    [InlineData("LevelUp", Menus.RewardClaim)]
    [InlineData("FortuneWheel-prize", Menus.RewardClaim)]
    [InlineData("MegaphoneMessage", Menus.GlobalChat)]
    public void Enter_goes_on_as_the_main_button_does(string scene, Menus next)
    {
        using var world = Scene.Named(scene).Open(new());

        // The menu is read 0.6 seconds after the key, so a change that takes some frames still
        // counts.
        world.Player.Hits(Key.Enter).Waits(0.6);

        Assert.Equal(next, world.Player.Ask(() => MenuManager.CurrentMenu));
    }

    [Fact]
    public void Enter_during_the_celebration_of_a_level_does_not_give_away_the_choice_that_follows()
    {
        using var world = new World();

        // Enter falls half a second after LevelUp appears; three more seconds let whatever it set
        // going end before the button is tried.
        var player = world.Player.InLobby().ReachesNextLevel().WaitsFor(Menus.LevelUp).Waits(0.5).Hits(Key.Enter).Waits(3);

        Assert.True(player.CanPress("LevelUp/WatchVideo"));
    }
}
