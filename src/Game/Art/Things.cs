using Tarvo.Game.Art.Drawings;

namespace Tarvo.Game.Art;

/// <summary>Things that screens show for what they are about.</summary>
public static class Things
{
    static readonly Dictionary<string, VectorSprite> byName = [];

    public static readonly VectorSprite
        GiftBox = Make(nameof(GiftBox), Boxes.Gift),
        Megaphone = Make(nameof(Megaphone), Tools.Megaphone),
        Lock = Make(nameof(Lock), Tools.Lock),
        Key = Make(nameof(Key), Tools.Key),
        Clock = Make(nameof(Clock), Tools.Clock),
        Calendar = Make(nameof(Calendar), Tools.Calendar),
        Video = Make(nameof(Video), Tools.Video),
        Heart = Make(nameof(Heart), Tools.Heart),
        Ticket = Make(nameof(Ticket), Tools.Ticket),
        Envelope = Make(nameof(Envelope), Tools.Envelope),
        Bell = Make(nameof(Bell), Tools.Bell),
        Target = Make(nameof(Target), Tools.Target),
        Friends = Make(nameof(Friends), Goods.Friends),
        Door = Make(nameof(Door), Tools.Door),
        Robot = Make(nameof(Robot), Tools.Robot),
        Football = Make(nameof(Football), Machines.Football),
        Horse = Make(nameof(Horse), Machines.Horse),
        Horseshoe = Make(nameof(Horseshoe), Machines.Horseshoe),
        Dice = Make(nameof(Dice), Machines.Dice),
        Tea = Make(nameof(Tea), Treats.Tea),
        Speech = Make(nameof(Speech), Tools.Speech),
        Magnifier = Make(nameof(Magnifier), Tools.Magnifier),
        Cloud = Make(nameof(Cloud), Emblem.Drawing(Icons.CloudAlert, Hues.Snow, holes: Hues.Red));

    internal static IReadOnlyDictionary<string, VectorSprite> ByName => byName;

    static VectorSprite Make(string name, Action<Pen> draw) => byName[name] = Sketch.Thing(draw);
}
