using static Tarvo.Game.Art.Paths;

namespace Tarvo.Game.MiniGames.SlotMachine;

public static class SlotItemData
{
    /// <summary>The symbols in the order of the configuration's item ids, the cheapest first.</summary>
    public static readonly IReadOnlyList<VectorSprite> Items =
        [ReelSigns.Cherries, Sketch.Thing(Lemon), Sketch.Thing(Bell), ReelSigns.Chip, ReelSigns.Gem, ReelSigns.Crown, ReelSigns.Seven];

    /// <summary>The place of an item in <see cref="Items"/>. An id that the configuration doesn't list is shown as the first.</summary>
    public static int GetItemIndexByItemId(this SlotMachineConfigViewModel config, int id) =>
        id == SlotMachineCombo.AnyItem ? -1 : Math.Max(0, Array.IndexOf(config.ItemIds, id));

    static void Lemon(Pen pen)
    {
        using var tilt = pen.Turned(-24);
        pen.Solid("M4 54Q6 48 12 46C20 20 80 20 88 46Q94 48 96 54Q94 60 88 62C80 90 20 90 12 62Q6 60 4 54Z", Hues.Yellow);
        pen.Solid("M52 28C54 12 70 6 86 12C82 28 66 34 52 28Z", Hues.Green);
        pen.Shine(Oval(36, 42, 12, 5));
    }

    static void Bell(Pen pen)
    {
        pen.Solid(Disc(50, 83, 11), Hues.Brown);
        pen.Solid(Disc(50, 13, 7), Hues.Orange);
        pen.Solid("M50 15C30 15 24 32 24 48C24 60 18 66 12 71H88C82 66 76 60 76 48C76 32 70 15 50 15Z", Hues.Orange);
        pen.Solid(Box(8, 68, 84, 13, 6), Hues.Gold);
        pen.Shine(Oval(37, 38, 4, 13));
    }
}
