using SkiaSharp;
using static Tarvo.Game.MiniGames.HorseRace.Track.Gait;

namespace Tarvo.Game.MiniGames.HorseRace.Track;

/// <summary>
/// A horse and its jockey as a jointed figure, looking right. The origin is on the ground below the saddle, and the back is 100 high.
/// Each limb is one small picture that turns about its joint, so any moment of a stride costs the same.
/// </summary>
sealed partial class HorseFigure(HorseData horse, int number)
{
    /// <summary>How far the nose is ahead of the origin in a gallop, and above it.</summary>
    public const float Nose = 116, NoseHeight = 92;

    static readonly Color farSide = new(0.72f, 0.7f, 0.78f, 1);
    static readonly Vector2 shoulder = new(36, -68), hip = new(-40, -82), knee = new(0, 32), hock = new(-11, 46), fetlock = new(0, 25);

    /// <param name="effort">From 0, standing, to 1 in a full gallop.</param>
    /// <param name="fidget">From 0 to 1: a standing horse tosses its head and paws.</param>
    public void Draw(Painter painter, float stride, float effort, float fidget)
    {
        var save = painter.Save();
        painter.Move(0, effort * (2 - 6 * Swing(stride, 0.85f)) - 80);
        painter.Turn(-1 - 5 * effort * Swing(stride, 0.08f) - 3 * fidget);
        painter.Move(0, 80);

        DrawLeg(painter, thigh, hip, hock, Vector3.Lerp(new(10, 8, 8), HindLeg(stride, FarHind), effort), farSide);
        DrawLeg(painter, forearm, shoulder, knee, Vector3.Lerp(new(-9, -9, -4), Foreleg(stride, FarFore), effort), farSide);
        DrawTail(painter, 58 * effort + 25 * fidget, stride, effort);
        DrawNeck(painter, effort * (26 + 8 * Swing(stride, 0.55f)) - 12 * fidget);
        body.Draw(painter, Color.White);
        DrawLeg(painter, thigh, hip, hock, Vector3.Lerp(new(-4, -2, 0), HindLeg(stride, NearHind), effort), Color.White);
        DrawLeg(painter, forearm, shoulder, knee, effort * Foreleg(stride, NearFore) + fidget * Pawing, Color.White);
        DrawJockey(painter, stride, effort);
        painter.RestoreTo(save);
    }

    static void Bend(Painter painter, Vector2 joint, float degrees)
    {
        painter.Move(joint.X, joint.Y);
        painter.Turn(degrees);
    }

    void DrawLeg(Painter painter, Limb upper, Vector2 top, Vector2 middle, Vector3 pose, Color light)
    {
        var save = painter.Save();
        Bend(painter, top, -pose.X);
        upper.Draw(painter, light);
        Bend(painter, middle, pose.X - pose.Y);
        cannon.Draw(painter, light);
        Bend(painter, fetlock, pose.Y - pose.Z);
        hoof.Draw(painter, light);
        painter.RestoreTo(save);
    }

    void DrawTail(Painter painter, float lift, float stride, float effort)
    {
        var save = painter.Save();
        Bend(painter, new(-52, -96), 20 + lift + 12 * effort * Swing(stride, 0.2f));
        dock.Draw(painter, Color.White);
        Bend(painter, new(0, 22), -16 + 26 * effort * Swing(stride, 0.42f));
        tail.Draw(painter, Color.White);
        painter.RestoreTo(save);
    }

    // The further the neck is stretched, the more the nose points ahead.
    void DrawNeck(Painter painter, float stretch)
    {
        var save = painter.Save();
        Bend(painter, new(36, -88), stretch);
        neck.Draw(painter, Color.White);
        Bend(painter, new(35, -41), -1.35f * Math.Max(0, stretch) + 0.6f * Math.Min(0, stretch));
        head.Draw(painter, Color.White);
        painter.RestoreTo(save);
    }

    // He sits at the start, and rides crouched above the saddle with his hands at the mane.
    void DrawJockey(Painter painter, float stride, float effort)
    {
        var push = Swing(stride, 0.55f);
        var crouch = effort * (30 + 5 * push);
        Bend(painter, new(19, -110), crouch - 24);
        breeches.Draw(painter, Color.White);
        var knees = painter.Save();
        Bend(painter, new(-25, -9), -20 + 16 * effort - 8 * effort * push);
        jockey.Draw(painter, Color.White);
        painter.RestoreTo(knees);
        painter.Turn(24 - crouch);
        boot.Draw(painter, Color.White);
    }

    /// <summary>A picture around its joint.</summary>
    sealed class Limb(SKRect box, Action<Pen> draw)
    {
        readonly VectorSprite sprite = Sketch.Cutout(box, draw);

        public void Draw(Painter painter, Color light) => painter.Sprite(sprite, box, light);
    }
}
