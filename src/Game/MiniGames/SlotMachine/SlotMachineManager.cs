namespace Tarvo.Game.MiniGames.SlotMachine;

/// <summary>The reels. They start together and stop one after the other, from left to right.</summary>
public sealed class SlotMachineManager : BaseMiniGameWithState
{
    const int Reels = 3;
    const double RollTimeAtStart = 0.57, TimeBetweenSlots = 0.1;

    Slot[] slots = [];

    /// <summary>The reel of this index begins to stop.</summary>
    public event Action<int>? OnSlotStopping;

    public bool IsRunning { get; private set; }
    public IEnumerable<int> MiddleRow => slots.Select(slot => slot.MiddleItem);

    public static bool CanStopAt(IReadOnlyList<int> items) =>
        items.Count == Reels && items.All(item => item >= 0 && item < SlotItemData.Items.Count);

    /// <param name="winItems">The item at which each reel stops.</param>
    public void Spin(IReadOnlyList<int> winItems)
    {
        if (IsRunning) throw new InvalidOperationException("Slot machine is already running");
        IsRunning = true;
        for (var i = 0; i < Reels; i++) slots[i].Spin(winItems[i], i == 0 ? Engine.Time.Now + RollTimeAtStart : double.MaxValue);
    }

    /// <summary>Lets these symbols swell.</summary>
    public void Cheer(IReadOnlyCollection<int> items)
    {
        foreach (var slot in slots.Where(slot => items.Contains(slot.MiddleItem))) slot.Cheer();
    }

    protected override Part[] Build()
    {
        slots = [.. Enumerable.Range(0, Reels).Select(MakeReel)];
        return [Row([.. slots]).Gaps(16, 22).Stretched().On(Plates.Hollow(Color.Hex("#230B42"), 36))];
    }

    protected override void OnDisable() => IsRunning = false;

    Slot MakeReel(int index)
    {
        var slot = New<Slot>($"slot_{index}").Grow();
        slot.LoadItems(2 * index + 2);
        slot.Stopping += () => OnSlotStopping?.Invoke(index);
        slot.Settled += () => SlotRollComplete(index);
        return slot;
    }

    void SlotRollComplete(int index)
    {
        if (index + 1 < Reels)
        {
            slots[index + 1].StartTime = slots[index].StopTime + Slot.SettleTime + TimeBetweenSlots;
            return;
        }
        IsRunning = false;
        CompleteGame();
    }
}
