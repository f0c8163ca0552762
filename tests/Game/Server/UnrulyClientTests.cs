using Tarvo.Game.Chat;
using Tarvo.Game.Server.Requests;
using Tarvo.Game.Tables.Messages;
using Tarvo.Game.Teams;
using Tarvo.Rules;
using Tarvo.Rules.Batak;

namespace Tarvo.Tests.Game.Server;

/// <summary>Eve's client sends what its screens wouldn't, and Ada notices little of it.</summary>
public sealed class UnrulyClientTests() : WorldTest(new(players: 3))
{
    public enum Means { Line, Emoji, Gift, Letter, TeamLine }

    /// <summary>What has reached Ada.</summary>
    readonly List<Means> heard = [];

    TestPlayer Eve => world.Players[0];
    TestPlayer Ada => world.Players[1];

    [Fact]
    public void Between_deal_and_trump_nothing_reaches_the_partner_and_no_letter_in_the_whole_game()
    {
        Eve.InLobby().Befriends(Ada.InLobby()).PlaysWithFriend(GAME_TYPES.PAIRED);
        AdaListens();

        SendAll();
        Assert.Empty(heard);

        Eve.HurriesUntil(() => Eve.Referee is BatakBase { HasTrump: true }).Waits(1);
        SendAll();
        Assert.Equal([Means.Line, Means.Emoji, Means.Gift], heard);

        void SendAll()
        {
            foreach (var means in (Means[])[Means.Line, Means.Emoji, Means.Gift, Means.Letter]) Send(means);
        }
    }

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
        for (var i = 0; i < times; i++) Eve.Do(RequestOf(means).Send);
        Eve.Waits(0.2);
    }

    AbstractSFSZoneRequest RequestOf(Means means)
    {
        const string text = "I hold four aces";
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
