using SkiaSharp;

namespace Tarvo.Game.Tutorials.Dialogues;

/// <summary>The surface of a dialogue, with a tail towards who speaks or what is meant.</summary>
public sealed class SpeechBubble : Graphic
{
    const float Corner = 32, RimWidth = 4, TailLength = 34, TailWidth = 44;

    /// <summary>By <see cref="DIALOGUE_BUBBLE_TYPE"/>.</summary>
    static readonly (Color Face, Color Rim, Color Text)[] styles =
    [
        (Color.Hex("#1B3F7E"), Palette.Gold, Palette.Text),
        (Color.White, Color.White, Color.Black),
        (Color.Hex("#2276CF"), Color.White, Palette.Text),
    ];

    public DIALOGUE_BUBBLE_TYPE Type { get; set => Change(ref field, value); }
    public Color TextColor => styles[(int)Type].Text;

    /// <summary>What the tail points at, seen from the bubble's middle.</summary>
    public Vector2 Aim { get; set => Change(ref field, value); }

    protected override void Draw(Painter painter)
    {
        var (area, (face, rim, _)) = (Rect.Size.ToArea(), styles[(int)Type]);
        painter.Shadow(area, Plate.Raised, Corner);
        DrawTail(painter, rim, 0);
        painter.Rect(area, rim, Corner);
        painter.Rect(area.Shrunk(RimWidth), face, Corner - RimWidth);
        DrawTail(painter, face, 1.8f * RimWidth);
    }

    void DrawTail(Painter painter, Color color, float inset)
    {
        var (half, aim) = (Rect.Size / 2, Aim with { Y = -Aim.Y });
        var beyond = Vector2.Abs(aim) - half;
        var outward = beyond.X > beyond.Y ? new Vector2(MathF.Sign(aim.X), 0) : new Vector2(0, MathF.Sign(aim.Y));
        var along = new Vector2(Math.Abs(outward.Y), Math.Abs(outward.X));
        var straight = Vector2.Max(Vector2.Zero, half - new Vector2(Corner + TailWidth / 2));
        var root = outward * half + along * Vector2.Clamp(aim, -straight, straight);
        var lean = Math.Clamp(Vector2.Dot(aim - root, along) / Math.Max(1, Vector2.Dot(aim - root, outward)), -0.8f, 0.8f);
        var direction = outward + lean * along;
        var foot = half + root - direction * (1 + inset);
        using var tail = new SKPathBuilder();
        tail.AddPoly([Point(foot - along * TailWidth / 2), Point(foot + direction * TailLength), Point(foot + along * TailWidth / 2)]);
        using var path = tail.Detach();
        painter.Path(path, color);

        static SKPoint Point(Vector2 at) => new(at.X, at.Y);
    }
}
