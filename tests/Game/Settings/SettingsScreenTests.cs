/*
 * Plays through the settings menu and checks that a switch, the language or the deletion of the
 * account holds whatever interrupts it: a restart, a lost connection, a sign-out or another
 * window. Changes are collected while the menu is open and told to the server when it closes, so
 * many tests break in between the press and the arrival of the message. SentSettings listens to
 * what the client sends, while UserAppSettings shows what it holds itself. The tests of the
 * deletion also look at the server's list of players.
 */
using Tarvo.Engine.UI;
using Tarvo.Game.Foundation.Texts;
using Tarvo.Game.Server.Bus;
using Tarvo.Game.Settings;
using Tarvo.Game.Shell;
using Tarvo.Game.Teams;
using Tarvo.LocalServer.Social;
using Tarvo.Rules;

namespace Tarvo.Tests.Game.Settings;

public sealed class SettingsScreenTests : WorldTest
{
    [Fact]
    public void A_switch_holds_when_the_window_is_closed_over_the_open_settings()
    {
        // The restart comes while the menu is still open, so the switch can't rely on its closing
        // to be kept.
        Player.InSettings().Presses("backgroundMusicSetting").Restarts().InSettings();

        Assert.False(Player.IsOn("backgroundMusicSetting"));
    }

    [Fact]
    public void Closing_tells_the_server_once_of_what_really_changed()
    {
        var sent = SentSettings();
        // The sound is switched twice and is back where it was, so it is missing from the message
        // below. Turning off showMessages takes pushBuddyMessage with it.
        Player.InSettings().Presses("soundSetting").Presses("soundSetting").Presses("batterySave").Presses("showMessages");
        Assert.Empty(sent);

        // The second opening changes nothing, and its closing adds no message to the list.
        Player.Hits(Key.Escape).Presses("Settings").Presses("Close");

        Assert.Equal(["batterySave=True showMessages=False pushBuddyMessage=False"], sent);
        // The switch for the battery also acts on the client at once, by a lower frame rate.
        Assert.Equal(30, Player.Engine.Screen.TargetFrameRate);
    }

    [Fact]
    public void A_switch_keeps_its_last_value_when_a_menu_without_it_is_closed()
    {
        // The switch is pressed at the table and again in the lobby, so the later value is the one
        // to keep.
        Player.JoinsTable(GAME_TYPES.SOLO).Presses("SideMenu").Presses("singleCardAutoplay").Presses("TABLE_MENU.LEAVE");
        Player.EscapesToLobby().InSettings().Presses("singleCardAutoplay").Presses("Close");

        // The side menu of this game doesn't have the switch. Its closing mustn't write back what
        // the menu at the first table had.
        Player.JoinsTable(GAME_TYPES.OKEY_CLASSIC).Presses("SideMenu").Hits(Key.Escape).Waits(1);

        Assert.False(Player.Ask(() => UserAppSettings.SingleCardAutoplay));
    }

    [Fact]
    public void The_settings_follow_what_is_switched_on_over_them()
    {
        Player.InSettings().Presses("showMessages");
        world.Server.Get<FriendRequests>().Ask(Player.Computer(0), Player.OnServer);

        // ACTIVATE turns the messages on again while the settings lie open below. They are closed
        // last and mustn't overwrite this with the value from before.
        Player.Presses("SOCIALIZING.TOAST.SHOW").Presses("ACTIVATE").Presses("Socilazing/Close").Presses("Settings/Close").Waits(1);

        Assert.True(Player.Ask(() => UserAppSettings.BuddyMessage));
    }

    [Fact]
    public void Settings_and_language_hold_after_a_sign_out_and_a_restart()
    {
        Player.InSettings().Presses("backgroundMusicSetting").Presses("English").Presses("Türkçe").WaitsToRead("Ayarlar");

        Player.Presses("SETTINGS.LOGOUT").WaitsFor(Menus.Login).Restarts().WaitsFor(Menus.Login);
        // The first check comes before a sign-in, when only the device can know the values. The
        // second comes after it, when the account's settings have arrived.
        AssertHold();
        Player.InLobby();
        AssertHold();

        void AssertHold() =>
            Assert.Equal((false, "turkish"), Player.Ask(() => (UserAppSettings.BackgroundMusic, Localization.LanguageCode)));
    }

    [Fact]
    public void Another_language_brings_no_mark_back_for_an_invitation_that_was_seen()
    {
        Player.InLobby().WaitsForTeamCompany();
        // There has to be a mark at first, or its absence at the end would prove nothing.
        Assert.True(Player.The<TeamNotificationBadge>().IsOn);

        Player.OpensTeams().Waits(1).Hits(Key.Escape).InSettings().Presses("English").Presses("Türkçe").WaitsToRead("Ayarlar").Waits(1);

        Assert.False(Player.The<TeamNotificationBadge>().IsOn);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)] // closes the window over the menu
    public void What_was_switched_at_an_offline_table_holds_from_the_next_sign_in_on(bool quits)
    {
        Player.PlaysOffline(GAME_TYPES.SOLO).WaitsForGame().Presses("SideMenu").Presses("soundSetting");
        // Without quitting, the player goes from the offline table to the sign-in within the same
        // run. Otherwise the restart ends the game with the menu open.
        if (!quits) Player.Presses("OFFLINE.PLAY_ONLINE").Presses("InfoBox/Ok").Waits(1);

        Player.Restarts().InLobby();
        Assert.False(Player.Ask(() => UserAppSettings.Sound));
        // The second restart shows that the value was kept for good and not just applied to one
        // sign-in.
        Player.Restarts().InLobby();
        Assert.False(Player.Ask(() => UserAppSettings.Sound));
    }

    [Fact]
    public void A_switch_holds_when_the_connection_breaks_under_the_open_settings()
    {
        var sent = SentSettings();
        Player.InSettings().Presses("backgroundMusicSetting");
        world.Network.Links[0].Drop();
        Player.WaitsFor(Menus.Reconnect);
        // The lost connection closes the settings, and that closing has to save the switch like
        // one by the player.
        world.Until(() => !Player.Sees(Menus.Settings));

        Assert.False(Player.Ask(() => UserAppSettings.BackgroundMusic));
        // The change is sent once, not both at the closing and after the reconnection.
        Assert.Equal(["backgroundMusicSetting=False"], sent);
    }

    [Fact]
    public void A_switch_holds_when_its_message_hangs_until_the_connection_breaks()
    {
        Player.InSettings().Presses("backgroundMusicSetting").Presses("batterySave").Presses("soundSetting");
        // The message of the closing below would need 60 seconds and is still under way after 20,
        // when the settings are opened again.
        world.Network.Delay = 60;
        Player.Hits(Key.Escape).Waits(20).InSettings().Presses("soundSetting");
        // Two changes are open now: the message that hangs, with the sound off, and the menu,
        // where it is on again.
        world.Network.Links[0].Drop();
        world.Network.Delay = 0;
        Player.WaitsFor(Menus.Reconnect);
        world.Until(() => !Player.Sees(Menus.Reconnect));

        // The sound has to follow the later press, while the music keeps what was said in the lost
        // message.
        Assert.Equal((false, true), Player.Ask(() => (UserAppSettings.BackgroundMusic, UserAppSettings.Sound)));
        Assert.Equal(30, Player.Engine.Screen.TargetFrameRate);
    }

    [Fact]
    public void A_switch_holds_when_the_player_is_sent_out_under_the_open_settings()
    {
        Player.InSettings().Presses("backgroundMusicSetting").IsSentOut();

        Assert.False(Player.Ask(() => UserAppSettings.BackgroundMusic));
    }

    [Fact]
    public void The_questions_open_in_the_language_that_was_just_chosen()
    {
        Player.InSettings().Presses("English").Presses("Türkçe").WaitsToRead("Ayarlar").Presses("SETTINGS.FAQ");

        // The address carries the language, which has to be the new one although the menu was
        // opened in the old.
        Assert.EndsWith("/faq#turkish", Assert.Single(Player.Links));
    }

    [Fact]
    public void Voice_chat_goes_off_without_a_microphone_and_cannot_be_turned_on()
    {
        var sent = SentSettings();
        Toggle voice = null!;
        Player.InLobby().Do(() =>
        {
            // A toggle of its own is bound to the helper, so the rule can be tested without the
            // menu.
            var helper = new SettingsMenuHelper("test");
            voice = helper.Bound(Player.Engine.Create("Voice").Add<Toggle>(), USER_APP_SETTINGS.voiceChat);
            helper.SetStartValues();
        });
        // At the start the voice chat is turned off and the server told so, but without a dialog
        // that the player didn't ask for.
        Assert.Null(Player.Dialog);

        Player.Do(() => voice.IsOn = true).WaitsFor(Menus.InfoBox);
        // Turning it on by hand opens a box and flips the switch back. The list below shows that
        // nothing was sent for this.
        Assert.False(voice.IsOn);

        Player.Engine.HasMicrophone = () => true;
        Player.Do(() => voice.IsOn = true);
        Assert.Equal(["voiceChat=False", "voiceChat=True"], sent);
    }

    [Fact]
    public void A_deleted_account_is_gone_and_the_device_comes_back_as_a_new_guest_only_when_asked_to()
    {
        // The player is noted on the server's side now, because OnServer gives another one after
        // the new sign-in.
        var deleted = Player.InSettings().OnServer;
        var friend = world.Server.Players.Computers.First();
        world.Server.Get<Buddies>().Add(deleted, friend);
        Player.Presses("SETTINGS.DELETE_ACCOUNT").Presses("DELETE_USER.CONTINUE").WaitsToRead("DELETE_USER.AGREEMENT_WARNING");

        // CONTINUE without agreement has just led to a warning. It is closed, and the second
        // attempt agrees first.
        Player.Hits(Key.Escape).AgreesToDeletion().Presses("DELETE_USER.DELETE").WaitsToRead("DELETE_USER.LOGOUT_MESSAGE");

        Assert.DoesNotContain(deleted, world.Server.Players.All);
        Assert.DoesNotContain(deleted, world.Server.Get<Buddies>().Of(friend));
        Assert.Equal(0, deleted.Profile.Chips);
        Player.Presses("Ok").Waits(5);
        // Neither the time after Ok nor a restart signs the device in by itself. InLobby does, as
        // the player would, and gets a new id.
        Assert.False(Player.IsSignedIn);
        Assert.False(Player.Restarts().Waits(10).IsSignedIn);
        Assert.NotEqual(deleted.Id, Player.InLobby().OnServer.Id);
    }

    [Fact]
    public void A_deletion_without_a_connection_is_reported_as_failed_and_leaves_the_account_unmarked()
    {
        var account = Player.InSettings().AgreesToDeletion().OnServer;

        Player.ClicksWhileCutOff("DELETE_USER.DELETE").WaitsToRead("NOT_CONNECTED");

        // A mark left behind by the failed attempt would treat an account as deleted that still
        // exists on the server.
        Assert.False(Player.Ask(() => GameManager.Account!.IsDeleted));
        // Assert.Same asks for the same player object, so the client has returned to its account
        // and not to a new one.
        Assert.Same(account, Player.WaitsFor(Menus.Reconnect).Waits(6).OnServer);
    }

    [Fact]
    public void A_deletion_whose_message_hangs_until_the_connection_breaks_is_made_with_the_next_one()
    {
        var account = Player.InSettings().AgreesToDeletion().OnServer;
        // The deletion itself is held up here, so the server doesn't know of it when the link
        // drops. The client has to ask again on the next connection.
        world.Network.Delay = 60;
        Player.Presses("DELETE_USER.DELETE").Waits(1);
        world.Network.Links[0].Drop();
        world.Network.Delay = 0;

        Player.WaitsToRead("DELETE_USER.LOGOUT_MESSAGE");
        Assert.DoesNotContain(account, world.Server.Players.All);
    }

    [Fact]
    public void A_deletion_after_which_the_connection_breaks_makes_no_new_guest_unasked()
    {
        Player.InSettings().AgreesToDeletion();
        var link = world.Network.Links[0];
        // In contrast to the test above it is the answer that is lost, so the client can't know
        // whether the account still exists. It must not sign in as a new guest to find out.
        link.LosesAnswers = true;
        Player.Presses("DELETE_USER.DELETE").Waits(1);
        link.Drop();

        Player.WaitsToRead("DELETE_USER.LOGOUT_MESSAGE").Presses("Ok");
        Assert.False(Player.Restarts().Waits(10).IsSignedIn);
    }

    /// <summary>Fills with what the client tells the server of its settings from now on.</summary>
    List<string> SentSettings()
    {
        // One entry for each request, so the list also shows how many were sent. Call this before
        // the action, since the same list goes on filling after it was returned.
        List<string> sent = [];
        // The echo hears the request when the client sends it, even if it doesn't arrive. Names
        // and values travel in two lists of the same order: "sound" and true would become
        // "sound=True".
        Player.Do(() => new Echo<SetUserSettingsRequest>("setusersettings").AddListener(request => sent.Add(string.Join(' ',
            request.Params.Texts("settingName")!.Zip(request.Params.Bools("setting")!, (name, on) => $"{name}={on}")))));
        return sent;
    }
}
