namespace Tarvo.Game.Tutorials.Dialogues;

/// <summary>The hand that shows what to press, or what to drag where. It fills the overlay; only the glove moves.</summary>
public sealed class PointingHand : View
{
    const float Size = 124, DrawnTilt = 18, NodWay = 16, GripScale = 0.75f;
    const double NodSeconds = 0.9, FadeSeconds = 0.15;

    Image glove = null!;
    Func<Vector2>[] way = [];
    Action? stepAction;
    int reachedPoints;
    float angle, size = 1;
    double startsAt, idleSeconds, gripSeconds, movingSeconds;

    /// <summary>Where in the window the fingertip points, or begins its way; none while no hand is seen.</summary>
    public Vector2? Tip => glove.Object.ActiveInHierarchy ? way[0]() : null;

    /// <summary>Where its way ends; none for a hand that only points.</summary>
    public Vector2? Goal => way.Length > 1 ? way[^1]() : null;

    /// <summary>What it sweeps over, also while it is still to appear.</summary>
    internal Area? Reach
    {
        get
        {
            Area? all = null;
            foreach (var point in way)
            {
                var area = Covers(point());
                all = all?.With(area) ?? area;
            }
            return all;
        }
    }

    internal void Point(Func<Vector2> at, HandPosition position, double delaySeconds)
    {
        Hide();
        (way, startsAt) = ([at], Engine.Time.Now + delaySeconds);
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
    /// <param name="onStep">Called at each point, but for the first.</param>
    internal void Move(
        Func<Vector2>[] points, HandPosition position, double idleDuration, double movingTime, double gripTime,
        Action? onStep = null, float scale = 1)
    {
        Point(points[0], position, 0);
        (way, stepAction, size) = (points, onStep, scale);
        (idleSeconds, movingSeconds, gripSeconds) = (idleDuration, movingTime, gripTime);
    }

    internal void Hide()
    {
        (way, stepAction, reachedPoints, size) = ([], null, 0, 1);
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
        if (way.Length == 0 || age < 0) return;
        var tip = Rect.ToLocal(way[0]());
        var turn = TurnAt(tip);
        glove.Object.SetActive(true);
        glove.Tint = Color.White.WithAlpha((float)Math.Min(1, age / FadeSeconds));
        glove.Rect.Rotation = new(0, 0, turn - DrawnTilt);
        if (way.Length == 1) Place(tip + Wrist(turn) * NodWay * (1 - MathF.Cos((float)(age / NodSeconds * Math.Tau))) / 2, 1);
        else Drag(age);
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

    /// <summary>Rests and grips, then moves from point to point, lets go and rests at each, without end.</summary>
    void Drag(double age)
    {
        var (steps, gripped, stepSeconds) = (way.Length - 1, idleSeconds + gripSeconds, movingSeconds + gripSeconds + idleSeconds);
        var round = gripped + steps * stepSeconds;
        var time = age % round - gripped;
        var step = time < 0 ? 0 : Math.Min((int)(time / stepSeconds), steps - 1);
        var moved = (time - step * stepSeconds) / movingSeconds;
        var grip = gripSeconds > 0 ? Eased(time / gripSeconds + 1) - Eased((time - movingSeconds) / gripSeconds) : 0;
        Place(Vector2.Lerp(Rect.ToLocal(way[step]()), Rect.ToLocal(way[step + 1]()), Eased(moved)), float.Lerp(1, GripScale, grip));
        var reached = (int)(age / round) * steps + step + (moved >= 1 ? 1 : 0);
        if (reached == reachedPoints) return;
        reachedPoints = reached;
        stepAction?.Invoke(); // may show the hand another way

        static float Eased(double share) => (1 - MathF.Cos(MathF.PI * (float)Math.Clamp(share, 0, 1))) / 2;
    }

    void Place(Vector2 tip, float scale) => (glove.Rect.Position, glove.Rect.Scale) = (tip, new(size * scale));
}
