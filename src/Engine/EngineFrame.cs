namespace Tarvo.Engine;

/// <summary>
/// The places of a frame where the window and the interface take part. In order: posted actions, <see cref="Input"/>, fixed steps,
/// start of new components, update, routines, tweens, late update, <see cref="Layout"/>, <see cref="Draw"/>, end-of-frame routines.
/// </summary>
public sealed class EngineFrame
{
    /// <summary>Keys and pointer events of this frame.</summary>
    public event Action? Input;

    /// <summary>Sizes and places of rectangles.</summary>
    public event Action? Layout;

    /// <summary>Only in frames in which something visible changed.</summary>
    public event Action? Draw;

    internal void RunInput(EngineLog log) => Run(Input, log);
    internal void RunLayout(EngineLog log) => Run(Layout, log);
    internal void RunDraw(EngineLog log) => Run(Draw, log);

    static void Run(Action? part, EngineLog log)
    {
        try
        {
            part?.Invoke();
        }
        catch (Exception e)
        {
            log.Exception(e);
        }
    }
}
