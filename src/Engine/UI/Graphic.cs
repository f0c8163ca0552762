using Tarvo.Engine.Drawing;

namespace Tarvo.Engine.UI;

/// <summary>A component that can be seen.</summary>
public abstract class Graphic : Component
{
    public Color Tint
    {
        get;
        set
        {
            if (field == value) return;
            field = value;
            Redraw();
        }
    } = Color.White;

    /// <summary>Whether the pointer meets this graphic or goes through it.</summary>
    public bool TakesHits { get; set; } = true;

    /// <summary>Draws into the object's rectangle.</summary>
    protected abstract void Draw(Painter painter);

    /// <summary>Says that it looks different now.</summary>
    public void Redraw()
    {
        if (Object.IsAlive()) Engine.Redraw();
    }

    internal void Paint(Painter painter) => Draw(painter);
}
