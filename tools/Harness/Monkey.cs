using Tarvo.Game.Store;

namespace Tarvo.Harness;

/// <summary>
/// A player who presses, drags, types and hits Escape at random on a bad network, and now and then looks for the way back to the lobby.
/// The same seed repeats the same run.
/// </summary>
public sealed class Monkey : IDisposable
{
    const int ActionsFromLobby = 300, ActionsFromStop = 50, ActionsBetweenCounts = 10, ActionsBetweenLooks = 25;

    /// <summary>Seconds in which a balance on screen may lag: a play is shown to its end, and a cut line is noticed late.</summary>
    const double LongestLag = 120;

    static readonly string[] phrases = ["merhaba", "<b>[0]</b>", "109339160", "ŞİĞ 🙂", " "];

    readonly World world;
    readonly TestPlayer player;
    readonly Random random;
    readonly BadNetwork network;
    readonly Outsiders outsiders;

    /// <summary>With it, each outing begins on another screen: random presses alone hardly finish a lesson or a game.</summary>
    readonly Tour? tour;

    Queue<Menus> stops = [];

    /// <summary>
    /// The seed also decides the language, the level, whether there are pop-ups, tutorials and services,
    /// and whether the outings begin in the lobby or at the stops of the <see cref="Tour"/>.
    /// </summary>
    public Monkey(int seed)
    {
        random = new(seed);
        var isTouring = seed % 7 > 3;
        var client = new ClientSetup(seed % 2 == 0 ? "turkish" : "english");
        world = seed % 7 > 1
            ? new(isTouring ? Tour.Players : 1, seed, ServerWithServices, client with { Prepare = UseServices })
            : new(seed: seed, client: client);
        (network, outsiders, tour) = (new(world, random), new(world.Player, random), isTouring ? new(world) : null);
        if (seed % 3 > 0) world.OffersEverything();
        player = world.Player.InLobby().Has(level: seed % 5 == 0 ? 1 : 30);
        if (seed % 4 == 0) player.ShortestFrame = 0.3; // a slow computer
    }

    public enum Faults { None, Error, DeadEnd }

    /// <summary>Off where memory is watched: a restart frees whatever the client has leaked.</summary>
    public bool MayQuit { get; init; } = true;

    /// <summary>How many it has made.</summary>
    public int Actions { get; private set; }

    /// <summary>How many of them each screen was in front for.</summary>
    public Dictionary<Menus, int> Screens { get; } = [];

    /// <summary>What ended the run early.</summary>
    public (Faults Kind, string Text) Fault { get; private set; }

    static ServerOptions ServerWithServices => Headset.Server with { Vouch = PlatformSteps.TestNetworkServer.Vouch, HasTableCompany = true };

    int ActionsOfAnOuting => tour == null ? ActionsFromLobby : ActionsFromStop;

    Vector2 AnyPlace => player.Engine.Screen.Size * new Vector2(random.NextSingle(), random.NextSingle());

    Vector2 AnyControl => player.Ask(() =>
    {
        var controls = player.All<Control>().Where(control => control.IsUsable).ToArray();
        random.Shuffle(controls);
        return controls.Select(control => Finder.SpotOn(control.Object)).FirstOrDefault(spot => spot != null) ?? AnyPlace;
    });

    public Monkey Play(int actions)
    {
        try
        {
            while (Actions < actions && Fault.Kind == Faults.None)
            {
                if (player.Engine.IsQuitting) player.Restarts();
                if (tour != null && Actions % ActionsOfAnOuting == 0) StartAtNextStop(tour);
                if (player.Ask(() => MenuManager.FrontMenu) is { } front) Screens[front.Menu] = Screens.GetValueOrDefault(front.Menu) + 1;
                if (!MayQuit && player.IsAskedToQuit) player.Hits(Key.Escape);
                else Act();
                if (++Actions % ActionsBetweenCounts == 0) CountChips();
                if (Actions % ActionsBetweenLooks == 0 && Fault.Kind == Faults.None) LookAround();
                if (Actions % ActionsOfAnOuting == 0 && Fault.Kind == Faults.None) GoHome();
                if (player.Errors is [var error, ..]) Fault = (Faults.Error, error);
            }
        }
        catch (Exception e)
        {
            Fault = (Faults.Error, $"{e}");
        }
        return this;
    }

    public void Dispose() => world.Dispose();

    static void UseServices()
    {
        PlatformSteps.UseTestNetwork();
        PlatformSteps.UseBreaks();
        Headset.UseKey();
        GameEngine.Current.HasMicrophone = () => true;
    }

    void StartAtNextStop(Tour tour)
    {
        if (stops.Count == 0) stops = new(Tour.Stops.OrderBy(_ => random.Next()));
        outsiders.Withdraw();
        tour.Visit(stops.Dequeue());
        // Most screens are left within a few presses, before the usual trouble would come.
        if (random.Next(2) == 0) world.Server.Clock.After(random.NextDouble(), network.Strike);
    }

    void Act()
    {
        switch (random.Next(400))
        {
            case < 2: network.Strike(); break;
            case < 4: outsiders.OperatorActs(); break;
            case < 6: outsiders.LinkArrives(); break;
            case < 10: PullAtWindow(); break;
            case < 40: player.Hits(Key.Escape); break;
            case < 48: player.Hits(Key.Enter); break;
            case < 60: player.Types(phrases[random.Next(phrases.Length)]); break;
            case < 90: player.Drags(AnyPlace, AnyPlace); break;
            case < 130: player.PressesAt(AnyPlace); break;
            case < 170: player.Waits(3 * random.NextDouble()); break;
            default: player.PressesAt(AnyControl); break;
        }
    }

    /// <summary>With something in the hand, it changes the window's size, turns to another program or puts the game away for a while.</summary>
    void PullAtWindow()
    {
        player.HoldsAt(AnyControl).MovesTo(AnyPlace);
        var engine = player.Engine;
        switch (random.Next(3))
        {
            case 0: player.Resizes(random.Next(300, 3800), random.Next(200, 2100)); break;
            case 1: player.LosesFocus().Waits(random.NextDouble()).Do(() => engine.SetFocus(true)); break;
            default:
                player.LosesFocus().Do(() => engine.SetPaused(true)).Waits(60 * random.NextDouble());
                player.Do(() => engine.SetPaused(false)).Do(() => engine.SetFocus(true));
                break;
        }
        player.Releases();
    }

    /// <summary>No balance on screen may stay above the server's. A lower one is right until the player has uncovered a win.</summary>
    void CountChips()
    {
        for (var end = world.Network.Now + LongestLag; Surplus() is { } counter; player.Waits(0.2))
        {
            if (world.Network.Now < end) continue;
            Fault = (Faults.Error, $"{counter.CurrentBalance} is on screen, the server has {player.Wealth}. {player}");
            return;
        }
    }

    /// <summary>Whether everything fits, as in the scenes. What only moves is elsewhere soon after.</summary>
    void LookAround()
    {
        var window = player.Engine.Screen.Size;
        if (player.Engine.IsQuitting || window.X / window.Y is < 9 / 16f or > 21 / 9f) return;
        string[] faults = [.. Inspection.Faults(player)];
        // At the second look a toast can be on its way out again.
        for (var again = 0; again < 2 && faults.Length > 0; again++) faults = [.. faults.Intersect(Inspection.Faults(player.Waits(0.7)))];
        if (faults is [var fault, ..]) Fault = (Faults.Error, $"{fault}. {player}");
    }

    IAPBtnFeature? Surplus()
    {
        if (player.Engine.IsQuitting || !player.IsSignedIn || player.Sees(Menus.Reconnect)) return null;
        if (player.OnServer == null) return null; // the account was just deleted, and the answer is on its way
        var (chips, money) = player.Wealth;
        return player.All<IAPBtnFeature>().FirstOrDefault(counter => counter.CurrentBalance > (counter.IsChip ? chips : money));
    }

    void GoHome()
    {
        network.Heal();
        if (!player.FindsLobby()) Fault = (Faults.DeadEnd, $"No way back from {player.Ask(() => MenuManager.CurrentMenu)}. {player}");
        // A gift may arrive, and the counter be on its way.
        else if (player.WrongBalance() != null && player.Waits(3).FindsLobby() && player.WrongBalance() is { } text)
            Fault = (Faults.Error, text);
    }
}
