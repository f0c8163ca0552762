using Tarvo.LocalServer.Economy;
using Tarvo.Protocol;
using static Tarvo.Protocol.Names.ServerGameCmds;
using static Tarvo.Protocol.Names.ServerZoneCmds;

namespace Tarvo.Tests.LocalServer;

/// <summary>Some clients send whatever comes to mind, and two want to play. To look longer, give it more steps and other seeds.</summary>
public sealed class FuzzTests
{
    const int Steps = 1500;

    /// <summary>Commands whose answer may bring chips that nobody had before. All others only move or spend them.</summary>
    static readonly HashSet<string> paying =
    [
        CLAIM_DAILY_REWARD, CLAIM_REWARD, CLAIM_FORTUNE_WHEEL, RUN_FORTUNE_WHEEL_IAP, CLAIM_LUCKY_CHEST, REWARDED_VIDEO_SERIES_REQUEST,
        ENDLESS_OPPORTUNITY_CHAIN, GENERIC_REDEEM_CODE, SEND_CHIP, TEAM_CHEST_CLAIM_REQUEST, TEAM_SEND_AID_REQUEST, RUN_SLOT_MACHINE,
        RUN_SCRATCH_N_WIN, RUN_PLINKO, RUN_PLINKO_ONLINE, RUN_DICE, EXIT_AVIATOR, REWARD_FOR_ADS, REMOVE_FRIEND,
    ];

    static readonly HashSet<string> moving =
    [
        QUICK_PLAY, CREATE_DYNAMIC_PRIVATE_GAME, JOIN_GAME, ACCEPT_CHALLENGE, RECONNECT_GAME, CUSTOM_LEAVE_ROOM,
        PLINKO_ONLINE_JOIN, HORSE_RACE_JOIN_ROOM,
    ];

    // What the server reads, by type.
    static readonly string[] ints =
    [
        .. "r t i p c u l id dbId type gameType gameRoomId betAmountIndex betIndex page pageSize result giftId userId userDbId".Split(' '),
        .. "ty ot tid receiverDbId receiver place matchId index horseId finishScoreIndex dt challengerDbId blockType betType".Split(' '),
        .. "beginMessageId avatarId accountType ch bi bo cardId bid suitId finishedCardId groupIndex addWay victimId".Split(' '),
    ];
    static readonly string[] texts = ["m", "n", "d", "s", "code", "groupId", "message", "bundleName", "accessToken", "checks"];
    static readonly string[] bools = ["t", "r", "isShared", "isRewarded", "isRewardedVideoWatched", "isPlaying", "bidBlindNil", "timeIsOver"];
    static readonly string[] lists = ["ids", "dbIds", "rewardIds", "toPlayers", "digInCards", "givenCards"];
    static readonly string[] arrays = ["b", "cardGroups", "addCardItems", "replaceCardItems", "swapCardList"];
    static readonly int[] oddInts = [0, -1, int.MinValue, int.MaxValue, 1_000_000, 64, 53];
    static readonly string[] oddTexts =
    [
        "", "a\nb\u001b[31m", "\u202eabc", "<b>x</b>", "'; DROP TABLE players; --", "../../x", new('x', 70_000),
        "REF1049", "MERHABA", "public_1_100", "private_9_100", "smile",
    ];

    ServerWorld world = null!;
    Random random = null!;
    List<int> hand = [];

    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    public void Whatever_some_clients_send_the_others_play_on(int seed)
    {
        random = new Random(seed);
        using var created = world = new ServerWorld(seed);
        string[] commands = [.. world.Server.Features.SelectMany(feature => feature.Commands.Keys).Order(StringComparer.Ordinal)];
        Visitor[] friendly = [world.SignIn("ada"), world.SignIn("eve")];
        foreach (var visitor in friendly) visitor.Ask(QUICK_PLAY, new SFSObject().PutText("groupId", "public_5_100"));
        var rude = Enumerable.Range(0, 4).Select(i => world.SignIn($"rude {i}")).ToArray();
        foreach (var visitor in rude) visitor.Player.Earn(chips: 10_000_000, money: 10_000);

        for (var step = 0; step < Steps; step++)
        {
            ref var visitor = ref rude[random.Next(rude.Length)];
            if (!visitor.Client.IsConnected || random.Next(500) == 0) visitor = world.SignIn($"rude {Array.IndexOf(rude, visitor)}");
            var command = commands[random.Next(commands.Length)];
            // Half of them stay at a table for a while.
            if (Array.IndexOf(rude, visitor) < 2 && moving.Contains(command))
                command = visitor.Player.Room == null ? QUICK_PLAY : PLAY_CARD;
            var before = Chips();
            hand = visitor.Hand;
            if (hand.Count > 0 && random.Next(3) == 0) visitor.AnswerOffer();
            var o = Nonsense(visitor, 0);
            visitor.Client.Send(new SFSRequest.Extension(command, o, random.Next(2) == 0 ? visitor.Client.LastJoinedRoom : null));
            world.Step(0);
            if (!paying.Contains(command) && Chips() > before)
                Assert.Fail($"{Chips() - before} chips come out of nothing. If \"{command}\" may pay, it belongs to {nameof(paying)}: {o}");
            var isSound = world.Server.Players.All.All(player => player.Profile is { Chips: >= 0, Money: >= 0 });
            if (!isSound) Assert.Fail($"Somebody has less than nothing: {command} {o}");

            foreach (var player in friendly) player.AnswerOffer();
            world.Step(random.NextDouble() * 0.2);
            Check([.. friendly, .. rude]);
        }

        Assert.All(friendly, visitor => Assert.NotNull(visitor.Ask(GET_ONLINE_PEOPLE, null, SET_ONLINE_PEOPLE)));
        Assert.Contains(friendly[0].Heard, e => Equals(e["cmd"], FINISH_ROUND));
    }

    readonly Dictionary<Visitor, int> known = [];

    void Check(Visitor[] visitors)
    {
        var dealt = new Dictionary<int, HashSet<int>>();
        foreach (var visitor in visitors)
        {
            foreach (var e in visitor.Heard.Skip(known.GetValueOrDefault(visitor)))
            {
                if (e["params"] is not SFSObject o) continue;
                Assert.DoesNotContain($"{o}", char.IsControl);
                var cards = Equals(e["cmd"], DEAL_CARDS)
                    ? o.Ints("cards")
                    : o.TypeOf("ownCards") == SFSType.Ints ? o.Ints("ownCards") : null;
                if (cards is null or [] or [-1, ..]) continue; // nothing, or backs
                Assert.False(visitor.Client.MySelf.IsSpectator);
                var room = visitor.Client.LastJoinedRoom.Id;
                dealt.TryAdd(room, []);
                Assert.All(cards, card => Assert.True(dealt[room].Add(card), "Two players see the same card"));
            }
            known[visitor] = visitor.Heard.Count;
        }
    }

    long Chips() =>
        world.Server.Players.All.Sum(player => player.Profile.Chips) + world.Server.Get<Stakes>().Open.Sum(stake => stake.Chips);

    SFSObject Nonsense(Visitor visitor, int depth)
    {
        var o = new SFSObject().PutInt("configIndex", 1).PutLong("et", world.Server.Clock.EpochMs - random.Next(3000));
        if (visitor.Last(AVAILABLE_MOVES) is { } offer) o.PutInt("movementIndex", offer.Int("movementIndex"));
        foreach (var key in ints) if (IsLikely) o.PutInt(key, Number());
        foreach (var key in lists) if (IsLikely) o.PutInts(key, Numbers());
        foreach (var key in bools) if (random.Next(3) == 0) o.PutBool(key, random.Next(2) == 0);
        foreach (var key in texts) if (random.Next(3) > 0) o.PutText(key, Text());
        if (depth > 1) return o;
        foreach (var key in arrays)
        {
            if (random.Next(3) == 0) continue;
            var array = new SFSArray();
            for (var i = random.Next(4); i > 0; i--)
            {
                if (random.Next(2) == 0) array.AddInts(Numbers());
                else array.AddObject(Nonsense(visitor, 2));
            }
            o.PutArray(key, array);
        }
        return o;
    }

    string Text() => random.Next(3) == 0 ? $"private_{random.Next(12)}_100" : oddTexts[random.Next(oddTexts.Length)];

    bool IsLikely => random.Next(8) > 0;

    int[] Numbers() => [.. Enumerable.Range(0, random.Next(6)).Select(_ => Number())];

    int Number() => random.Next(8) switch
    {
        0 => oddInts[random.Next(oddInts.Length)],
        1 => 1000 + random.Next(60),
        2 => world.Server.Rooms.Select(room => room.Id).DefaultIfEmpty().ElementAt(random.Next(Math.Max(1, world.Server.Rooms.Count))),
        3 when hand.Count > 0 => hand[random.Next(hand.Count)],
        4 => random.Next(300),
        _ => random.Next(8),
    };
}
