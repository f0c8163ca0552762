/*
 * Tests the team chat and what hangs on it: requests for chips, help, muting, the badge for news
 * and the draft of a line. Each test builds its own world, mostly with ada and ben in one team,
 * and drives the clients by the text keys on their screens. Where a client could not act, or not
 * fast enough, the test speaks to TeamChat on the server or sends a request directly. The result
 * is then read from the screen, the badge or the player's wealth.
 */
using Tarvo.Engine.UI;
using Tarvo.Game.Chat;
using Tarvo.Game.Chat.Bubbles;
using Tarvo.Game.Chat.Screens;
using Tarvo.Game.Server.Requests;
using Tarvo.Game.Shell;
using Tarvo.Game.Shell.Widgets;
using Tarvo.Game.Social;
using Tarvo.Game.Social.Screens;
using Tarvo.Game.Teams;
using Tarvo.Game.Teams.Chat;
using Tarvo.LocalServer.Teams;
using Tarvo.Rules;

namespace Tarvo.Tests.Game.Teams;

public sealed class TeamChatTests : TeamScreenTest
{
    /// <summary>Faster than the server lets anybody write.</summary>
    static void TalkInTurn(TestPlayer one, TestPlayer other, int lines)
    {
        for (var i = 0; i < lines; i++)
        {
            // The two take turns: even lines come from the first player and odd ones from the
            // second. Tests rely on this when they mute one of them.
            one.World.Server.Get<TeamChat>().Say((i % 2 == 0 ? one : other).OnServer, $"line {i}");
            one.Waits(0.1);
        }
    }

    [Fact]
    public void Members_write_ask_for_chips_and_help_each_other_once()
    {
        // Tags and numbers in brackets must come out as they were typed, both in the team's name
        // and in a line of chat.
        const string wild = "<b>[0]</b> <color=red>[1]";
        using var world = new World(players: 2);
        var (ada, ben) = Team(world, name: wild);
        ben.WaitsToRead(wild).Presses("TEAM.TEAM_VIEW.CHAT").WaitsToRead("TEAM.TEAM_INFORM.ADD", ben.Name);
        ada.Presses("TEAM.TEAM_VIEW.CHAT").Presses("CHAT.WRITE").Types("<b>[0]").Hits(Key.Enter).Presses("AskChips");

        // Taken before the help is given, so that the difference is the helper's reward alone.
        var before = ben.Wealth.Chips;
        ben.WaitsToRead("<b>[0]").Presses("TEAM.CHAT.HELP_EARN").SitsThroughClaim();

        Assert.Equal(before + 1000, ben.Wealth.Chips);
        // The writer must see the line once, although it is both written here and sent round by
        // the server.
        Assert.Single(ada.Texts, "<b>[0]");
        // After one request and one help neither key may be on, or chips could be asked for or
        // given twice.
        Assert.False(IsOn(ada, "AskChips"));
        Assert.False(IsOn(ben, "TEAM.CHAT.HELP_EARN.DONE"));

        before = ada.Wealth.Chips;
        // The asker gets the chips only by collecting them among the rewards, so both screens have
        // to be closed first.
        ada.Presses("GlobalChat/Close").Presses("TeamView/Close");
        ada.OpensRewards().Collects(REWARD_CLAIM_TYPES.TEAM_AID).SitsThroughClaim();
        Assert.Equal(before + 500, ada.Wealth.Chips);

        // Chips that come another way are no bonus, and what was read is no news.
        ben.Has(chips: 7).Hits(Key.Escape).Waits(1);
        Assert.False(ben.Sees(Menus.RewardClaim));
        // Ben has had the chat open all the time, so nothing in it may count as unread.
        Assert.DoesNotContain(ben.All<TeamNotificationBadge>(), badge => badge.IsOn);
    }

    [Fact]
    public void Who_asks_for_chips_before_the_team_has_other_members_can_ask_again_when_it_has()
    {
        using var world = new World();
        var ada = world.Player.FoundsTeam().Presses("TEAM.TEAM_VIEW.CHAT").Presses("AskChips");
        ada.WaitsForToast("TEAM.NOTIFICATIONS.CREATE_TEAM_AID_RESULT.NOT_ACTIVE");
        // The refused request must not use up the right to ask, so the key stays on.
        Assert.True(IsOn(ada, "AskChips"));
        ada.Presses("GlobalChat/Close");

        // Takes in a player who applies, which gives the team the second member that a request
        // needs.
        ada.WaitsForTeamCompany().Presses("TEAM.TEAM_VIEW.REQUESTS").Presses("Accept").Hits(Key.Escape);

        ada.Presses("TEAM.TEAM_VIEW.CHAT").Presses("AskChips").WaitsToRead("TEAM.CHAT.ASKS_FOR_CHIPS", ada.Name);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Partners_cannot_tell_each_other_their_cards_through_a_chat_for_many(bool isForTeam)
    {
        using var world = new World(players: 2);
        var (ada, ben) = Team(world);
        var chat = new ChatMenu.Args(isForTeam ? ChatMenu.ChatType.TEAM : ChatMenu.ChatType.GLOBAL);
        // The line is also prepared as a bare request, because the screen will offer no way to
        // write it.
        AbstractSFSZoneRequest line = isForTeam ? new TeamMessageRequest("three aces") : new GlobalChatMessageRequest("three aces", false);
        ada.Has(level: 20).SitsDown(GAME_TYPES.PAIRED);
        // Ben has the chat open before the line is sent. If it got through, he would read it.
        ben.JoinsTable(GAME_TYPES.PAIRED).Opens(Menus.GlobalChat, chat);

        ada.WaitsForGame().Opens(Menus.GlobalChat, chat).WaitsToRead("CHAT.IN_GAME");
        Assert.False(ada.CanPress("CHAT.WRITE"));
        ada.Do(line.Send).Waits(1); // a changed client asks nobody
        Assert.False(ben.Reads("three aces"));

        // Once ben has left the table, ada can write again without doing anything herself. The ban
        // depends on the game with the partner and must not outlast it.
        ben.Presses("GlobalChat/Close").AsksToLeave().Presses("InfoBox/Ok");
        ada.Presses("CHAT.WRITE").Types("come back").Hits(Key.Enter).WaitsToRead("come back");
    }

    [Fact]
    public void Begun_words_do_not_go_along_to_the_next_team()
    {
        using var world = new World();
        // The words are typed but not sent, so they exist only as a draft in the client.
        var ada = world.Player.JoinsAnyTeam().Presses("TEAM.TEAM_VIEW.CHAT").Presses("CHAT.WRITE").Types("Between us");
        ada.Presses("GlobalChat/Close").Presses("TEAM.TEAM_VIEW.LEAVE").Presses("Ok").Waits(1);
        // Half an hour passes in steps of 30 seconds, which makes 60 steps, before ada founds a
        // team of her own.
        world.Wait(1800, frame: 30);

        Assert.False(ada.FoundsTeam().Presses("TEAM.TEAM_VIEW.CHAT").Waits(1).Reads("Between us"));
    }

    [Fact]
    public void A_request_for_chips_that_has_run_out_offers_no_help_until_the_next_one()
    {
        // The start at noon keeps the eight hours that follow within one day, as they end at
        // 20:00.
        using var world = new World(players: 2, start: World.Noon);
        var (ada, ben) = Team(world);
        ada.Presses("TEAM.TEAM_VIEW.CHAT").Presses("AskChips");
        ben.Presses("TEAM.TEAM_VIEW.CHAT").WaitsToRead("TEAM.CHAT.HELP_EARN");

        // This line stands after the first request. The order is what the last check builds on.
        ben.Writes("Good luck!");

        world.Wait(8 * 3600, frame: 30);

        Assert.False(IsOn(ben, "TEAM.CHAT.HELP_EARN.OVER"));
        ada.Presses("AskChips").Waits(1);
        Assert.True(IsOn(ben, "TEAM.CHAT.HELP_EARN"));
        var texts = ben.Texts.ToList();
        // IndexOf finds the first match. If the old request were still in the list, it would be
        // found before "Good luck!" and the check would fail, so the new request must have
        // replaced it.
        Assert.True(texts.IndexOf("Good luck!") < texts.IndexOf($"{ada.Name} is asking for chips"), "The new request is the latest in the chat");
    }

    [Fact]
    public void Nobody_reads_a_muted_member_or_is_asked_to_help_one_who_has_gone()
    {
        using var world = new World(players: 2);
        var (ada, ben) = Team(world);
        ben.Presses("TEAM.TEAM_VIEW.CHAT").Presses("AskChips");
        ada.Presses("TEAM.TEAM_VIEW.CHAT").WaitsToRead("TEAM.CHAT.HELP_EARN").Hits(Key.Escape);

        ada.LooksAt(ben.OnServer, MiniProfile.TABS.REPORT).Presses("MuteSwitch").Hits(Key.Escape).Waits(0.5);
        // Written while ada has ben muted. It must be hidden now and appear once the mute is
        // lifted, so the client or the server has to keep it and may not drop it.
        ben.Writes("You play badly");
        Assert.False(ada.Presses("TEAM.TEAM_VIEW.CHAT").Waits(0.5).Reads("You play badly"));
        ada.Hits(Key.Escape).LooksAt(ben.OnServer, MiniProfile.TABS.REPORT).Presses("MuteSwitch").Hits(Key.Escape).Waits(0.5);
        Assert.True(ada.Presses("TEAM.TEAM_VIEW.CHAT").Waits(0.5).Reads("You play badly"));

        ben.Hits(Key.Escape).Presses("TEAM.TEAM_VIEW.LEAVE").Presses("InfoBox/Ok");
        ada.WaitsToRead($"{ben.Name} left the team.");
        // The offer goes away with the member who asked, although nobody has helped.
        Assert.False(ada.Reads("TEAM.CHAT.HELP_EARN"));
    }

    [Fact]
    public void What_a_muted_member_writes_takes_no_room_in_the_chat()
    {
        using var world = new World(players: 2);
        var (ada, ben) = Team(world);
        ada.Presses("TEAM.TEAM_VIEW.CHAT").Do(new BlockUnblockUserRequest(ben.OnServer.Id, BLOCK_STATUS.MUTE).Send).Waits(0.5);

        TalkInTurn(ada, ben, lines: 110);

        AssertFirstLine();
        // Checks once more after reopening, since the list is then filled afresh and no longer
        // grows line by line.
        ada.Hits(Key.Escape).Presses("TEAM.TEAM_VIEW.CHAT").Waits(0.5);
        AssertFirstLine();

        void AssertFirstLine() => Assert.Contains(ada.All<MessageItem>(), row => row.MessageText == "line 0");
    }

    [Theory]
    [InlineData(1)] // the line itself is lost
    [InlineData(0.2)] // only the server's echo
    public void A_line_that_was_written_as_the_connection_broke_reaches_the_team_once(double delay)
    {
        using var world = new World(players: 2);
        var (ada, ben) = Team(world);
        ben.Presses("TEAM.TEAM_VIEW.CHAT");
        ada.Presses("TEAM.TEAM_VIEW.CHAT").Presses("CHAT.WRITE").Types("Good evening");
        world.Network.Delay = delay;

        // After 0.2 seconds a line with a delay of 1 is still on its way to the server. With a
        // delay of 0.2 it has got there, but the answer has not come back.
        ada.Hits(Key.Enter).Waits(0.2);
        // The delay goes before the link is cut, so that the return is quick and only the fate of
        // the line is tested.
        world.Network.Delay = 0;
        world.Network.Links[0].Drop();

        ada.WaitsFor(Menus.Reconnect);
        world.Until(() => !ada.Sees(Menus.Reconnect));
        world.Wait(1);
        // Single fails both for a line that was lost and for one that was sent again although it
        // had arrived.
        Assert.Single(ben.Texts, "Good evening");
    }

    [Theory]
    [InlineData(30)]
    [InlineData(110)] // more than the list shows
    public void Who_reads_further_up_in_the_chat_goes_on_reading_whatever_happens_in_the_team(int lines)
    {
        using var world = new World(players: 2);
        var (ada, ben) = Team(world);
        ada.Presses("TEAM.TEAM_VIEW.CHAT");
        TalkInTurn(ada, ben, lines);
        ada.Waits(0.5).Scrolls("Bubbles", -5).Waits(1);
        var read = $"line {lines - 14}";
        var place = PlaceOf(read);

        ada.Do(new EditTeamRequest(new(Description: "Welcome")).Send).Waits(0.5);
        // The place on the screen must hold, not the scroll value, which may have to change when
        // rows are added.
        Assert.Equal(place, PlaceOf(read), tolerance: 1);

        ben.Presses("TEAM.TEAM_VIEW.LEAVE").Presses("InfoBox/Ok").WaitsToRead("TEAM.NOTIFICATIONS.LEAVE_TEAM_RESULT.SUCCESS");

        ada.WaitsToRead($"{ben.Name} left the team.").Waits(0.5);
        Assert.Equal(place, PlaceOf(read), tolerance: 1);

        foreach (var status in new[] { BLOCK_STATUS.MUTE, BLOCK_STATUS.UNBLOCK })
            ada.Do(new BlockUnblockUserRequest(ben.OnServer.Id, status).Send).Waits(0.5);
        // Muting and unmuting takes ben's rows out and puts them back. Here it is enough that the
        // line is still in view; its exact place may shift.
        Assert.Contains(ada.All<ScrollView>(), view => view.Object.Name == "Bubbles" && view.Rect.Contains(Row(read).WorldPosition));

        UIRect Row(string text) => ada.All<MessageItem>().Single(row => row.MessageText == text).Rect;
        float PlaceOf(string text) => ada.Ask(() => Row(text).WorldPosition.Y);
    }

    [Fact]
    public void A_player_alone_is_invited_and_can_help_a_computer_player()
    {
        using var world = new World();
        // The invitation comes by itself after a while, and the badge must announce it in the
        // lobby.
        var ada = world.Player.InLobby().WaitsForTeamCompany();
        Assert.True(ada.The<TeamNotificationBadge>().IsOn);

        ada.OpensTeams().Presses("Accept").WaitsToRead("TEAM.TEAM_VIEW.LEAVE");
        Assert.False(ada.Sees(Menus.TeamMenu));
        // Gives the computer players time to ask for chips, as the test cannot press their keys.
        world.Wait(150, frame: 5);
        ada.Presses("TEAM.TEAM_VIEW.CHAT").Presses("TEAM.CHAT.HELP_EARN").SitsThroughClaim();
    }

    [Fact]
    public void Help_that_a_slow_server_has_not_answered_is_not_offered_again_when_the_chat_reopens()
    {
        using var world = new World();
        var ada = world.Player.JoinsAnyTeam().Presses("TEAM.TEAM_VIEW.CHAT").WaitsToRead("TEAM.CHAT.HELP_EARN");
        world.Network.Delay = 1;

        // Changing to the global chat and back builds the team's chat again within 0.2 seconds,
        // while the answer needs at least 1. The client must remember by itself that help is under
        // way.
        ada.Presses("TEAM.CHAT.HELP_EARN").Presses("CHAT.GLOBAL").Presses("CHAT.TEAM").Waits(0.2);

        Assert.False(ada.CanPress("TEAM.CHAT.HELP_EARN"));
        // The reward still arrives once the server answers, so the blocked key has not cancelled
        // the help.
        ada.SitsThroughClaim();
    }

    [Fact]
    public void The_own_request_for_chips_is_no_news_in_the_lobby()
    {
        using var world = new World();
        var ada = world.Player.JoinsAnyTeam().Presses("TEAM.TEAM_VIEW.CHAT").Waits(0.5).EscapesToLobby();

        // Asked on the server, because in the lobby the client has no key for it. The request then
        // arrives like anybody else's and must be recognised as the player's own.
        world.Server.Get<TeamChat>().Ask(ada.OnServer);

        Assert.False(ada.Waits(0.5).The<TeamNotificationBadge>().IsOn);
    }

    [Fact]
    public void A_request_for_chips_that_came_while_the_player_was_away_is_news_at_the_next_sign_in()
    {
        using var world = new World();
        var ada = world.Player.JoinsAnyTeam().Presses("TEAM.TEAM_VIEW.CHAT").Waits(0.5).EscapesToLobby();
        // Makes sure that nothing is unread beforehand, so the badge at the end can only come from
        // the mate's request.
        Assert.False(ada.The<TeamNotificationBadge>().IsOn);
        var mate = world.Server.Get<TeamRegister>().MatesOf(ada.OnServer).First();

        ada.Restarts();
        // The order counts: ada has restarted and not yet signed in, so she gets no message and
        // must learn of the request from what the server sends at sign-in.
        world.Server.Get<TeamChat>().Ask(mate);

        Assert.True(ada.InLobby().The<TeamNotificationBadge>().IsOn);
    }

    [Fact]
    public void Whoever_was_away_can_read_all_that_the_server_has_kept_of_the_talk()
    {
        using var world = new World(players: 2);
        var (ada, ben) = Team(world);
        for (var i = 0; i < 100; i++) world.Server.Get<TeamChat>().Say((i % 2 == 0 ? ada : ben).OnServer, $"line {i}");

        ada.Presses("TEAM.TEAM_VIEW.CHAT").WaitsToRead("line 99");

        Assert.Contains("line 0", ada.Texts);
    }

    [Fact]
    public void A_member_s_new_photo_also_stands_beside_earlier_lines()
    {
        using var world = new World(players: 2);
        var (ada, ben) = Team(world);
        ada.Presses("TEAM.TEAM_VIEW.CHAT");
        // The photo changes between the two lines, so the row for "before" has to be brought up to
        // date as well.
        ben.Do(new TeamMessageRequest("before").Send).Do(new SetAvatarRequest(3).Send).Do(new TeamMessageRequest("after").Send);
        ada.WaitsToRead("after");
        Assert.All(Photos(), photo => Assert.Equal("RESOURCE_Avatars/a3", photo));

        ben.Do(new SetAvatarRequest(5).Send);
        // This time the photo changes without a new line, and the chat is closed and opened again
        // before it is read.
        ada.Hits(Key.Escape).Hits(Key.Escape).Presses("Team").Presses("TEAM.TEAM_VIEW.CHAT").WaitsToRead("after");
        Assert.All(Photos(), photo => Assert.Equal("RESOURCE_Avatars/a5", photo));

        string[] Photos() => [.. ada.The<TeamChatTab>().Object.AllInChildren<Photo>()
            .Where(photo => photo.DbId == ben.OnServer.Id).Select(photo => photo.AssetUrl)];
    }

    [Fact]
    public void The_chat_closes_while_its_writer_is_muted()
    {
        using var world = new World();
        var ada = world.Player.JoinsAnyTeam().Presses("TEAM.TEAM_VIEW.CHAT").Waits(0.5);

        world.Server.Operator.Mute(ada.OnServer, TimeSpan.FromSeconds(3));

        // The countdown proves that the mute is still running when the key is checked. Afterwards
        // the chat must open again without being reopened.
        Assert.False(ada.WaitsToRead("00:00:02").CanPress("CHAT.WRITE"));
        ada.Writes("back").WaitsToRead("back");
    }
}
