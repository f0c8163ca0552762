using System.Numerics;
using SkiaSharp;
using Tarvo.Engine.Drawing;

namespace Tarvo.Engine.UI;

/// <summary>
/// A component that can be seen. Only what has changed is drawn anew, so whenever it would draw something else
/// in the same rectangle it has to say so: with <see cref="Component.Change"/> or <see cref="Redraw"/>.
/// </summary>
public abstract class Graphic : Component
{
    const double SmallChangesPerSecond = 15;

    /// <summary>White leaves it as it is drawn; other colours darken it part by part.</summary>
    public Color Tint { get; set => Change(ref field, value); } = Color.White;

    /// <summary>Whether the pointer meets this graphic or goes through it.</summary>
    public bool TakesHits { get; set; } = true;

    /// <summary>How far the drawing reaches beyond the rectangle, in units. A fading group loses what lies further out.</summary>
    protected internal virtual float Overhang => 64;

    /// <summary>Draws in units from the rectangle's upper left corner, with y downward as in pictures and text.</summary>
    protected abstract void Draw(Painter painter);

    /// <summary>Whether a point of the screen lies on it. It need not care for clips and groups.</summary>
    public virtual bool Contains(Vector2 world) => Rect.Contains(world);

    /// <summary>Says that it looks different now.</summary>
    public void Redraw()
    {
        if (Object.IsAlive()) LooksDifferent();
    }

    /// <summary>
    /// Says that it looks a little different now, as a clock does all the time. All such changes are drawn together:
    /// to draw a frame for each would only cost power.
    /// </summary>
    public void RedrawSoon()
    {
        if (Object.IsAlive()) RedrawAt(Math.Ceiling(Engine.Time.Now * SmallChangesPerSecond) / SmallChangesPerSecond);
    }

    /// <summary>Says that it would like another size now.</summary>
    private protected void ContentChanged()
    {
        if (Object.IsAlive()) Engine.Stage.ContentChanged(Object);
    }

    /// <summary>To be called before a picture is drawn: a moving one shows its present frame, and the next one in its time.</summary>
    protected void Play(Picture picture) => RedrawAt(Engine.Time.Now + picture.Show(Engine.Time.Now));

    void RedrawAt(double time)
    {
        Footprint.ChangesAt = Math.Min(Footprint.ChangesAt, time);
        Engine.RedrawAt(time);
    }

    /// <summary>What the stage remembers about where it was drawn.</summary>
    internal Footprint Footprint = new();

    /// <summary>All that it draws on, in the units of <see cref="Draw"/>. Where none is told, a trial drawing finds it.</summary>
    internal virtual SKRect? Bounds => null;

    internal override void LooksDifferent()
    {
        Footprint.IsChanged = true;
        if (Object.IsDrawn) Engine.RedrawChanges();
    }

    internal void Paint(Painter painter)
    {
        painter.SteadyScale = Rect.SteadyScale;
        try
        {
            Draw(painter);
        }
        catch (Exception e)
        {
            Engine.Log.Exception(e);
        }
    }
}
