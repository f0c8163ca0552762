using Tarvo.Game.Tables.Placements;
using Tarvo.Rules.Cards;

namespace Tarvo.Game.Tables.Batak;

/// <summary>Tells which suit is trump, and lights up once one has been played.</summary>
public sealed class TrumpBadge : View
{
    const float LargeScale = 2.6f;

    static readonly VectorSprite
        paper = Plates.Flat(Color.White, 16),
        rim = new((painter, size) => painter.Outline(size.ToArea(), Palette.Gold, 3, 24));

    OpacityGroup badge = null!;
    Image sign = null!, broken = null!, wave = null!;

    /// <summary>None while there is no trump.</summary>
    public Suits? Suit { get; private set; }

    /// <summary>Shows a suit, or nothing, without an animation.</summary>
    public void Set(Suits? suit, bool isBroken = false)
    {
        if (suit is { } shown) sign.Sprite = SuitShapes.Of(shown);
        Suit = suit;
        Tween.KillAll(this);
        (badge.Rect.Position, badge.Rect.Scale, badge.Alpha, wave.Tint) = (Vector2.Zero, Vector3.One, 1, Color.Clear);
        badge.Object.SetActive(suit != null);
        broken.Object.SetActive(isBroken);
    }

    /// <summary>The suit appears large in the middle of the table, and goes to its place from there.</summary>
    public void Announce(Suits suit)
    {
        Set(suit);
        var rect = badge.Rect;
        (rect.WorldPosition, rect.Scale, badge.Alpha) = (TablePlane.Of(Object).PointToWorld(new(0, 40)), Vector3.One, 0);
        badge.FadeTo(1, 0.1).For(this);
        rect.ScaleTo(LargeScale, 0.24).Ease(Ease.OutBack).For(this);
        rect.ScaleTo(1, 0.3).Delay(0.55).Ease(Ease.InOutCubic).For(this);
        rect.MoveTo(Vector2.Zero, 0.3).Delay(0.55).Ease(Ease.InOutCubic).For(this);
    }

    /// <summary>The first trump of the round was played.</summary>
    public void Break()
    {
        Set(Suit, isBroken: true);
        (wave.Tint, wave.Rect.Scale) = (Color.White, Vector3.One);
        wave.FadeTo(0, 0.7).For(this);
        wave.Rect.ScaleTo(2.2f, 0.7).For(this);
        badge.Rect.PunchScale(new(0.45f), 0.7, swings: 3).For(this);
    }

    protected override Part[] Build()
    {
        var row = Row(
            Label(T("TABLE.TRUMP"), 24, align: TextAlign.Center).Grow(),
            Panel(paper, sign = Panel(paper).Share(0.76f)).Sized(64, 64)).Gaps(4, new Padding(8, 0, 10, 0));
        badge = Group(row.On(Plates.Glass).Fill(), broken = Panel(rim).Fill(), wave = Panel(rim).Fill()).Fill();
        badge.BlocksHits = false;
        return [badge.Hidden()];
    }
}
