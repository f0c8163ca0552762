using System.Numerics;

namespace Tarvo.Engine.UI;

/// <summary>What the pointer does, from one press to its release.</summary>
public sealed class PointerEvent
{
    /// <summary>Where the pointer is, in units from the lower left.</summary>
    public Vector2 Position { get; internal set; }

    /// <summary>How far it moved since the last event.</summary>
    public Vector2 Delta { get; internal set; }

    /// <summary>Where it was pressed.</summary>
    public Vector2 PressPosition { get; internal set; }

    /// <summary>The topmost object under the pointer when it was pressed.</summary>
    public SceneObject? Target { get; internal set; }

    /// <summary>How often it was pressed here in quick succession, this time included.</summary>
    public int Presses { get; internal set; } = 1;

    /// <summary>Notches of the wheel: up and right are positive.</summary>
    public Vector2 Wheel { get; internal set; }
}

// Each event goes to the nearest object, from the one under the pointer upwards, that handles it,
// and there to every enabled component that does.

/// <summary>The press begins here.</summary>
public interface IPointerDown { void OnPointerDown(PointerEvent e); }

/// <summary>The press has ended, wherever the pointer is now, or has become a drag of something else.</summary>
public interface IPointerUp { void OnPointerUp(PointerEvent e); }

/// <summary>Pressed and released on the same handler without a drag in between.</summary>
public interface IPointerClick { void OnPointerClick(PointerEvent e); }

/// <summary>Pressed on something that would drag this: the moment to hold still.</summary>
public interface IDragReady { void OnDragReady(PointerEvent e); }

/// <summary>
/// Takes only some drags: what it refuses goes to the next handler above. While nobody takes it, it is asked again as the way goes on,
/// and the press can still become a click.
/// </summary>
public interface IDragChoice { bool TakesDrag(Vector2 way); }

/// <summary>Can't be dragged, nor can what lies above it be dragged from here: a press stays a click.</summary>
public interface IDragBarrier : IDrag { void IDrag.OnDrag(PointerEvent e) { } }

/// <summary>The pointer was pressed here and has moved far enough to drag.</summary>
public interface IBeginDrag { void OnBeginDrag(PointerEvent e); }

/// <summary>The pointer moves on while it drags this.</summary>
public interface IDrag { void OnDrag(PointerEvent e); }

/// <summary>The drag is over, wherever the pointer is now.</summary>
public interface IEndDrag { void OnEndDrag(PointerEvent e); }

/// <summary>The wheel turns over this.</summary>
public interface IWheel { void OnWheel(PointerEvent e); }

/// <summary>
/// The pointer comes over this or anything below it, or leaves; also when it is the object that moved.
/// All objects on the way up are told, but a control only if it would take a press there, and a scroll view only if the wheel would
/// turn it. Nothing changes while a button is held.
/// </summary>
public interface IPointerHover
{
    void OnPointerEnter();

    /// <summary>Comes after every enter, even if the component was disabled meanwhile.</summary>
    void OnPointerExit();
}
