using System.Runtime.CompilerServices;
using Tarvo.Game.Art.Drawings;

namespace Tarvo.Game.Art;

/// <summary>Things that screens show for what they are about.</summary>
public static class Things
{
    static readonly Dictionary<string, VectorSprite> byName = [];

    public static readonly VectorSprite
        GiftBox = Make(Boxes.Gift),
        Megaphone = Make(Tools.Megaphone),
        Lock = Make(Tools.Lock),
        Key = Make(Tools.Key),
        Clock = Make(Tools.Clock),
        Calendar = Make(Tools.Calendar),
        Video = Make(Tools.Video),
        Heart = Make(Tools.Heart),
        Ticket = Make(Tools.Ticket),
        Envelope = Make(Tools.Envelope),
        Bell = Make(Tools.Bell),
        Target = Make(Tools.Target),
        Friends = Make(Goods.Friends),
        Door = Make(Tools.Door),
        Robot = Make(Tools.Robot),
        Football = Make(Machines.Football),
        Horse = Make(Machines.Horse),
        Horseshoe = Make(Machines.Horseshoe),
        Dice = Make(Machines.Dice),
        Tea = Make(Treats.Tea),
        Speech = Make(Tools.Speech),
        Magnifier = Make(Tools.Magnifier),
        Cloud = Make(Tools.Cloud);

    internal static IReadOnlyDictionary<string, VectorSprite> ByName => byName;

    static VectorSprite Make(Action<Pen> draw, [CallerMemberName] string name = "") => byName[name] = Sketch.Thing(draw);
}
