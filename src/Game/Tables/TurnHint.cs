/*
 * Keeps one plate with one text, which each new message overwrites, and fades the group around it
 * in and out. Both public ways of showing end in the private Show and differ only in colours,
 * ground and shadow.
 */
namespace Tarvo.Game.Tables;

/// <summary>A line above the hand: what the player is to do now, or why a card can't be played.</summary>
public sealed class TurnHint : View
{
    static readonly VectorSprite
        warning = Plates.Flat(Palette.Gold, Plate.Round),
        call = Plates.Flat(Plates.GreenSurface, Plate.Round);

    OpacityGroup group = null!;
    Image plate = null!;
    Label text = null!;

    public void Show(Words words) => Show(words, call, Palette.Text, SharpShadow);

    public void Warn(Words words) => Show(words, warning, Palette.DarkText);

    public void Hide()
    {
        Tween.KillAll(group);
        group.FadeTo(0, 0.12);
    }

    protected override Part[] Build()
    {
        plate = Panel(call, Row(text = Title("", 30)).Gaps(0, new Padding(28, 10, 28, 10)));
        group = Group(plate);
        (group.Alpha, group.BlocksHits) = (0, false);
        return [group];
    }

    void Show(Words words, VectorSprite ground, Color color, Shadow? shadow = null)
    {
        (text.Words, text.Tint, text.Shadow, plate.Sprite) = (words, color, shadow, ground);
        // Ends what an earlier call still animates, which would pull against the new tweens. The
        // plate then grows from 0.85 and overshoots 1 before it settles, even when it was already
        // visible.
        Tween.KillAll(group.Object);
        group.FadeTo(1, 0.12);
        group.Rect.Scale = new(0.85f);
        group.Rect.ScaleTo(1, 0.24).Ease(Ease.OutBack);
    }
}
