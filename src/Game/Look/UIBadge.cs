using System.Globalization;

namespace Tarvo.Game.Look;

/// <summary>How much is new behind a button. It pops when the number changes, and is inactive while nothing is new.</summary>
public sealed class UIBadge : Graphic
{
    static readonly TextStyle style = new(20, FontWeight.Black, Color.White);
    string text = "";

    public long Count
    {
        get;
        set
        {
            var isFirst = field <= 0;
            Object.SetActive(value > 0);
            if (!Change(ref field, value) || value <= 0) return;
            text = value.ToString(CultureInfo.InvariantCulture);
            if (!Object.ActiveInHierarchy) return;
            Tween.KillAll(Rect);
            Rect.Scale = new(isFirst ? 0.3f : 1.35f);
            Rect.ScaleTo(1, 0.3).Ease(Ease.OutBack);
        }
    }

    public bool Status { set => Count = value ? 1 : 0; }

    /// <summary>Off for a badge that only says that something is new: it shows "!".</summary>
    public bool HasNumber { get; set => Change(ref field, value); } = true;

    protected override void Draw(Painter painter)
    {
        var area = Rect.Size.ToArea();
        var shown = HasNumber ? text : "!";
        area.Inflate(5 * (shown.Length - 1), 0);
        painter.Sprite(Plates.Badge, area, Tint);
        painter.Text(shown, style, area.Moved(0, -1), Kit.SharpShadow);
    }
}
