namespace Tarvo.Game.Widgets;

/// <summary>A bar that fills from the left. One that is high enough can say how far it is: "3/5".</summary>
public sealed class ProgressMeter : Graphic
{
    const double Seconds = 0.6;

    /// <summary>White letters can't be read on gold.</summary>
    static readonly Gradient green = Gradient.Across(Color.Hex("#25B77C", "#128F5C"));

    float shown;
    Label? caption;

    public ProgressMeter() => TakesHits = false;

    public Fill? Filling { get; set => Change(ref field, value); }

    /// <summary>From 0 to 1, shown at once.</summary>
    public float Value
    {
        get;
        set
        {
            Tween.KillAll(this);
            Change(ref shown, field = float.IsNaN(value) ? 0 : Math.Clamp(value, 0, 1));
        }
    }

    public Words Caption { set => (caption ??= AddCaption()).Words = value; }

    /// <summary>Runs to a value from where it stands.</summary>
    public void MoveTo(float value)
    {
        var from = shown;
        Value = value;
        if (!Object.ActiveInHierarchy) return;
        shown = from;
        Tween.To(() => from, share => Change(ref shown, share), Value, Seconds).For(this);
    }

    /// <summary>Shows a count as the bar's length and as its caption.</summary>
    public void Show(long done, long goal)
    {
        Value = goal > 0 ? (float)done / goal : 1;
        Caption = Words.From(() => $"{ProductStringUtils.Short(Math.Min(done, goal))}/{ProductStringUtils.Short(goal)}");
    }

    protected override void Draw(Painter painter)
    {
        var area = Rect.Size.ToArea();
        painter.Sprite(Plates.Track, area);
        if (shown == 0) return;
        area.Right = float.Lerp(Math.Min(area.Height, area.Width), area.Width, shown);
        painter.Rect(area, Filling ?? (caption == null ? Plates.ProgressSurface : green), area.Height / 2);
    }

    Label AddCaption()
    {
        var label = Title("", 20, align: TextAlign.Center).Over(SharpShadow).Fill();
        this.With(label);
        return label;
    }
}
