/*
 * Checks what the horse race and the Plinko room have in common: voice, chat, seats, computer
 * players and the ways in and out. Tests mostly take the game as a parameter, open it with
 * OpensMiniGame and then compare the seats on a screen with the room on the server. SeatOf works
 * through RoomSeat, which both games use, so it needs no knowledge of either screen. Voice tests
 * need a World with the options of Headset, and a Headset for each player who should have a
 * microphone.
 */
using Tarvo.Game.Lobby;
using Tarvo.Game.MiniGames.Rooms;
using Tarvo.Game.Shell;
using Tarvo.Game.Tables.Voice;
using Tarvo.LocalServer.Economy.MiniGames;

namespace Tarvo.Tests.Game.MiniGames;

/// <summary>What the rooms of all mini-games share.</summary>
public class RoomTests
{
    [Theory]
    [InlineData(MiniGameTypes.HORSE_RACE)]
    [InlineData(MiniGameTypes.PLINKO_ONLINE)]
    public void A_player_who_talks_is_seen_to_talk_and_leaving_closes_the_microphone(MiniGameTypes game)
    {
        using var world = new World(players: 2, options: Headset.Server, client: new() { Prepare = Headset.UseKey });
        var (ada, bora) = (world.Players[0], world.Players[1]);
        // Bora's headset is created for its effect alone, so only ada's is kept.
        var (adas, _) = (new Headset(ada), new Headset(bora));
        bora.OpensMiniGame(game);
        ada.OpensMiniGame(game).Waits(1).Presses(SeatOf(ada, ada).VoicePlayer!);
        world.Until(() => adas.IsMicrophoneOpen);
        world.Wait(1);
        var microphone = SeatOf(bora, ada).VoicePlayer!;
        // An open microphone is not enough: as long as ada is silent, bora must not see her as
        // talking.
        Assert.NotEqual(VoicePlayer.MIC_STATES.SPEAKING, microphone.MicState);

        adas.Hums(frames: 10);
        world.Until(() => microphone.MicState == VoicePlayer.MIC_STATES.SPEAKING);
        ada.Presses("Back").WaitsFor(Menus.MainLobby);
        world.Until(() => !adas.IsMicrophoneOpen);
    }

    [Fact]
    public void A_microphone_that_is_plugged_in_where_others_talk_turns_voice_on()
    {
        using var world = new World(players: 3, options: Headset.Server, client: new() { Prepare = Headset.UseKey });
        foreach (var other in world.Players.Skip(1)) other.OpensMiniGame(MiniGameTypes.HORSE_RACE);
        // Voice chat is switched off first, so that finding it on at the end can only come from
        // the steps in between.
        var ada = world.Player.InLobby().Do(() => UserAppSettings.SetAppSettings(USER_APP_SETTINGS.voiceChat, false, true));
        ada.OpensMiniGame(MiniGameTypes.HORSE_RACE).Presses("Voice").Presses("Cancel").LosesFocus();

        // The headset appears while the game is out of focus, and coming back into focus is the
        // moment at which the client has to notice it.
        _ = new Headset(ada);
        ada.Do(() => ada.Engine.SetFocus(true)).Waits(0.1);

        Assert.True(ada.Ask(() => UserAppSettings.VoiceChat));
    }

    /// <summary>
    /// Ada is moved by the server from one room to the next without passing the lobby, so nothing
    /// but the change of room itself can clear the old seats and chat.
    /// </summary>
    [Theory]
    [InlineData(MiniGameTypes.HORSE_RACE)]
    [InlineData(MiniGameTypes.PLINKO_ONLINE)]
    public void Going_straight_from_one_room_into_another_shows_who_sits_there_and_none_of_the_old_chat(MiniGameTypes game)
    {
        using var world = new World(players: 2);
        var (ada, bora) = (world.Players[0].OpensMiniGame(game), world.Players[1]);
        var first = ada.OnServer.Room!;
        // Fills ada's room with absent players until no place is left, because bora would
        // otherwise be seated beside her and there would be no second room.
        var hall = world.Server.Get<Halls>().Of(first)!;
        while (hall.HasPlace(first)) hall.Seat(ada.MeetsAbsentee("Somebody"), first);
        var second = bora.OpensMiniGame(game).OnServer.Room!;

        // The line is spoken in the first room before the move, so that the chat has something to
        // lose.
        hall.Seat(ada.SaysAtTable("Between us").Waits(0.5).OnServer, second);
        var seated = ada.Waits(0.5).All<RoomSeat>().Where(seat => seat.IsRealPlayer).Select(seat => seat.PlayerName);
        // Both sides are sorted because the test is about who is shown, not about which seat they
        // have.
        Assert.Equal(second.Players.Select(player => player.Profile.Name).Order(), seated.Order());
        Assert.DoesNotContain(ada.Presses("TableChat").Waits(0.5).Texts, text => text.Contains("Between us"));
    }

    [Theory]
    [InlineData(MiniGameTypes.HORSE_RACE)]
    [InlineData(MiniGameTypes.PLINKO_ONLINE)]
    public void A_friend_in_a_room_can_be_joined_there_from_the_lobby(MiniGameTypes game)
    {
        using var world = new World(players: 2);
        var (ada, bora) = (world.Players[0].InLobby(), world.Players[1].InLobby());
        ada.Befriends(bora);
        bora.OpensMiniGame(game);

        ada.Presses("Buddies/Join").Waits(1);

        // Comes before the comparison, which would also pass if both players were in no room at
        // all.
        Assert.NotNull(ada.OnServer.Room);
        Assert.Equal(bora.OnServer.Room, ada.OnServer.Room);
        Assert.True(SeatOf(bora, ada).IsRealPlayer);
    }

    /// <summary>
    /// As many players come as the room has seats, so a computer player that kept its place would
    /// leave somebody out. Each screen has to show the full list of names.
    /// </summary>
    [Theory]
    [InlineData(MiniGameTypes.HORSE_RACE, 8)]
    [InlineData(MiniGameTypes.PLINKO_ONLINE, 6)]
    public void Computer_players_make_room_for_friends_and_come_back_after_them(MiniGameTypes game, int seats)
    {
        using var world = new World(players: seats);
        foreach (var player in world.Players) player.OpensMiniGame(game);

        var names = world.Players.Select(player => player.Name).Order();
        foreach (var player in world.Players)
            Assert.Equal(names, player.All<RoomSeat>().Where(seat => seat.IsRealPlayer).Select(seat => seat.PlayerName).Order());

        // Everybody but the first player leaves, and within 10 seconds a computer player must be
        // back in the room.
        foreach (var friend in world.Players.Skip(1)) friend.Presses("Back").WaitsFor(Menus.MainLobby);
        Assert.Contains(world.Player.Waits(10).OnServer.Room!.Players, player => player.IsComputer);
    }

    [Fact]
    public void Somebody_who_joins_the_room_they_are_in_stays_there()
    {
        using var world = new World();
        var ada = world.Player.InLobby().OpensMiniGame(MiniGameTypes.HORSE_RACE);
        var room = ada.OnServer.Room!;

        ada.Do(() => new JoinFriendGameRequest(room.Id).Send());
        ada.Waits(1);

        // The second half checks that the server still knows the room under its id, so it was not
        // closed and replaced on the way.
        Assert.Equal((room, room), (ada.OnServer.Room, world.Server.Room(room.Id)));
    }

    [Theory]
    [InlineData(MiniGameTypes.HORSE_RACE, Menus.HorseRace, Menus.MainLobby)]
    [InlineData(MiniGameTypes.HORSE_RACE, Menus.HorseRace, Menus.Aviator)]
    [InlineData(MiniGameTypes.PLINKO_ONLINE, Menus.PlinkoOnline, Menus.MainLobby)]
    [InlineData(MiniGameTypes.PLINKO_ONLINE, Menus.PlinkoOnline, Menus.Aviator)]
    public void A_room_whose_screen_makes_way_is_left_and_can_be_joined_again(MiniGameTypes game, Menus room, Menus other)
    {
        using var world = new World();
        var ada = world.Player.OpensMiniGame(game).Waits(1);
        // A bet or a falling chip is under way when the screen closes, so leaving is tested in the
        // middle of a round.
        if (game == MiniGameTypes.HORSE_RACE) ada.BetsOn(2);
        else ada.DropsChips(1);

        // The screen is closed from outside, without the Back button, and the server must still
        // learn that the player has left.
        ada.Do(() => MenuManager.CloseAllMenus(other)).Waits(2);
        Assert.Null(ada.OnServer.Room);
        Assert.True(ada.Sees(other));

        ada.EscapesToLobby().OpensMiniGame(game).WaitsFor(room);
        Assert.NotNull(ada.OnServer.Room);
    }

    [Theory]
    [InlineData(MiniGameTypes.HORSE_RACE)]
    [InlineData(MiniGameTypes.PLINKO_ONLINE)]
    public void Logging_out_in_a_room_leads_to_the_login_screen_and_the_next_room_is_left_as_usual(MiniGameTypes game)
    {
        using var world = new World();
        var ada = world.Player.OpensMiniGame(game).Opens(Menus.Settings).Presses("SETTINGS.LOGOUT").Waits(1);
        // The box does not have to appear, so it is confirmed only when it is there.
        if (ada.Sees(Menus.InfoBox)) ada.Presses("Ok");

        // Goes through login, room and Back once more, which would get stuck if the logout had
        // left something of the old room behind.
        ada.WaitsFor(Menus.Login).InLobby().OpensMiniGame(game).Waits(1).Presses("Back").WaitsFor(Menus.MainLobby);
    }

    /// <summary>
    /// A seat carries the server's id as the name of its player property, hence the conversion to
    /// text. Single throws when nobody or more than one seat matches, so a player shown twice fails
    /// here.
    /// </summary>
    static RoomSeat SeatOf(TestPlayer looker, TestPlayer other) =>
        looker.All<RoomSeat>().Single(seat => seat.PlayerProp?.Name == $"{other.OnServer.Id}");
}
