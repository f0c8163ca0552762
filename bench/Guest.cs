using System.Globalization;
using Tarvo.Harness;
using Tarvo.LocalServer;
using Tarvo.LocalServer.Tables;
using Tarvo.Protocol;
using Tarvo.Protocol.Names;
using Tarvo.Rules;
using static Tarvo.Protocol.Names.ServerGameCmds;
using static Tarvo.Protocol.Names.ServerZoneCmds;

namespace Tarvo.Bench;

/// <summary>Somebody alone on a real server, without screens: weeks pass in seconds.</summary>
sealed class Guest : IDisposable
{
    public const double SecondsOfVideo = 10;

    const int RandomKey = -77;

    readonly World world;
    readonly string device;
    readonly Dictionary<string, SFSObject> heard = [];
    SFSClient client = null!;

    /// <summary>Other days have other missions, and the rankings end on some of them.</summary>
    public Guest(int seed) : this(new(players: 0, seed, start: World.Noon.AddDays(seed % 30)), "guest") { }

    /// <param name="device">The same one is the same player.</param>
    public Guest(World world, string device)
    {
        (this.world, this.device) = (world, device);
        SignIn();
    }

    public GameServer Server => world.Server;
    public Player Player => Server.Players.Find(int.Parse(client.MySelf!.Name, CultureInfo.InvariantCulture))!;
    public long Chips => Player.Profile.Chips;

    public void SignIn()
    {
        client = new(dial: world.Network.Dial, https: Server.Web.Handler);
        client.AddListener(SFSEventType.ExtensionResponse, e => heard[(string)e["cmd"]!] = e.Get<SFSObject>("params")!);
        client.Connect("game", 9933);
        Wait();
        var password = FormattableString.Invariant($"{RandomKey}{Server.Options.LoginKey}{device}");
        client.Send(new SFSRequest.Login(device, password, Server.Options.Zone, new SFSObject()
            .PutText("deviceUniqueId", device).PutInt("randomKey", RandomKey).PutInt("accountType", (int)LOGIN_TYPES.GUEST)));
        Wait();
    }

    public void SignOut()
    {
        client.Disconnect();
        Wait();
    }

    public void Wait(double seconds = 0.05)
    {
        client.ProcessEvents();
        world.Step(seconds);
        client.ProcessEvents();
    }

    /// <summary>The newest message of a command.</summary>
    public SFSObject? Heard(string command) => heard.GetValueOrDefault(command);

    /// <returns>The answer, if there is any.</returns>
    public SFSObject? Ask(string command, SFSObject? parameters = null, double seconds = 0.05)
    {
        heard.Remove(command);
        client.Send(new SFSRequest.Extension(command, parameters, null));
        Wait(seconds);
        return Heard(command);
    }

    /// <param name="withVideos">Watches one for each new level, which then pays more.</param>
    public void ClaimRewards(bool withVideos = false)
    {
        var waiting = client.MySelf!.Variable(UserVariableNames.REWARDS)!.Value.AsObject!.Array(UserVariableNames.CLAIMABLE_REWARDS)!;
        foreach (var reward in waiting.Objects.ToList())
        {
            Wait(SecondsOfVideo);
            Ask(CLAIM_REWARD, new SFSObject().PutInts("rewardIds", [reward.Int("id")])
                .PutBool("isRewarded", withVideos && reward.Int("type2") == (int)REWARD_CLAIM_TYPES.LEVEL_UP));
        }
    }

    /// <summary>Plays a game among strangers, as well as the computer players there.</summary>
    /// <param name="bet">By default the one that "Play now" chooses.</param>
    public GameResult Play(GAME_TYPES game, int? bet = null)
    {
        GameResult? result = null;
        Ask(QUICK_PLAY, bet is { } chosen
            ? new SFSObject().PutText("groupId", new TableGroup(game, chosen, ROOM_TYPE.PUBLIC).Id)
            : new SFSObject().PutInt("gameType", (int)game));
        var table = Server.Get<GameTables>().Of(Player)!;
        table.GameFinished += it => result = it;
        while (result == null)
        {
            if (heard.Remove(AVAILABLE_MOVES, out var offer) && table.Referee?.ComputerMove() is { } move)
            {
                move.Parameters.PutInt("movementIndex", offer.Int("movementIndex"));
                client.Send(new SFSRequest.Extension(move.Command, move.Parameters, client.LastJoinedRoom));
            }
            Wait(1);
        }
        Ask(CUSTOM_LEAVE_ROOM);
        return result;
    }

    public void Dispose() => world.Dispose();
}
