using SkiaSharp;

namespace Tarvo.Game.Look;

/// <summary>A player's round photo in its ring. Whoever's turn it is has time running down around it.</summary>
public sealed class AvatarRing : Graphic
{
    const float RingWidth = 5, TurnWidth = 12;

    /// <summary>Seconds at the end of a turn in which there is no time to lose.</summary>
    const int LastSeconds = 3;

    static readonly VectorSprite disc = Plates.Flat(Color.White, Plate.Round);

    double turnEnds, shownLeft;

    /// <summary>Shown while there is no photo.</summary>
    public VectorSprite Portrait { get; set => Change(ref field, value); } = Portraits.Default;
    public Picture? Picture { get; set => Change(ref field, value); }
    public Color Ring { get; set => Change(ref field, value); } = Color.White;

    /// <summary>Seconds that this player's turn lasts, and that are left of it.</summary>
    public double TurnLength { get; private set; }
    public double TurnLeft { get; private set; }

    public bool HasTurn => TurnLength > 0;

    /// <summary>Shows that it is this player's turn, and how the time runs out.</summary>
    public void StartTurn(double seconds, double left)
    {
        TurnLength = seconds;
        TurnLeft = shownLeft = left;
        turnEnds = Engine.Time.Real + left;
        Redraw();
    }

    public void EndTurn() => StartTurn(0, 0);

    protected override void OnUpdate()
    {
        if (TurnLeft <= 0) return;
        TurnLeft = Math.Max(0, turnEnds - Engine.Time.Real);
        // The ring runs down by whole pixels.
        var pixel = TurnLength / (MathF.PI * Rect.Width * Engine.Screen.PixelsPerUnit);
        if (TurnLeft > 0 && shownLeft - TurnLeft < pixel) return;
        shownLeft = TurnLeft;
        RedrawSoon();
    }

    protected override void Draw(Painter painter)
    {
        var size = Rect.Size;
        var center = size / 2;
        var radius = size.X / 2;
        if (!HasTurn) painter.Sprite(disc, size.ToArea(), Ring);
        DrawPlayer(painter, size.ToArea().Shrunk(RingWidth));
        if (!HasTurn) return;
        var outer = radius - RingWidth + TurnWidth;
        painter.Ring(center, outer, Color.Black.WithAlpha(0.5f), TurnWidth);
        if (TurnLeft > 0) painter.Arc(center, outer, ColorOfTime, TurnWidth, 0, (float)(360 * TurnLeft / TurnLength));
    }

    void DrawPlayer(Painter painter, SKRect area)
    {
        if (Picture is not { IsDisposed: false } picture)
        {
            painter.Sprite(Portrait, area, Tint);
            return;
        }
        Play(picture);
        painter.Photo(picture, area, area.Width / 2, Tint);
    }

    Color ColorOfTime => TurnLeft <= LastSeconds ? Palette.Alert : TurnLeft <= TurnLength / 3 ? Palette.Orange : Palette.Online;
}
