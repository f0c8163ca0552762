/*
 * Shows queued winners in a banner that fades in, holds and fades out. Enqueue may be called at
 * any time: TryToShowWinner starts at once if the banner is free, and otherwise the end of the
 * running sequence calls it again. The flag isWinnerShow keeps two sequences from overlapping.
 */
using Tarvo.Game.Chat;
using Tarvo.Game.Rewards;

namespace Tarvo.Game.MiniGames.Plinko.Screens;

/// <summary>Announces big winners, one after the other.</summary>
public sealed class PlinkoWinnerBanner : View
{
    const double FadeSeconds = 0.5, HoldSeconds = 2;

    readonly Queue<PlinkoWinner> winnersToShow = [];
    OpacityGroup upperInfo = null!;
    Photo photo = null!;
    Label info = null!;
    bool isWinnerShow;

    public void Enqueue(PlinkoWinner winner)
    {
        winnersToShow.Enqueue(winner);
        TryToShowWinner();
    }

    void TryToShowWinner()
    {
        if (isWinnerShow || !winnersToShow.TryDequeue(out var winner)) return;
        isWinnerShow = true;
        photo.SetArgs(winner.PhotoURL, winner.DbId, winner.DisplayBadge);
        info.Words = T("PLINKO_MACHINE.OTHER_BIG_WINNER", winner.Name, winner.HighestMultiplier.ToString(Localization.Numbers));
        // The hold of 2 s, the fade of 0.5 s and the pause of 0.5 s put the next winner 3 s after
        // this one is fully visible.
        new Sequence(this)
            .Insert(FadeSeconds, upperInfo.FadeTo(1, FadeSeconds))
            .Interval(HoldSeconds)
            .Append(upperInfo.FadeTo(0, FadeSeconds))
            .Interval(FadeSeconds)
            .OnComplete(() =>
            {
                // The flag has to fall first, or the call below would return at once and the queue
                // would stand still.
                isWinnerShow = false;
                TryToShowWinner();
            });
    }

    protected override Part[] Build() =>
    [
        upperInfo = Splendor.Untouchable(Row(Row(
            photo = Avatar().Sized(72, 72),
            info = Title("", 30, Palette.DarkText, TextAlign.Center).Wrapped(2).Cuttable(),
            Panel(Awards.Crown).Sized(64, 64)
        ).Gaps(14, new Padding(12, 10, 18, 10)).On(Plates.Raised("#FFD873", "#F4A52E").Whole)).Centered().Fill()),
    ];

    /// <summary>
    /// Resets the flag too, because a sequence killed halfway would leave it set and block later
    /// winners.
    /// </summary>
    protected override void OnEnable() => (upperInfo.Alpha, isWinnerShow) = (0, false);

    protected override void OnDisable()
    {
        // Winners still waiting are dropped, not kept for the next time the banner is enabled.
        winnersToShow.Clear();
        Tween.KillAll(this);
    }
}
