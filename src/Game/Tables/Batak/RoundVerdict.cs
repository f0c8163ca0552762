using Tarvo.Game.Rewards;

namespace Tarvo.Game.Tables.Batak;

/// <summary>Tells in the middle of the empty table what the round has brought the player, and why.</summary>
public sealed class RoundVerdict : View
{
    OpacityGroup group = null!;
    Image rays = null!;
    Label words = null!, points = null!, reason = null!;
    Counter counter = null!;
    Routine? hiding;

    /// <param name="seconds">It leaves by itself: on a poor connection the next round may already be running.</param>
    public void Show(Words verdict, int score, Words why, double seconds)
    {
        (words.Words, reason.Words, points.Tint) = (verdict, why, score < 0 ? Palette.Loss : Palette.Gold);
        rays.Object.SetActive(score > 0);
        group.Object.SetActive(true);
        counter.Set(0);
        counter.Value = score;
        AudioManager.Play(score < 0 ? SOUNDS.LOSE : SOUNDS.SOFT_CHIMES);
        StopRoutine(hiding);
        hiding = this.StartAfter(Wait.Seconds(seconds), Hide);
    }

    public void Hide() => group.Object.SetActive(false);

    protected override Part[] Build()
    {
        words = Title("", 64, align: TextAlign.Center).Over(DeepShadow);
        points = Title("0", 124, align: TextAlign.Center).Over(DeepShadow).Named("RoundPoints");
        reason = Label("", 34, align: TextAlign.Center).Over(DeepShadow);
        counter = points.Object.Add(new Counter { HasPlus = true });
        group = Splendor.Untouchable(
            rays = Panel(Splendor.Rays).AtCenter(0, 0, 760, 760),
            Column(words, points, reason).Centered().AtCenter());
        return [group.Arrives(0).Hidden()];
    }
}
