/*
 * Runs one bought card. Initialize stores its data and shows the fan; a pick there calls Setup,
 * which fills the fields and starts the clock. Each field reports strokes to OnScratch and its
 * opening to OnCompleteErase, where CheckReward decides whether to go on. FinishGame, reached from
 * there or from the autoFinish routine, opens the rest and raises OnComplete.
 */
namespace Tarvo.Game.MiniGames.ScratchAndWin;

/// <summary>A bought card from the fan to its last field. It ends when it has won, or by itself when its time is up.</summary>
public sealed partial class ScratchCardManager : View
{
    public const double AutoScratchTime = 20;

    /// <summary>What is left of that time at most, once there is nothing more to scratch.</summary>
    const double BareCardTime = 0.6;

    /// <summary>
    /// Grows to the largest card so far and is reused, so it may hold more fields than the sheet
    /// has; ActiveItems leaves out the surplus.
    /// </summary>
    readonly List<ScratchItem> items = [];
    readonly ScratchFoil foil = new();
    ScratchSheet sheet = null!;
    IReadOnlyList<ScratchItemArgs> contents = [];
    int winnerId;
    Routine? autoFinish;

    public event Action? OnComplete;

    /// <summary>
    /// Kept in the player's preferences and true by default. It turns false once something is
    /// erased while the hint shows, so a player who never scratched sees the hint again.
    /// </summary>
    public static bool CanShowScratchHelpAnim
    {
        get => PlayerPrefsUtils.GetValue(PlayerPrefKeys.ScratchHelper, true);
        private set => PlayerPrefsUtils.SetValue(PlayerPrefKeys.ScratchHelper, value);
    }

    public SelectScratchCardController Fan { get; } = new();

    /// <summary>Whether the pointer rubs just now. Holding it still doesn't count.</summary>
    public bool IsScratching { get; private set; }

    IEnumerable<ScratchItem> ActiveItems => items.Take(sheet.ItemCount);

    /// <param name="winnerId">Negative for a card that has lost.</param>
    public void Initialize(ScratchSheet sheet, IReadOnlyList<ScratchItemArgs> contents, int winnerId)
    {
        (this.sheet, this.contents, this.winnerId) = (sheet, contents, winnerId);
        // The deadline of an earlier card would otherwise finish this one.
        StopRoutine(autoFinish);
        card.Object.SetActive(false);
        Fan.Object.SetActive(true);
        Fan.StartAnim(sheet);
    }

    protected override void OnDisable()
    {
        IsScratching = false;
        Tween.KillAll(this);
        HideHint();
    }

    protected override void OnDestroy() => foil.Dispose();

    void Setup()
    {
        while (items.Count < sheet.ItemCount) items.Add(NewItem());
        LayOut();
        Fan.Object.SetActive(false);
        card.Object.SetActive(true);
        // The contents need an entry for each field of the sheet; a shorter list throws here.
        foreach (var (slot, item) in ActiveItems.Index()) item.SetItem(contents[slot]);
        if (CanShowScratchHelpAnim) ShowHint();
        ShowTimeRunning();
        FinishIn(AutoScratchTime);
    }

    ScratchItem NewItem()
    {
        var item = new ScratchItem(foil);
        slots.Object.Adopt(item.Named($"Field{items.Count}"));
        // Hooked once, when the item is made: doing it in Setup would add another handler for each
        // card.
        item.Area.OnScratchEvent += OnScratch;
        item.Area.OnCompleted += () => OnCompleteErase(item);
        return item;
    }

    void OnScratch(Vector2 place, ScratchPhase phase, bool hasErased)
    {
        // Every armed field follows the pointer, so this runs once per field for each sample. A
        // still pointer keeps the coin in view but doesn't count as scratching.
        IsScratching = phase is ScratchPhase.Began or ScratchPhase.Moved;
        coin.Object.SetActive(phase != ScratchPhase.Ended);
        coin.Rect.WorldPosition = place;
        if (!hasErased) return;
        crumbs.Burst(place, 5);
        if (!hint.Object.ActiveSelf) return;
        CanShowScratchHelpAnim = false;
        HideHint();
    }

    void OnCompleteErase(ScratchItem item)
    {
        item.Filter = false;
        // Has to come before CheckReward, which counts only fields that Uncover has marked; with
        // none marked, Max would throw.
        Crumble(item);
        AudioManager.Play(SOUNDS.POP_PITCH);
        CheckReward();
    }

    void CheckReward()
    {
        int[] counts = [.. ActiveItems.Where(item => item.IsScratch).CountBy(item => item.ItemId).Select(prize => prize.Value)];
        // Ends at once when a prize lies open often enough, or when all fields are open and all
        // differ. With 9 fields and 3 needed, prizes opened 2, 2, 2, 2 and 1 times meet neither
        // test, but their sum of 9 leads to the short wait.
        if (counts.Max() >= sheet.ItemCountForWin || counts.Length == sheet.ItemCount) FinishGame();
        else if (counts.Sum() == sheet.ItemCount) FinishIn(BareCardTime);
    }

    void FinishIn(double seconds)
    {
        // Only one deadline may run: the new one replaces the old and counts from now.
        StopRoutine(autoFinish);
        autoFinish = this.StartAfter(Wait.Seconds(seconds), FinishGame);
    }

    void FinishGame()
    {
        StopRoutine(autoFinish);
        Tween.KillAll(this);
        HideHint();
        timeLeft.Object.SetActive(false);
        foreach (var item in ActiveItems)
        {
            // Disarming an armed field raises Ended, by which OnScratch hides the coin and clears
            // IsScratching.
            item.Area.Disarm();
            item.Filter = item.ItemId != winnerId;
            if (!item.IsScratch) Crumble(item);
            if (item.ItemId == winnerId) Cheer(item);
        }
        OnComplete?.Invoke();
    }
}
