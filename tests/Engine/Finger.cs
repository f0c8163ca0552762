/*
 * Plays the part of the pointer in tests by driving the engine's Pointer and stepping the engine
 * after each action. Press must come before MoveTo or MoveBy, since both start from the remembered
 * place.
 */
using System.Numerics;
using Tarvo.Engine;

namespace Tarvo.Tests.Engine;

/// <summary>Presses and drags like a person: in steps, with frames in between. Places are units from the lower left.</summary>
sealed class Finger(GameEngine engine)
{
    const double Frame = 1 / 60.0;

    /// <summary>
    /// Where the pointer was last put, in units; pixels are worked out from it only when it is
    /// passed on.
    /// </summary>
    Vector2 place;

    public void Tap(SceneObject target) => Tap(Middle(target));

    public void Tap(Vector2 at)
    {
        Press(at);
        Wait(0.05);
        Release();
    }

    public void Press(SceneObject target) => Press(Middle(target));

    public void Press(Vector2 at)
    {
        place = at;
        var pixel = engine.Screen.ToPixels(at);
        engine.Pointer.Press(pixel.X, pixel.Y);
        engine.Step(Frame);
    }

    public void MoveTo(SceneObject target, double seconds = 0.2) => MoveTo(Middle(target), seconds);

    public void MoveTo(Vector2 to, double seconds = 0.2)
    {
        var from = place;
        // 0.2 s gives 12 steps. At least one is taken, so even a move of 0 seconds arrives and
        // gets its frame.
        var steps = Math.Max(1, (int)Math.Round(seconds / Frame));
        for (var step = 1; step <= steps; step++)
        {
            // In the last step the fraction is exactly 1, so the move ends at its target.
            place = Vector2.Lerp(from, to, (float)step / steps);
            var pixel = engine.Screen.ToPixels(place);
            engine.Pointer.MoveTo(pixel.X, pixel.Y);
            engine.Step(Frame);
        }
    }

    public void MoveBy(float right, float up, double seconds = 0.2) => MoveTo(place + new Vector2(right, up), seconds);

    public void Release()
    {
        // The step afterwards lets the engine handle the release before the test goes on.
        engine.Pointer.Release();
        engine.Step(Frame);
    }

    public void Wait(double seconds) => engine.Run(seconds);

    static Vector2 Middle(SceneObject target) => target.Rect.WorldCorners.Middle;
}
