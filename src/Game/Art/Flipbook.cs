namespace Tarvo.Game.Art;

/// <summary>A moving picture. Each frame is a sprite, drawn when it is first seen.</summary>
public sealed class Flipbook
{
    const int FramesPerSecond = 25;

    readonly VectorSprite[] frames;

    /// <param name="frameAt">Makes the frame for a moment, from 0 at the start to 1 at the end.</param>
    /// <param name="loops">Whether its end leads into its start; if not, it rests on its last frame.</param>
    public Flipbook(double seconds, Func<float, VectorSprite> frameAt, bool loops = true)
    {
        (Seconds, Loops) = (seconds, loops);
        var count = (int)Math.Round(seconds * FramesPerSecond);
        frames = [.. Enumerable.Range(0, count).Select(frame => frameAt(frame / (float)(loops ? count : count - 1)))];
    }

    public double Seconds { get; }
    public bool Loops { get; }

    /// <summary>The frame this many seconds after the start.</summary>
    public VectorSprite At(double seconds)
    {
        var frame = (long)(Math.Max(0, seconds) * FramesPerSecond);
        return frames[Loops ? frame % frames.Length : Math.Min(frame, frames.Length - 1)];
    }
}
