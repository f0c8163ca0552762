/*
 * Presses things in opened scenes and checks what the player sees, hears or can read straight
 * afterwards. One group of tests covers the answer to a single press: the hand pointer, one click
 * sound, a button that is grey while the server is slow. The other covers presses in quick
 * succession, which must neither close what the first one opened nor get lost. Those tests that
 * click repeatedly look up the place once and then press at it, whatever lies there by then.
 */
using Tarvo.Engine.UI;
using Tarvo.Game.Shell;
using Tarvo.Game.Sounds;
using Tarvo.Game.Teams.Screens;

namespace Tarvo.Tests.Scenes;

/// <summary>Whoever presses something sees and hears at once that it was pressed.</summary>
public sealed class PressTests
{
    [Theory]
    [InlineData("MainLobby", "BIDDING", Menus.RoomSelection)]
    [InlineData("MainLobby", "Knockout", Menus.KnockOutMap)]
    [InlineData("MainLobby", "LEADERBOARD.ALL", Menus.Leaderboard)]
    [InlineData("MainLobby", "500,000", Menus.Store)]
    [InlineData("MiniProfile", "ProfileChips", Menus.Store)]
    [InlineData("Settings", "SETTINGS.PRIVACY", Menus.WebTextView)]
    public void A_tile_an_amount_and_a_link_answer_as_a_button_does(string scene, string name, Menus menu)
    {
        using var world = Scene.Named(scene).Open(new());
        var player = world.Player.PointsAt(name).Waits(0.2);
        // The pointer may rest on a part inside the control, such as its label, so the search goes
        // upwards from there.
        var control = player.Engine.Pointer.Hovered!.InParents<Control>()!;
        Assert.Equal((true, PointerShape.Hand), (control.IsHovered, player.Engine.Pointer.Shape));

        // Sounds played so far are counted first, because only the difference tells what this
        // press added: exactly one click, not two.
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
        // Set once the scene is open, so that only the press and what follows are slowed. With
        // half a second of delay the check right after the press comes before any answer.
        world.Network.Delay = 0.5;
        var player = world.Player.Presses(name);
        var button = player.Engine.Pointer.Target!.InParents<Button>()!;
        Assert.False(button.IsUsable);

        // Three times the delay, enough for the answer to arrive and the button to go.
        player.Waits(1.5);
        Assert.False(button.Object.ActiveInHierarchy);
    }

    [Theory]
    [InlineData("GameTable-bidding-bid", "Pot", "The first to take 10 tricks")]
    [InlineData("KnockOutMap", "Start", "$100,000")]
    [InlineData("MainLobby-batak", "SpadesTables", "TABLE_POPOVER.PUBLIC")]
    [InlineData("ScratchAndWin", "Prizes", "SCRATCH_AND_WIN.SERIES")]
    [InlineData("Store-features", "PRIVATE_TABLE/Section", "Open a table of your own")]
    public void A_double_click_doesn_t_close_what_it_opens(string scene, string name, string content)
    {
        using var world = Scene.Named(scene).Open(new());
        // Taken before the first press, since what opens may cover the thing and a search by name
        // would then miss it.
        var place = world.Player.PlaceOf(name);
        // Were the content readable already, finding it at the end would prove nothing.
        Assert.False(world.Player.Reads(content));

        world.Player.PressesAt(place).PressesAt(place).Waits(1);
        Assert.True(world.Player.Reads(content));
    }

    [Fact]
    public void Two_quick_hits_on_Enter_don_t_close_what_the_first_has_opened()
    {
        using var world = Scene.Named("KnockOutMap").Open(new());
        Assert.True(world.Player.Hits(Key.Enter).Hits(Key.Enter).Waits(1).Reads("$100,000"));
    }

    [Fact]
    public void Whoever_clicks_on_and_on_to_leave_a_race_gets_out_as_soon_as_it_is_over()
    {
        using var world = Scene.Named("HorseRace-photo-finish").Open(new());
        var back = world.Player.PlaceOf("Back");
        // Twelve clicks with 0.15 s after each make about 1.8 s of impatient clicking.
        for (var click = 0; click < 12; click++) world.Player.PressesAt(back).Waits(0.15);
        Assert.True(world.Player.Sees(Menus.MainLobby));
    }

    [Fact]
    public void Two_quick_clicks_on_the_head_of_a_column_sort_it_the_other_way_round()
    {
        using var world = Scene.Named("TeamView").Open(new());
        var head = world.Player.PlaceOf("OrderLEVEL");
        var first = world.Player.PressesAt(head).Waits(0.1).Ask(Top);

        // If the second click were swallowed as part of a double click, the order would stay and
        // the same member would be on top.
        Assert.NotEqual(first, world.Player.PressesAt(head).Waits(0.1).Ask(Top));

        // World Y grows upwards, so the row with the largest Y is the top one.
        int Top() => world.Player.All<TeamMemberItem>().MaxBy(row => row.Rect.WorldPosition.Y)!.Person.DbId;
    }
}
