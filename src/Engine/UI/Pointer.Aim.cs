using System.Numerics;

namespace Tarvo.Engine.UI;

// Was a press meant for what lies under the pointer now? People press what they saw a moment ago. So a control that has only just
// come there takes no press. Of a series of quick presses, all are meant for what the first has met, and most controls take only
// one click of it: a double click must not close what it opens, nor buy twice.
public partial class Pointer
{
    /// <summary>How soon, in seconds, a press must follow another to belong to its series.</summary>
    public const double RepeatTime = 0.4;

    /// <summary>How near, in units, it must be to the other: a hand is never quite still.</summary>
    const float RepeatDistance = 16;

    /// <summary>How long, in seconds, after something new has appeared a press is still meant for what was there before.</summary>
    const double NoticeTime = 0.2;

    /// <summary>How long, in seconds, a series that began on something else can go on by mistake over an urgent control.</summary>
    const double InsistTime = 0.8;

    /// <summary>How long, in seconds, a turn of the wheel moves what lies under the pointer.</summary>
    const double RollTime = 0.4;

    static readonly Vector2 nowhere = new(float.NaN);

    /// <summary>What the last press met, whether that could be used, and when.</summary>
    SceneObject? met;
    bool wasUsable;
    double pressedAt = double.MinValue;

    /// <summary>Whether the last press was meant for what it met.</summary>
    bool wasMeant;

    /// <summary>Whether the series of the last press has done what it was meant for, though the player may click on and on.</summary>
    bool isSpent;

    /// <summary>
    /// Whether the last frame changed something and wasn't drawn. The time until the next one doesn't count between two presses:
    /// the player hasn't yet seen what the first has done.
    /// </summary>
    bool isUnseen;

    /// <summary>What lay under the pointer at the last look, where that was, and when it came there by itself.</summary>
    SceneObject? found;
    Vector2 foundAt = nowhere;
    double cameAt = double.MinValue;

    /// <summary>When the wheel was last turned. The player expects what it brings under the pointer.</summary>
    double rolledAt = double.MinValue;

    /// <summary>Whether a press at this place would now be meant for what lies there.</summary>
    public bool IsMeant(Vector2 place)
    {
        if (IsLeftOver(place)) return false;
        var target = TopAt(place);
        var seconds = IsRepetition(place) && !wasMeant ? RepeatTime : NoticeTime; // a player who clicks on and on notices a change later
        return !IsNew(target, seconds) && (TakerOf(target) != found || engine.Time.Now >= cameAt + seconds);
    }

    /// <summary>Whether the control there appeared, or became another, too recently for the player to have noticed.</summary>
    public bool IsNew(SceneObject? target, double seconds = NoticeTime) =>
        HandlerOf<IPointerClick>(target)?.Get<Control>() is { } control && engine.Time.Now < control.NewSince + seconds;

    /// <summary>
    /// To be called when the same controls stand for something else than before, or when what covered them has gone. The pointer
    /// notices other changes by itself.
    /// </summary>
    public void MarkNew(SceneObject part)
    {
        if (wasUsable && met?.IsIn(part) == true) IgnoreRepetition(); // clicks on a disabled control wait for what it becomes
        if (clicked?.IsIn(part) == true) clicked = null; // it was pressed before the change
        if (WasPressed || WasReleased || engine.Keyboard.AnyPressed) return; // the player has caused the change and expects it
        foreach (var control in part.AllInChildren<Control>()) control.NewSince = engine.Time.Now;
    }

    /// <summary>The last press has done all that its series was meant for.</summary>
    public void IgnoreRepetition() => isSpent = true;

    /// <summary>A key went down: whoever closes a window with it and presses its button again makes no double click.</summary>
    internal void EndSeries() => (pressedAt, foundAt) = (double.MinValue, nowhere);

    bool IsRepetition(Vector2 place) =>
        engine.Time.Now - pressedAt < RepeatTime && Vector2.Distance(place, now.PressPosition) < RepeatDistance;

    /// <summary>Whether a press there belongs to a series that is spent, or that was meant for something else.</summary>
    bool IsLeftOver(Vector2 place) =>
        IsRepetition(place) && (isSpent || TakerOf(TopAt(now.PressPosition)) != met) && !IsInsisted(TopAt(place));

    /// <summary>Whether the control there is urgent and no longer new, and so takes a series that began on something else.</summary>
    public bool IsInsisted(SceneObject? target) =>
        HandlerOf<IPointerClick>(target)?.Get<Control>() is { IsUrgent: true } && !IsNew(target, InsistTime);

    /// <summary>Begins a press where the pointer is. False if it isn't meant for what lies there.</summary>
    bool Aim(SceneObject? target)
    {
        LookUnder(target);
        (wasMeant, isSpent) = (IsMeant(now.Position), IsLeftOver(now.Position));
        (met, wasUsable, pressedAt) = (found, found?.Get<Control>() is not { IsUsable: false }, engine.Time.Now);
        return wasMeant;
    }

    /// <summary>Notices a control that has come to a resting pointer. <see cref="IsNew"/> finds those that have just appeared.</summary>
    void LookUnder(SceneObject? target)
    {
        var before = found;
        found = TakerOf(target);
        if (found != before) cameAt = HasCome() ? engine.Time.Now : double.MinValue;
        foundAt = isInWindow ? now.Position : nowhere;

        // The control must now lie at the place where the last look found something else.
        bool HasCome() => Vector2.Distance(now.Position, foundAt) < RepeatDistance && engine.Time.Now >= rolledAt + RollTime
            && found?.Get<Control>() is { } control && control.NewSince < hoveredAt && TakerOf(TopAt(foundAt)) == found;
    }
}
