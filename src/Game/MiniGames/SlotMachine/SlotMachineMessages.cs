namespace Tarvo.Game.MiniGames.SlotMachine;

public sealed class SlotMachineConfigRequest() : AbstractSFSZoneRequest(ServerZoneCmds.GET_SLOT_MACHINE_CONFIG);

public sealed class SlotMachineConfigViewModel(SFSObject o) : BaseMiniGameWithRewardedConfigViewModel(o)
{
    const int Reels = 3;

    /// <summary>What pays, the most first.</summary>
    public readonly SlotMachineCombo[] Combos =
    [
        .. o.ObjectsIfAny("combos", combo => new SlotMachineCombo(combo))
            .Where(combo => combo.Multiplier > 0)
            .OrderByDescending(combo => combo.Multiplier),
    ];

    /// <summary>The strip of each reel.</summary>
    public readonly ItemIndexesInSlot[] SlotItemIndexes =
        [.. SFSUtils.GetTwoDimensionalIntList(o.Array("slots", new SFSArray())).Select(strip => new ItemIndexesInSlot(strip))];

    /// <summary>The place of an item in this list chooses its picture.</summary>
    public readonly int[] ItemIds = o.Ints("itemIds", [0]);

    /// <summary>
    /// The ways in which a combo can lie on the reels: one of fewer than three items also lies further right.
    /// None for an empty combo.
    /// </summary>
    public static SlotMachineCombo[]? GetPermIllusions(SlotMachineCombo combo)
    {
        var items = combo.ComboIndexes;
        if (items.Length > Reels) throw new ArgumentException($"Combo index count cant be higher than {Reels}");
        if (items.Length == Reels) return [combo];
        if (items.Length == 0) return null;
        return [.. Enumerable.Range(0, Reels).Select(shift => new SlotMachineCombo(0, combo.Multiplier, Shifted(items, shift)))];
    }

    static int[] Shifted(int[] items, int shift)
    {
        int[] reels = [SlotMachineCombo.AnyItem, SlotMachineCombo.AnyItem, SlotMachineCombo.AnyItem];
        for (var i = 0; i < items.Length; i++) reels[(shift + i) % Reels] = items[i];
        return reels;
    }
}

/// <param name="ItemIndexes">Item ids, in the order of the strip.</param>
public readonly record struct ItemIndexesInSlot(IReadOnlyList<int> ItemIndexes);

/// <param name="ComboIndexes">Item ids, from the first reel on.</param>
public sealed record SlotMachineCombo(float WinProbability, float Multiplier, int[] ComboIndexes) : ChanceItem(WinProbability, Multiplier)
{
    public const int AnyItem = -1;

    public SlotMachineCombo(SFSObject o) : this(o.Float("wp", 0), o.Float("m", 0), o.Ints("combo", [0, 0, 0])) { }
}

public sealed class SlotMachinePlayRequest(int betIndex, int configIndex, BetableMiniGameType type)
    : BaseBetableMiniGamePlayRequest(ServerZoneCmds.RUN_SLOT_MACHINE, betIndex, configIndex, type);

public sealed class SlotMachineResponseViewModel(SFSObject o) : BaseMiniGameWithRewardedResponseViewModel(o)
{
    public readonly float Multiplier = o.Float("m", 0);

    /// <summary>The place on its strip at which each reel stops.</summary>
    public readonly int[] ItemIndexes = o.Ints("itemsIndexes", [0, 0, 0]);

    public readonly bool IsBigWin = o.Bool("ib", false);
}
