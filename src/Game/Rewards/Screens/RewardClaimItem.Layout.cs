/*
 * Lays out one row of the claim list and switches its right-hand slot between a button, a
 * countdown and a mark for what is collected. ShowState picks the face from the reward's state.
 * When the countdown ends, OnTimeOver passes the same reward type with no time left to Show.
 */
namespace Tarvo.Game.Rewards.Screens;

partial class RewardClaimItem
{
    public const float Height = 148;

    Image ground = null!, icon = null!;
    Label titleText = null!, descriptionText = null!;
    ProductStrip products = null!;
    TimedEventItem timer = null!;
    UIUpdaterByState buttons = null!;

    enum Face { Claimable, NotClaimable, Waiting, Collected }

    protected override Part[] Build()
    {
        timer = Countdown(30, Palette.SecondText, LongTimes.Hours);
        timer.OnTimeOver += OnTimeOver;
        // One view for each Face, in the order of the enum, so the two have to change together.
        buttons = new(
            CollectButton(Plates.Green),
            CollectButton(Plates.Idle),
            timer.AtCenter(),
            Done(T("REWARD_CLAIM.COLLECTED_BTN")).AtCenter());
        return
        [
            ground = Panel(Plates.Row).Fill(),
            Row(icon = Panel(Things.GiftBox).Sized(108, 108),
                Column(titleText = Title("", 32), descriptionText = Note("", 24).Wrapped(2)).Gaps(4).Grow(),
                products = ProductRow(size: 104),
                buttons.Stack().Sized(250, 76)).Gaps(28, new Padding(24, 0, 28, 0)).Fill(),
        ];
    }

    /// <summary>
    /// Both button faces share this handler, so a press on the idle one reaches it too.
    /// </summary>
    Button CollectButton(Plate plate) => Button(plate, T("REWARD_CLAIM.COLLECT_BTN"), 30).Fill().OnClick(OnCollectBtnClicked);

    void OnTimeOver() => Show(new(reward.RewardType, remainingTime: 0));

    /// <param name="remainingTime">Milliseconds until a claimed reward comes again; 0 for never.</param>
    void ShowState(bool isClaimed, long remainingTime)
    {
        ground.Sprite = isClaimed ? Plates.Row : Plates.Tile.Top;
        // A claimed reward with 60000 ms left waits behind its countdown; with 0 it counts as
        // collected.
        if (isClaimed) buttons.SetState(remainingTime > 0 ? Face.Waiting : Face.Collected);
        else buttons.SetState(NeedsLobby && IsAtTable ? Face.NotClaimable : Face.Claimable);
        if (remainingTime > 0) timer.StartCountDown(remainingTime);
    }
}
