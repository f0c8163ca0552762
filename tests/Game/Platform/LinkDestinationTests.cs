using Tarvo.Game.Platform;
using Tarvo.Game.Shell;
using Tarvo.Game.Shell.Links;
using Tarvo.Game.Widgets;
using Tarvo.LocalServer.Tables;
using Tarvo.Protocol;
using Tarvo.Rules;

namespace Tarvo.Tests.Game.Platform;

/// <summary>Every action link, as it comes from outside into a running lobby.</summary>
public sealed class LinkDestinationTests : WorldTest
{
    TestPlayer Follows(string evt, string more = "")
    {
        var json = $$"""{"evt":"{{evt}}"{{more}}}""";
        return world.Player.Do(() => DynamicLinkHelper.ParseDynamicLink($"tarvo://open?jref={Uri.EscapeDataString(json)}"));
    }

    [Theory]
    [InlineData("settings", Menus.Settings)]
    [InlineData("socilazing.newsfeed", Menus.NewsFeed)]
    [InlineData("socilazing.buddy", Menus.Socilazing, "SOCIALIZING.BUDDIES")]
    [InlineData("leaderboard", Menus.Leaderboard, "LEADERBOARD.DAILY")]
    [InlineData("special_leaderboard", Menus.Leaderboard, "LEADERBOARD.SPECIAL")]
    [InlineData("contact_us", Menus.Support, "CONTACT_US.TITLE")]
    [InlineData("support_messages", Menus.Support, "SUPPORT.INBOX")]
    [InlineData("team_feature", Menus.TeamMenu)]
    [InlineData("team_battle", Menus.TeamEvents, "TEAM_EVENTS.BATTLE")]
    [InlineData("team_chest", Menus.TeamEvents, "TEAM_EVENTS.CHEST")]
    [InlineData("missions", Menus.Missions)]
    [InlineData("avatar", Menus.MiniProfile, "MINI_PROFILE.AVATAR")]
    [InlineData("knockout", Menus.KnockOutMap)]
    [InlineData("room_selection", Menus.RoomSelection, "ROOM_SELECTION.PRIVATE", ""","game_type":13,"selection_type":1""")]
    [InlineData("mini_games", Menus.MainLobby, "LOBBY.MINI_GAMES")]
    [InlineData("slot_machine", Menus.SlotMachine)]
    [InlineData("scratch_and_win", Menus.ScratchAndWin)]
    [InlineData("plinko", Menus.Plinko)]
    [InlineData("aviator", Menus.Aviator)]
    [InlineData("lucky_dice", Menus.Dice, "LOBBY.MINI.LUCKY_DICE")]
    [InlineData("dice_roulette", Menus.Dice, "LOBBY.MINI.DICE_ROULETTE")]
    [InlineData("football_bets", Menus.FootballBets)]
    [InlineData("horse_race", Menus.HorseRace)]
    [InlineData("store", Menus.Store, "STORE.CHIPS")]
    [InlineData("store", Menus.Store, "STORE.OFFERS", ""","tab":3,"open_premium_feature":11""")]
    [InlineData("store", Menus.Store, "STORE.FEATURES", ""","open_premium_feature":11""")]
    [InlineData("reward_claim", Menus.GroupedReward, "GROUPED_REWARD.REWARDS")]
    [InlineData("share_ref", Menus.GroupedReward, "GROUPED_REWARD.REWARDS")] // nobody can be invited to this server
    [InlineData("promo_code", Menus.GroupedReward, "GIFT42", ""","code":"GIFT42" """)]
    [InlineData("invite_code", Menus.GroupedReward, "REF1234", ""","code":"REF1234" """)]
    public void A_link_opens_its_screen_and_Escape_leads_back(string evt, Menus menu, string? shows = null, string more = "")
    {
        world.Player.InLobby().Has(level: 30);

        var player = Follows(evt, more).WaitsFor(menu).Waits(1);

        if (player.All<UITabArg>().FirstOrDefault(it => it.Object.Name == shows) is { } tab) Assert.True(tab.TabToggle.IsOn);
        else if (shows != null) Assert.True(player.Reads(shows), $"{player}");
        Assert.Empty(player.EscapesToLobby().Errors);
    }

    [Theory]
    [InlineData(6)]
    [InlineData(99)]
    [InlineData(11, true)]
    public void A_link_to_the_tables_of_a_game_that_nobody_can_play_here_stays_in_the_lobby(int game, bool isOffered = false)
    {
        var table = new SFSObject().PutInt("gameType", game).PutInt("teamCup", 2);
        world.Player.InLobby();
        if (isOffered) world.Player.Do(() => GameManager.OnlineGameSettings!.PublicRooms.Add(new(table)));

        var player = Follows("room_selection", $$""","game_type":{{game}}""").WaitsForToast("MINI_GAMES.CLOSED");

        Assert.Equal(Menus.MainLobby, player.Ask(() => MenuManager.CurrentMenu));
    }

    [Fact]
    public void A_code_that_comes_while_codes_are_entered_is_filled_in()
    {
        var player = world.Player.InLobby().OpensRewards().Presses("GROUPED_REWARD.REDEEM").Waits(0.5);

        player.Do(() => SFSActions.Execute("""{"evt":"promo_code","code":"GIFT42"}""")).WaitsToRead("GIFT42");
    }

    [Theory]
    [InlineData("open_facebook")]
    [InlineData("open_twitter")]
    [InlineData("open_instagram")]
    [InlineData("open_market")]
    [InlineData("open_url", ""","url":"https://example.org/" """)]
    public void A_link_to_a_page_opens_the_browser(string evt, string more = "")
    {
        world.Player.InLobby();

        var player = Follows(evt, more).Waits(1);

        Assert.Single(player.Links);
    }

    [Fact]
    public void A_link_about_a_buddy_opens_the_conversation()
    {
        var player = world.Player.InLobby().Befriends(world.Player.Computer(0));

        Follows("buddy_message", $$""","sender":"{{player.Computer(0).Id}}","receiver":"{{player.OnServer.Id}}" """);

        Assert.True(player.WaitsFor(Menus.MiniProfile).Waits(1).CanPress("CHAT.WRITE"));
    }

    [Theory]
    [InlineData("join_room")]
    [InlineData("invite_to_room")]
    public void A_link_to_a_buddys_table_seats_the_player_there(string evt)
    {
        var (player, buddy) = (world.Player.InLobby().Befriends(world.Player.Computer(0)), world.Player.Computer(0));
        world.Server.Get<GameTables>().Host(buddy, GAME_TYPES.SOLO);
        player.Waits(0.2);

        var code = UserUtils.TarvoId(buddy.Id);
        Follows(evt, $$""","room_id":"{{buddy.Room!.Id}}","user_name":"{{player.OnServer.Id}}","code":"{{code}}" """);

        Assert.Same(buddy.Room, player.WaitsFor(Menus.GameTable).OnServer.Room);
    }

    [Fact]
    public void An_invitation_asks_an_unlinked_account_to_link_first()
    {
        world.Player.InLobby().HasNoLinkedAccount();

        var player = Follows("invite_to_room", ""","code":"109338112" """).Presses("InfoBox/Ok");

        Assert.True(player.Sees(Menus.AccountLinking));
    }
}
