/*
 * Tests voice chat at a table from end to end: what one player's headset hums must come out of
 * another's speaker, or must not. The constructor sets up a world of three players and gives the
 * first two a headset, and SitTogether brings those two to one table with open microphones. The
 * tests then press seats or keys, or act on the server, and wait until microphones, seat states
 * and heard samples follow. The last tests check the voice token by itself and a world whose
 * clients get no key.
 */
using Tarvo.Game.Shell;
using Tarvo.Game.Social;
using Tarvo.Game.Tables.Voice;
using Tarvo.Protocol;
using Tarvo.Rules;
using static Tarvo.Game.Tables.Voice.VoicePlayer;

namespace Tarvo.Tests.Game.Tables;

public sealed class TableVoiceTests : WorldTest
{
    readonly TestPlayer ada, bora;
    readonly Headset adas, boras;

    /// <summary>
    /// Prepare is handed to the clients of this world and gives them the voice key and the test
    /// network. The third player has no headset here; a test that needs one makes it itself.
    /// </summary>
    public TableVoiceTests() : base(new(players: 3,
        options: Headset.Server with { Vouch = PlatformSteps.TestNetworkServer.Vouch }, client: new() { Prepare = Prepare }))
    {
        (ada, bora) = (world.Players[0], world.Players[1]);
        (adas, boras) = (new(ada), new(bora));
    }

    [Fact]
    public void A_tone_comes_out_of_the_others_speaker_and_lights_the_seat_and_muting_stops_it()
    {
        SitTogether();
        var seat = bora.SeatOf(ada).VoicePlayer!;
        adas.Hums(frames: 10);
        world.Until(() => seat.MicState == MIC_STATES.SPEAKING);
        // Ten frames must arrive as exactly 9600 samples, so a frame holds 960. A lost or doubled
        // frame would keep this wait from ending well.
        world.Until(() => boras.Heard.Count == 9600);
        var tone = boras.Heard.TakeLast(4800).ToList();
        // Counts the steps from below zero to zero or above, which happen once in each wave. At a
        // rate of 48000, for example, 44 rises in 4800 samples would give 44 * 48000 / 4800 = 440.
        // Only the last half is measured, so the start of the sound has no influence.
        var rises = tone.Zip(tone.Skip(1)).Count(pair => pair is { First: < 0, Second: >= 0 });
        Assert.InRange(rises * boras.Rate / tone.Count, 430, 450);
        Assert.Empty(adas.Heard);

        // From here bora has muted ada's seat on his side only. Ada's own seat must still show
        // SPEAKING, which proves that the second hum was picked up and that the unchanged 9600
        // samples are due to the muting.
        bora.Presses(seat);
        adas.Hums(frames: 10);
        world.Until(() => ada.SeatOf(ada).VoicePlayer!.MicState == MIC_STATES.SPEAKING);
        ada.Presses("Voice");
        world.Until(() => !adas.IsMicrophoneOpen);
        Assert.Equal((MIC_STATES.MUTED, 9600), (seat.MicState, boras.Heard.Count));

        ada.Presses("Voice");
        world.Until(() => adas.IsMicrophoneOpen);
    }

    [Fact]
    public void The_microphone_closes_when_the_server_mutes_the_player_or_nobody_is_left_to_hear()
    {
        SitTogether();
        // The server's mute lasts three seconds. Nobody presses anything afterwards, so the
        // microphone must open again by itself.
        world.Server.Operator.Mute(ada.OnServer, TimeSpan.FromSeconds(3));
        world.Until(() => !adas.IsMicrophoneOpen);
        world.Wait(3);
        world.Until(() => adas.IsMicrophoneOpen);

        // With bora gone ada has no one to talk to, so her microphone must close as well and the
        // key must go out of use.
        bora.OnServer.Disconnect(null);
        world.Until(() => !adas.IsMicrophoneOpen && !boras.IsMicrophoneOpen);
        Assert.False(ada.CanPress("Voice"));
    }

    [Fact]
    public void A_newcomer_hears_the_others_but_is_only_heard_after_opening_the_microphone()
    {
        bora.InLobby().Follows(ada.CreatesTable(GAME_TYPES.SOLO)).WaitsForToast("VOICE_CHAT.MICROPHONE_OFF");
        // Two presses open the microphone and close it again, so bora listens with a closed one
        // from here on.
        bora.Presses("Voice").Waits(1).Presses("Voice").Waits(2);

        ada.Presses(ada.SeatOf(ada).VoicePlayer!);
        adas.Hums(frames: 5);
        world.Until(() => boras.Heard.Count > 0);

        Assert.False(boras.IsMicrophoneOpen);
    }

    [Fact]
    public void Nothing_says_that_an_open_microphone_is_off()
    {
        bora.InLobby().Follows(ada.CreatesTable(GAME_TYPES.SOLO)).WaitsForToast("VOICE_CHAT.MICROPHONE_OFF");

        // Opening the microphone must also take away the message that has just been waited for,
        // not merely keep a new one from appearing.
        bora.Presses(bora.SeatOf(bora).VoicePlayer!).Waits(1);

        Assert.False(bora.Reads("VOICE_CHAT.MICROPHONE_OFF"));
    }

    [Fact]
    public void Voice_chat_is_no_longer_new_once_its_key_was_pressed()
    {
        SitTogether();
        // SitTogether opens the microphones by pressing the seats and not the Voice key, so the
        // label must still be there at this point.
        Assert.True(ada.Reads("FEATURE.NEW"));

        Assert.False(ada.Presses("Voice").Reads("FEATURE.NEW"));
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Somebody_whom_the_player_has_muted_is_not_heard(bool isBefore)
    {
        ada.InLobby();
        bora.InLobby();
        // The mute is sent either from the lobby, before there is a voice channel, or at the
        // table, when both microphones are open. Both ways must lead to silence.
        if (isBefore) Mute();
        SitTogether();
        if (!isBefore) Mute();

        adas.Hums(frames: 5);
        world.Wait(1);

        Assert.Empty(boras.Heard);

        // Sends the social request itself instead of pressing the seat, and leaves half a second
        // for it to take effect.
        void Mute() => bora.Do(new BlockUnblockUserRequest(ada.OnServer.Id, BLOCK_STATUS.MUTE).Send).Waits(0.5);
    }

    [Fact]
    public void Who_was_muted_on_a_seat_stays_so_through_a_lost_connection()
    {
        ada.PlaysWithFriend(GAME_TYPES.OKEY_CLASSIC).Waits(2);
        ada.Presses(ada.SeatOf(bora).VoicePlayer!).Waits(1);

        // The seat is looked up again after the return, since the check is about the state shown
        // then and not about a view from before.
        ada.DropsAndReturns().Waits(3);

        Assert.Equal(MIC_STATES.MUTED, ada.SeatOf(bora).VoicePlayer!.MicState);
    }

    [Fact]
    public void Who_takes_the_seat_of_somebody_who_was_muted_there_is_heard()
    {
        bora.InLobby();
        // Bora creates the table here, so that it remains when ada leaves and her seat becomes
        // free for cem.
        ada.InLobby().Follows(bora.CreatesTable(GAME_TYPES.SOLO)).Waits(2);
        var seat = bora.SeatOf(ada).VoicePlayer!;
        bora.Presses(seat).Waits(1);
        Assert.Equal(MIC_STATES.MUTED, seat.MicState);

        ada.AsksToLeave().WaitsFor(Menus.MainLobby);
        var cem = world.Players[2].InLobby();
        // The object is not kept, as only what its constructor does to cem is needed.
        _ = new Headset(cem);
        cem.Follows(bora).Waits(2);

        // The pair proves two things at once: cem sits at the very view that ada had, and the
        // MUTED state that belonged to her has not passed on to him.
        Assert.Equal((seat, MIC_STATES.NOT_SPEAKING), (bora.SeatOf(cem).VoicePlayer!, seat.MicState));
    }

    [Fact]
    public void Who_closed_the_microphone_is_not_heard_at_the_next_table()
    {
        SitTogether();
        // SitTogether left the microphone open, so this press closes it.
        ada.Presses(ada.SeatOf(ada).VoicePlayer!);
        world.Until(() => !adas.IsMicrophoneOpen);

        ada.AsksToLeave().WaitsFor(Menus.MainLobby);
        bora.WaitsFor(Menus.InfoBox).Presses("Ok");
        bora.InLobby().Follows(ada.CreatesTable(GAME_TYPES.SOLO));
        // Bora's microphone opens without a press, which shows that his choice came along and that
        // the voice at the new table works. Only then does ada's closed microphone mean something.
        world.Until(() => boras.IsMicrophoneOpen);
        ada.Waits(2);

        Assert.False(adas.IsMicrophoneOpen);
    }

    [Fact]
    public void Who_signs_in_after_somebody_with_an_open_microphone_is_not_heard()
    {
        SitTogether();
        Assert.True(ada.Ask(() => WantsMicrophone));

        // The wish for an open microphone belongs to the account that expressed it, so it must be
        // gone when another one signs in on the same client.
        ada.SignsOut().SignsInAs("Elif Kaya");

        Assert.False(ada.Ask(() => WantsMicrophone));
    }

    [Fact]
    public void The_large_view_of_Okey_101_keeps_the_chat_and_an_open_microphone_in_sight()
    {
        ada.PlaysWithFriend(GAME_TYPES.OKEY_101);
        world.Until(() => ada.CanPress("Expand"), most: 120);
        ada.Presses(ada.SeatOf(ada).VoicePlayer!).Waits(1);
        // In the normal view this key is not offered, even after the microphone was switched on.
        // It must come up with the large view, which is awaited below through the turn of seat 1.
        Assert.False(ada.CanPress("OpenMicrophone/Microphone"));

        ada.HurriesUntil(() => ada.Referee!.SeatToMove == 1).Waits(3);
        world.Until(() => adas.IsMicrophoneOpen);

        Assert.True(ada.CanPress("TableChat"));
        ada.Presses("OpenMicrophone/Microphone");
        world.Until(() => !adas.IsMicrophoneOpen);
    }

    [Fact]
    public void A_spectator_is_not_admitted_even_with_the_key()
    {
        ada.PlaysWithFriend().Waits(1);
        var cem = world.Players[2].Follows(ada);
        var room = $"{ada.OnServer.Room!.Id}";
        // Key, account, channel and time are all in order, so a refusal can only come from cem
        // being a spectator and not from a bad token.
        string Token(string channel) => VoiceToken.Make(Headset.Server.VoiceKey, $"{cem.OnServer.Id}", channel, long.MaxValue);

        cem.Do(new VoiceLoginRequest(Token("")).Send).Do(new VoiceJoinRequest(room, Token(room)).Send).Waits(0.5);

        Assert.Equal(2, ada.Ask(() => VoiceChatManager.Instance.Participants.Count));
        Assert.False(cem.CanPress("Voice"));
        AssertLogged(cem, "Could not connect to voice channel");
    }

    [Fact]
    public void A_seat_without_a_voice_tells_why()
    {
        // A SOLO table that is joined this way has no voice, while one that a player creates has
        // it, as SitTogether shows. The other two reasons follow: a seat without a participant,
        // and a viewer who only watches.
        var cem = world.Players[2].JoinsTable(GAME_TYPES.SOLO).Waits(1);
        cem.Presses(cem.SeatOf(cem).VoicePlayer!).WaitsForToast("VOICE_CHAT.KNOCKOUT_CANT_BE_ACTIVE_INFO");
        cem.AsksToLeave().Presses("Ok").WaitsFor(Menus.MainLobby);

        ada.PlaysWithFriend().Waits(1);
        ada.Presses(ada.TableGame!.Players.First(seat => seat.VoicePlayer!.Participant == null).VoicePlayer!).WaitsForToast("VOICE_CHAT.EMPTY_SEAT");

        cem.Follows(ada).Waits(1).Presses(cem.SeatOf(ada).VoicePlayer!).WaitsForToast("VOICE_CHAT.SPECTATOR_CANT_BE_ACTIVE_INFO");
    }

    /// <summary>
    /// Each false row differs from the token in one value. The time limit is inclusive: a token
    /// made for 100 holds at 100 and no longer at 101.
    /// </summary>
    [Theory]
    [InlineData("key", "7", "3", 100, true)]
    [InlineData("other", "7", "3", 100, false)]
    [InlineData("key", "8", "3", 100, false)]
    [InlineData("key", "7", "4", 100, false)]
    [InlineData("key", "7", "3", 101, false)]
    public void A_token_holds_for_its_key_account_channel_and_time(string key, string account, string channel, long now, bool isValid) =>
        Assert.Equal(isValid, VoiceToken.IsValid(VoiceToken.Make("key", "7", "3", 100), key, account, channel, now));

    [Fact]
    public void Without_a_key_a_table_with_voice_offers_none_and_no_connection_is_tried()
    {
        // This world gets no Prepare, so its clients are not given the key that the shared world's
        // clients have.
        using var keyless = new World(players: 2, options: Headset.Server);
        var (eve, dan) = (keyless.Players[0], keyless.Players[1]);
        _ = new Headset(dan);
        // The status is read only after 45 seconds, so that a late attempt to connect would show
        // as well.
        dan.InLobby().Follows(eve.CreatesTable(GAME_TYPES.SOLO)).Waits(45);

        Assert.Equal(VoiceChatManager.VOICE_CHAT_STATUS.DEACTIVED, dan.Ask(() => VoiceChatManager.Status));
        Assert.False(dan.CanPress("Voice"));
    }

    static void Prepare()
    {
        Headset.UseKey();
        PlatformSteps.UseTestNetwork();
    }

    /// <summary>
    /// Leaves both players at one table with open microphones. A test that needs a closed one must
    /// press again, and a test about the Voice key can rely on its not having been pressed.
    /// </summary>
    void SitTogether()
    {
        bora.InLobby().Follows(ada.CreatesTable(GAME_TYPES.SOLO)).Waits(2);
        foreach (var player in (TestPlayer[])[ada, bora]) player.Presses(player.SeatOf(player).VoicePlayer!);
        world.Until(() => adas.IsMicrophoneOpen && boras.IsMicrophoneOpen);
    }
}
