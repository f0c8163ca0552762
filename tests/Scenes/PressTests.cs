using Tarvo.Engine.UI;
using Tarvo.Game.Shell;
using Tarvo.Game.Sounds;

namespace Tarvo.Tests.Scenes;

/// <summary>Whoever presses something sees and hears at once that it was pressed.</summary>
public sealed class PressTests
{
    [Theory]
    [InlineData("MainLobby", "BIDDING", Menus.RoomSelection)]
    [InlineData("MainLobby", "Knockout", Menus.KnockOutMap)]
    [InlineData("MainLobby", "LEADERBOARD.ALL", Menus.Leaderboard)]
    [InlineData("MainLobby", "500.000", Menus.Store)]
    [InlineData("MiniProfile", "ProfileChips", Menus.Store)]
    [InlineData("Settings", "SETTINGS.PRIVACY", Menus.WebTextView)]
    public void A_tile_an_amount_and_a_link_answer_as_a_button_does(string scene, string name, Menus menu)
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

    [Theory]
    [InlineData("GameTable-private", "GAME_START.START")]
    [InlineData("GameTable-private", "Kick")]
    [InlineData("SitBack", "SIT_BACK.BUTTON")]
    public void A_button_is_grey_until_a_slow_server_answers(string scene, string name)
    {
        using var world = Scene.Named(scene).Open(new());
        world.Network.Delay = 0.5;
        var player = world.Player.Presses(name);
        var button = player.Engine.Pointer.Target!.InParents<Button>()!;
        Assert.False(button.IsUsable);

        player.Waits(1.5);
        Assert.False(button.Object.ActiveInHierarchy);
    }

    [Theory]
    [InlineData("GameTable-bidding-bid", "Pot", "The first to take 10 tricks")]
    [InlineData("KnockOutMap", "Start", "$100.000")]
    [InlineData("MainLobby-batak", "SpadesTables", "TABLE_POPOVER.PUBLIC")]
    [InlineData("ScratchAndWin", "Prizes", "SCRATCH_AND_WIN.SERIES")]
    [InlineData("Store-features", "PRIVATE_TABLE/Section", "Open a table of your own")]
    public void A_double_click_doesn_t_close_what_it_opens(string scene, string name, string content)
    {
        using var world = Scene.Named(scene).Open(new());
        var place = world.Player.PlaceOf(name);
        Assert.False(world.Player.Reads(content));

        world.Player.PressesAt(place).PressesAt(place).Waits(1);
        Assert.True(world.Player.Reads(content));
    }
}
