using System.Numerics;
using Tarvo.Engine.Drawing;
using Tarvo.Engine.Tweens;

namespace Tarvo.Game.Look;

public sealed class PlayingCard : PlayingPiece<PlayingCard>
{
    /// <summary>The card's id, or -1 for one that nobody knows.</summary>
    public int Card { get; set => Change(ref field, value); } = -1;

    protected override VectorSprite Front => Cards.Of(Card);
    protected override VectorSprite Back => Cards.Back;
}

/// <summary>A card or tile that can be dealt, turned over, picked up and thrown. It shows its back while it is turned away.</summary>
public abstract class PlayingPiece<T> : Graphic, IPointerClick, IBeginDrag, IDrag, IEndDrag where T : PlayingPiece<T>
{
    /// <summary>How a piece looks that can't be played: darker and lower, by this part of its width.</summary>
    static readonly Color dimmed = new(0.72f, 0.72f, 0.72f);
    const float Sinking = 0.08f;

    /// <summary>How fast, in units a second, a piece must leave the hand to be thrown.</summary>
    const float ThrowSpeed = 900;

    Vector2 start, speed;
    Tween? turn, flight, sinking;
    float sunk;

    public event Action<T>? Clicked, PickedUp, Dropped, Thrown;

    public bool IsPlayable
    {
        get;
        set
        {
            if (!Change(ref field, value)) return;
            sinking?.Kill();
            // A piece that is being dealt shows it when it arrives.
            var arrival = flight is { IsDone: false } ? flight.Length - flight.Position : 0;
            sinking = Tween.To(() => sunk, Sink, value ? 0 : 1, 0.16).For(this).Delay(arrival);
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

    protected abstract VectorSprite Front { get; }
    protected abstract VectorSprite Back { get; }

    protected override void Draw(Painter painter)
    {
        var isTurnedAway = MathF.Cos(Rect.Rotation.Y * MathF.PI / 180) < 0;
        var area = Rect.Size.ToArea().Moved(0, sunk * Sinking * Rect.Width);
        painter.Sprite(isTurnedAway ? Back : Front, area, Tint * Color.Lerp(Color.White, dimmed, sunk));
    }

    void IPointerClick.OnPointerClick(PointerEvent e) => Clicked?.Invoke((T)this);

    void IBeginDrag.OnBeginDrag(PointerEvent e)
    {
        turn?.Kill();
        flight?.Kill();
        speed = default;
        start = Rect.WorldPosition;
        PickedUp?.Invoke((T)this);
    }

    void IDrag.OnDrag(PointerEvent e)
    {
        Rect.WorldPosition = start + e.Position - e.PressPosition;
        if (Engine.Time.UnscaledDelta > 0) speed = Vector2.Lerp(speed, e.Delta / Engine.Time.UnscaledDelta, 0.5f);
        // It swings behind the finger.
        Rect.Rotation = new(0, 0, Math.Clamp(-speed.X / 120, -12, 12));
    }

    void IEndDrag.OnEndDrag(PointerEvent e) => (speed.Y > ThrowSpeed ? Thrown : Dropped)?.Invoke((T)this);

    void Sink(float sunk)
    {
        this.sunk = sunk;
        Redraw();
    }
}
