using System.Numerics;

namespace Tarvo.Engine.UI;

/// <summary>
/// Presses that follow each other quickly at one place. Whoever clicks on and on hasn't yet seen what has come there in the meantime:
/// a repetition that would press something else than the first press is void, and so are all after it.
/// </summary>
sealed class PressSeries
{
    /// <summary>How near, in units, a press must be to another to count as its repetition.</summary>
    const float RepeatDistance = 16;

    double pressedAt = double.MinValue;
    Vector2 place;
    SceneObject? taker;
    bool hasChanged;

    public bool IsRepetition { get; private set; }
    public bool IsVoid { get; private set; }

    /// <param name="takerAt">What is meant by a press at a place, as things are now.</param>
    public void Press(Vector2 at, double time, Func<Vector2, SceneObject?> takerAt)
    {
        IsRepetition = time - pressedAt < Pointer.RepeatTime && Vector2.Distance(at, place) < RepeatDistance;
        IsVoid = IsRepetition && (IsVoid || hasChanged || takerAt(place) != taker);
        (pressedAt, place, taker, hasChanged) = (time, at, takerAt(at), false);
    }

    /// <summary>The same thing does something else from now on.</summary>
    public void Change() => hasChanged = true;

    /// <summary>Leaves out some time until the next press.</summary>
    public void Wait(double seconds) => pressedAt += seconds;

    /// <summary>The next press repeats nothing, however quickly it follows.</summary>
    public void End() => pressedAt = double.MinValue;
}
