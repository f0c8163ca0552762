namespace Tarvo.Harness;

/// <summary>
/// A player who presses, drags, types and hits Escape at random on a bad network, and now and then looks for the way back to the lobby.
/// The same seed repeats the same run.
/// </summary>
public sealed class Monkey : IDisposable
{
    const int ActionsOfAnOuting = 300;

    static readonly string[] phrases = ["merhaba", "<b>[0]</b>", "109339160", "ŞİĞ 🙂", " "];

    readonly World world;
    readonly TestPlayer player;
    readonly Random random;
    readonly BadNetwork network;

    /// <summary>The seed also decides the language, the level and whether there are pop-ups and tutorials.</summary>
    public Monkey(int seed)
    {
        random = new(seed);
        world = new(seed: seed, client: new(seed % 2 == 0 ? "turkish" : "english"));
        network = new(world, random);
        if (seed % 3 > 0) world.OffersEverything();
        player = world.Player.InLobby().Has(level: seed % 5 == 0 ? 1 : 30);
    }

    public enum Faults { None, Error, DeadEnd }

    /// <summary>How many it has made.</summary>
    public int Actions { get; private set; }

    /// <summary>The screens that it has been on.</summary>
    public HashSet<Menus> Screens { get; } = [];

    /// <summary>What ended the run early.</summary>
    public (Faults Kind, string Text) Fault { get; private set; }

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
                Act();
                Screens.Add(player.Ask(() => MenuManager.CurrentMenu));
                if (++Actions % ActionsOfAnOuting == 0) GoHome();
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

    void Act()
    {
        switch (random.Next(400))
        {
            case < 2: network.Strike(); break;
            case < 40: player.Hits(Key.Escape); break;
            case < 48: player.Hits(Key.Enter); break;
            case < 60: player.Types(phrases[random.Next(phrases.Length)]); break;
            case < 90: player.Drags(AnyPlace, AnyPlace); break;
            case < 130: player.PressesAt(AnyPlace); break;
            case < 170: player.Waits(3 * random.NextDouble()); break;
            default: player.PressesAt(AnyControl); break;
        }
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
