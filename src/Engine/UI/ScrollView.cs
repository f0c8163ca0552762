using System.Numerics;

namespace Tarvo.Engine.UI;

/// <summary>
/// A window onto something larger. It is dragged and thrown, gives way at the ends and turns with the wheel.
/// The content is a child of its object; a <see cref="Clip"/> beside it cuts off what hangs over.
/// </summary>
public class ScrollView : Component, IDragReady, IDragChoice, IBeginDrag, IDrag, IEndDrag, IWheel, IPointerHover
{
    /// <summary>Units that a notch of the wheel moves.</summary>
    const float WheelStep = 140;

    /// <summary>What is left after a second of a throw's speed, and how fast the wheel's way is made.</summary>
    const float SpeedLeft = 0.12f, WheelPace = 16;

    /// <summary>How firmly the ends pull back.</summary>
    const float Pull = 14;

    /// <summary>Slower than this, in units a second, is standing still.</summary>
    const float Still = 5;

    /// <summary>At this speed, in units a second, a list that was thrown has so little way left that its rows can be aimed at.</summary>
    const float Slow = 100;

    /// <summary>Seconds after which a mouse or finger that tells nothing new stands still.</summary>
    const float LongestSilence = 0.02f;

    /// <summary>The end still counts as seen when no more than this lies below the lower edge.</summary>
    const float Overhang = 20;

    Vector2 grip, dragStart, wheelWay;
    bool isDragged, wasDragged;
    (Vector2 Position, Vector2 Size, Vector2 Window) seen;

    /// <summary>Told in the frame in which the content moved or changed its size.</summary>
    public event Action? Moved;

    /// <summary>What is seen through the window.</summary>
    public UIRect? Content { get; set; }

    public bool IsHorizontal { get; set; }
    public bool IsVertical { get; set; } = true;

    /// <summary>Whether the pointer is over it.</summary>
    public bool IsHovered { get; private set; }

    /// <summary>Units a second of the throw that still goes on.</summary>
    public Vector2 Velocity { get; set; }

    /// <summary>Whether a throw moves it too fast for anybody to press a row.</summary>
    internal bool IsFlying => Velocity.Length() > Slow;

    /// <summary>Where the content stands: 0 shows its left or lower end, 1 its right or upper end. Setting it ends all motion.</summary>
    public Vector2 NormalizedPosition
    {
        get
        {
            var hidden = Hidden;
            var before = Rect.Min - ContentMin;
            return new(hidden.X > 0 ? before.X / hidden.X : 0, hidden.Y > 0 ? before.Y / hidden.Y : 1);
        }
        set
        {
            Stop();
            if (Content == null) return;
            var way = Rect.Min - value * Hidden - ContentMin;
            // What fits in stays at its start.
            var rest = Beyond();
            Content.Position += new Vector2(!IsHorizontal ? 0 : Hidden.X > 0 ? way.X : -rest.X,
                !IsVertical ? 0 : Hidden.Y > 0 ? way.Y : -rest.Y);
        }
    }

    /// <summary>Whether the lower end of the content is in sight.</summary>
    public bool ShowsEnd => NormalizedPosition.Y * Hidden.Y < Overhang;

    /// <summary>Ends a throw and the wheel's motion.</summary>
    public void Stop() => (Velocity, wheelWay, wasDragged) = (Vector2.Zero, Vector2.Zero, false);

    /// <summary>Moves as little as is needed to have a part of the content in sight, at once or on a smooth way.</summary>
    public void Reveal(UIRect part, bool isSmooth = false)
    {
        if (Content == null) return;
        Engine.Stage.Settle();
        Stop();
        var corners = part.WorldCorners;
        Vector2 one = Rect.ToLocal(corners.LowerLeft), other = Rect.ToLocal(corners.UpperRight);
        Vector2 min = Vector2.Min(one, other), max = Vector2.Max(one, other);
        // The upper and left edge win when not all of it fits in.
        float x = max.X > Rect.Max.X ? Rect.Max.X - max.X : 0, y = min.Y < Rect.Min.Y ? Rect.Min.Y - min.Y : 0;
        if (min.X + x < Rect.Min.X) x = Rect.Min.X - min.X;
        if (max.Y + y > Rect.Max.Y) y = Rect.Max.Y - max.Y;
        var start = Content.Position;
        Content.Position += new Vector2(IsHorizontal ? x : 0, IsVertical ? y : 0);
        Content.Position -= Beyond();
        if (!isSmooth) return;
        wheelWay = Content.Position - start;
        Content.Position = start;
    }

    /// <summary>Scrolls smoothly to the right and down, as far as the ends allow.</summary>
    public void ScrollBy(Vector2 way)
    {
        Velocity = Vector2.Zero;
        wheelWay += new Vector2(IsHorizontal ? -way.X : 0, IsVertical ? way.Y : 0);
    }

    void IPointerHover.OnPointerEnter() => IsHovered = true;

    void IPointerHover.OnPointerExit() => IsHovered = false;

    public void OnDragReady(PointerEvent e) => Stop();

    /// <summary>Only if some of the content is out of sight: otherwise a hand that slips on a row still presses it.</summary>
    public bool TakesDrag(Vector2 way) =>
        MathF.Abs(way.X) > MathF.Abs(way.Y) ? IsHorizontal && Hidden.X >= 1 : IsVertical && Hidden.Y >= 1;

    public virtual void OnBeginDrag(PointerEvent e)
    {
        if (Content == null) return;
        Stop();
        isDragged = wasDragged = true; // it may end within this frame
        grip = Rect.ToLocal(e.Position);
        // Where the finger would have the content if the ends didn't pull.
        var beyond = Beyond();
        dragStart = Content.Position - beyond + Stretch(beyond, Rect.Size, isUndone: true);
    }

    public virtual void OnDrag(PointerEvent e)
    {
        if (!isDragged || Content == null) return;
        var way = Rect.ToLocal(e.Position) - grip;
        if (!float.IsFinite(way.X + way.Y)) return;
        Content.Position = dragStart + new Vector2(IsHorizontal ? way.X : 0, IsVertical ? way.Y : 0);
        var beyond = Beyond();
        Content.Position += Stretch(beyond, Rect.Size) - beyond;
    }

    public virtual void OnEndDrag(PointerEvent e) => isDragged = false;

    public void OnWheel(PointerEvent e)
    {
        // A view that only scrolls sideways also follows a wheel that turns up and down. Fingers on a touchpad never go quite straight.
        var turn = IsVertical ? e.Wheel : new Vector2(MathF.Abs(e.Wheel.X) < MathF.Abs(e.Wheel.Y) ? -e.Wheel.Y : e.Wheel.X, 0);
        ScrollBy(turn * new Vector2(WheelStep, -WheelStep));
    }

    protected override void OnDisable()
    {
        isDragged = wasDragged = false;
        Stop();
    }

    protected override void OnLateUpdate()
    {
        if (Content == null) return;
        var seconds = Engine.Time.Delta;
        if (seconds > 0)
        {
            if (isDragged) Measure(Content.Position - seen.Position, seconds);
            else Move(wasDragged ? LeftAfterDrag(seconds) : seconds);
            wasDragged = isDragged;
        }
        var now = (Content.Position, Content.Size, Rect.Size);
        if (now == seen) return;
        seen = now;
        Moved?.Invoke();
    }

    /// <summary>Follows the finger's speed, smoothed, so that the throw is as fast as the last moments before it.</summary>
    void Measure(Vector2 way, float seconds) => Velocity = Vector2.Lerp(Velocity, way / seconds, 1 - MathF.Exp(-seconds * 25));

    /// <summary>
    /// The seconds of the frame that are left for a throw: before its release, the finger has moved the content. A long frame can hold
    /// the finger's whole way, or a pause at its end, which slows the throw.
    /// </summary>
    float LeftAfterDrag(float seconds)
    {
        var way = Content!.Position - seen.Position;
        if (way.Length() > Velocity.Length() * seconds) Measure(way, seconds);
        var left = Velocity == Vector2.Zero ? 0 : seconds - way.Length() / Velocity.Length();
        if (left < LongestSilence) return Math.Max(0, left);
        Measure(Vector2.Zero, left);
        return 0;
    }

    void Move(float seconds)
    {
        var beyond = Beyond();
        if (Velocity == Vector2.Zero && wheelWay == Vector2.Zero && beyond == Vector2.Zero) return;
        var (x, speedX) = Move(beyond.X, Velocity.X, seconds);
        var (y, speedY) = Move(beyond.Y, Velocity.Y, seconds);
        Velocity = new(speedX, speedY);
        Content!.Position += new Vector2(x, y);

        if (wheelWay == Vector2.Zero) return;
        var step = wheelWay.LengthSquared() < 1 ? wheelWay : wheelWay * (1 - MathF.Exp(-seconds * WheelPace));
        wheelWay -= step;
        Content.Position += step;
        var tooFar = Beyond();
        if (tooFar == Vector2.Zero) return;
        Content.Position -= tooFar; // the wheel stops at the ends
        wheelWay = Vector2.Zero;
    }

    /// <summary>The way along one axis in a frame, and the speed after it.</summary>
    static (float Way, float Speed) Move(float beyond, float speed, float seconds)
    {
        if (beyond == 0)
        {
            if (MathF.Abs(speed) < Still) return (0, 0);
            var left = MathF.Pow(SpeedLeft, seconds);
            return (speed * (1 - left) / -MathF.Log(SpeedLeft), speed * left);
        }
        // A spring that is damped just so much that it does not swing.
        float drive = speed + Pull * beyond, fading = MathF.Exp(-Pull * seconds);
        var rest = (beyond + drive * seconds) * fading;
        if (MathF.Abs(rest) < 0.5f || rest * beyond < 0) return (-beyond, 0);
        return (rest - beyond, (speed - Pull * drive * seconds) * fading);
    }

    /// <summary>How far the content was pulled beyond its ends: what has to be taken back.</summary>
    Vector2 Beyond()
    {
        Vector2 min = ContentMin - Rect.Min, max = min + ContentSize - Rect.Size;
        // What fits in stands at the left and at the top.
        var beyond = new Vector2(
            !IsHorizontal ? 0 : max.X <= min.X || min.X > 0 ? min.X : Math.Min(0, max.X),
            !IsVertical ? 0 : max.Y <= min.Y || max.Y < 0 ? max.Y : Math.Max(0, min.Y));
        return new(MathF.Abs(beyond.X) < 0.01f ? 0 : beyond.X, MathF.Abs(beyond.Y) < 0.01f ? 0 : beyond.Y);
    }

    /// <summary>How much of the content has no room in the window.</summary>
    internal Vector2 Hidden => Vector2.Max(Vector2.Zero, ContentSize - Rect.Size);

    /// <summary>The content's lower left corner, seen from the window's pivot.</summary>
    Vector2 ContentMin => Content == null ? Rect.Min : Content.LocalPosition + Content.Min * Scale;

    Vector2 ContentSize => Content == null ? Rect.Size : Content.Size * Scale;

    Vector2 Scale => new(Content!.Scale.X, Content.Scale.Y);

    /// <summary>How far the content gives way when it is pulled beyond an end, or the pull that a way needs.</summary>
    static Vector2 Stretch(Vector2 way, Vector2 room, bool isUndone = false) =>
        new(Stretch(way.X, room.X, isUndone), Stretch(way.Y, room.Y, isUndone));

    static float Stretch(float way, float room, bool isUndone)
    {
        const float stiffness = 0.55f;
        if (way == 0 || room <= 0) return 0;
        var share = MathF.Min(MathF.Abs(way) / room, isUndone ? 0.95f : float.MaxValue);
        var result = isUndone ? share / (1 - share) / stiffness : 1 - 1 / (share * stiffness + 1);
        return MathF.CopySign(result * room, way);
    }
}
