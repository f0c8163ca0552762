/*
 * Plays the client in a test world and checks how windows, toasts and server messages lie over one
 * another and outlast a change of screen or connection. Tests steer Player through chained steps
 * and then ask which menu, text or button is there. Dimming is judged by the colour of a single
 * pixel of the lobby, taken by Corner.
 */
using Tarvo.Engine;
using Tarvo.Engine.UI;
using Tarvo.Game.Foundation.Texts;
using Tarvo.Game.Lobby;
using Tarvo.Game.Platform;
using Tarvo.Game.Shell;
using Tarvo.Game.Sounds;
using Tarvo.Rules;

namespace Tarvo.Tests.Game.Shell;

public sealed class PanelTests : WorldTest
{
    [Theory]
    [InlineData(Menus.SlotMachine, MiniGameTypes.SLOT_MACHINE, "Payoffs")]
    [InlineData(Menus.ScratchAndWin, MiniGameTypes.SCRATCH_AND_WIN, "GOLD_SCRATCHER/Prizes")]
    [InlineData(Menus.KnockOutMap, null, "Start")]
    public void Escape_closes_what_lies_on_top(Menus screen, MiniGameTypes? game, string panelButton)
    {
        // The knockout map is no mini game, so its case passes null and gets there by its own
        // path.
        if (game is { } miniGame) Player.OpensMiniGame(miniGame);
        else Player.OnKnockoutMap();
        Player.Presses(panelButton).OpensStore();

        // Three layers go one at a time: the first Escape closes the store, the second the panel,
        // which leaves the screen in sight, and the third the screen itself.
        Assert.False(Player.Hits(Key.Escape).Sees(Menus.Store));
        Assert.True(Player.Hits(Key.Escape).Sees(screen));
        Assert.False(Player.Hits(Key.Escape).Sees(screen));
    }

    [Fact]
    public void A_question_over_a_window_leaves_the_lobby_behind_as_bright_as_it_was()
    {
        var bright = Player.InLobby().Waits(0.5).Ask(Corner);
        var dark = Player.InSettings().Waits(0.5).Ask(Corner);
        // Proves that the pixel does react to dimming; without this the equalities below could
        // hold for no reason.
        Assert.NotEqual(bright, dark);

        // The question opens over a window that has already dimmed the lobby, so the same colour
        // means it is not dimmed twice.
        Assert.Equal(dark, Player.Do(MenuManager.ExitGame).Waits(0.5).Ask(Corner));
        Assert.Equal(dark, Player.Presses("Cancel").Waits(0.5).Ask(Corner));
        Assert.Equal(bright, Player.Hits(Key.Escape).Waits(0.5).Ask(Corner));
    }

    [Fact]
    public void A_small_window_that_belongs_to_a_large_one_leaves_the_lobby_behind_as_bright_as_it_was()
    {
        var dark = Player.FoundsTeam().Waits(0.5).Ask(Corner);

        Assert.Equal(dark, Player.Presses("TEAM.TEAM_VIEW.REQUESTS").Waits(0.5).Ask(Corner));
        Assert.Equal(dark, Player.Do(MenuManager.ExitGame).Waits(0.5).Ask(Corner));
        Assert.Equal(dark, Player.Presses("Cancel").Waits(0.5).Ask(Corner));
        Assert.Equal(dark, Player.Hits(Key.Escape).Waits(0.5).Ask(Corner));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_toast_with_a_button_hangs_beside_a_side_sheet(bool wasThereBefore)
    {
        Player.JoinsTable(GAME_TYPES.SOLO);
        if (!wasThereBefore) Player.Presses("SideMenu");
        Player.Do(() => InGameNotification.AddNotification(new("A friend is at a table", "", NotificationIconType.Regular, new())));
        // In this order the toast gets 0.2 seconds to appear before the sheet opens; in the other
        // case the sheet is there first. Both must end in the same layout.
        if (wasThereBefore) Player.Waits(0.2).Presses("SideMenu");
        Player.Waits(0.7);

        // The left edge of the toast must lie to the right of the sheet's Close button.
        Assert.True(CornersOf("Toast").Min.X > CornersOf("Close").Max.X);

        Quad CornersOf(string name) => Player.Engine.Root.AndChildren().Single(thing => thing.Name == name).Rect.WorldCorners;
    }

    [Fact]
    public void A_toast_on_screen_follows_the_language()
    {
        // The toast is added by key, and its button must be readable before the language changes,
        // or the test would only cover a toast created in Turkish.
        Player.InLobby().Do(() => InGameNotification.AddActionableWithLocalizationUnique(
            "NOT_CONNECTED", new(), SOUNDS.NOTIFICATION_BAR, NotificationIconType.Regular)).WaitsToRead("Go");

        Player.Do(() => Localization.LanguageCode = "turkish");

        Player.WaitsToRead("Git").WaitsToRead("Bağlantın yok. Lütfen tekrar dene.");
    }

    [Theory]
    [InlineData("NewsFeed", "News3")]
    [InlineData("TeamMenu-logos", "EDIT_AVATAR.CONFIRM")]
    [InlineData("MiniProfile-avatar-rent", "Duration0")]
    public void A_message_from_the_server_closes_nothing_below_it(string scene, string control)
    {
        Scene.Named(scene).Play(Player);

        // The control can be pressed only if the window it belongs to is still open and the
        // message no longer covers it.
        Assert.True(Player.Hears("say Hello").Presses("InfoBox/Ok").Waits(0.5).CanPress(control));
    }

    [Theory]
    [InlineData(0, false)]
    [InlineData(0.3, true)]
    public void The_sign_of_waiting_is_seen_only_when_the_answer_takes_a_while(double delay, bool isSeen)
    {
        var wasSeen = false;
        // Looks at each frame, because the sign may come and go while Player sits down; once seen,
        // it stays noted.
        Player.InLobby().FrameEnded += (_, _) => wasSeen |= Player.All<WaitingSuits>().Any(sign => sign.IsVisible());
        world.Network.Delay = delay;

        Player.SitsDown(GAME_TYPES.SOLO);

        Assert.Equal(isSeen, wasSeen);
    }

    [Fact]
    public void A_message_that_comes_on_the_way_to_a_table_can_still_be_read_when_the_game_has_begun()
    {
        // Sent directly, so that the message can arrive between the request and the start of the
        // game.
        Player.InLobby().Do(() => new QuickPlayRequest("public_1_100", JoinPath.quick_play_from_room).Send());
        Player.Hears("say Hello").WaitsForGame();

        Assert.True(Player.Waits(0.5).Reads("Hello"));
    }

    [Fact]
    public void Messages_wait_for_who_is_away_while_the_game_reconnects()
    {
        Player.InLobby().Hears("say Hello").Hears("say Goodbye");
        // Drops the link while neither message has been answered, so both must outlast the
        // reconnection and come back in their order.
        world.Network.Links[0].Drop();
        Player.WaitsFor(Menus.Reconnect);
        world.Until(() => Player.IsSignedIn);

        Player.Waits(1).WaitsToRead("Hello").Presses("InfoBox/Ok").WaitsToRead("Goodbye");
    }

    [Fact]
    public void A_message_comes_again_after_the_question_whether_to_go_on_reconnecting()
    {
        Player.InLobby().Hears("say Hello");
        // With the web down as well, reconnecting cannot succeed and the game comes to ask. It is
        // back before the button is pressed, so the next attempt can work.
        world.IsWebDown = true;
        world.Network.Links[0].Drop();
        Player.WaitsToRead("RECONNECT_OK_BTN");
        world.IsWebDown = false;

        Player.Presses("RECONNECT_OK_BTN").World.Until(() => Player.IsSignedIn);

        Assert.True(Player.Waits(1).Reads("Hello"));
    }

    /// <summary>The lowest part of the lobby, which no window covers.</summary>
    Color Corner()
    {
        // The picture is disposed on return, after the pixel has been read.
        using var screen = Camera.Shoot(Player);
        return screen[5, 1075];
    }
}
