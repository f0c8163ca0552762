namespace Tarvo.Game.MiniGames.Bets;

/// <summary>Chooses one of a game's stakes.</summary>
public abstract class BaseBetController : View
{
    /// <summary>Whether it has got its stakes since it was shown.</summary>
    bool isOffering;

    /// <summary>The index and the stake.</summary>
    public event Action<int, long>? OnBetIndexChange;

    public int CurrentIndex { get; private set; }

    /// <summary>0 while there are no stakes.</summary>
    public long CurrentBetAmount => BetAmounts.ElementAtOrDefault(CurrentIndex);

    public bool IsActive
    {
        get;
        set
        {
            field = value;
            OnActivityChange();
        }
    } = true;

    protected IReadOnlyList<long> BetAmounts { get; private set; } = [];

    /// <summary>
    /// Offers the largest stake that isn't above the reference, or else the first. The same stakes may come again
    /// while it is shown, which must not change the stake under the player's hand.
    /// </summary>
    public void SetBetAmounts(IReadOnlyList<long> betAmounts, float nearestReferenceAmount)
    {
        if (isOffering && betAmounts.SequenceEqual(BetAmounts))
        {
            BetIndexChanged();
            return;
        }
        isOffering = Object.ActiveInHierarchy;
        CreateBetOptions(betAmounts);
        ChangeIndex(GetNearestBetIndex(nearestReferenceAmount), playAudio: false);
    }

    public void ChangeIndex(int index, bool playAudio)
    {
        if (BetAmounts.Count == 0) return;
        var sound = index == CurrentIndex ? SOUNDS.BET_FAIL : index < CurrentIndex ? SOUNDS.BET_DECREASE : SOUNDS.BET_INCREASE;
        if (playAudio) AudioManager.Play(sound);
        CurrentIndex = index;
        BetIndexChanged();
    }

    public int GetNearestBetIndex(float amount) =>
        BetAmounts.Index().Where(bet => bet.Item <= (long)amount).OrderByDescending(bet => bet.Item).FirstOrDefault().Index;

    // The stakes stay as they are if this is only hidden while a new configuration loads: the player hasn't left.
    protected override void OnDisable() => isOffering &= Object.InParents<StatusView>() is { State: StatusView.States.Loading };

    protected abstract void OnActivityChange();
    protected virtual void BetIndexChanged() => OnBetIndexChange?.Invoke(CurrentIndex, CurrentBetAmount);
    protected virtual void CreateBetOptions(IReadOnlyList<long> betAmounts) => BetAmounts = betAmounts;
}
