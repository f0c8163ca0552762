using System.Globalization;
using Tarvo.Engine.Drawing;
using Tarvo.Engine.Tweens;

namespace Tarvo.Game.Look;

/// <summary>How much is new behind a button. It pops when the number changes, and nothing new shows nothing.</summary>
public sealed class Badge : Graphic
{
    const int Most = 99;

    static readonly TextStyle style = new(20, FontWeight.Black, Color.White);
    string text = "";

    public int Count
    {
        get;
        set
        {
            var isFirst = field == 0;
            if (!Change(ref field, value)) return;
            text = value > Most ? $"{Most}+" : value.ToString(CultureInfo.InvariantCulture);
            if (!Object.ActiveInHierarchy || value == 0) return;
            Tween.KillAll(Rect);
            Rect.Scale = new(isFirst ? 0.3f : 1.35f);
            Rect.ScaleTo(1, 0.3).Unscaled().Ease(Ease.OutBack);
        }
    }

    protected override void Draw(Painter painter)
    {
        if (Count == 0) return;
        var area = Rect.Size.ToArea();
        painter.Sprite(Plates.Badge, area, Tint);
        painter.Text(text, style, area.Moved(0, -1));
    }
}
