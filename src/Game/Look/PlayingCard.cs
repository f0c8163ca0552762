using System.Numerics;
using SkiaSharp;
using Tarvo.Engine.Drawing;
using Tarvo.Engine.Tweens;

namespace Tarvo.Game.Look;

/// <summary>A card that can be dealt, turned over, picked up and thrown. It shows its back while it is turned away.</summary>
public sealed class PlayingCard : Graphic, IPointerClick, IBeginDrag, IDrag, IEndDrag
{
    static readonly Color dimmed = new(0.72f, 0.72f, 0.72f);

    /// <summary>How fast, in units a second, a card must leave the hand to be thrown.</summary>
    const float ThrowSpeed = 900;

    Vector2 start, speed;
    Tween? turn, flight;

    public event Action<PlayingCard>? Clicked, PickedUp, Dropped, Thrown;

    /// <summary>The card's id, or -1 for one that nobody knows.</summary>
    public int Card { get; set => Change(ref field, value); } = -1;

    /// <summary>What can't be played is darker.</summary>
    public bool IsPlayable
    {
        get;
        set
        {
            field = value;
            Tint = value ? Color.White : dimmed;
        }
    } = true;

    /// <summary>Flies to a place among its siblings, turning on the way.</summary>
    public Tween FlyTo(Vector2 place, float degrees, double seconds, EaseFunction? ease = null, double delay = 0)
    {
        turn?.Kill();
        flight?.Kill();
        turn = Rect.SpinTo(new Vector3(0, 0, degrees), seconds).Ease(ease ?? Ease.Default).Delay(delay);
        return flight = Rect.MoveTo(place, seconds).Ease(ease ?? Ease.Default).Delay(delay);
    }

    /// <summary>Shakes its head: not now.</summary>
    public void Refuse()
    {
        turn?.Complete();
        flight?.Complete();
        flight = Rect.PunchPosition(new(10, 0), 0.3, swings: 5);
    }

    protected override void Draw(Painter painter)
    {
        bool isTurnedAway = MathF.Cos(Rect.Rotation.Y * MathF.PI / 180) < 0;
        painter.Face(isTurnedAway ? Cards.Back : Cards.Of(Card), SKRect.Create(Rect.Width, Rect.Height), Tint);
    }

    void IPointerClick.OnPointerClick(PointerEvent e) => Clicked?.Invoke(this);

    void IBeginDrag.OnBeginDrag(PointerEvent e)
    {
        turn?.Kill();
        flight?.Kill();
        speed = default;
        start = Rect.WorldPosition;
        PickedUp?.Invoke(this);
    }

    void IDrag.OnDrag(PointerEvent e)
    {
        Rect.WorldPosition = start + e.Position - e.PressPosition;
        if (Engine.Time.UnscaledDelta > 0) speed = Vector2.Lerp(speed, e.Delta / Engine.Time.UnscaledDelta, 0.5f);
        // It swings behind the finger.
        Rect.Rotation = new(0, 0, Math.Clamp(-speed.X / 120, -12, 12));
    }

    void IEndDrag.OnEndDrag(PointerEvent e) => (speed.Y > ThrowSpeed ? Thrown : Dropped)?.Invoke(this);

    void Change(ref int field, int value)
    {
        if (field == value) return;
        field = value;
        Redraw();
    }
}
