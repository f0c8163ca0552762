/*
 * Paints a die by projecting a cube onto the canvas without perspective. AxesOf turns the cube's
 * axes by the pose and the camera, and DrawEdges and DrawFace use their X and Y as directions on
 * the canvas. Draw goes from the shadow over the rim and the edges to the faces, each covering
 * part of what came before.
 */
using SkiaSharp;

namespace Tarvo.Game.MiniGames.Dice;

public sealed record DieStyle(Color Body, Color Pips, Color Ace)
{
    public static readonly DieStyle
        Ivory = new(Color.Hex("#FFFDF6"), Palette.BlackSuit, Palette.RedSuit),
        Ruby = new(Color.Hex("#FF4A55"), Color.White, Color.White);
}

/// <summary>A cube with round edges, seen from above and a little from the player's side.</summary>
public sealed class Die : Graphic
{
    public const float Size = 124;

    // In halves of the size.
    const float Bevel = 0.26f, Core = 1 - Bevel, FaceHalf = 0.86f, PipGap = 0.48f, RimWidth = 0.05f;

    /// <summary>
    /// About 21 degrees. The side towards the player gets a normal with Z = sin 0.36 = 0.35, enough
    /// for DrawFace to show it.
    /// </summary>
    static readonly Quaternion camera = Quaternion.CreateFromAxisAngle(Vector3.UnitX, 0.36f);
    static readonly Vector3 light = Vector3.Normalize(new(-0.3f, -0.45f, 1));

    static readonly VectorSprite shadow = new((painter, size) => painter.Circle(size / 2, size.X / 2, Gradient.Radial(
        new(0.5f), new(0.5f), (0, Color.Black.WithAlpha(0.55f)), (0.55f, Color.Black.WithAlpha(0.45f)), (1, Color.Clear))));

    /// <summary>For each face, which of three rows of three places hold a pip.</summary>
    static readonly int[] pips = [0b000_010_000, 0b001_000_100, 0b001_010_100, 0b101_000_101, 0b101_010_101, 0b101_101_101];

    public DieStyle Style { get; set => Change(ref field, value); } = DieStyle.Ivory;

    public DiePose Pose
    {
        get;
        set
        {
            // Place counts Y the other way round: (30, 40) becomes the position (30, -40).
            if (Change(ref field, value)) Rect.Position = value.Place with { Y = -value.Place.Y };
        }
    }

    protected override float Overhang => 1.2f * Size;

    protected override void Draw(Painter painter)
    {
        var (save, half) = (painter.Save(), Size / 2 * (1 + 0.3f * Pose.Hop));
        painter.Move(Size / 2, Size / 2);
        var ground = SKRect.Create(-0.8f * Size, -0.62f * Size, 1.8f * Size, 1.8f * Size);
        // Drawn before the lift, so it stays on the ground while the die rises. At a hop of 1 it
        // has half its strength, and the die is 70 higher and 1.3 times as large.
        painter.Sprite(shadow, ground, Color.White.WithAlpha(1 - Pose.Hop / 2));
        painter.Move(0, -70 * Pose.Hop);
        painter.Scale(half, half);
        DrawEdges(painter, Bevel + RimWidth, Style.Body.Rim());
        DrawEdges(painter, Bevel, Style.Body.Darker(0.2f));
        for (var face = 1; face <= pips.Length; face++) DrawFace(painter, face);
        painter.RestoreTo(save);
    }

    /// <summary>Thick lines along the edges of a smaller cube give the outline of the round one. The faces cover the rest.</summary>
    void DrawEdges(Painter painter, float radius, Color color)
    {
        var (x, y, z) = AxesOf(Pose.Turn);
        foreach (var (along, a, b) in (ReadOnlySpan<(Vector3, Vector3, Vector3)>)[(x, y, z), (y, z, x), (z, x, y)])
            foreach (var middle in (ReadOnlySpan<Vector3>)[a + b, a - b, b - a, -a - b])
            {
                // An axis that lies flat reaches 0.74 + 0.26 = 1, the full half size. One that
                // points at the viewer has no length left, and its edge shrinks to a dot.
                var (save, reach) = (painter.Save(), Core * along.AsVector2().Length() + radius);
                painter.Move(Core * middle.X, Core * middle.Y);
                painter.Turn(float.RadiansToDegrees(MathF.Atan2(along.Y, along.X)));
                painter.Rect(new(-reach, -radius, reach, radius), color, radius);
                painter.RestoreTo(save);
            }
    }

    void DrawFace(Painter painter, int face)
    {
        var (x, y, normal) = AxesOf(Pose.TurnOf(face));
        // Skips faces that are turned away or nearly edge-on. Those left on a cube don't overlap,
        // so they need no sorting by depth.
        if (normal.Z < 0.05f) return;
        var (save, shade) = (painter.Save(), Math.Clamp(0.42f * (0.92f - Vector3.Dot(normal, light)), 0, 0.4f));
        painter.Canvas.Concat(new SKMatrix(x.X, y.X, 0.96f * normal.X, x.Y, y.Y, 0.96f * normal.Y, 0, 0, 1));
        painter.Rect(new(-FaceHalf, -FaceHalf, FaceHalf, FaceHalf), Style.Body.Darker(shade), 0.28f);
        var (ink, radius) = face == 1 ? (Style.Ace, 0.28f) : (Style.Pips, 0.175f);
        // The lowest bit is the place at (-1, -1). Face 2 has bits 2 and 6, which gives (1, -1)
        // and (-1, 1), two opposite corners.
        for (var place = 0; place < 9; place++)
            if ((pips[face - 1] >> place & 1) == 1)
                painter.Circle(PipGap * new Vector2(place % 3 - 1, place / 3 - 1), radius, ink.Darker(shade));
        painter.RestoreTo(save);
    }

    static (Vector3 X, Vector3 Y, Vector3 Z) AxesOf(Quaternion turn)
    {
        // The right-hand turn applies first: the die takes its pose, then the camera tilts the
        // result. Swapped, the tilt would follow the die's own axes.
        var seen = Matrix4x4.CreateFromQuaternion(camera * turn);
        return (seen.X.AsVector3(), seen.Y.AsVector3(), seen.Z.AsVector3());
    }
}
