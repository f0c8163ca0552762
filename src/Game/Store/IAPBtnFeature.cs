namespace Tarvo.Game.Store;

/// <summary>The player's chips or premium currency. It counts to each new balance and flashes the difference. It is 60 high.</summary>
public sealed class IAPBtnFeature(IAPBtnFeature.TYPE currentType) : View
{
    const float CountSeconds = 1.5f, FlashGap = 14;

    Label chipsText = null!, gainText = null!, lossText = null!;
    Routine? counting;

    /// <summary>What is written. It lags behind the balance while it counts.</summary>
    long shownBalance;

    /// <summary>The balance to show once a hold is over; none without a hold.</summary>
    long? heldBack;

    public enum TYPE { CHIP, TARVO_MONEY }

    public enum CHIP_STRING_FORMAT { SHORT, LONG }

    public CHIP_STRING_FORMAT ChipStringFormat { get; init; } = CHIP_STRING_FORMAT.LONG;

    /// <summary>Off where the owner decides when a win is shown. It still takes the account's balance whenever it appears.</summary>
    public bool AutoUpdate { get; set; } = true;

    /// <summary>What a press does. Without it there is no plus.</summary>
    public Action? MoreWanted { get; init; }

    /// <summary>The balance that it shows or is counting to.</summary>
    public long CurrentBalance { get; private set; }

    /// <summary>The picture of the currency, for what flies to it.</summary>
    public UIRect IconRect { get; private set; } = null!;

    public bool IsChip => currentType == TYPE.CHIP;

    long AccountBalance => (IsChip ? GameManager.Account?.Chip : GameManager.Account?.TarvoMoney) ?? 0;

    /// <summary>Flashes a difference in a label, green or red, and fades it out.</summary>
    public static void AnimateChip(long currentBalance, long newBalance, Label text)
    {
        if (currentBalance == newBalance) return;
        var isGain = newBalance > currentBalance;
        Tween.KillAll(text);
        text.Words = Words.From(() => (isGain ? "+" : "") + Counter.Text(newBalance - currentBalance));
        (text.Tint, text.Rect.Scale) = (isGain ? Palette.Gain : Palette.Loss, new(0.5f));
        text.Object.SetActive(true);
        new Sequence(text)
            .Append(text.Rect.ScaleTo(1, 0.25).Ease(Ease.OutBack))
            .Insert(1.2, text.FadeTo(0, 0.4))
            .OnComplete(() => text.Object.SetActive(false));
    }

    /// <summary>Shows a win or a stake before the server's word of it.</summary>
    public void UpdateBalance(long addChip) => CountTo(CurrentBalance + addChip);

    /// <summary>Takes a balance without any animation.</summary>
    public void SyncBalance(long newBalance, bool updateText = true, bool forceUpdate = false)
    {
        if (HoldsBack(newBalance) || (!forceUpdate && newBalance == CurrentBalance)) return;
        CurrentBalance = newBalance;
        if (!updateText) return;
        StopRoutine(counting);
        Write(newBalance);
    }

    /// <summary>Flashes the difference and counts to a balance.</summary>
    public void CountTo(long balance, float seconds = CountSeconds)
    {
        if (HoldsBack(balance) || balance == CurrentBalance) return;
        var isCounted = ChipStringFormat == CHIP_STRING_FORMAT.LONG && Object.ActiveInHierarchy;
        Flash(balance);
        SyncBalance(balance, updateText: !isCounted);
        if (!isCounted) return;
        StopRoutine(counting);
        counting = StartRoutine(EnumerableUtils.CountTo(shownBalance, balance - shownBalance, (shown, _) => Write(shown), seconds));
    }

    protected override Part[] Build()
    {
        var icon = Panel(IsChip ? Treasures.Chip : Treasures.Gem).Sized(46, 46);
        IconRect = icon.Rect;
        var more = MoreWanted == null ? null : Button(Plates.Green, Icons.PlusThick, 0.64f).Sized(44, 44).Reach(10).OnClick(MoreWanted);
        var balance = Row(icon, chipsText = Title("0", 30).AtLeast(width: 40), more?.Named(IsChip ? "MoreChips" : "MoreGems"))
            .Gaps(12, new Padding(10, 7, more == null ? 26 : 10, 7)).On(Plates.Balance);
        if (MoreWanted != null) balance.AsButton(MoreWanted);
        return
        [
            balance,
            gainText = Difference(),
            lossText = Difference(),
        ];

        static Label Difference() => Title("", 26, align: TextAlign.Center).Over(SharpShadow).AtFoot(0, -18).Free().Hidden();
    }

    protected override void OnEnable()
    {
        this.ListenToVariables(FollowAccount, IsChip ? UserVariableNames.COIN : UserVariableNames.TARVO_MONEY);
        Listen(BalanceHold.OnChange, Hold);
        heldBack = null;
        gainText.Object.SetActive(false);
        lossText.Object.SetActive(false);
        SyncBalance(AutoUpdate ? BalanceHold.Known(currentType) : AccountBalance, forceUpdate: true);
        if (AutoUpdate && BalanceHold.Stops(this)) heldBack = AccountBalance;
    }

    /// <summary>In an automatic run the next stake follows a win at once. Both are then shown side by side.</summary>
    void Flash(long balance)
    {
        var (text, other) = balance > CurrentBalance ? (gainText, lossText) : (lossText, gainText);
        AnimateChip(CurrentBalance, balance, text);
        var isTaken = other.Object.ActiveSelf && other.Rect.Position.X == 0;
        text.Rect.Position = text.Rect.Position with { X = isTaken ? -(text.PreferredWidth + other.PreferredWidth) / 2 - FlashGap : 0 };
    }

    /// <summary>Only gains wait: what is spent meanwhile, in a store opened on top, must not stay on screen.</summary>
    bool HoldsBack(long balance)
    {
        if (heldBack != null) heldBack = balance;
        return heldBack != null && balance >= CurrentBalance;
    }

    void Hold()
    {
        var due = heldBack ?? CurrentBalance;
        heldBack = BalanceHold.Stops(this) ? due : null;
        SyncBalance(due);
    }

    void FollowAccount()
    {
        if (!AutoUpdate) return;
        // A reward is counted where it is shown, and not once more on the screen below.
        if (MenuManager.IsMenuShowing(Menus.RewardClaim)) SyncBalance(AccountBalance);
        else CountTo(AccountBalance);
    }

    void Write(long balance)
    {
        shownBalance = balance;
        chipsText.Words = ChipStringFormat == CHIP_STRING_FORMAT.LONG
            ? StringUtils.ToDotNumber(balance)
            : ProductStringUtils.Short(balance);
    }
}
