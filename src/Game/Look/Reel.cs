using SkiaSharp;
using Tarvo.Engine.Drawing;
using Tarvo.Engine.Tweens;

namespace Tarvo.Game.Look;

/// <summary>A reel of a machine: signs that run down behind a window. The one in its middle counts.</summary>
public sealed class Reel : Graphic
{
    const float Corner = 24, SignSize = 122, Faded = 0.55f;

    /// <summary>Seconds in which it gets going and comes to rest, over one sign each.</summary>
    const double Start = 0.3;

    /// <summary>Seconds for a sign at full speed: where the easings at both ends have the same.</summary>
    const double Pass = Start / 4.7;

    static readonly Color shade = Color.Hex("#D9D3E6");
    static readonly VectorSprite paper = Plates.Flat(Gradient.Linear(new(0, 0), new(0, 1), (0, shade), (0.28f, Color.White), (0.72f, Color.White), (1, shade)), Corner);

    float passed, swelling;

    /// <summary>In the order in which they come down.</summary>
    public IReadOnlyList<VectorSprite> Signs { get; set => Change(ref field, value); } = [];

    /// <summary>The one in the middle.</summary>
    public VectorSprite Sign => Signs[IndexOf((int)MathF.Round(passed))];

    /// <summary>Lets at least this many signs run by and stops at one, a little too far at first.</summary>
    public Tween SpinTo(int sign, int atLeast)
    {
        passed = IndexOf((int)MathF.Round(passed));
        var way = atLeast + IndexOf(sign - (int)passed - atLeast);
        var end = passed + way;
        return new Sequence(this)
            .Append(TurnTo(passed + 1, Start).Ease(Ease.InBack))
            .Append(TurnTo(end - 1, Pass * (way - 2)).Ease(Ease.Linear))
            .Append(TurnTo(end, Start).Ease(Ease.OutBack));
    }

    /// <summary>The sign in the middle has won.</summary>
    public void Cheer() => Tween.To(() => swelling, Swell, 0.3f, 0.22).For(this).Ease(Ease.InOutSine).Loop(6, LoopKind.YoYo);

    protected override void Draw(Painter painter)
    {
        var area = Rect.Size.ToArea();
        painter.Sprite(paper, area, Tint);
        if (Signs.Count == 0) return;
        var save = painter.Save();
        painter.Clip(area, Corner);
        var middle = (int)MathF.Round(passed);
        for (var i = middle - 2; i <= middle + 2; i++)
        {
            var down = passed - i;
            var nearness = Math.Max(0, 1 - MathF.Abs(down));
            var half = SignSize / 2 * (1 + nearness * swelling);
            var y = area.MidY + down * area.Height / 3;
            var place = new SKRect(area.MidX - half, y - half, area.MidX + half, y + half);
            painter.Sprite(Signs[IndexOf(i)], place, Tint.WithAlpha(Faded + (1 - Faded) * nearness));
        }
        painter.RestoreTo(save);
    }

    Tween TurnTo(float to, double seconds) => Tween.To(() => passed, Turn, to, seconds);

    void Turn(float passed)
    {
        this.passed = passed;
        Redraw();
    }

    void Swell(float swelling)
    {
        this.swelling = swelling;
        Redraw();
    }

    int IndexOf(int sign) => (sign % Signs.Count + Signs.Count) % Signs.Count;
}
