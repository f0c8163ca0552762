using Tarvo.Engine;
using Tarvo.Engine.UI;
using Tarvo.Game.Foundation.Configs;
using Tarvo.Game.Foundation.Storage;
using Tarvo.Game.Look;
using Tarvo.Game.Settings;
using Tarvo.Game.Shell;
using Tarvo.Game.Shell.Theme;
using Tarvo.Game.Shell.Widgets;
using Tarvo.Game.Sounds;
using Tarvo.Protocol;

namespace Tarvo.Tests.Game.Platform;

public sealed class ThemeAndRatingTests
{
    static bool IsThemed(TestPlayer player) => player.All<UIUpdaterByTime>().Any();

    /// <summary>Puts a plate in place of each of these pieces.</summary>
    static ClientThemeViewModel ThemeWith(params ThemeElement.ObjectType[] pieces)
    {
        var theme = new ClientThemeViewModel(new SFSObject().PutText("appBundle", "spring").PutLong("endDate", long.MaxValue));
        theme.SetBundle(pieces.ToDictionary(piece => $"{piece}", object (_) => (Func<Component>)(() => Kit.Panel(Plates.Well))));
        return theme;
    }

    /// <summary>Starts the game anew when that day comes next.</summary>
    static TestPlayer OnDay(World world, int month, int day)
    {
        var now = world.Server.Clock.LocalNow;
        var noon = new DateTimeOffset(now.Year, month, day, 12, 0, 0, now.Offset);
        world.Server.Operator.AdvanceTo(noon > now ? noon : noon.AddYears(1));
        return world.Player.Restarts();
    }

    [Fact]
    public void The_seasons_theme_is_there_before_the_next_sign_in_and_goes_when_the_season_ends()
    {
        using var world = new World();
        Assert.False(IsThemed(OnDay(world, 1, 14).InLobby()));
        Assert.True(IsThemed(OnDay(world, 1, 16).InLobby()));

        world.Network.IsDown = true;
        Assert.True(IsThemed(OnDay(world, 1, 17).Waits(0.1)));
        Assert.False(IsThemed(OnDay(world, 2, 28).Waits(0.1)));
        Assert.False(world.Player.Ask(() => PlayerPrefsUtils.HasKey(PlayerPrefKeys.ActiveTheme)));
    }

    [Theory]
    [InlineData(1, 14, true)]
    [InlineData(2, 14, false)]
    public void A_season_begins_and_ends_at_midnight_in_an_open_game(int month, int day, bool isWinterTomorrow)
    {
        using var istanbul = new World(start: new(2030, month, day, 23, 50, 0, TimeSpan.FromHours(3)));
        Assert.Equal(!isWinterTomorrow, IsThemed(istanbul.Player.InLobby()));

        Assert.Equal(isWinterTomorrow, IsThemed(istanbul.Player.Idles(TimeSpan.FromMinutes(15))));
    }

    [Fact]
    public void Without_a_connection_a_season_ends_with_the_next_screen()
    {
        using var istanbul = new World(start: new(2030, 2, 14, 23, 50, 0, TimeSpan.FromHours(3)));
        var player = istanbul.Player.InLobby();
        Assert.Same(Music.Winter, player.Ask(() => AudioManager.CurrentMusic));
        istanbul.IsWebDown = true;
        istanbul.Network.Links[0].Drop();
        player.WaitsFor(Menus.InfoBox).WaitsFor(Menus.Login, most: 200).Idles(TimeSpan.FromMinutes(15));

        player.Presses("Ok").WaitsFor(Menus.GameTable).Waits(0.5).Hits(Key.Escape).WaitsFor(Menus.Login).Waits(1);

        Assert.NotSame(Music.Winter, player.Ask(() => AudioManager.CurrentMusic));
    }

    [Fact]
    public void What_a_theme_lays_over_the_lobby_takes_no_press_and_advertises_nothing_by_itself()
    {
        using var world = new World();
        var player = world.Player.InLobby();

        player.Do(() => ThemeController.OnThemeChange.Execute(ThemeWith(Enum.GetValues<ThemeElement.ObjectType>()))).Waits(0.1);

        Assert.True(IsThere(ThemeElement.ObjectType.ParticleEffect));
        Assert.False(IsThere(ThemeElement.ObjectType.MainMenuLabelBestOffer));
        player.Presses("Missions").WaitsFor(Menus.Missions);

        bool IsThere(ThemeElement.ObjectType type) => player.All<Graphic>().Any(graphic => graphic.Object.Name == $"Themed{type}");
    }

    [Fact]
    public void A_label_that_a_theme_replaces_before_it_is_seen_keeps_its_size()
    {
        using var world = new World();
        ThemeElement themed = null!, plain = null!;

        world.Player.InLobby().Do(() =>
        {
            themed = Kit.Label("Best price", 30).Themed(ThemeElement.ObjectType.StoreLabelBestPrice);
            plain = Kit.Label("Best price", 30).Themed(ThemeElement.ObjectType.StoreLabelMostPopular);
            Layouts.Row(themed, plain).Object.SetParent(MenuManager.GetLayer(MenuLayer.Popups));
            ThemeController.OnThemeChange.Execute(ThemeWith(ThemeElement.ObjectType.StoreLabelBestPrice));
        }).Waits(0.1);

        Assert.Equal(plain.Rect.Size, themed.Rect.Size);
    }

    [Fact]
    public void A_season_lasts_as_long_as_the_server_says_whatever_the_date_on_the_players_computer()
    {
        using var world = new World(client: new() { ClockError = TimeSpan.FromDays(60) });

        Assert.True(IsThemed(OnDay(world, 1, 16).InLobby()));
    }

    [Theory]
    [InlineData("{ damaged")]
    [InlineData("""{"bundleName":"../winter","endDateMs":9000000000000}""")]
    [InlineData("""{"bundleName":"unknown","endDateMs":9000000000000}""")]
    [InlineData("""{"bundleName":"winter","endDateMs":1}""")]
    public void A_stored_theme_that_is_of_no_use_does_not_block_the_servers(string stored)
    {
        using var world = new World();
        world.Player.Do(() => PlayerPrefsUtils.SetValue(PlayerPrefKeys.ActiveTheme, stored));

        Assert.True(IsThemed(OnDay(world, 1, 16).InLobby()));
    }

    [Theory]
    [InlineData("06:00:59", "night")]
    [InlineData("06:01", "day")]
    [InlineData("22:01", "night")]
    public void A_period_of_the_day_includes_its_last_minute(string time, string period) =>
        Assert.Equal(period, new ByTimeOfDay<string>((new(6, 0), "night"), (new(22, 0), "day")).At(TimeOnly.Parse(time)));

    [Theory]
    [InlineData(3, "https://store.example/game", false)]
    [InlineData(4, "https://store.example/game", true)]
    [InlineData(4, "http://127.0.0.1:8090/store/game", true)]
    [InlineData(4, null, false)]
    public void A_rating_is_sent_once_and_a_good_one_opens_the_store_page(int stars, string? store, bool opensStore)
    {
        List<string> serverLog = [];
        using var world = new World(options: new() { Log = serverLog.Add });
        var player = world.Player.InLobby();
        if (store != null) player.Do(() => GameConfigs.Instance.AppUrl = store);
        player.Opens(Menus.Rateus).Presses("RATE_US.SEND");

        player.Presses($"Star{stars}").Presses("RATE_US.SEND").Presses("Close").Opens(Menus.Rateus).Presses("SURVEY.OPEN").Waits(1);

        Assert.EndsWith($"gives {stars} stars", Assert.Single(serverLog));
        Assert.Equal(opensStore ? ["game", "survey"] : ["survey"], player.Links.Select(Path.GetFileName));
    }

    [Theory]
    [InlineData("RATE_US.STARS_1", "Face1")]
    [InlineData("RATE_US.STARS_4", "Face3")]
    [InlineData("RATE_US.STARS_2", "Star5", "Face1")]
    public void A_face_stands_for_the_nearest_of_its_stars(string verdict, params string[] presses)
    {
        using var world = new World();
        var player = world.Player.InLobby().Opens(Menus.Rateus);
        foreach (var name in presses) player.Presses(name);
        Assert.True(player.Reads(verdict));
    }

    [Fact]
    public void The_next_player_on_this_computer_is_asked_for_a_rating_too()
    {
        using var tour = new Tour();
        tour.Visit(Menus.Rateus);
        tour.Player.Presses("RATE_US.SEND").WaitsToRead("RATE_US_THANKS");

        tour.Visit(Menus.Rateus);

        Assert.True(tour.Player.Reads("RATE_US.STARS_4"));
    }

    [Fact]
    public void The_lobby_asks_for_a_rating_only_until_it_has_one()
    {
        using var world = new World();
        world.OffersPopups(AUTO_LB.RATE_US);
        var player = world.Player.InLobby();
        player.OnServer.SetOwn(new SFSVariable(UserVariableNames.CAN_SHOW_RATING, true));

        player.WaitsFor(Menus.Rateus).EscapesToLobby().Presses("RateUs").Presses("Star5").Presses("RATE_US.SEND").Presses("Close").Waits(1);

        Assert.False(player.CanPress("RateUs"));
    }

    [Fact]
    public void Whoever_closes_the_question_for_a_rating_is_not_asked_again_for_weeks()
    {
        using var world = new World();
        world.OffersPopups(AUTO_LB.RATE_US);

        Assert.Equal([true, false, false, true], Array.ConvertAll([0, 2, 20, 10], (int days) =>
        {
            var player = (days == 0 ? world.Player.InLobby() : world.Player.ReturnsAfter(days));
            player.OnServer.SetOwn(new SFSVariable(UserVariableNames.CAN_SHOW_RATING, true));
            return player.Waits(2).Sees(Menus.Rateus);
        }));
    }

    [Fact]
    public void Nor_do_the_news_open_for_it_again_once_it_was_read_there()
    {
        using var world = new World();
        world.OffersPopups(AUTO_LB.NEWSFEED);
        var player = world.Player.InLobby().WaitsFor(Menus.NewsFeed);
        player.OnServer.SetOwn(new SFSVariable(UserVariableNames.CAN_SHOW_RATING, true));
        player.Waits(0.5).Presses("Close").Presses("News").Presses("NEWSFEED.VERSION_HISTORY_TOGGLE").Presses("RATE_US").Waits(0.5);

        Assert.Equal([false, true], Array.ConvertAll([20, 12], (int days) =>
        {
            player.ReturnsAfter(days).OnServer.SetOwn(new SFSVariable(UserVariableNames.CAN_SHOW_RATING, true));
            return player.Waits(2).Sees(Menus.NewsFeed);
        }));
    }
}
