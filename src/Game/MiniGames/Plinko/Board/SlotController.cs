/*
 * Keeps a growing list of slots and reuses them for every configuration. Setup clears the history,
 * hides all slots, then places and shows one for each multiplier. Each catch travels from the
 * slot's event into the history.
 */
namespace Tarvo.Game.MiniGames.Plinko.Board;

/// <summary>The row of slots. They come in from the middle outwards, and write what they catch into the history.</summary>
public sealed class SlotController(WonSlotHistory history) : View
{
    static readonly Color[] colors =
        Color.Hex("#FF5470", "#FF9A3D", "#FFD84A", "#8BE87A", "#5FD8F5", "#8BE87A", "#FFD84A", "#FF9A3D", "#FF5470");

    readonly List<Slot> slots = [];

    /// <summary>Those that are shown, from left to right.</summary>
    public IEnumerable<Slot> Slots => slots.Where(slot => slot.Object.ActiveSelf);

    public void Setup(float spacing, IReadOnlyList<float> multipliers, bool showSlotInfo)
    {
        history.Restart(showSlotInfo);
        while (slots.Count < multipliers.Count) slots.Add(NewSlot());
        foreach (var slot in slots) slot.Object.SetActive(false);
        var last = multipliers.Count - 1;
        foreach (var (index, multiplier) in multipliers.Index())
        {
            var slot = slots[index];
            (slot.Rect.Position, slot.Rect.Scale) = (new(spacing * (index - last / 2f), 0), new(spacing / PlinkoBoard.RecordedSpacing));
            // With nine slots last is 8, so the middle one starts at once and the outer ones after
            // 0.4 seconds. A single multiplier would make the colour position 0 / 0.
            slot.Setup(multiplier, EngineUtils.GenerateGradientPoint(colors, index / (float)last), Math.Abs(index - last / 2) * 0.1);
        }
    }

    protected override Part[] Build() => [];

    Slot NewSlot()
    {
        var slot = new Slot().AtCenter(0, 0, Slot.Width, Slot.Height).Hidden();
        slot.Object.SetParent(Object);
        // Subscribed once, at creation: doing it in Setup would add repeated entries for reused
        // slots.
        slot.OnChipCollected += (color, multiplier, _) => history.Add(color, multiplier);
        return slot;
    }
}
