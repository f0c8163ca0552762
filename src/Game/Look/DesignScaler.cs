namespace Tarvo.Game.Look;

/// <summary>Gives a screen at least the room of the design page: in a narrower window everything gets smaller.</summary>
public sealed class DesignScaler : Graphic
{
    const float DesignWidth = 1920;

    protected override void OnEnable()
    {
        Engine.Screen.Resized += Adjust;
        Adjust();
    }

    protected override void OnDisable() => Engine.Screen.Resized -= Adjust;

    // What lies on it is kept as sharp pictures in this size.
    protected override void Draw(Painter painter) => painter.PixelsPerUnit = Engine.Screen.PixelsPerUnit * Rect.Scale.X;

    void Adjust()
    {
        var room = Engine.Screen.Size;
        var scale = Math.Min(1, room.X / DesignWidth);
        Rect.AnchorMin = Rect.AnchorMax = new(0.5f);
        Rect.Position = Vector2.Zero;
        Rect.SizeDelta = room / scale;
        Rect.Scale = new(scale, scale, 1);
    }
}
