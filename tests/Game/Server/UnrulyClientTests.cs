/*
 * Sends requests straight from Eve's client, past the screens that would hold them back, and
 * counts what reaches the others. This shows that the limits are kept even when the client doesn't
 * keep them: on messages, invitations, visits, and on coming and going. Eve, Ada and a third
 * player share one world. For messages AdaListens has to run before Send, which makes the requests
 * with RequestOf and then waits for them to arrive; the other tests count with listeners or look
 * at the game itself.
 */
using Tarvo.Game.Chat;
using Tarvo.Game.Lobby;
using Tarvo.Game.Server.Connection;
using Tarvo.Game.Server.Requests;
using Tarvo.Game.Shell;
using Tarvo.Game.Social;
using Tarvo.Game.Tables.Messages;
using Tarvo.Game.Teams;
using Tarvo.Rules;
using Tarvo.Rules.Batak;

namespace Tarvo.Tests.Game.Server;

/// <summary>Eve's client sends what its screens wouldn't, and Ada notices little of it.</summary>
public sealed class UnrulyClientTests() : WorldTest(new(players: 3))
{
    /// <summary>
    /// The ways to say something to another player. Team lines are the default case in RequestOf,
    /// so a new value needs its own arm there.
    /// </summary>
    public enum Means { Line, Emoji, Gift, Letter, TeamLine }

    /// <summary>What has reached Ada.</summary>
    readonly List<Means> heard = [];

    TestPlayer Eve => world.Players[0];
    TestPlayer Ada => world.Players[1];

    [Theory]
    [InlineData(Means.Line, 2)]
    [InlineData(Means.Emoji, 2)]
    [InlineData(Means.Gift, 1)]
    [InlineData(Means.Letter, 2)]
    [InlineData(Means.TeamLine, 2)]
    public void Whoever_keeps_no_pause_gets_through_ten_times_and_then_once_in_each(Means means, double pause)
    {
        // Ada has to be within reach of all five means: in Eve's team for team lines, her friend
        // for letters, and at her table for the rest.
        Ada.InLobby().JoinsTeamOf(Eve.JoinsAnyTeam());
        Ada.Befriends(Eve).Follows(Eve.CreatesTable(GAME_TYPES.SOLO));
        AdaListens();

        Send(means, times: 50);
        // Of 50 in a row ten get through. After the pause one more of five does, which makes 11;
        // saving up ten again would take longer.
        Assert.Equal(10, heard.Count);

        Eve.Waits(pause);
        Send(means, times: 5);
        Assert.Equal(Enumerable.Repeat(means, 11), heard);
    }

    [Fact]
    public void Between_deal_and_trump_nothing_reaches_the_partner_and_no_letter_in_the_whole_game()
    {
        Eve.InLobby().Befriends(Ada.InLobby()).PlaysWithFriend(GAME_TYPES.PAIRED);
        AdaListens();

        // The cards are dealt but the trump isn't chosen yet, when a hint about the hand would
        // help a partner most.
        SendAll();
        Assert.Empty(heard);

        Eve.HurriesUntil(() => Eve.Referee is BatakBase { HasTrump: true }).Waits(1);
        SendAll();
        // The letter is still missing, although the other three get through now. They arrive in
        // the order in which they were sent.
        Assert.Equal([Means.Line, Means.Emoji, Means.Gift], heard);

        void SendAll()
        {
            foreach (var means in (Means[])[Means.Line, Means.Emoji, Means.Gift, Means.Letter]) Send(means);
        }
    }

    [Fact]
    public void A_player_gets_one_invitation_at_a_time_from_another_unless_it_was_withdrawn()
    {
        var (calls, cem) = (new List<int>(), world.Players[2].InLobby());
        foreach (var player in (TestPlayer[])[Ada.InLobby(), cem])
            player.Do(() => LobbyChannels.OnReceiveChallenge.AddListener(_ => calls.Add(player.OnServer.Id)));
        var ada = Ada.OnServer.Id;
        Eve.CreatesTable(GAME_TYPES.SOLO);

        // The 70 invitations to Ada count as one, since the first is still open.
        Call(times: 70);
        // Cem's own invitation arrives, as the limit holds for each pair of players. The
        // SuperChallengeRequest after it adds no call to either of them.
        Eve.Do(new SendChallengeRequest(cem.OnServer.Id, 2, isTeamPerson: false).Send).Do(new SuperChallengeRequest().Send).Waits(0.2);
        Assert.Equal([ada, cem.OnServer.Id], calls);

        // Leaving the table withdraws the invitation, so the first of the next two gets through at
        // once: 3 calls.
        Eve.AsksToLeave().WaitsFor(Menus.MainLobby).CreatesTable(GAME_TYPES.SOLO);
        Call(times: 2);
        Assert.Equal(3, calls.Count);
        // Here Eve stays at her table, and it is time that makes room for another: 4 calls.
        Eve.Waits(15);
        Call(times: 2);
        Assert.Equal(4, calls.Count);

        void Call(int times)
        {
            for (var i = 0; i < times; i++) Eve.Do(new SendChallengeRequest(ada, 2, isTeamPerson: false).Send);
            Eve.Waits(0.2);
        }
    }

    [Fact]
    public void Whoever_comes_and_goes_without_pause_is_soon_kept_out_for_a_moment()
    {
        var guests = 0;
        Eve.InLobby().Befriends(Ada.InLobby().CreatesTable(GAME_TYPES.SOLO));
        Ada.Do(() => ServerChannels.OnUserEnterRoom.AddListener(_ => guests++));
        var join = new JoinFriendGameRequest(Ada.OnServer.Room!.Id);

        // The loop doesn't wait between the requests, so 30 visits come at once and Ada hears of
        // ten.
        for (var i = 0; i < 30; i++) Eve.Do(join.Send).Do(new CustomLeaveGameRequest(isPlaying: false).Send);
        Eve.Waits(1);
        Assert.Equal(10, guests);

        // After a pause the same request leads to the table again, so Eve was kept out for a while
        // and not for good.
        Eve.Waits(7).Do(join.Send).WaitsFor(Menus.GameTable);
    }

    [Fact]
    public void Nobody_keeps_a_game_from_beginning_by_coming_and_going()
    {
        Ada.SitsDown(GAME_TYPES.SOLO);
        Eve.InLobby();
        var join = new JoinFriendGameRequest(Ada.OnServer.Room!.Id);

        // Eve comes and goes once a second, for 40 seconds at most. If an arrival started the wait
        // for the game anew, it would never run out.
        for (var second = 0; second < 40 && Ada.Referee == null; second++)
            Eve.Do(join.Send).Waits(0.5).Do(new CustomLeaveGameRequest(isPlaying: false).Send).Waits(0.5);

        Assert.NotNull(Ada.Referee);
    }

    [Fact]
    public void Nobody_keeps_a_game_from_going_on_by_returning_to_it()
    {
        var game = (BatakBase)Eve.JoinsTable(GAME_TYPES.SOLO).WaitsFor(Menus.SitBack).Referee!;
        // The returns have to fall into Eve's own turn, as that is where they could hold up the
        // game.
        world.Until(() => game.SeatToMove == Eve.OnServer.Room!.SeatOf(Eve.OnServer), most: 60);
        var played = game.PlayedCards.Count;

        // About 100 returns in 20 seconds, while Eve plays no card herself. If each gave her turn
        // its full time again, the number of played cards would stand still.
        for (var time = 0.0; time < 20; time += 0.2) Eve.Do(new ReconnectGameRequest(Eve.OnServer.Room!.Id).Send).Waits(0.2);

        Assert.True(game.PlayedCards.Count > played);
    }

    [Fact]
    public void A_visitor_is_announced_once_a_minute()
    {
        var visits = 0;
        Ada.InLobby().Do(() => SocialChannels.OnAddProfileView.AddListener(_ => visits++));
        Eve.InLobby();

        Look();
        Assert.Equal(1, visits);
        Eve.Waits(60);
        Look();
        Assert.Equal(2, visits);

        void Look()
        {
            // The 20 looks at the profile fall within the same minute and are announced as one
            // visit.
            for (var i = 0; i < 20; i++) Eve.Do(new GetUserProfileRequest(Ada.OnServer.Id).Send);
            Eve.Waits(0.2);
        }
    }

    /// <summary>
    /// Do runs this in Ada's engine. Added outside it, the listeners wouldn't hear what her client
    /// receives.
    /// </summary>
    void AdaListens() => Ada.Do(() =>
    {
        TableChannels.OnPublicMessage.AddListener(_ => heard.Add(Means.Line));
        ChatChannels.OnSendEmoji.AddListener(_ => heard.Add(Means.Emoji));
        TableChannels.OnSendGift.AddListener(_ => heard.Add(Means.Gift));
        ChatChannels.OnBuddyMessage.AddListener(_ => heard.Add(Means.Letter));
        TeamChannels.OnStandaloneTeamChat.AddListener(_ => heard.Add(Means.TeamLine));
    });

    void Send(Means means, int times = 1)
    {
        // A new request is made for each sending. The wait after the loop gives the messages time
        // to reach Ada before a test counts them.
        for (var i = 0; i < times; i++) Eve.Do(RequestOf(means).Send);
        Eve.Waits(0.2);
    }

    AbstractSFSZoneRequest RequestOf(Means means)
    {
        const string text = "I hold four aces";
        // Just the chosen arm is evaluated. The gift looks up Ada's seat and so needs both at one
        // table; a letter or a team line can be made without one.
        return means switch
        {
            Means.Line => new PublicChatRequest(text),
            Means.Emoji => new SendEmojiRequest("smile", 2, 1),
            Means.Gift => new SendGiftRequest(1, [Eve.SeatOf(Ada).PlayerId], Eve.GiftId("tea")),
            Means.Letter => new BuddyMessageRequest(Ada.OnServer.Id, text, default, 0, isFirstMessage: false),
            _ => new TeamMessageRequest(text),
        };
    }
}
