using Tarvo.Engine.Sound;
using Tarvo.Game.Shell;
using Tarvo.Game.Sounds;
using Tarvo.Game.Tables.Messages;
using Tarvo.LocalServer.Lobby;
using Tarvo.Rules;

namespace Tarvo.Tests.Game.Sounds;

public sealed class AudioManagerTests : WorldTest
{
    TestPlayer Ada => world.Player;
    object? Heard => Ada.Ask(() => AudioManager.CurrentMusic);

    public AudioManagerTests() => OffersNoSeason(world);

    [Fact]
    public void With_sound_off_nothing_starts_but_every_loop_of_a_name_can_still_be_stopped()
    {
        Ada.InLobby().Do(() =>
        {
            AudioManager.Play(SOUNDS.TIMER);
            AudioManager.Play(SOUNDS.TIMER, delay: 30);
            AudioManager.Play(SOUNDS.MG_AV_GLIDE);
        });
        Switch(USER_APP_SETTINGS.soundSetting, false);
        Ada.Do(() => AudioManager.Play(SOUNDS.WIN));
        world.Wait(5);
        Assert.Equal([SOUNDS.TIMER, SOUNDS.TIMER, SOUNDS.MG_AV_GLIDE], Ada.Ask(() => AudioManager.Looping));
        Assert.DoesNotContain(SOUNDS.WIN, Ada.Ask(() => AudioManager.Played));

        Ada.Do(() => AudioManager.Stop(SOUNDS.TIMER));
        Assert.Equal([SOUNDS.MG_AV_GLIDE], Ada.Ask(() => AudioManager.Looping));
    }

    [Fact]
    public async Task Sound_that_is_switched_off_is_silent_at_once_and_what_still_plays_comes_back()
    {
        await Task.WhenAll(TableSounds.Clock.Prepare(), MiniGameSounds.Engine.Prepare());
        Ada.InLobby().Do(AudioManager.StopMusic).Waits(1).Do(() =>
        {
            AudioManager.Play(SOUNDS.MG_AV_GLIDE);
            AudioManager.Play(SOUNDS.TIMER, delay: 1);
        });
        Assert.NotEqual(0, Loudest());
        Switch(USER_APP_SETTINGS.soundSetting, false);
        Loudest(0.1);
        Assert.Equal(0, Loudest());
        Switch(USER_APP_SETTINGS.soundSetting, true);
        Assert.NotEqual(0, Loudest());
    }

    [Theory]
    [InlineData(GAME_TYPES.SOLO)]
    [InlineData(GAME_TYPES.OKEY_101)]
    public async Task What_another_seat_plays_is_heard_when_it_lands(GAME_TYPES game)
    {
        await Task.WhenAll(TableSounds.Cards.Concat(TableSounds.Tiles).Select(take => take.Prepare()));
        var isPlayed = false;
        Ada.JoinsTable(game).Do(() =>
            TableChannels.OnPlayCard.AddListener(e => isPlayed = e.CurrentPlayerId != Ada.TableGame!.Config.MyPlayerId));
        world.Until(() => isPlayed, frame: 0.01);
        Assert.Equal(0, Loudest(0.08));
        Assert.NotEqual(0, Loudest(0.1));
    }

    [Fact]
    public void The_lobby_s_music_stops_for_a_game_and_comes_back_after_it()
    {
        var lobby = Ada.InLobby().Ask(() => AudioManager.CurrentMusic);
        Assert.NotNull(lobby);

        Ada.JoinsTable(GAME_TYPES.SOLO);
        Assert.Null(Heard);

        Ada.HurriesToEnd().EscapesToLobby();
        Assert.Same(lobby, Heard);
    }

    [Fact]
    public async Task The_lobby_s_music_goes_on_where_a_game_has_interrupted_it()
    {
        var lateTone = new SoundClip(60, tape => tape.Add(Wave.Struck(0, new Ring(200, 60)), at: 20));
        await lateTone.Prepare();
        Ada.InLobby().Do(() => AudioManager.SetThemeMusic(lateTone));
        Loudest(30);

        Ada.Do(AudioManager.StopMusic);
        Loudest(1);
        Assert.Equal(0, Loudest());

        Ada.Do(AudioManager.SetDefaultMusic);
        Assert.NotEqual(0, Loudest());
    }

    [Fact]
    public async Task A_track_that_the_next_screen_replaces_is_not_heard()
    {
        await Music.Evening.Prepare();
        Ada.InLobby().Do(AudioManager.StopMusic).Waits(1).Do(() =>
        {
            AudioManager.SetMusic(Music.Evening);
            Loudest(0.05); // the speakers don't wait while a screen is built
            AudioManager.StopMusic();
        });
        Assert.Equal(0, Loudest());
    }

    [Fact]
    public void A_short_sound_with_several_causes_at_once_is_heard_once()
    {
        Ada.InLobby().Do(() =>
        {
            for (var place = 0; place < 3; place++) AudioManager.Play(SOUNDS.LEADERBOARD_PODIUM);
        });
        Assert.Single(Ada.Ask(() => AudioManager.Played), SOUNDS.LEADERBOARD_PODIUM);
        Ada.Waits(0.1).Do(() => AudioManager.Play(SOUNDS.LEADERBOARD_PODIUM));
        Assert.Equal(2, Ada.Ask(() => AudioManager.Played.Count(sound => sound == SOUNDS.LEADERBOARD_PODIUM)));
    }

    [Fact]
    public void A_privilege_that_unfolds_in_place_of_another_sounds_once()
    {
        Ada.InLobby().OpensStore().Presses("STORE.FEATURES").Presses("STORE.FEATURES.WHO_VIEW").Waits(1);
        var before = Ada.Ask(() => AudioManager.Played.Count());

        Ada.Presses("STORE.FEATURES.PRIVATE_TABLE");

        Assert.Equal([SOUNDS.TOOLTIP], Ada.Ask(() => AudioManager.Played.Skip(before).ToArray()));
    }

    [Fact]
    public void Tiles_that_were_drawn_and_thrown_while_the_window_stood_still_are_heard_once_each_way()
    {
        Ada.InLobby().Do(() =>
        {
            for (var turn = 0; turn < 4; turn++)
            {
                AudioManager.Play(SOUNDS.DISCARD_TILE);
                AudioManager.Play(SOUNDS.DISCARD_TILE, delay: 0.15f);
            }
        });
        Assert.Equal(2, Ada.Ask(() => AudioManager.Played.Count(sound => sound == SOUNDS.DISCARD_TILE)));
    }

    [Fact]
    public async Task Twelve_pegs_hit_in_one_long_frame_are_no_louder_than_one()
    {
        await MiniGameSounds.Pegs[0].Prepare();
        Ada.InLobby().Do(AudioManager.StopMusic);
        Assert.Equal(Ring(1), Ring(12));

        float Ring(int pegs)
        {
            Ada.Waits(1).Do(() =>
            {
                for (var peg = 0; peg < pegs; peg++) AudioManager.PlayOneShootAudio(MiniGameSounds.Pegs[0]);
            });
            return Loudest();
        }
    }

    [Fact]
    public void A_window_that_was_put_away_makes_no_music()
    {
        Ada.InLobby();
        foreach (var isAway in (bool[])[true, false])
        {
            PutAway(isAway);
            Assert.Same(isAway ? null : Music.Evening, Heard);
        }
    }

    [Fact]
    public async Task A_window_that_was_put_away_plays_no_cards_but_calls_the_player()
    {
        await Task.WhenAll(TableSounds.MyTurn.Prepare(), MiniGameSounds.Gallop.Prepare());
        Ada.InLobby().Do(() => AudioManager.Play(SOUNDS.MG_HR_HORSES_RUNNING));
        PutAway(true);
        Loudest();

        Ada.Do(() => AudioManager.Play(SOUNDS.PLAYING_CARD));
        Assert.Equal(0, Loudest());
        Ada.Do(() => AudioManager.Play(SOUNDS.MY_TURN));
        Assert.NotEqual(0, Loudest());

        PutAway(false);
        Assert.NotEqual(0, Loudest());
    }

    [Theory]
    [InlineData(GAME_TYPES.SOLO)]
    [InlineData(GAME_TYPES.OKEY_101)]
    public void A_game_begins_with_one_sound_at_a_time(GAME_TYPES game)
    {
        Ada.SitsDown(game);
        for (var frame = 0; frame < 500; frame++)
        {
            var before = Ada.Ask(() => AudioManager.Played.Count);
            world.Wait(0.02, frame: 0.02);
            Assert.InRange(Ada.Ask(() => AudioManager.Played.Skip(before).ToArray()).Length, 0, 1);
        }
    }

    [Fact]
    public void The_music_follows_its_switch_and_the_server_s_copy_at_the_sign_in()
    {
        Ada.InLobby();
        Assert.Same(Music.Evening, Heard);
        Switch(USER_APP_SETTINGS.backgroundMusicSetting, false);
        Assert.Null(Heard);
        Ada.Do(() => AudioManager.SetMusic(Music.MiniGames));
        Assert.Null(Heard);
        Switch(USER_APP_SETTINGS.backgroundMusicSetting, true);
        Assert.Same(Music.MiniGames, Heard);

        // As another device would: only the server knows.
        Ada.Do(() => new SetUserSettingsRequest((USER_APP_SETTINGS.backgroundMusicSetting, false)).Send());
        world.Wait(1);
        Ada.Restarts().InLobby();
        Assert.Null(Heard);
    }

    [Fact]
    public void A_faded_track_comes_back_and_a_theme_s_track_stands_in_for_the_default()
    {
        Ada.InLobby().Do(() => AudioManager.SetThemeMusic(Music.Winter)).Do(() => AudioManager.FadeOutMusic(1));
        world.Wait(2);
        Assert.Null(Heard);
        PutAway(true);
        PutAway(false);
        Assert.Null(Heard);
        Ada.Do(AudioManager.SetDefaultMusic);
        Assert.Same(Music.Winter, Heard);
        Ada.Do(() => AudioManager.SetThemeMusic(null));
        Assert.Same(Music.Evening, Heard);
    }

    [Fact]
    public void A_season_that_begins_during_a_game_is_heard_after_it()
    {
        Ada.JoinsTable(GAME_TYPES.SOLO).Do(() => AudioManager.SetThemeMusic(Music.Winter));
        Assert.Null(Heard);

        Ada.HurriesToEnd().EscapesToLobby();
        Assert.Same(Music.Winter, Heard);
    }

    [Fact]
    public void The_track_that_the_remote_configuration_chooses_plays_from_the_start()
    {
        const string config = """{"background_music": 1, "ads_config": {}}""";
        using var other = new World(client: new() { Prepare = () => PlatformSteps.UseRemoteConfig(config) });
        OffersNoSeason(other);

        Assert.Same(Music.Teahouse, other.Player.InLobby().Ask(() => AudioManager.CurrentMusic));
    }

    [Fact]
    public void An_unknown_variant_is_logged_and_the_usual_track_plays()
    {
        Ada.InLobby().Do(() => AudioManager.SetVariant(3));
        Assert.Same(Music.Evening, Heard);
        AssertLogged(Ada, "Variant music not found for variant: 3");
    }

    /// <summary>The winter has its own music.</summary>
    static void OffersNoSeason(World world) => world.Server.Get<Themes>().Change(numbers => numbers with { Seasons = [] });

    float Loudest(double seconds = 2)
    {
        var heard = new float[(int)(seconds * Tape.Rate) * 2];
        Ada.Engine.Sounds.Mix(heard);
        return heard.Max(Math.Abs);
    }

    void PutAway(bool isAway)
    {
        using (Ada.Engine.Enter()) Ada.Engine.SetPaused(isAway);
    }

    void Switch(USER_APP_SETTINGS setting, bool isOn) => Ada.Do(() => UserAppSettings.SetAppSettings(setting, isOn, sendToServer: false));
}
