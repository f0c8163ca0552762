using Tarvo.Game.Chat;

namespace Tarvo.Game.MiniGames.SlotMachine;

/// <summary>The line above the reels: the top prize, and in turn everybody who wins big.</summary>
/// <param name="isSpinning">The player's own win waits for the reels.</param>
public sealed class WinnerTicker(Color ink, Func<bool> isSpinning) : BaseTarvoMonoBehaviour
{
    const double FadeSeconds = 0.5;

    readonly Queue<SlotWinner> winners = [];
    UIUpdaterByState states = null!;
    OpacityGroup upperInfo = null!;
    Label topPrize = null!, info = null!;
    Photo photo = null!;
    bool isWinnerShow;

    enum UpperInfoState { Default, OthersBigWin }

    public Words TopPrize { set => topPrize.Words = value; }

    public void TryToShowWinner()
    {
        if (isWinnerShow || !winners.TryPeek(out var winner) || (winner.DbId == Account.DbId && isSpinning())) return;
        winners.Dequeue();
        isWinnerShow = true;
        Tween.KillAll(this);
        new Sequence(this)
            .Append(upperInfo.FadeTo(0, FadeSeconds))
            .Call(() => Show(winner))
            .Append(upperInfo.FadeTo(1, FadeSeconds))
            .Interval(2)
            .Append(upperInfo.FadeTo(0, FadeSeconds))
            .OnComplete(ShowNext);
    }

    protected override Part[] Build()
    {
        photo = Avatar().Sized(64, 64);
        photo.OpensProfile = false;
        states = new(
            topPrize = Title("", 36, ink, TextAlign.Center).Fill(),
            Row(photo, info = Title("", 34, ink).Cuttable()).Gaps(16).Centered().Fill());
        return [upperInfo = states.Stack().Fill()];
    }

    protected override void OnEnable()
    {
        Listen(ChatChannels.OnInformerResponse, OnWinnerNotify);
        states.SetState(UpperInfoState.Default);
        (upperInfo.Alpha, isWinnerShow) = (1, false);
    }

    protected override void OnDisable()
    {
        winners.Clear();
        Tween.KillAll(this);
    }

    void OnWinnerNotify(BaseOfInformerResponse lines)
    {
        foreach (var winner in lines.Details.OfType<SlotWinner>()) winners.Enqueue(winner);
        TryToShowWinner();
    }

    void Show(SlotWinner winner)
    {
        states.SetState(UpperInfoState.OthersBigWin);
        photo.SetArgs(winner.PhotoURL, winner.DbId, winner.DisplayBadge);
        info.Words = T("SLOT_MACHINE.OTHER_BIG_WINNER", winner.Name, ProductStringUtils.ChipToString(winner.Reward, true));
    }

    void ShowNext()
    {
        states.SetState(UpperInfoState.Default);
        upperInfo.FadeTo(1, FadeSeconds).For(this);
        isWinnerShow = false;
        TryToShowWinner();
    }
}
