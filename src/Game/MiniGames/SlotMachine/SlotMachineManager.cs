namespace Tarvo.Game.MiniGames.SlotMachine;

/// <summary>The reels. They start together and stop one after the other, from left to right.</summary>
public sealed class SlotMachineManager : BaseMiniGameWithState
{
    const double RollTimeAtStart = 0.57, TimeBetweenSlots = 0.1;

    readonly List<Slot> slots = [];
    IReadOnlyList<VectorSprite> items = [];
    Vector2 matrix;
    RowLayout window = null!;

    /// <summary>The reel of this index begins to stop, or has settled.</summary>
    public event Action<int>? OnSlotStopping, OnSlotCompleteEvent;

    public bool IsRunning { get; private set; }
    public IEnumerable<int> MiddleRow => slots.Select(slot => slot.MiddleItem);

    /// <summary>Makes the reels, unless they are there. Reels are added but never taken away.</summary>
    /// <param name="slotMatrix">How many reels there are, and how many rows are seen of each.</param>
    public void Initialize(IReadOnlyList<VectorSprite> symbols, Vector2 slotMatrix)
    {
        slotMatrix.X = Math.Max(slotMatrix.X, slots.Count);
        if (matrix == slotMatrix && items.SequenceEqual(symbols)) return;
        (items, matrix, IsRunning) = (symbols, slotMatrix, false);
        slots.Clear();
        slots.AddRange(Enumerable.Range(0, (int)matrix.X).Select(MakeReel));
        window.Refill(slots);
    }

    public bool CanStopAt(IReadOnlyList<int> winItems) =>
        winItems.Count == slots.Count && winItems.All(item => item >= 0 && item < items.Count);

    /// <param name="winItems">The item at which each reel stops.</param>
    public void Spin(IReadOnlyList<int> winItems)
    {
        if (IsRunning) throw new InvalidOperationException("Slot machine is already running");
        if (winItems.Count != slots.Count) throw new ArgumentException("WinItemsIndex must be same size with slots count!");
        IsRunning = true;
        for (var i = 0; i < slots.Count; i++) slots[i].Spin(winItems[i], i == 0 ? Engine.Time.Now + RollTimeAtStart : double.MaxValue);
    }

    /// <summary>Lets these symbols swell.</summary>
    public void Cheer(IReadOnlyCollection<int> items)
    {
        foreach (var slot in slots.Where(slot => items.Contains(slot.MiddleItem))) slot.Cheer();
    }

    protected override Part[] Build()
    {
        window = Row().Gaps(16, 22).Stretched();
        Initialize(SlotItemData.Items, new(3, 3));
        return [window.On(Plates.Hollow(Color.Hex("#230B42"), 36))];
    }

    protected override void OnDisable() => IsRunning = false;

    Slot MakeReel(int index)
    {
        var slot = new Slot(items, rows: (int)matrix.Y).Named($"slot_{index}").Grow();
        slot.LoadItems(2 * index + 2);
        slot.Stopping += () => OnSlotStopping?.Invoke(index);
        slot.Settled += () => SlotRollComplete(index);
        return slot;
    }

    void SlotRollComplete(int index)
    {
        OnSlotCompleteEvent?.Invoke(index);
        if (index + 1 < slots.Count)
        {
            slots[index + 1].StartTime = slots[index].StopTime + Slot.SettleTime + TimeBetweenSlots;
            return;
        }
        IsRunning = false;
        CompleteGame();
    }
}
