using System.Numerics;
using System.Runtime.InteropServices;

namespace Tarvo.Engine.UI;

/// <summary>What the mouse's arrow turns into over things.</summary>
public enum PointerShape { Arrow, Hand, Caret }

/// <summary>
/// The mouse or finger. The window (or a test) tells what it does, in pixels from the window's upper left corner;
/// in the next frame the objects under it hear of it.
/// </summary>
public sealed partial class Pointer
{
    /// <summary>How far a press must move to become a drag. In a small window a unit is less than a hand trembles.</summary>
    const float DragUnits = 12, LeastDragPixels = 8;

    /// <summary>How far apart, in units, the places of a <see cref="Trail"/> are at least.</summary>
    const float TrailStep = 20;

    enum Act { Move, Press, Release, Wheel, Cancel, Leave }

    readonly GameEngine engine;
    readonly Queue<(Act Act, Vector2 Value)> waiting = [];
    readonly List<SceneObject> hits = [];
    readonly List<Vector2> trail = [];
    PointerEvent now = new();
    SceneObject? pressed, clicked, dragged;
    bool isDragging;

    internal Pointer(GameEngine engine)
    {
        this.engine = engine;
        engine.Frame.Input += Run;
        // What is held lies elsewhere now, and the pointer hasn't dragged it there.
        engine.Screen.Resized += Cancel;
    }

    /// <summary>Where it is, in units from the lower left.</summary>
    public Vector2 Position => now.Position;

    /// <summary>The way since the last frame while it was held, with the present place: a whole stroke where frames take long.</summary>
    public ReadOnlySpan<Vector2> Trail => CollectionsMarshal.AsSpan(trail);

    /// <summary>When it last moved, by <see cref="EngineTime.Now"/>.</summary>
    public double MovedAt { get; private set; } = double.MinValue;

    /// <summary>Whether a button or finger is down.</summary>
    public bool IsHeld { get; private set; }

    /// <summary>The topmost object at the last press.</summary>
    public SceneObject? Target => now.Target;

    /// <summary>Tells what can be done at this place: a hand presses, a caret writes.</summary>
    public PointerShape Shape { get; private set; }

    /// <summary>Whether it was pressed in this frame, and meant what is there now.</summary>
    public bool WasPressed { get; private set; }

    /// <summary>Whether a press ended in this frame.</summary>
    public bool WasReleased { get; private set; }

    /// <summary>Whether a press ended without the player letting go: nothing may happen then that can't be taken back.</summary>
    public bool WasCancelled { get; private set; }

    public void MoveTo(float x, float y) => waiting.Enqueue((Act.Move, new(x, y)));

    public void Press(float x, float y)
    {
        MoveTo(x, y);
        waiting.Enqueue((Act.Press, default));
    }

    public void Release() => waiting.Enqueue((Act.Release, default));

    /// <summary>Turns the wheel: notches to the right and up.</summary>
    public void TurnWheel(float right, float up) => waiting.Enqueue((Act.Wheel, new(right, up)));

    /// <summary>Ends a press without a click, as when the window loses the pointer.</summary>
    public void Cancel() => waiting.Enqueue((Act.Cancel, default));

    /// <summary>The pointer has left the window.</summary>
    public void Leave() => waiting.Enqueue((Act.Leave, default));

    /// <summary>Clicks an object by code, as if the pointer had done it. False when nothing there or above handles clicks.</summary>
    public bool Click(SceneObject target)
    {
        var handler = HandlerOf<IPointerClick>(target);
        var middle = target.Rect.WorldCorners.Middle;
        Tell<IPointerClick>(handler, static (to, e) => to.OnPointerClick(e),
            new() { Target = target, Position = middle, PressPosition = middle });
        return handler != null;
    }

    void Run()
    {
        WasPressed = WasReleased = WasCancelled = false;
        trail.Clear();
        if (isUnseen) pressedAt += engine.Time.Passed;
        isUnseen = false;
        if (waiting.Count == 0 && !IsHoverDue) return;
        engine.Stage.Settle();
        while (waiting.TryDequeue(out var next))
        {
            switch (next.Act)
            {
                case Act.Move when waiting.TryPeek(out var then) && then.Act == Act.Move: Pass(engine.Screen.ToUnits(next.Value)); break;
                case Act.Move: Follow(engine.Screen.ToUnits(next.Value)); break;
                case Act.Press: BeginPress(); break;
                case Act.Release: EndPress(isClick: true); break;
                case Act.Wheel: Roll(next.Value); break;
                case Act.Cancel: EndPress(isClick: false); break;
                case Act.Leave: isInWindow = false; break;
            }
        }
        if (!IsHeld) Hover();
    }

    /// <summary>Only the last place counts, but for the trail.</summary>
    void Pass(Vector2 place)
    {
        if (IsHeld && Vector2.Distance(place, trail.Count > 0 ? trail[^1] : now.Position) >= TrailStep) trail.Add(place);
    }

    void Follow(Vector2 place)
    {
        now.Delta = place - now.Position;
        now.Position = place;
        isInWindow = true;
        if (now.Delta == Vector2.Zero) return;
        MovedAt = engine.Time.Now;
        engine.NoteAct();
        if (!IsHeld) return;
        trail.Add(place);
        var (way, least) = (place - now.PressPosition, Math.Max(DragUnits, LeastDragPixels / engine.Screen.PixelsPerUnit));
        if (!isDragging && way.Length() >= least)
        {
            // A drag begins where the way is just long enough. In a long frame the pointer is beyond that, and what it drags catches up.
            now.Position = now.PressPosition + way * (least / way.Length());
            BeginDrag(way);
            now.Position = place;
        }
        if (isDragging) Tell<IDrag>(dragged, static (to, e) => to.OnDrag(e));
    }

    void BeginDrag(Vector2 way)
    {
        var taker = dragged;
        while (taker?.Get<IDragChoice>() is { } choice && !choice.TakesDrag(way)) taker = HandlerOf<IDrag>(taker.Parent);
        if (taker == null || taker.Get<IDragBarrier>() != null) return;
        (dragged, isDragging) = (taker, true);
        EndSeries();
        if (pressed != dragged) LetGo();
        clicked = null;
        Tell<IBeginDrag>(dragged, static (to, e) => to.OnBeginDrag(e));
    }

    void BeginPress()
    {
        if (IsHeld) EndPress(isClick: false);
        IsHeld = true;
        engine.NoteAct();
        var target = Top();
        var isRepetition = IsRepetition(now.Position);
        var isMeant = Aim(target);
        WasPressed |= isMeant;
        now = new()
        {
            Position = now.Position,
            PressPosition = now.Position,
            Target = target,
            Presses = isRepetition && target == now.Target ? now.Presses + 1 : 1,
        };
        pressed = isMeant ? HandlerOf<IPointerDown>(target) ?? HandlerOf<IPointerUp>(target) : null;
        clicked = isMeant ? HandlerOf<IPointerClick>(target) : null;
        dragged = HandlerOf<IDrag>(target);
        if (dragged?.Get<ScrollView>() is { IsFlying: true }) Catch();
        Tell<IDragReady>(dragged, static (to, e) => to.OnDragReady(e));
        Tell<IPointerDown>(pressed, static (to, e) => to.OnPointerDown(e));
    }

    /// <summary>A player who presses a list that flies past wants to stop it, and not to press the row that happens to be there.</summary>
    void Catch()
    {
        pressed = clicked = null;
        IgnoreRepetition();
    }

    void EndPress(bool isClick)
    {
        if (!IsHeld) return;
        IsHeld = false;
        WasReleased = true;
        WasCancelled |= !isClick;
        var (click, drag) = (clicked, isDragging ? dragged : null);
        LetGo();
        clicked = dragged = null;
        isDragging = false;
        if (isClick && click != null && HandlerOf<IPointerClick>(Top()) == click)
        {
            if (click.Get<Control>() is { Repeats: false, IsUsable: true }) IgnoreRepetition();
            Tell<IPointerClick>(click, static (to, e) => to.OnPointerClick(e));
        }
        Tell<IEndDrag>(drag, static (to, e) => to.OnEndDrag(e));
    }

    void LetGo()
    {
        var handler = pressed;
        pressed = null;
        Tell<IPointerUp>(handler, static (to, e) => to.OnPointerUp(e));
    }

    void Roll(Vector2 notches)
    {
        if (isDragging) return; // what is held follows the hand alone
        rolledAt = engine.Time.Now;
        engine.NoteAct();
        now.Wheel = notches;
        Tell<IWheel>(HandlerOf<IWheel>(Top()), static (to, e) => to.OnWheel(e));
        now.Wheel = default;
    }

    SceneObject? Top() => TopAt(now.Position);

    SceneObject? TopAt(Vector2 place)
    {
        engine.Stage.FindHits(place, hits);
        return hits.Count > 0 ? hits[0] : null;
    }

    static SceneObject? TakerOf(SceneObject? target) => HandlerOf<IPointerDown>(target) ?? HandlerOf<IPointerClick>(target);

    /// <summary>The nearest object from here upwards with an enabled component that handles an event.</summary>
    internal static SceneObject? HandlerOf<T>(SceneObject? from)
    {
        for (; from is { ActiveInHierarchy: true }; from = from.Parent)
            foreach (var component in from.ComponentArray)
                if (component is T && component.IsRunning) return from;
        return null;
    }

    void Tell<T>(SceneObject? handler, Action<T, PointerEvent> tell, PointerEvent? e = null)
    {
        if (handler == null) return;
        foreach (var component in handler.ComponentArray)
        {
            if (component is not T to || !component.IsRunning) continue;
            try
            {
                tell(to, e ?? now);
            }
            catch (Exception exception)
            {
                engine.Log.Exception(exception);
            }
        }
    }
}
