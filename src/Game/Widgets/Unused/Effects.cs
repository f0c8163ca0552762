using Tarvo.Engine.Tweens.Unused;
using Tarvo.Game.Foundation.Unused;

namespace Tarvo.Game.Widgets.Unused;

/// <summary>Drifts from one random place of its parent to the next.</summary>
public sealed class RandomMove : BaseOfDestroyable
{
    Vector2 target;

    /// <summary>In units a second.</summary>
    public float Speed { get; set; } = 10;

    /// <summary>Where it may go, seen from the parent's pivot. Unless they are given, all over the parent.</summary>
    public MaxMinValue? MoveableXPos { get; init; }

    public MaxMinValue? MoveableYPos { get; init; }

    /// <summary>How near to a place it turns to the next.</summary>
    public float TargetDistanceOffset { get; init; } = 0.1f;

    public static Vector2 PlaceIn(UIRect area, MaxMinValue? x, MaxMinValue? y) => new(
        (x ?? new(area.Max.X, area.Min.X)).GetRandomValue(), (y ?? new(area.Max.Y, area.Min.Y)).GetRandomValue());

    protected override void OnStart() => ChooseTarget();

    protected override void OnUpdate()
    {
        var (way, step) = (target - Rect.LocalPosition, Speed * Engine.Time.Delta);
        Rect.LocalPosition = way.Length() > step ? Rect.LocalPosition + Vector2.Normalize(way) * step : target;
        if (Vector2.Distance(Rect.LocalPosition, target) <= TargetDistanceOffset) ChooseTarget();
    }

    void ChooseTarget() => target = PlaceIn(Rect.Parent!, MoveableXPos, MoveableYPos);
}

/// <summary>Fills its rectangle with things that drift: some at once all over it, more later from its pivot.</summary>
/// <param name="make">What is made may have a <see cref="RandomMove"/> of its own.</param>
public sealed class CreateRandomObject(Func<Part> make) : Component
{
    public int FirstObjectCreateCount { get; init; } = 5;
    public int AfterObjectCreateCount { get; init; } = 8;
    public MaxMinValue Scales { get; init; } = new(Max: 1.2f, Min: 0.6f);
    public MaxMinValue Speeds { get; init; } = new(Max: 60, Min: 20);
    public MaxMinValue Intervals { get; init; } = new(Max: 2, Min: 1);

    /// <summary>Where the first ones are, seen from its pivot. Unless they are given, all over its rectangle.</summary>
    public MaxMinValue? FirstRandomCreateXPos { get; init; }

    public MaxMinValue? FirstRandomCreateYPos { get; init; }

    protected override void OnEnable() => StartRoutine(Create());

    IEnumerator<Wait> Create()
    {
        Engine.Stage.Settle();
        for (var i = 0; i < FirstObjectCreateCount; i++) Make(RandomMove.PlaceIn(Rect, FirstRandomCreateXPos, FirstRandomCreateYPos));
        for (var i = 0; i < AfterObjectCreateCount; i++)
        {
            Make(Vector2.Zero);
            yield return Wait.Seconds(Intervals.GetRandomValue());
        }
    }

    void Make(Vector2 place)
    {
        var made = make().Object!;
        made.SetParent(Object);
        (made.Rect.LocalPosition, made.Rect.Scale) = (place, new(Scales.GetRandomValue()));
        made.GetOrAdd<RandomMove>().Speed = Speeds.GetRandomValue();
    }
}

/// <summary>Sends things one after the other along a curve through some objects: chips that fly to a balance.</summary>
public sealed class CustomAnimController(Func<Part> make, params UIRect[] route) : Component
{
    ObjectPool? pool;

    public int ItemCount { get; init; } = 10;

    /// <summary>Seconds between two things.</summary>
    public double TimeFrequence { get; init; } = 0.06;

    public double MoveDuration { get; init; } = 0.7;

    public void ShowAnim() => StartRoutine(ShowMove());

    /// <summary>Ends the run, and keeps nothing for the next.</summary>
    public void DestroyItems()
    {
        StopAllRoutines();
        Tween.KillAll(this);
        pool?.RemoveAllObjects();
    }

    protected override void OnDisable()
    {
        Tween.KillAll(this);
        pool?.ResetObjects();
    }

    IEnumerator<Wait> ShowMove()
    {
        pool ??= new(Copy, initialPoolSize: 0, ItemCount, willGrow: true);
        var points = Array.ConvertAll(route, stop => Rect.ToLocal(stop.WorldCorners.Middle) - (Rect.Min + Rect.Max) / 2);
        for (var i = 0; i < ItemCount; i++)
        {
            var item = pool.GetObject()!;
            item.Rect.Position = points[0];
            item.Rect.MoveThrough(points[1..], MoveDuration).For(this).OnComplete(() => item.SetActive(false));
            yield return Wait.Seconds(TimeFrequence);
        }
    }

    SceneObject Copy()
    {
        var made = make().Object!;
        made.SetParent(Object);
        return made;
    }
}

/// <summary>Has one star at a time sparkle, never the same one twice in a row.</summary>
public sealed class ShineLights(MaxMinValue seconds, params UIRect[] stars) : Component
{
    protected override void OnEnable()
    {
        Tween.KillAll(this);
        foreach (var star in stars) star.Scale = Vector3.Zero;
        StartRoutine(Shine());
    }

    IEnumerator<Wait> Shine()
    {
        for (UIRect? last = null; Array.FindAll(stars, star => star != last) is { Length: > 0 } others;)
        {
            yield return Wait.Seconds(seconds.GetRandomIntValue());
            last = others[Engine.Random.Next(others.Length)];
            last.ScaleTo(1, 0.35).Loop(2, LoopKind.YoYo).For(this);
        }
    }
}

/// <summary>Lets the pattern of a tiled image wander sideways.</summary>
/// <param name="speed">Tiles a second.</param>
public sealed class UVAnimControls(Image image, float speed = 0.02f) : Component
{
    protected override void OnUpdate() =>
        image.TileOffset = image.TileOffset with { X = (image.TileOffset.X + speed * Engine.Time.Delta) % 1 };
}

/// <summary>Starts and pauses a stream of particles from its object when an animation raises "PlayParticle" and "PauseParticle".</summary>
public sealed class ParticleTrigger(StateMachine animator, Particles particles) : Component
{
    protected override void OnEnable() => animator.Raised += OnRaised;

    protected override void OnDisable() => animator.Raised -= OnRaised;

    void OnRaised(string point)
    {
        if (point == "PlayParticle") particles.StartTrail(Object, perSecond: 30);
        else if (point == "PauseParticle") particles.StopTrail();
    }
}
