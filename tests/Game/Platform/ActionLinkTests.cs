/*
 * Follows links into the game from each place they can come from: the command line, a second start
 * of the program, a file in the inbox and a click while playing. DynamicLinkHelper takes the JSON
 * out of the link's jref parameter and holds the event until the player is in the lobby, while
 * SFSActions.Execute acts on such JSON directly. LinkHandover lets one program own a folder and
 * take the links of later starts. The last tests go the other way, with share buttons that ask the
 * server for a link, copy it and remember it.
 */
using Tarvo.App;
using Tarvo.Engine.UI;
using Tarvo.Game.Foundation.Configs;
using Tarvo.Game.Foundation.Storage;
using Tarvo.Game.Missions.Screens;
using Tarvo.Game.Platform;
using Tarvo.Game.Shell;
using Tarvo.Game.Shell.Links;
using Tarvo.Rules;

namespace Tarvo.Tests.Game.Platform;

public sealed class ActionLinkTests
{
    /// <summary>
    /// The plus sign tests the decoding: it is escaped as %2B and must come back as a plus, not as
    /// a space.
    /// </summary>
    const string OpenPage = """{"evt":"open_url","url":"https://example.org/a+b"}""", Page = "https://example.org/a+b";

    /// <summary>
    /// Another parameter stands before jref, so the parser has to find it by name. Escaping keeps
    /// quotes, braces and ampersands of the JSON from breaking the query.
    /// </summary>
    static string Link(string json) => $"tarvo://open?x=1&jref={Uri.EscapeDataString(json)}";

    /// <summary>
    /// Skips the link and its waiting and executes the JSON at once. True means that the event was
    /// dealt with, which includes cases where nothing opens.
    /// </summary>
    static bool Follows(TestPlayer player, string json)
    {
        var isHandled = false;
        player.Do(() => isHandled = SFSActions.Execute(json));
        return isHandled;
    }

    [Fact]
    public void A_link_on_the_command_line_runs_once_when_the_lobby_is_there()
    {
        var options = Options.Parse(["--data", "folder", Link(OpenPage)]);
        // The link is parsed while the client is being prepared, long before there is a lobby, so
        // it has to be held.
        using var world = new World(client: new() { Prepare = () => DynamicLinkHelper.ParseDynamicLink(options.Link!) });
        Assert.Empty(world.Player.Links);

        // Opening a screen and closing it brings the player back to the lobby. The link must have
        // been used up by then, or the page would open twice.
        var player = world.Player.InLobby().Opens(Menus.Rateus).Hits(Key.Escape).Waits(1);

        Assert.Equal([Page], player.Links);
    }

    [Fact]
    public void Every_link_that_is_followed_in_one_visit_to_the_lobby_works()
    {
        using var world = new World();
        var player = world.Player.InLobby();

        // Both rounds use the same link without leaving the lobby, so neither the repetition nor
        // the missing change of screen may keep the second from working.
        for (var i = 0; i < 2; i++) player.Do(() => DynamicLinkHelper.ParseDynamicLink(Link(OpenPage))).Waits(2);

        Assert.Equal([Page, Page], player.Links);
    }

    [Fact]
    public void A_screen_that_a_double_clicked_link_has_opened_stays_closed_afterwards()
    {
        using var world = new World();
        var player = world.Player.InLobby();

        for (var clicks = 0; clicks < 2; clicks++) player.Do(() => DynamicLinkHelper.ParseDynamicLink(Link("""{"evt":"store"}"""))).Waits(0.8);

        // If the second click were still held, it would open the store again within the two
        // seconds after Escape.
        Assert.False(player.WaitsFor(Menus.Store).Hits(Key.Escape).Waits(2).Sees(Menus.Store));
    }

    [Fact]
    public async Task A_second_start_hands_its_link_to_the_running_program()
    {
        using var temp = new TempFolder();
        using var world = new World();
        var (player, folder) = (world.Player.InLobby(), temp.File(""));
        using var running = LinkHandover.Claim(folder)!;
        // The listener only posts the link to the engine, and the frames run by Waits at the end
        // of the test carry it out.
        running.Listen(link =>
        {
            player.Engine.Post(() => DynamicLinkHelper.ParseDynamicLink(link));
            return Task.CompletedTask;
        });

        // The folder has one owner at a time: a second claim gives null while the first is held.
        Assert.Null(LinkHandover.Claim(folder));
        // A start without a link is taken over as well, so it returns true, but it must open
        // nothing.
        Assert.True(await Task.Run(() => LinkHandover.HandOver(folder, "", out _)));
        // Adding LongestLink characters makes the link too long whatever that limit is. It is
        // refused, and the last check shows that it didn't run either.
        Assert.False(await LinkHandover.SendAsync(folder, Link(OpenPage) + new string('&', LinkHandover.LongestLink)));
        Assert.True(await Task.Run(() => LinkHandover.HandOver(folder, Link(OpenPage), out _)));

        Assert.Equal([Page], player.Waits(1).Links);
    }

    [Fact]
    public async Task A_start_that_meets_a_program_in_its_last_moments_takes_its_place()
    {
        using var temp = new TempFolder();
        var folder = temp.File("");
        var (isAsked, neverTaken) = (new TaskCompletionSource(), new TaskCompletionSource());
        var ending = LinkHandover.Claim(folder)!;
        // This listener receives the link but its task never completes, like a program that is
        // closing and runs no more frames.
        ending.Listen(_ =>
        {
            isAsked.SetResult();
            return neverTaken.Task; // its last frame has run
        });
        LinkHandover? next = null;
        var starting = Task.Run(() => LinkHandover.HandOver(folder, Link(OpenPage), out next));
        // Waiting for the question makes sure that the handover is under way when the owner
        // disappears. Disposing earlier would only test a free folder.
        await isAsked.Task;
        ending.Dispose();

        // False tells the new start that nobody took its link and that it has to run itself. It
        // then owns the folder through next, which may be read only now that the task has ended.
        Assert.False(await starting);
        Assert.NotNull(next);
        next.Dispose();
    }

    [Fact]
    public async Task Of_two_starts_at_once_the_second_waits_until_the_first_can_take_its_link()
    {
        using var temp = new TempFolder();
        var folder = temp.File("");
        using var first = LinkHandover.Claim(folder)!;
        var second = Task.Run(() => LinkHandover.HandOver(folder, Link(OpenPage), out _));
        // The folder is claimed but nobody listens yet. The second start must neither give up nor
        // report success in this time.
        await Task.Delay(200);
        Assert.False(second.IsCompleted);

        var taken = new TaskCompletionSource<string>();
        first.Listen(link =>
        {
            taken.SetResult(link);
            return Task.CompletedTask;
        });

        Assert.True(await second);
        Assert.Equal(Link(OpenPage), await taken.Task);
    }

    [Fact]
    public void A_push_message_is_a_file_dropped_while_the_game_runs()
    {
        using var temp = new TempFolder();
        Directory.CreateDirectory(temp.File("inbox"));
        // This file lies in the inbox before the client starts. Its address must not be opened,
        // although the file is gone at the end like the others.
        File.WriteAllText(temp.File("inbox/old.json"), """{"evt":"open_url","url":"https://example.org/old"}""");
        using var world = new World(client: new() { Prepare = () => PlatformServices.Instance.Folder = temp.File("") });
        var player = world.Player.InLobby();

        // The broken file must not keep the new one from being read, and it is removed too.
        File.WriteAllText(temp.File("inbox/broken.json"), "{");
        File.WriteAllText(temp.File("inbox/new.json"), OpenPage);

        Assert.Equal([Page], player.Waits(5).Links);
        Assert.Empty(Directory.GetFiles(temp.File("inbox")));
    }

    /// <summary>
    /// Decoded, the first two are [1], which is valid JSON but no object, and a brace that is never
    /// closed. The other two contain the word jref but no such parameter.
    /// </summary>
    [Theory]
    [InlineData("tarvo://open?jref=%5B1%5D")]
    [InlineData("tarvo://open?jref=%7B")]
    [InlineData("tarvo://jref")]
    [InlineData("jref")]
    public void A_malformed_link_is_logged_and_keeps_the_one_that_is_held(string malformed)
    {
        using var world = new World();
        // The good link comes first and stays held because the player never enters the lobby. The
        // malformed one must not overwrite it.
        var player = world.Player.Do(() => Array.ForEach([Link("""{"evt":"store"}"""), malformed], DynamicLinkHelper.ParseDynamicLink));

        Assert.Equal("store", player.Ask(() => DynamicLinkHelper.Event));
        WorldTest.AssertLogged(player, $"Failed to parse dynamic link. Url: {malformed}");
    }

    /// <summary>
    /// The columns are independent: a promo code is handled and opens a screen, an unknown sender
    /// is handled and opens nothing, and an event of null is not handled at all. The patterns are
    /// regular expressions, so the first one also demands that PremiumFeature stays empty.
    /// </summary>
    [Theory]
    [InlineData("""{"evt":"store","tab":"2","open_premium_feature":19}""", true, "^Store.*Tab = PREMIUM_FEATURE, PremiumFeature = ,")]
    [InlineData("""{"evt":"promo_code","code":"GIFT"}""", true, "^GroupedReward.*CASH_OUT.*GIFT")]
    [InlineData("""{"evt":"buddy_message","sender":"999999","receiver":"1"}""", true, "nothing")]
    [InlineData("""{"evt":"invite_to_room","code":"abc"}""", true, "nothing", "FormatException")]
    [InlineData("""{"evt":"open_url","url":"file:///etc/passwd"}""", true, "nothing")]
    [InlineData("""{"evt":"join_room","room_id":55,"user_name":"1"}""", false, "nothing")]
    [InlineData("""{"evt":"first_install"}""", false, "nothing")]
    [InlineData("""{"evt":null}""", false, "nothing")]
    [InlineData("[1]", false, "nothing", "JsonException")]
    public void A_link_opens_its_screen_or_nothing(string json, bool isHandled, string opens, string? logs = null)
    {
        using var world = new World();
        var player = world.Player.InLobby();
        var opened = "nothing";
        // The factory is exchanged only in the lobby, so the lobby's own menus aren't recorded. If
        // no menu is asked for, opened keeps the word that the table of cases expects.
        player.Do(() => MenuManager.Instance.Factory = menu => new WitnessMenu(param => opened = $"{menu} {param}"));

        Assert.Equal(isHandled, Follows(player, json));
        Assert.Matches(opens, opened);
        Assert.Empty(player.Links);
        if (logs != null) WorldTest.AssertLogged(player, logs);
    }

    [Fact]
    public void At_a_table_a_link_that_would_lead_away_is_refused_and_one_from_outside_waits()
    {
        using var world = new World();
        var player = world.Player.InLobby().SitsDown(GAME_TYPES.SOLO);

        // This link comes from outside and is held while the player sits at the table: no page
        // opens, and no toast is needed for it.
        player.Do(() => DynamicLinkHelper.ParseDynamicLink(Link(OpenPage)));

        Assert.True(Follows(player, """{"evt":"mini_games"}"""));
        Assert.True(player.WaitsForToast("SFS_ACTION.IN_GAME").Sees(Menus.GameTable));
        Assert.Empty(player.Links);
    }

    [Fact]
    public void No_link_hides_the_table_from_a_seated_player()
    {
        using var world = new World();
        var player = world.Player.InLobby().Has(level: 30).SitsDown(GAME_TYPES.SOLO);

        foreach (var name in "plinko aviator lucky_dice dice_roulette store leaderboard team_feature socilazing.buddy missions".Split())
        {
            Assert.True(Follows(player, $$"""{"evt":"{{name}}"}"""));
            Assert.True(player.Waits(0.3).Sees(Menus.GameTable), name);
            // Seeing the table isn't enough, as another screen could lie over it. The frontmost
            // menu of the screen layer must be the table itself.
            Assert.Equal(Menus.GameTable, player.Ask(() => MenuManager.FrontMenuUpTo(MenuLayer.Screens)!.Menu));
        }
        // The refused missions link must not leave the redirection switched on.
        Assert.False(player.Ask(() => MissionMenu.AllowMissionRedirection));
    }

    [Theory]
    [InlineData(Page, true)]
    [InlineData("file:///etc/passwd", false)]
    public void Without_a_browser_a_web_address_is_copied_and_the_player_is_told(string url, bool isCopied)
    {
        using var world = new World();
        var player = world.Player.InLobby();
        player.Engine.Browser.Show = _ => false;

        Follows(player, $$"""{"evt":"open_url","url":"{{url}}"}""");

        // Only a web address is copied and announced. The address of a file must cause neither,
        // even though there is no browser that could open it.
        Assert.Equal(isCopied, player.Waits(1).Reads("LINK.NO_BROWSER"));
        Assert.Equal(isCopied, player.Engine.Clipboard.Text == url);
    }

    [Theory]
    [InlineData(0)]
    [InlineData(0.5)] // it is on the way to the table
    public void A_room_link_leads_a_buddy_to_whoever_shared_it_and_a_second_click_does_not_lead_back(double lag)
    {
        using var world = new World(players: 2, options: World.Reachable);
        var (host, guest) = (world.Players[0].InLobby(), world.Players[1].InLobby());
        world.Server.Get<Tarvo.LocalServer.Social.Buddies>().Add(host.OnServer, guest.OnServer);
        host.CreatesTable(GAME_TYPES.SOLO).Shows(() => new ShareLinkButton(ShareType.JOIN_ROOM, "Share"));

        var link = host.Presses("Share").WaitsForToast("SHARE.LINK_COPIED").Engine.Clipboard.Text;
        // The delay is set after the link was copied, so it slows only the guest's way to the
        // table.
        world.Network.Delay = lag;
        for (var clicks = 0; clicks < 2; clicks++) guest.Do(() => DynamicLinkHelper.ParseDynamicLink(link)).Waits(1.1);

        Assert.Same(host.OnServer.Room, guest.WaitsFor(Menus.GameTable).OnServer.Room);
        // The two seconds in the lobby give a second click that was still held the time to act. It
        // would seat the guest again.
        guest.AsksToLeave().WaitsFor(Menus.MainLobby).Waits(2);
        Assert.False(guest.IsAtTable);
    }

    [Fact]
    public void A_table_that_nobody_else_can_reach_has_no_link_but_says_how_friends_get_there()
    {
        // Without the option World.Reachable the table can't be joined from elsewhere, so the
        // player gets an explanation and the clipboard stays empty.
        using var world = new World();
        var ada = world.Player.InLobby().CreatesTable(GAME_TYPES.SOLO);

        ada.Presses("GameStart/GAME_START.INVITE").Presses("CHALLENGE.SEND.BUDDY").Presses("CHALLENGE.SEND.LINK").WaitsToRead("SHARE.ONLY_HERE");

        Assert.Equal("", ada.Engine.Clipboard.Text);
    }

    [Fact]
    public void Only_the_share_button_that_asked_takes_the_link_and_remembers_it_despite_a_damaged_entry()
    {
        using var world = new World();
        var player = world.Player.InLobby().Do(() =>
        {
            PlayerPrefsUtils.SetValue("referral_reset", 1);
            // The remembered entry can't be parsed. It has to count as missing, so that a new link
            // is asked for and stored in its place.
            PlayerPrefsUtils.SetValue("referral", "{ damaged");
        });
        player.Shows(() => new ShareLinkButton(ShareType.JOIN_ROOM, "Room"));
        player.Shows(() => new ShareLinkButton(ShareType.REFERRAL, "Invite"));

        var link = player.Presses("Invite").WaitsForToast("SHARE.LINK_COPIED").Engine.Clipboard.Text;
        player.Engine.Clipboard.Text = "";

        Assert.Contains("invite_code", link);
        // The room button is on screen as well but wasn't pressed, so nothing may be stored under
        // its key.
        Assert.False(player.Ask(() => PlayerPrefsUtils.HasKey("join_room")));
        // With answers five seconds away, a link that is in the clipboard right after the press
        // can only be the remembered one.
        world.Network.Delay = 5;
        Assert.Equal(link, player.Presses("Invite").Engine.Clipboard.Text);
    }

    [Fact]
    public void A_remembered_link_is_not_passed_on_once_the_server_has_another_address()
    {
        var web = "http://127.0.0.1:8090/";
        // The lambda reads the variable web each time the client is prepared, so the change
        // further down takes effect with the restart.
        using var world = new World(client: new() { Prepare = () => Configuration.UseServer("127.0.0.1", 9933, web) });
        Share().WaitsForToast("SHARE.LINK_COPIED");
        world.Player.Engine.Clipboard.Text = "";

        web = "http://127.0.0.2:8090/";
        world.Player.Restarts();

        // An empty clipboard right after the press shows that the old link wasn't used. The toast
        // then brings the one that was asked for anew.
        Assert.Equal("", Share().Engine.Clipboard.Text);
        Assert.Contains("invite_code", world.Player.WaitsForToast("SHARE.LINK_COPIED").Engine.Clipboard.Text);

        world.Player.Engine.Clipboard.Text = "";
        // The address can also change while the client runs, and this too must make the remembered
        // link useless without a restart.
        world.Player.Do(() => GameConfigs.Instance.NamedWebAddress = "http://tarvo.example/"); // as its operator has just decided
        Assert.Equal("", world.Player.Presses("Invite").Engine.Clipboard.Text);

        TestPlayer Share()
        {
            world.Player.InLobby().Shows(() => new ShareLinkButton(ShareType.REFERRAL, "Invite"));
            return world.Player.Presses("Invite");
        }
    }

    [Fact]
    public void A_link_is_no_longer_promised_once_its_window_is_closed()
    {
        using var world = new World(options: World.Reachable);
        var player = world.Player.InLobby().OpensRewards().Presses("GROUPED_REWARD.INVITE");
        // The delay begins after the window is open and keeps the answer away, so the notice is
        // still showing when the window is closed.
        world.Network.Delay = 3;

        player.Presses("INVITE_CODE.SHARE").WaitsForToast("INVITE_CODE.GENERATE_CODE").Presses("Close").Waits(1);

        Assert.False(player.Reads("INVITE_CODE.GENERATE_CODE"));
    }

    [Fact]
    public void Two_kinds_of_links_that_are_asked_for_before_the_first_answer_are_not_confused()
    {
        using var world = new World();
        var player = world.Player.InLobby();
        player.Shows(() => new ShareLinkButton(ShareType.JOIN_ROOM, "Room"));
        world.Network.Delay = 1;

        player.Presses("Room").Shows(() => new ShareLinkButton(ShareType.REFERRAL, "Invite"));
        // Both requests are on their way when the first answer comes. After four seconds both have
        // arrived, and the clipboard must hold the link of the button pressed last.
        player.Presses("Invite").Waits(4);

        Assert.Contains("invite_code", player.Engine.Clipboard.Text);
    }
}
