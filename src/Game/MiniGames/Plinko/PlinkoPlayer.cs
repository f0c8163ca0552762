/*
 * Shows a player's name, chips and won multipliers at a seat. ShowPlayer resets everything for the
 * seat's current player, UpdateChip then adds to the shown balance, and SyncBalance replaces it
 * with the account's value. Multipliers wait in a queue and pop up one after another.
 */
using Tarvo.Game.MiniGames.Rooms;

namespace Tarvo.Game.MiniGames.Plinko;

/// <summary>A seat beside the shared board. Its balance moves with the chips that the room sees, not with the account.</summary>
public sealed class PlinkoPlayer : RoomSeat
{
    const int MostWaiting = 5;

    static readonly VectorSprite popUpPlate = Plates.Raised("#FFD873", "#F4951E").Whole;

    readonly Queue<float> multiplierQueue = [];
    RowLayout profile = null!, popUp = null!;
    Label nameText = null!, userChipText = null!, multiplierText = null!;

    public long CurrentChip { get; private set; }

    /// <summary>
    /// Without a user the balance is shown as 0.
    /// </summary>
    public void SyncBalance() => UpdateChipText(UserParser?.Chip ?? 0);

    public void UpdateChip(long addChip) => UpdateChipText(CurrentChip + addChip);

    public void ShowMultiplierAnimation(float multiplier)
    {
        // With five waiting, the oldest gives way to the new one. The multiplier on show has
        // already left the queue and isn't counted.
        if (multiplierQueue.Count >= MostWaiting) multiplierQueue.Dequeue();
        multiplierQueue.Enqueue(multiplier);
        TryShowMultiplier();
    }

    protected override Part[] Build() =>
    [
        Panel(Plates.Flat(Palette.Glass.WithAlpha(0.25f), 28)).Fill(),
        profile = Row(
            Face(Side.Right).Sized(96, 96),
            Column(nameText = Label("", 26).Cuttable(), userChipText = Title("", 28, Palette.Gold)).Gaps(2).Grow()
        ).Gaps(14, new Padding(16, 0, 12, 0)).On(Plates.Flat(Palette.Glass, 28)).Fill(),
        ChallengeButton().AtCenter(0, 0, 200, 68),
        popUp = Row(multiplierText = Title("", 32, Palette.DarkText)).Centered().On(popUpPlate).AtRight(-12, -18, 116, 48).Hidden(),
    ];

    protected override void ShowPlayer()
    {
        profile.Object.SetActive(IsRealPlayer);
        nameText.Text = PlayerName;
        SyncBalance();
        multiplierQueue.Clear();
        Tween.KillAll(this);
        // Hidden by hand because the stopped sequence no longer does it, and a pop-up left active
        // would block all later ones.
        popUp.Object.SetActive(false);
    }

    void UpdateChipText(long value) => userChipText.Words = ProductStringUtils.Short(CurrentChip = value, true);

    void TryShowMultiplier()
    {
        // The pop-up's active state doubles as the busy mark: while it is shown, new multipliers
        // only wait.
        if (popUp.Object.ActiveSelf || !multiplierQueue.TryDequeue(out var multiplier)) return;
        multiplierText.Words = Words.From(() => string.Create(Localization.Numbers, $"{multiplier:0.0}x"));
        popUp.Rect.Scale = Vector3.Zero;
        popUp.Object.SetActive(true);
        new Sequence(this)
            .Append(popUp.Rect.ScaleTo(1, 0.5).Ease(Ease.OutBack))
            .Interval(0.8)
            .Append(popUp.Rect.ScaleTo(0, 0.5).Ease(Ease.InBack))
            .OnComplete(() =>
            {
                // Switched off before the next call, which would otherwise return at its first
                // check. One turn takes 0.5 + 0.8 + 0.5 = 1.8 seconds.
                popUp.Object.SetActive(false);
                TryShowMultiplier();
            });
    }
}
