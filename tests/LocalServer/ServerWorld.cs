using System.Globalization;
using System.Net;
using System.Runtime.CompilerServices;
using Tarvo.LocalServer;
using Tarvo.LocalServer.Lobby;
using Tarvo.Protocol;
using static Tarvo.Protocol.Names.ServerGameCmds;
using static Tarvo.Protocol.Names.ServerZoneCmds;

namespace Tarvo.Tests.LocalServer;

/// <summary>A server and its visitors in one process, on one simulated clock. An error of the server fails the test.</summary>
public sealed class ServerWorld : IDisposable
{
    readonly List<Visitor> visitors = [];

    public ServerWorld(int seed = 1, ServerOptions options = null, DateTimeOffset? start = null)
    {
        var random = new Random(seed);
        Server = new GameServer((options ?? new ServerOptions()) with { Random = random, Start = start ?? World.Start });
        Server.Failed += e => throw new InvalidOperationException("The server made a mistake", e);
        Network = new MemoryNetwork(transport => Server.Accept(transport, Address), random);
    }

    public GameServer Server { get; }
    public MemoryNetwork Network { get; }

    /// <summary>Where the next visitors come from.</summary>
    public IPAddress Address { get; set; } = IPAddress.Loopback;

    /// <summary>Somebody who has only connected.</summary>
    public Visitor Connect(string device = "ada")
    {
        var visitor = new Visitor(this, device);
        visitors.Add(visitor);
        Step();
        return visitor;
    }

    /// <summary>Somebody who has signed in as a guest. The same device is the same player.</summary>
    public Visitor SignIn(string device = "ada")
    {
        var visitor = Connect(device);
        visitor.SignIn();
        return visitor;
    }

    public void Step(double seconds = 0.02)
    {
        foreach (var visitor in visitors) visitor.Client.ProcessEvents();
        Network.Step(seconds);
        Server.Step(seconds);
        foreach (var visitor in visitors) visitor.Client.ProcessEvents();
    }

    /// <summary>Lets time pass in which nobody does anything.</summary>
    public void Wait(double seconds)
    {
        for (var left = seconds; left > 1e-9; left -= 0.1) Step(Math.Min(left, 0.1));
    }

    /// <summary>Lets time pass until the condition holds. The players make the first move that each offer allows.</summary>
    public void Until(
        Func<bool> condition, Visitor[] players, double step = 0.1, [CallerArgumentExpression(nameof(condition))] string what = "")
    {
        for (var i = 0; !condition(); i++)
        {
            Assert.True(i < 100_000, $"{what} never came true");
            foreach (var player in players) player.AnswerOffer();
            Step(step);
        }
    }

    public void Dispose() => Server.Dispose();
}

/// <summary>A client without screens: it sends what the test says and remembers what it heard.</summary>
public sealed class Visitor
{
    const int RandomKey = -77;
    readonly ServerWorld world;
    readonly string device;
    int answered = -1;

    internal Visitor(ServerWorld world, string device)
    {
        this.world = world;
        this.device = device;
        Client = new SFSClient(dial: world.Network.Dial, https: world.Server.Web.Handler);
        foreach (var type in typeof(SFSEventType).GetFields()) Client.AddListener((string)type.GetValue(null), Heard.Add);
        Client.Connect("game", 9933);
    }

    public SFSClient Client { get; }
    public List<SFSEvent> Heard { get; } = [];

    /// <summary>The player on the server's side.</summary>
    public Player Player => world.Server.Players.Find(int.Parse(Client.MySelf.Name, CultureInfo.InvariantCulture))!;

    public void SignIn(string zone = "local", string loginKey = "local-only", int accountType = 1, string accessToken = "")
    {
        var password = FormattableString.Invariant($"{RandomKey}{loginKey}{device}");
        Client.Send(new SFSRequest.Login(device, password, zone, new SFSObject()
            .PutText("deviceUniqueId", device).PutText("fbAccessToken", accessToken).PutInt("randomKey", RandomKey)
            .PutText("language", "turkish").PutInt("accountType", accountType)));
        world.Step();
    }

    /// <summary>Ends the program, as a player does who has had enough.</summary>
    public void Quit()
    {
        Client.Disconnect();
        world.Step();
    }

    /// <summary>Sends a command and gives the newest answer of that name, or of another.</summary>
    public SFSObject? Ask(string command, SFSObject parameters = null, string answer = null, SFSRoom room = null)
    {
        Client.Send(new SFSRequest.Extension(command, parameters, room));
        world.Step();
        return Last(answer ?? command);
    }

    /// <summary>Takes a seat where there is one.</summary>
    public void SitDown(string group) => Ask(QUICK_PLAY, new SFSObject().PutText("groupId", group));

    /// <summary>For the knockout. Late on a Sunday, when none is sold any more, it waits for the next one.</summary>
    public void BuyTicket()
    {
        var left = world.Server.Get<Knockout>().TimeLeft / 1000.0;
        if (left < 3600) world.Step(left + 60);
        Ask(START_KNOCKOUT, new SFSObject().PutInt("betAmountIndex", 0));
    }

    public void Befriend(Visitor other)
    {
        Ask(FRIEND_REQUEST, new SFSObject().PutInt("receiverDbId", other.Player.Id));
        other.Ask(SET_BUDDY_REQUEST_RESULT, new SFSObject().PutInts("ids", [other.Last(ADD_NOTIFICATION).Int("id")]).PutInt("result", 1));
    }

    /// <summary>The newest message of a command; none when it never came.</summary>
    public SFSObject? Last(string command) => Heard.LastOrDefault(e => Equals(e["cmd"], command))?.Get<SFSObject>("params");

    /// <summary>The rewards that wait to be claimed.</summary>
    public IEnumerable<SFSObject> Rewards =>
        Client.MySelf.Variable(UserVariableNames.REWARDS).Value.AsObject.Array(UserVariableNames.CLAIMABLE_REWARDS).Objects;

    /// <summary>Everything heard, as event types and commands in order.</summary>
    public string Story => string.Join(' ', Heard.Select(e => e["cmd"] ?? e.Type));

    /// <summary>Makes the first move that the newest offer allows, once.</summary>
    public void AnswerOffer()
    {
        if (Heard.FindLastIndex(e => Equals(e["cmd"], AVAILABLE_MOVES)) is var i && i <= answered) return;
        answered = i;
        var offer = Heard[i].Get<SFSObject>("params");
        var move = new SFSObject().PutInt("movementIndex", offer.Int("movementIndex"));
        var command = PLAY_CARD;
        if (offer.Ints("availableBids") is [.., var bid]) (command, move) = (SELECT_BID, move.PutInt("bid", bid));
        else if (offer.Bool("canSelectSuit")) (command, move) = (SELECT_TRUMP_SUIT, move.PutInt("suitId", 1));
        else if (offer.Bool("canSelectBidBlindNil")) (command, move) = (SELECT_BLIND_NIL, move.PutBool("bidBlindNil", false));
        else if (offer.Bool("canTakeCard")) command = TAKE_CARD_FROM_DECK;
        else if (offer.Bool("canPlayCard")) move.PutInt("cardId", Hand[^1]);
        else if (offer.Bool("digInCard")) (command, move) = (DIG_IN_CARDS, move.PutInts("digInCards", [.. Hand.Take(4)]));
        else if (offer.Array("victimCards") is { Size: > 0 } victims)
            (command, move) = (SWAP_CARDS, move.PutArray("swapCardList", Swap(victims)));
        else if (offer.Ints("playableCards") is [var card, ..]) move.PutInt("cardId", card);
        else return;
        Client.Send(new SFSRequest.Extension(command, move, Client.LastJoinedRoom));
    }

    /// <summary>The cards in hand, by what was heard since the deal.</summary>
    public List<int> Hand
    {
        get
        {
            List<int> hand = [];
            foreach (var (command, o) in Heard.Select(e => ((string?)e["cmd"], e.Get<SFSObject>("params"))))
            {
                if (command is DEAL_CARDS or SELECT_BLIND_NIL && o.Ints("cards") is { } cards) hand = [.. cards];
                if (command == PLAY_CARD) hand.Remove(o.Int("cardId"));
                if (command == TAKE_CARD_FROM_DECK && o.Int("takeCardId") >= 0) hand.Add(o.Int("takeCardId"));
                if (command == DIG_IN_CARDS && o.Int("playerId") == Client.MySelf.PlayerId)
                    Exchange(o.Ints("newCards"), o.Ints("oldCards"));
                if (command != SWAP_CARDS) continue;
                foreach (var swap in o.Array("swapCardList").Objects)
                {
                    if (swap.Int("perpetratorId") == Client.MySelf.PlayerId) Exchange(swap.Ints("takenCards"), swap.Ints("givenCards"));
                    if (swap.Int("victimId") == Client.MySelf.PlayerId) Exchange(swap.Ints("givenCards"), swap.Ints("takenCards"));
                }
            }
            return hand;

            void Exchange(int[] got, int[] gave) => hand = [.. hand.Except(gave), .. got];
        }
    }

    SFSArray Swap(SFSArray victims)
    {
        var hand = new Queue<int>(Hand);
        var swaps = new SFSArray();
        foreach (var victim in victims.Objects)
        {
            swaps.AddObject(new SFSObject()
                .PutInt("victimId", victim.Int("playerId"))
                .PutInts("givenCards", [.. Enumerable.Range(0, victim.Int("cardNumber")).Select(_ => hand.Dequeue())]));
        }
        return swaps;
    }
}
