namespace Tarvo.Harness;

/// <summary>A player who presses, drags, types and hits Escape at random, while the connection now and then breaks.</summary>
public sealed class Monkey(TestPlayer player, int seed)
{
    static readonly string[] phrases = ["merhaba", "<b>[0]</b>", "109339160", "ŞİĞ 🙂", " "];

    readonly Random random = new(seed);

    /// <summary>The screens that it has been on.</summary>
    public HashSet<Menus> Screens { get; } = [];

    /// <summary>Stops early at the first logged error.</summary>
    /// <returns>How many actions it made.</returns>
    public int Play(int actions)
    {
        for (var made = 0; made < actions; made++)
        {
            if (player.Errors.Count > 0) return made;
            if (player.Engine.IsQuitting) player.Restarts();
            Act();
            Screens.Add(player.Ask(() => MenuManager.CurrentMenu));
        }
        return actions;
    }

    Vector2 AnyPlace => player.Engine.Screen.Size * new Vector2(random.NextSingle(), random.NextSingle());

    Vector2 AnyControl => player.Ask(() =>
    {
        var controls = player.All<Control>().Where(control => control.IsUsable).ToArray();
        random.Shuffle(controls);
        return controls.Select(control => Finder.SpotOn(control.Object)).FirstOrDefault(spot => spot != null) ?? AnyPlace;
    });

    void Act()
    {
        switch (random.Next(400))
        {
            case 0: player.World.Network.Links.FirstOrDefault()?.Drop(); break;
            case < 40: player.Hits(Key.Escape); break;
            case < 48: player.Hits(Key.Enter); break;
            case < 60: player.Types(phrases[random.Next(phrases.Length)]); break;
            case < 90: player.Drags(AnyPlace, AnyPlace); break;
            case < 130: player.PressesAt(AnyPlace); break;
            case < 170: player.Waits(3 * random.NextDouble()); break;
            default: player.PressesAt(AnyControl); break;
        }
    }
}
