/*
 * Holds the chosen number of stars and redraws the row and the verdict whenever it is set, by a
 * click or by the owner. Each assignment also reports to the changed callback, even when the
 * number stays the same. RatingFaces shares Light and the sizes, which keeps its faces aligned
 * with the stars.
 */
namespace Tarvo.Game.Shell.Rating;

/// <summary>Five stars to choose from, and a word for the choice.</summary>
public sealed class StarRating(Action<int> changed) : View
{
    internal const float StarSize = 116, Gap = 16;

    static readonly Color unlit = Color.Hex("#5A78B8").WithAlpha(0.5f);

    Image[] stars = [];
    Label verdict = null!;

    /// <summary>0 before the player has chosen.</summary>
    public int Value
    {
        get;
        set
        {
            // Stored before Show, which reads Value, and before the callback, so both see the new
            // number.
            field = value;
            Show();
            changed(value);
        }
    }

    protected override Part[] Build()
    {
        stars = [.. Enumerable.Range(0, 5).Select(_ => Panel(Awards.Star).Fill())];
        verdict = Title("", 32, Palette.Gold, TextAlign.Center);
        return [Column(Row([.. stars.Select(StarButton)]).Gaps(Gap).Centered(), verdict).Gaps(24)];
    }

    protected override void OnEnable() => Show();

    Part StarButton(Image star, int index) =>
        New<Button>($"Star{index + 1}", star).Sized(StarSize, StarSize).OnClick(() => Value = index + 1).Animated(new SoundInteractable());

    void Show()
    {
        verdict.Words = T($"RATE_US.STARS_{Value}");
        // With a value of 3, indexes 0 to 2 light up after 0, 0.04 and 0.08 seconds.
        for (var i = 0; i < stars.Length; i++) Light(stars[i], isLit: i < Value, delay: 0.04 * i);
    }

    internal static void Light(Image picture, bool isLit, double delay)
    {
        // A running or delayed tween from an earlier choice would otherwise enlarge a star that
        // has just been unlit.
        Tween.KillAll(picture.Rect);
        picture.Tint = isLit ? Color.White : unlit;
        picture.Rect.Scale = new(0.8f);
        if (isLit) picture.Rect.ScaleTo(1, 0.22).Delay(delay).Ease(Ease.OutBack);
    }
}
