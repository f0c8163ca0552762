using Tarvo.LocalServer;
using Tarvo.LocalServer.Economy;
using Tarvo.LocalServer.Economy.MiniGames;
using Tarvo.Protocol;
using static Tarvo.Protocol.Names.ServerGameCmds;
using static Tarvo.Protocol.Names.ServerZoneCmds;

namespace Tarvo.Tests.LocalServer;

/// <summary>
/// The server ends at any moment, by a crash or a clean quit, while people buy, bet and play, and starts again on its file.
/// </summary>
public sealed class RestartTests : IDisposable
{
    const int Bet = 100;

    readonly TempFolder folder = new();
    readonly Random random = new(3);
    readonly HashSet<int> refundKinds = [];
    ServerWorld world = null!;
    Visitor player = null!, bettor = null!, buyer = null!;

    public void Dispose() => folder.Dispose();

    Visitor[] Everybody => [player, bettor, buyer];

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void What_was_confirmed_is_there_and_every_open_stake_comes_back_once(bool crashes)
    {
        var file = Start(folder.File("server.db"));
        for (var life = 1; life <= 12; life++)
        {
            Play(steps: random.Next(life % 4 == 0 ? 800 : 40));
            var next = crashes ? CrashAtNextAnswer(file, folder.File($"server {life}.db")) : file;
            var (confirmed, open, ofComputers) =
                (Everybody.Select(WealthAfterRaces).ToList(), Everybody.Select(OpenStakes).ToList(), ChipsOfComputers());
            world.Dispose();

            file = Start(next);

            Assert.Equal(confirmed, Everybody.Select(WealthAfterRaces));
            Assert.Equal(open, Everybody.Select(ClaimRefunds));
            Assert.Equal(ofComputers, world.Server.Players.Computers.Sum(computer => computer.Profile.Chips));
        }
        world.Dispose();
        Assert.Equal(2, refundKinds.Count);
    }

    string Start(string file)
    {
        world = new ServerWorld(random.Next(), new ServerOptions { DataFile = file });
        (player, bettor, buyer) = (world.SignIn("ada"), world.SignIn("eve"), world.SignIn("can"));
        return file;
    }

    void Play(int steps)
    {
        buyer.Player.Earn(money: 10 * steps + 10);
        player.SitDown($"public_{(random.Next(2) == 0 ? 1 : 13)}_{Bet}");
        bettor.Ask(HORSE_RACE_JOIN_ROOM);
        for (var step = 0; step < steps; step++)
        {
            player.AnswerOffer();
            if (random.Next(10) == 0) Send(bettor, HORSE_RACE_MAKE_BET, new SFSObject().PutInt("horseId", random.Next(1, 7)));
            if (random.Next(10) == 0) Buy();
            world.Step(random.NextDouble() * 2);
        }
    }

    void Buy()
    {
        Send(buyer, EXCHANGE_PRODUCT, new SFSObject().PutInt("type", (int)PRODUCT_TYPES.WHO_VIEW));
        Send(buyer, RUN_SLOT_MACHINE, new SFSObject().PutInt("configIndex", 1));
    }

    static void Send(Visitor visitor, string command, SFSObject o) => visitor.Client.Send(new SFSRequest.Extension(command, o));

    /// <summary>
    /// Copies the files as they are when the first byte of a turn's answers leaves: all that a killed process would leave behind.
    /// </summary>
    string CrashAtNextAnswer(string file, string copy)
    {
        world.Network.Sending += Copy;
        Buy();
        world.Step(random.NextDouble() * 10);
        return copy;

        void Copy(ITransport from)
        {
            if (File.Exists(copy) || !world.Network.Links.Any(link => link.Server == from)) return;
            foreach (var suffix in (string[])["", "-wal"])
            {
                using FileStream source = new(file + suffix, FileMode.Open, FileAccess.Read, FileShare.ReadWrite),
                    target = File.Create(copy + suffix);
                source.CopyTo(target);
            }
        }
    }

    /// <summary>By what the client has heard, and with what a race that is still run will bring.</summary>
    string WealthAfterRaces(Visitor visitor) => string.Join(' ',
        new[] { UserVariableNames.DB_ID, UserVariableNames.COIN, UserVariableNames.TARVO_MONEY,
                PremiumFeatures.Variables[PRODUCT_TYPES.WHO_VIEW] }
            .Select(name => (Name: name, visitor.Client.MySelf.Variable(name).Value.Boxed))
            .Select(it => it.Name == UserVariableNames.COIN ? (double)it.Boxed! + PrizesOf(visitor.Player) : it.Boxed));

    long PrizesOf(Player player) =>
        world.Server.Get<HorseRaces>().Unsettled.Where(result => result.PlayerId == player.Id).Sum(result => result.Win);

    /// <summary>By what the client has heard.</summary>
    static long OpenStakes(Visitor visitor) => visitor.Heard.Aggregate(0L, (open, e) => (e["cmd"], e["params"] as SFSObject) switch
    {
        (STARTING_NEW_GAME, _) => Bet,
        (FINISH_GAME or HORSE_RACE_STARTING, _) => 0,
        (HORSE_RACE_MAKE_BET, { } o) when o.Int("resultCode") == (int)HORSERACE_RESULTCODE.SUCCESSFUL
            && o.Text("playerDbId") == visitor.Client.MySelf.Name => open + o.Long("betAmount"),
        _ => open,
    });

    long ChipsOfComputers() => world.Server.Players.Computers.Sum(computer =>
        computer.Profile.Chips + PrizesOf(computer) + world.Server.Get<Stakes>().Open.Where(stake => stake.PlayerId == computer.Id).Sum(stake => stake.Chips));

    long ClaimRefunds(Visitor visitor)
    {
        var refunds = visitor.Rewards.Where(reward =>
            (REWARD_CLAIM_TYPES)reward.Int("type2") is REWARD_CLAIM_TYPES.MAINTENANCE_GIVEBACK or REWARD_CLAIM_TYPES.HORSE_RACE_REFUND)
            .ToList();
        refundKinds.UnionWith(refunds.Select(reward => reward.Int("type2")));
        var before = visitor.Player.Profile.Chips;
        visitor.Ask(CLAIM_REWARD, new SFSObject().PutInts("rewardIds", [.. refunds.Select(reward => reward.Int("id"))]));
        return visitor.Player.Profile.Chips - before;
    }
}
