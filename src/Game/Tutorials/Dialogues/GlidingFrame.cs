namespace Tarvo.Game.Tutorials.Dialogues;

/// <summary>A frame around some parts of the screen. It glides from one group to the next, and stays on them when they move.</summary>
sealed class GlidingFrame : Graphic
{
    const float Margin = 8;

    static readonly VectorSprite line = new((painter, size) => painter.Outline(size.ToArea(), Color.White, 6, 28));

    UIRect[] framed = [];
    Area start;
    float way;

    /// <summary>Where it is when it is around nothing.</summary>
    public Area? Place { get; set; }

    /// <summary>A frame that was hidden appears in its place at once, without gliding.</summary>
    public void GlideTo(IEnumerable<UIRect> parts, Color color, double seconds)
    {
        if (!Object.ActiveSelf) seconds = 0;
        (framed, Place, start, way) = ([.. parts], null, Areas.Around(Rect.Position, Rect.Size), 0);
        Tween.KillAll(this);
        this.TintTo(color, seconds);
        Tween.To(() => way, share => way = share, 1, seconds).For(this);
    }

    public void Hide()
    {
        (framed, Place) = ([], null);
        Object.SetActive(false);
    }

    /// <returns>Where it is going; none without parts.</returns>
    public Area? Follow()
    {
        var goal = Place ?? Rect.Parent!.AreaOf(framed)?.Grown(Margin);
        Object.SetActive(goal != null);
        if (goal is not { } area) return null;
        Rect.Size = Vector2.Lerp(start.Size, area.Size, way);
        Rect.Position = Vector2.Lerp(start.Middle, area.Middle, way);
        return goal;
    }

    protected override void Draw(Painter painter) => painter.Sprite(line, Rect.Size.ToArea(), Tint);
}
