/*
 * Draws the whole flight scene from a flight time and a flight's settings, and runs no clock of
 * its own. Show stores both and asks for a redraw; Draw then takes the plane's place from
 * AviatorPathController and paints from back to front, ending with the plane. Land brings back the
 * resting state and adds the finished flight to the seconds by which the scenery has moved.
 */
using SkiaSharp;

namespace Tarvo.Game.MiniGames.Aviator;

/// <summary>A moment of a flight: clouds, hills and scales that pass, the trail and the plane.</summary>
public sealed class AviatorSky : Graphic
{
    public const float Corner = 32;

    const int PropellerFrames = 3;
    const float PlaneSize = 190, Axis = 44, Tick = 110, TrailWidth = 8;

    static readonly VectorSprite cloud = Sketch.Flat(pen =>
        pen.Fill("M20 70A14 14 0 0 1 22 42A20 20 0 0 1 60 34A15 15 0 0 1 82 46A12 12 0 0 1 82 70Z", Color.White, Hues.Snow, Hues.Sky));

    static readonly VectorSprite sun = Sketch.Flat(pen =>
    {
        pen.Glow(50, 50, 50, Hues.Cream.WithAlpha(0.8f));
        pen.Fill(Paths.Disc(50, 50, 13), Hues.Cream);
    });

    static readonly VectorSprite[] planes =
        [.. Enumerable.Range(0, PropellerFrames).Select(frame => Sketch.Thing(pen => DrawPlane(pen, 21 - 7 * frame)))];

    /// <summary>Place in shares of the sky, and size. The large ones are near and pass faster.</summary>
    static readonly Vector3[] clouds = [new(0.15f, 0.2f, 220), new(0.4f, 0.7f, 150), new(0.62f, 0.14f, 130), new(0.85f, 0.6f, 280)];

    // Both are stretched from the runway to the plane. The second reaches below the ground from the first pixel of height on.
    static readonly SKPath climb = Climb(), belowClimb = Climb(new(1, -Axis), new(0, -Axis));

    /// <summary>
    /// Holds the plane on the runway at time 0: with so long a duration, PlaceAt doesn't take its
    /// fly-away branch.
    /// </summary>
    static readonly AviatorFlyingConfig onTheGround = new(EndMultiplier: 0, TotalFlyDuration: float.MaxValue);

    /// <summary>
    /// Refilled by each Transform in DrawTrail, so that drawing needs no new path; it lives until
    /// OnDestroy.
    /// </summary>
    readonly SKPath trail = new();
    AviatorFlyingConfig flight = onTheGround;
    float time;

    /// <summary>Seconds of earlier flights, so that the clouds stay where they were.</summary>
    float flown;

    /// <summary>
    /// Stops at the flight's end, so the scenery stands still while the plane flies away.
    /// </summary>
    float Airborne => Math.Min(time, flight.TotalFlyDuration);

    public void Show(float flightTime, AviatorFlyingConfig shown)
    {
        (time, flight) = (flightTime, shown);
        Redraw();
    }

    public void Land()
    {
        // Must come before Show, which resets what Airborne is computed from. A flight of 8
        // seconds shown until second 11 adds 8; landing again adds 0.
        flown += Airborne;
        Show(0, onTheGround);
    }

    protected override void OnDestroy() => trail.Dispose();

    protected override void Draw(Painter painter)
    {
        var size = Rect.Size;
        var place = AviatorPathController.PlaceAt(time, flight);
        var save = painter.Save();
        painter.Clip(size.ToArea(), Corner);
        painter.Sprite(sun, SKRect.Create(0.7f * size.X, -0.12f * size.Y, 420, 420));
        DrawClouds(painter, size, flown + Airborne);
        AviatorLand.Draw(painter, size.Y - Axis, flown + Airborne);
        painter.Rect(new(0, size.Y - Axis, size.X, size.Y), AviatorLand.Tarmac);
        // The shift grows from 0 to 110 within each second and jumps back unseen, since the dots
        // are 110 apart.
        DrawScales(painter, size, (flown + Airborne) % 1 * Tick);
        if (time > 0 && time < flight.TotalFlyDuration) DrawTrail(painter, size, place);
        painter.Move(place.X * size.X, place.Y * size.Y);
        // The tilt grows with the height above the runway: a rise of 0.2 gives -12, and from 0.4
        // on it stays at -24.
        painter.Turn(-24 * Math.Min(1, (AviatorPathController.Runway.Y - place.Y) * 2.5f));
        painter.Sprite(planes[(int)(time * 30) % PropellerFrames], SKRect.Create(-30, -0.62f * PlaneSize, PlaneSize, PlaneSize));
        painter.RestoreTo(save);
    }

    static void DrawClouds(Painter painter, Vector2 size, float seconds)
    {
        foreach (var puff in clouds)
        {
            var way = size.X + puff.Z;
            // A cloud wraps only after the sky's width plus its own size, when it is out of sight.
            // In a sky 1000 wide, the one of size 220 moves 220 units a second, from x = 1000 down
            // to -220.
            var x = size.X - ((1 - puff.X) * way + seconds * puff.Z) % way;
            painter.Sprite(cloud, SKRect.Create(x, puff.Y * size.Y - puff.Z / 2, puff.Z, puff.Z), Color.White.WithAlpha(puff.Z / 450));
        }
    }

    static void DrawScales(Painter painter, Vector2 size, float shift)
    {
        var (ground, line) = (size.Y - Axis, Color.White.WithAlpha(0.25f));
        painter.Rect(new(Axis, ground, size.X, ground + 2), line);
        painter.Rect(new(Axis - 2, 0, Axis, ground + 2), line);
        for (var x = Axis + Tick - shift; x < size.X; x += Tick) painter.Circle(new(x, ground + Axis / 2), 4, Color.White);
        for (var y = shift; y < ground; y += Tick) painter.Circle(new(Axis / 2, y), 4, Hues.Sky);
    }

    void DrawTrail(Painter painter, Vector2 size, Vector2 place)
    {
        var (from, way) = (AviatorPathController.Runway * size, (place - AviatorPathController.Runway) * size);
        var stretch = SKMatrix.CreateScaleTranslation(way.X, way.Y, from.X, from.Y + TrailWidth / 2);
        var save = painter.Save();
        painter.Clip(new SKRect(0, 0, size.X, size.Y - Axis));
        // The fill comes first and under a clip: its lower edge reaches below the ground, and the
        // second Transform overwrites the same path.
        belowClimb.Transform(in stretch, trail);
        painter.Path(trail, Hues.Gold.WithAlpha(0.22f));
        painter.RestoreTo(save);
        climb.Transform(in stretch, trail);
        painter.Line(trail, Hues.Gold, TrailWidth);
    }

    /// <summary>The way up from (0, 0) to (1, 1), and on through some more points.</summary>
    static SKPath Climb(params SKPoint[] onward)
    {
        using var path = new SKPathBuilder();
        path.MoveTo(0, 0);
        // This control point makes x grow as t and y as t squared, as in the path controller's
        // climb: halfway lies (0.5, 0.25). So the trail follows the way the plane took during
        // take-off.
        path.QuadTo(0.5f, 0, 1, 1);
        foreach (var point in onward) path.LineTo(point);
        return path.Detach();
    }

    /// <summary>
    /// Only the propeller's half height differs between the frames: 21, 14 and 7.
    /// </summary>
    static void DrawPlane(Pen pen, float propeller)
    {
        pen.Rod("M68 62L70 76", Hues.Slate, 3);
        pen.Solid(Paths.Disc(70, 77, 6), Hues.Coal);
        pen.Solid("M8 50L4 26Q10 22 15 27L28 46Z", Hues.Gold);
        pen.Solid("M46 42C50 26 68 26 72 42Z", Hues.Sky);
        pen.Solid("M6 48C30 42 60 37 80 39Q88 40 88 51Q88 62 78 63C52 64 26 59 6 53Z", Hues.Red);
        pen.Line("M20 50L78 46", Hues.Snow, 3);
        pen.Solid("M44 53H68L52 74Q44 78 35 73Z", Hues.Gold);
        pen.Solid("M12 52H26L15 62Q10 63 8 60Z", Hues.Gold);
        pen.Solid(Paths.Oval(91, 51, 2.6f, propeller), Hues.Silver);
        pen.Solid("M87 44Q98 46 98 51Q98 56 87 58Z", Hues.Gold);
    }
}
