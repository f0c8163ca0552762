namespace Tarvo.Game.Tutorials.Dialogues;

/// <summary>The hand that shows what to press, or what to drag where. It fills the overlay; only the glove moves.</summary>
public sealed class PointingHand : View
{
    const float Size = 124, DrawnTilt = 18, NodWay = 16, GripScale = 0.75f;
    const double NodSeconds = 0.9, FadeSeconds = 0.15;

    Image glove = null!;
    Func<Vector2>? from, to;
    float angle;
    double startsAt, idleSeconds, gripSeconds, movingSeconds;

    /// <summary>Where in the window the fingertip points, or begins its way; none while no hand is seen.</summary>
    public Vector2? Tip => glove.Object.ActiveInHierarchy ? from?.Invoke() : null;

    /// <summary>Where its way ends; none for a hand that only points.</summary>
    public Vector2? Goal => to?.Invoke();

    /// <summary>What it sweeps over, also while it is still to appear.</summary>
    internal Area? Reach => from == null ? null : Covers(from()).With(Covers((to ?? from)()));

    internal void Point(Func<Vector2> at, HandPosition position, double delaySeconds)
    {
        Hide();
        (from, startsAt) = (at, Engine.Time.Now + delaySeconds);
        angle = position switch
        {
            HandPosition.TOP => 180,
            HandPosition.LEFT => 270,
            HandPosition.BOTTOM => 0,
            HandPosition.BOTTOM_RIGHT => 45,
            HandPosition.BOTTOM_LEFT => -45,
            _ => 90,
        };
    }

    /// <param name="gripTime">How long it takes to grip, and to let go; 0 for a hand that only glides.</param>
    internal void Move(
        Func<Vector2> start, Func<Vector2> end, HandPosition position, double idleDuration, double movingTime, double gripTime)
    {
        Point(start, position, 0);
        (to, idleSeconds, movingSeconds, gripSeconds) = (end, idleDuration, movingTime, gripTime);
    }

    internal void Hide()
    {
        (from, to) = (null, null);
        glove.Object.SetActive(false);
    }

    protected override Part[] Build()
    {
        glove = Panel(GuideArt.PointingHand).AtCenter(0, 0, Size, Size).Hidden();
        (glove.TakesHits, glove.Rect.Pivot) = (false, new(0.3f, 0.94f));
        return [glove];
    }

    protected override void OnLateUpdate()
    {
        var age = Engine.Time.Now - startsAt;
        if (from == null || age < 0) return;
        var tip = Rect.ToLocal(from());
        var turn = TurnAt(tip);
        glove.Object.SetActive(true);
        glove.Tint = Color.White.WithAlpha((float)Math.Min(1, age / FadeSeconds));
        glove.Rect.Rotation = new(0, 0, turn - DrawnTilt);
        if (to == null) Place(tip + Wrist(turn) * NodWay * (1 - MathF.Cos((float)(age / NodSeconds * Math.Tau))) / 2, 1);
        else Drag(tip, Rect.ToLocal(to()), age);
    }

    /// <summary>The direction in which the hand lies, seen from its fingertip.</summary>
    static Vector2 Wrist(float degrees) => new(MathF.Sin(float.DegreesToRadians(degrees)), -MathF.Cos(float.DegreesToRadians(degrees)));

    /// <summary>It comes from the other side where it would leave the window.</summary>
    float TurnAt(Vector2 tip)
    {
        var beyond = Vector2.Abs(tip + Wrist(angle) * 1.3f * Size) - Rect.Size / 2;
        var turn = beyond.Y > 0 ? 180 - angle : angle;
        return beyond.X > 0 ? -turn : turn;
    }

    Area Covers(Vector2 point)
    {
        var tip = Rect.ToLocal(point);
        return Areas.Around(tip + Wrist(TurnAt(tip)) * Size / 2, new(0.9f * Size));
    }

    /// <summary>Rests, grips, moves, lets go and rests again, without end.</summary>
    void Drag(Vector2 start, Vector2 end, double age)
    {
        var time = age % (2 * (idleSeconds + gripSeconds) + movingSeconds) - idleSeconds;
        var way = (time - gripSeconds) / movingSeconds;
        var grip = gripSeconds > 0 ? Eased(time / gripSeconds) - Eased((time - gripSeconds - movingSeconds) / gripSeconds) : 0;
        Place(Vector2.Lerp(start, end, Eased(way)), float.Lerp(1, GripScale, grip));

        static float Eased(double share) => (1 - MathF.Cos(MathF.PI * (float)Math.Clamp(share, 0, 1))) / 2;
    }

    void Place(Vector2 tip, float scale) => (glove.Rect.Position, glove.Rect.Scale) = (tip, new(scale));
}
