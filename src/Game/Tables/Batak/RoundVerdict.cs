using Tarvo.Game.Rewards;

namespace Tarvo.Game.Tables.Batak;

/// <summary>Tells in the middle of the empty table what the round has brought the player, and why.</summary>
public sealed class RoundVerdict : View
{
    OpacityGroup group = null!;
    Label words = null!, points = null!, reason = null!;
    Counter counter = null!;
    Routine? hiding;

    /// <summary>They lie on the felt, below the seats and the next round's cards. The words stand above both.</summary>
    public OpacityGroup Rays { get; } = Splendor.Untouchable(Panel(Splendor.Rays).AtCenter(0, 0, 760, 760)).Arrives(0).Hidden();

    /// <param name="seconds">It leaves by itself: on a poor connection the next round may already be running.</param>
    public void Show(Words verdict, int score, Words why, double seconds)
    {
        (words.Words, reason.Words, points.Tint) = (verdict, why, score < 0 ? Palette.Loss : Palette.Gold);
        Rays.Object.SetActive(score > 0);
        group.Object.SetActive(true);
        counter.Set(0);
        counter.Value = score;
        AudioManager.Play(score < 0 ? SOUNDS.LOSE : SOUNDS.SOFT_CHIMES);
        StopRoutine(hiding);
        hiding = this.StartAfter(Wait.Seconds(seconds), Hide);
    }

    public void Hide()
    {
        Rays.Object.SetActive(false);
        group.Object.SetActive(false);
    }

    protected override Part[] Build()
    {
        words = Title("", 64, align: TextAlign.Center).Over(DeepShadow);
        points = Title("0", 124, align: TextAlign.Center).Over(DeepShadow).Named("RoundPoints");
        reason = Label("", 34, align: TextAlign.Center).Over(DeepShadow);
        counter = points.Object.Add(new Counter { HasPlus = true });
        group = Splendor.Untouchable(Column(words, points, reason).Centered().AtCenter());
        return [group.Arrives(0).Hidden()];
    }
}
