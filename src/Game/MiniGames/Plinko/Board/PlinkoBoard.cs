namespace Tarvo.Game.MiniGames.Plinko.Board;

/// <summary>A cabinet with its triangle of pegs and the slots below. It only shows where the server lets chips fall.</summary>
public sealed partial class PlinkoBoard(Plate cabinet) : View
{
    public const int StartPegCount = 3;

    /// <summary>Paths are recorded between pegs so far apart. On another board the spawner is scaled, never the points.</summary>
    public const float RecordedSpacing = 60;

    const float SlotsBelowPegs = 44;

    static readonly Vector2 pegArea = new(540, 420);

    readonly List<Peg> pegs = [];
    IReadOnlyList<PathData> paths = [];

    public DeterministicChipSpawner ChipSpawner { get; } = new();
    public SlotController SlotController { get; private set; } = null!;
    public BigWinBanner BigWin { get; } = new();

    public void Initialize(IReadOnlyList<PathData> recorded, int rowCount, IReadOnlyList<float> multipliers, bool showWonHistory)
    {
        paths = recorded;
        var spacing = PegBoardUtils.CalculateSpacing(StartPegCount, rowCount, pegArea);
        var (top, scale) = (spacing * (rowCount - 1) / 2, spacing / RecordedSpacing);
        PlacePegs(rowCount, spacing, top);
        SlotController.Rect.Position = new(0, -top - SlotsBelowPegs * scale);
        SlotController.Setup(spacing, multipliers, showWonHistory);
        (ChipSpawner.Rect.Position, ChipSpawner.Rect.Scale) = (new(0, top), new(scale));
        ChipSpawner.Sensors.Clear();
        ChipSpawner.Sensors.AddRange([.. pegs.Where(peg => peg.Object.ActiveSelf), .. SlotController.Slots]);
        ShowReadout(T("PLINKO.TOP_PRIZE"), Words.From(() => string.Create(Localization.Numbers, $"{multipliers.Max()}x")));
    }

    /// <summary>A chip looks out of the hopper while the server has yet to say where it falls.</summary>
    public void ShowNextChip(bool isDue)
    {
        nextChip.Object.SetActive(isDue);
        Tween.KillAll(nextChip.Rect);
        nextChip.Rect.Position = new(0, InHopper);
        if (isDue) nextChip.Rect.MoveYTo(OutOfHopper, 0.15);
    }

    /// <summary>Drops so many chips into each slot. Where no fall into a slot is recorded, its chips are left out.</summary>
    public List<DeterministicPlinkoChip> Drop(IReadOnlyDictionary<int, int> chipsBySlot) =>
        ChipSpawner.Spawn(chipsBySlot.SelectMany(chips => PathsInto(chips.Key, chips.Value)));

    /// <summary>Tells what a drop of the player's own has paid, the louder the better its best slot is.</summary>
    public void ShowWin(IEnumerable<int> slotIndexes, long reward)
    {
        ShowReadout(T("PLINKO.LAST_WIN"), ProductStringUtils.Short(reward));
        List<Slot> slots = [.. SlotController.Slots];
        if (slotIndexes.Select(slots.ElementAtOrDefault).OfType<Slot>().MaxBy(slot => slot.Multiplier) is not { } best) return;
        if (reward > 0) FloatReward(best, reward);
        if (best.Multiplier <= 1) return;
        var isTopPrize = best.Multiplier == slots.Max(slot => slot.Multiplier);
        fountain.Burst(best.Rect.WorldPosition, isTopPrize ? 70 : (int)Math.Min(5 * best.Multiplier, 30));
        BlinkLamps(isTopPrize ? 6 : 2);
        AudioManager.Play(isTopPrize ? SOUNDS.MG_SM_WIN_X50 : SOUNDS.MG_SW_WIN);
        if (isTopPrize) BigWin.Show(reward);
    }

    // Cleared now and not when the board was hidden: the falling chips had to fade out together with the screen.
    protected override void OnEnable()
    {
        ChipSpawner.Clear();
        rewardPool.ResetObjects();
        fountain.Clear();
        Tween.CompleteAll(lamps);
    }

    // If there are more chips than paths into the slot, paths are repeated: one into another slot would show a win that isn't paid.
    IEnumerable<Path> PathsInto(int slot, int count)
    {
        List<Path> usable =
            [.. paths.Where(data => data.SlotIndex == slot).SelectMany(data => data.Paths).Where(path => path.Points.Count > 0)];
        EnumerableUtils.Shuffle(usable);
        if (usable.Count < count) Engine.Log.Error("Path count should not be different from chip count. Handling difference!");
        for (var chip = 0; chip < count && usable.Count > 0; chip++) yield return usable[chip % usable.Count];
    }

    void PlacePegs(int rowCount, float spacing, float top)
    {
        while (pegs.Count < PegBoardUtils.CalculatePegCount(StartPegCount, rowCount))
        {
            pegs.Add(new Peg().AtCenter(0, 0, Peg.Size, Peg.Size).Hidden());
            pegs[^1].Object.SetParent(pegLayer.Object);
        }
        foreach (var peg in pegs) peg.Object.SetActive(false);
        for (int row = 0, index = 0; row < rowCount; row++)
        {
            var last = row + StartPegCount - 1;
            for (var place = 0; place <= last; place++, index++)
                pegs[index].Setup(new(spacing * (place - last / 2f), top - spacing * row), index * 0.01);
        }
    }
}
