using Tarvo.Engine.UI;
using Tarvo.Game.Shell;
using Tarvo.Game.Sounds;

namespace Tarvo.Tests.Scenes;

/// <summary>What can be pressed but is no plain button answers as one does.</summary>
public sealed class PressTests
{
    [Theory]
    [InlineData("MainLobby", "BIDDING", Menus.RoomSelection)]
    [InlineData("MainLobby", "Knockout", Menus.KnockOutMap)]
    [InlineData("MainLobby", "LEADERBOARD.ALL", Menus.Leaderboard)]
    [InlineData("MainLobby", "500.000", Menus.Store)]
    [InlineData("MiniProfile", "ProfileChips", Menus.Store)]
    [InlineData("Settings", "SETTINGS.PRIVACY", Menus.WebTextView)]
    public void It_gets_lighter_and_sounds(string scene, string name, Menus menu)
    {
        using var world = Scene.Named(scene).Open(new());
        var player = world.Player.PointsAt(name).Waits(0.2);
        var control = player.Engine.Pointer.Hovered!.InParents<Control>()!;
        Assert.Equal((true, PointerShape.Hand), (control.IsHovered, player.Engine.Pointer.Shape));

        var heard = Clicks();
        player.Presses(name).WaitsFor(menu);
        Assert.Equal(heard + 1, Clicks());

        int Clicks() => player.Ask(() => AudioManager.Played.Count(sound => sound == SOUNDS.BUTTON_CLICK));
    }
}
