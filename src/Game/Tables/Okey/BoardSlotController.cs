using Tarvo.Game.Tables.Pieces;
using Tarvo.Game.Tables.Slots;
using Tarvo.Rules.Tiles;

namespace Tarvo.Game.Tables.Okey;

/// <summary>The player's rack. It remembers where each tile was lifted from, and the arrangement before the last sort.</summary>
public sealed class BoardSlotController : SlotController
{
    /// <summary>The least. Ten pairs and two single tiles keep their gaps only in seventeen columns.</summary>
    public const int Rows = 2, Columns = 17;
    public const float Height = 284, Pitch = 87;

    /// <summary>What stands beside the rack in any window, with its margins, and what the rack's edges take.</summary>
    const float Beside = 408, Edges = 33;

    /// <summary>How far beside the rack a drop still means one of its slots.</summary>
    const float Reach = 50;

    /// <summary>From row to row in storage: more than any window has columns, because the next one can be of another width.</summary>
    const int StoredRow = 100;

    /// <summary>How many tiles can be new after a short absence, in which the computer makes one or two moves at most.</summary>
    const int MostNewTiles = 2;

    /// <summary>By tile id, the slots of tiles that are held, on their way, or on the table in the own turn: they may come back.</summary>
    readonly Dictionary<int, SlotIndex> homes = [];

    List<(SlotIndex Index, int Id)> lastStateSlots = [];

    /// <summary>As the tiles lay when the rack was last cleared, and the homes of those that were away from it.</summary>
    List<(SlotIndex Index, int Id)> clearedSlots;
    bool hasChanged;

    public BoardSlotController()
    {
        Offset = new(Pitch, -138);
        OnSlotsUpdated += () =>
        {
            hasChanged = true;
            foreach (var tile in CardActors) homes.Remove(tile.Id);
        };
        clearedSlots =
        [
            .. PlayerPrefsUtils.GetValue(PlayerPrefKeys.OkeyRack, new Dictionary<int, int>())
                .Select(tile => (new SlotIndex(tile.Value / StoredRow, tile.Value % StoredRow), tile.Key)),
        ];
    }

    /// <summary>Raised once in each frame in which slots have changed.</summary>
    public event Action? Rearranged;

    /// <summary>As many as the window has room for. A lesson names the slots of a rack that is always the same.</summary>
    int FittingColumns => GameManager.IsInLesson ? Columns : Math.Max(Columns, (int)((Rect.Parent!.Size.X - Beside - Edges) / Pitch));

    List<(SlotIndex Index, int Id)> Places => [.. Slots.Where(slot => !slot.IsEmpty).Select(slot => (slot.Index, slot.Card!.Id))];

    /// <summary>The tiles that stand side by side. One that is still face down counts as a gap.</summary>
    public List<int[]> Groups => CardIdsBySlotGroup(CardActor.CARD_BACK).ConvertAll(group => group.ToArray());

    public CardActor? GetFakeOkeyFromBoard() => CardActors.Find(tile => Tile.IsFakeOkey(tile.Id));

    public bool IsNear(Vector2 world) => Rect.WorldCorners is var corners
        && world == Vector2.Clamp(world, corners.Min - new Vector2(Reach), corners.Max + new Vector2(Reach));

    public void SetSlots()
    {
        var columns = FittingColumns;
        this.Sized(columns * Pitch + Edges);
        SetSlots(Rows, columns, 1);
    }

    /// <summary>Follows a new width of the window. The tiles stay where they are, or else in their groups.</summary>
    /// <returns>False when there are as many as before.</returns>
    public bool Refit()
    {
        if (FittingColumns == ColumnCount) return false;
        var (groups, tiles) = (Groups, Slots.Where(slot => !slot.IsEmpty).Select(slot => (slot.Index, slot.Card!)).ToList());
        SetSlots();
        var isWideEnough = tiles.TrueForAll(tile => tile.Index.Column < ColumnCount);
        foreach (var (place, (index, tile)) in tiles.Index())
            Put(isWideEnough ? index : new(place / ColumnCount, place % ColumnCount), tile, 0, isImmediately: true);
        if (!isWideEnough) PlaceGroups([.. groups, []], isImmediately: true);
        return true;
    }

    /// <summary>Takes a tile out of its slot. If it is sent back, and the slot is still free, it goes there.</summary>
    public void Lift(CardActor tile)
    {
        if (IndexOnSlot(tile) is not { } index) return;
        if (tile.Id != CardActor.CARD_BACK) homes[tile.Id] = index;
        Remove(tile);
    }

    /// <summary>All but these tiles have left the hand for good.</summary>
    public void ForgetHomesExcept(IEnumerable<CardActor> hand)
    {
        foreach (var id in homes.Keys.Except(hand.Select(tile => tile.Id)).ToList()) homes.Remove(id);
    }

    /// <summary>If others have taken the slots that a group left, it comes back to new ones, side by side and apart from the rest.</summary>
    public void KeepTogether(IReadOnlyList<CardActor> group)
    {
        if (group.All(tile => HomeOf(tile) != null)) return;
        foreach (var tile in group) homes.Remove(tile.Id);
        var free = Slots.Where(IsFree).Select(slot => slot.Index).ToList();
        var start = free
            .Where(slot => slot.Column + group.Count <= ColumnCount && group.Index().All(tile => HasRoom(slot, tile.Index)))
            .MaxBy(slot => HasRoom(slot, -1) && HasRoom(slot, group.Count));
        if (start == null) return;
        foreach (var (place, tile) in group.Index()) homes[tile.Id] = new(start.Row, start.Column + place);

        bool HasRoom(SlotIndex slot, int further) => slot.Column + further is var column
            && (column < 0 || column >= ColumnCount || free.Contains(new(slot.Row, column)));
    }

    /// <summary>Arranges all tiles of the rack. The last group is what is left over.</summary>
    public void PlaceGroups(IReadOnlyList<int[]> groups, bool isImmediately)
    {
        Dictionary<SlotIndex, int> places = [];
        Tile.PlaceGroups<int>(RowCount, ColumnCount, groups, (row, column, id) => places[new(row, column)] = id);

        ArrangeAll(places, isImmediately);
    }

    /// <summary>Puts the tiles back to where they lay before the rack was cleared; false when too many of them are new.</summary>
    public bool TryRestore()
    {
        var tiles = SelectedCardsIDs;
        clearedSlots.RemoveAll(place => place.Index.Column >= ColumnCount); // the window was wider
        var places = clearedSlots.Where(place => tiles.Contains(place.Id)).DistinctBy(place => place.Index).ToDictionary();
        if (places.Count < tiles.Count - MostNewTiles) return false;
        ArrangeAll(places, isImmediately: true);
        foreach (var (index, id) in clearedSlots) homes[id] = index; // what lies on the table can still be taken back
        return true;
    }

    public void SaveCurrentSlotState() => lastStateSlots = Places;

    /// <summary>Brings back the saved arrangement, if the rack still holds exactly the same tiles.</summary>
    public void ReloadLastState()
    {
        if (SelectedCardsIDs.ToHashSet().SetEquals(lastStateSlots.Select(place => place.Id))) Arrange(lastStateSlots, isImmediately: false);
    }

    public void ResetLastStateGroups() => lastStateSlots = [];

    public override void Reset()
    {
        RememberPlaces();
        base.Reset();
        homes.Clear();
        ResetLastStateGroups();
    }

    protected override Part[] Build() => [Panel(TableTops.Rack).Fill()];

    /// <summary>Who starts the program again in mid-round finds the rack as it was.</summary>
    protected override void OnQuit()
    {
        RememberPlaces();
        PlayerPrefsUtils.SetValue(
            PlayerPrefKeys.OkeyRack, clearedSlots.ToDictionary(place => place.Id, place => place.Index.Row * StoredRow + place.Index.Column));
    }

    protected override SlotIndex? HomeOf(CardActor card) =>
        homes.GetValueOrDefault(card.Id) is { } home && GetSlotByIndex(home).IsEmpty ? home : null;

    protected override bool IsFree(Slot slot) => base.IsFree(slot) && !homes.ContainsValue(slot.Index);

    protected override void OnLateUpdate()
    {
        if (!hasChanged) return;
        hasChanged = false;
        Rearranged?.Invoke();
    }

    void RememberPlaces()
    {
        if (Places is [_, ..] places)
            clearedSlots = [.. places.Concat(homes.Select(home => (Index: home.Value, Id: home.Key))).DistinctBy(place => place.Id)];
    }

    /// <summary>Tiles without a place go to free slots. Those that keep two groups apart are used last.</summary>
    void ArrangeAll(Dictionary<SlotIndex, int> places, bool isImmediately)
    {
        var free = Slots.Select(slot => slot.Index).Except(places.Keys)
            .OrderBy(index => index.Column > 0 && places.ContainsKey(new(index.Row, index.Column - 1)));
        Arrange([.. places.Select(place => (place.Key, place.Value)), .. free.Zip(SelectedCardsIDs.Except(places.Values))], isImmediately);
    }

    void Arrange(List<(SlotIndex Index, int Id)> places, bool isImmediately)
    {
        var tiles = CardActors.ToDictionary(tile => tile.Id);
        base.Reset();
        homes.Clear();
        foreach (var (index, id) in places) Put(index, tiles[id], Motion.Deal, isImmediately);
    }
}
