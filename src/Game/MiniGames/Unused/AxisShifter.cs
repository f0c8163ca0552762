namespace Tarvo.Game.MiniGames.Unused;

/// <summary>A scale whose ticks pass by. They stand as far apart as the length of this view allows.</summary>
/// <param name="item">Makes a tick.</param>
/// <param name="numberOfPoints">Of the ticks, of which the first waits beyond its end.</param>
public sealed class AxisShifter(Func<Component> item, int numberOfPoints, bool isHorizontal, bool reverseDirection = false) : View
{
    UIRect[] items = [];
    double startedAt, endsAt;

    /// <summary>Seconds in which a tick gets to the place of the next.</summary>
    public float ShiftSpeed { get; init; } = 1;

    /// <summary>Scrolls for so long. While it does, another call changes nothing.</summary>
    public void Shift(float duration)
    {
        if (Engine.Time.Now >= endsAt) (startedAt, endsAt) = (Engine.Time.Now, Engine.Time.Now + duration);
    }

    protected override Part[] Build()
    {
        items = [.. Enumerable.Range(0, numberOfPoints).Select(_ => item().AtCenter().Object.Rect)];
        return [.. items.Select(tick => (Part)tick.Object)];
    }

    protected override void OnDisable() => startedAt = endsAt = 0;

    protected override void OnUpdate()
    {
        var share = (float)(Math.Min(Engine.Time.Now, endsAt) - startedAt) / ShiftSpeed % 1;
        for (var i = 0; i < items.Length; i++) items[i].Position = PointAt(reverseDirection ? Back(i, share) : i + share);
    }

    /// <summary>The first tick has already jumped to the far end.</summary>
    float Back(int index, float share) => index == 0 && share > 0 ? numberOfPoints : index - share;

    /// <summary>From one step before the near edge to one beyond the far edge.</summary>
    Vector2 PointAt(float index)
    {
        var (length, middle) = isHorizontal ? (Rect.Size.X, Vector2.UnitX) : (Rect.Size.Y, -Vector2.UnitY);
        return middle * (length / (numberOfPoints - 2) * (index - 1) - length / 2);
    }
}
