using System.Numerics;
using SkiaSharp;
using Tarvo.Engine.Drawing;

namespace Tarvo.Engine.UI;

/// <summary>How particles look and fly. Two numbers are the least and the most.</summary>
public sealed record ParticleKind(VectorSprite Sprite)
{
    /// <summary>Width and height in units.</summary>
    public float Size { get; init; } = 24;

    /// <summary>Size at the end of their life, as a part of the size at the start.</summary>
    public float Shrinks { get; init; } = 0.3f;

    /// <summary>How long they live.</summary>
    public Vector2 Seconds { get; init; } = new(0.6f, 1.2f);

    /// <summary>Units a second at the start.</summary>
    public Vector2 Speed { get; init; } = new(200, 700);

    /// <summary>The degrees between the outermost ways around the one straight up; 360 is to all sides.</summary>
    public float Spread { get; init; } = 360;

    /// <summary>How fast they get faster downward.</summary>
    public float Gravity { get; init; } = 900;

    /// <summary>The part of their speed that the air takes in a second.</summary>
    public float Drag { get; init; } = 0.6f;

    /// <summary>The fastest turn in degrees a second.</summary>
    public float Spin { get; init; } = 360;

    /// <summary>Each gets one of these at random.</summary>
    public IReadOnlyList<Color> Colors { get; init; } = [Color.White];
}

/// <summary>Draws particles of one kind: bursts, and trails behind what moves. Ones that are gone make room for the next.</summary>
public sealed class Particles : Graphic
{
    const int Most = 1000;

    struct Particle
    {
        public Vector2 Place, Speed;
        public float Age, Life, Turn, Spin;
        public Color Color;
    }

    // What they do is not part of the game, so they take no numbers from the game's random source.
    readonly Random random = new(1);
    Particle[] particles = new Particle[64];
    SpriteCopy[] copies = new SpriteCopy[64];
    int count;
    UIRect? followed;
    Vector2 lastPlace;
    float rate, due;

    public Particles() => TakesHits = false;

    /// <summary>What is thrown out. None throws nothing.</summary>
    public ParticleKind? Kind { get; set; }

    /// <summary>How many are flying.</summary>
    public int Count => count;

    protected internal override float Overhang => 2000;

    internal override SKRect? Bounds
    {
        get
        {
            if (count == 0 || Kind == null) return SKRect.Empty;
            Vector2 min = new(float.MaxValue), max = new(float.MinValue);
            foreach (ref readonly var particle in particles.AsSpan(0, count))
                (min, max) = (Vector2.Min(min, particle.Place), Vector2.Max(max, particle.Place));
            var reach = (Kind.Size + 2 * Kind.Sprite.Margin) * Math.Max(1, Kind.Shrinks);
            return new SKRect(min.X, -max.Y, max.X, -min.Y).Moved(-Rect.Min.X, Rect.Max.Y).Shrunk(-reach);
        }
    }

    /// <summary>Throws some out at a place of the screen.</summary>
    public void Burst(Vector2 world, int number)
    {
        var place = Rect.ToLocal(world);
        for (var i = 0; i < number; i++) Add(place, 0);
        Redraw();
    }

    /// <summary>Leaves a trail behind an object until <see cref="StopTrail"/> or the object's end.</summary>
    public void StartTrail(SceneObject behind, float perSecond)
    {
        followed = behind.Rect;
        lastPlace = Rect.ToLocal(followed.WorldPosition);
        (rate, due) = (perSecond, 0);
    }

    /// <summary>Leaves nothing behind from now on; what flies goes on.</summary>
    public void StopTrail() => followed = null;

    /// <summary>Takes away all that fly.</summary>
    public void Clear()
    {
        count = 0;
        Redraw();
    }

    protected override void OnUpdate()
    {
        var seconds = Engine.Time.Delta;
        if (followed != null) Follow(seconds);
        if (count == 0 || Kind == null) return;
        var kept = MathF.Pow(1 - Math.Clamp(Kind.Drag, 0, 1), seconds);
        for (var i = count - 1; i >= 0; i--)
        {
            ref var particle = ref particles[i];
            particle.Age += seconds;
            if (particle.Age >= particle.Life)
            {
                particle = particles[--count];
                continue;
            }
            particle.Speed = particle.Speed * kept - new Vector2(0, Kind.Gravity * seconds);
            particle.Place += particle.Speed * seconds;
            particle.Turn += particle.Spin * seconds;
        }
        Redraw();
    }

    protected override void OnDisable()
    {
        count = 0;
        followed = null;
        Redraw();
    }

    protected override void Draw(Painter painter)
    {
        if (count == 0 || Kind == null) return;
        for (var i = 0; i < count; i++)
        {
            ref readonly var particle = ref particles[i];
            var age = particle.Age / particle.Life;
            // They fade in the last half of their life.
            var color = particle.Color.WithAlpha(particle.Color.A * Math.Min(1, 2 - 2 * age)) * Tint;
            copies[i] =
                new(new(particle.Place.X - Rect.Min.X, Rect.Max.Y - particle.Place.Y), 1 + (Kind.Shrinks - 1) * age, particle.Turn, color);
        }
        painter.Copies(Kind.Sprite, new(Kind.Size), copies.AsSpan(0, count));
    }

    void Follow(float seconds)
    {
        if (followed!.Object.IsDestroyed)
        {
            followed = null;
            return;
        }
        var place = Rect.ToLocal(followed.WorldPosition);
        // However far it flew in this frame, the trail has no gaps.
        for (due += rate * seconds; due >= 1; due--)
        {
            var part = rate * seconds <= 0 ? 1 : Math.Clamp(1 - (due - 1) / (rate * seconds), 0, 1);
            Add(Vector2.Lerp(lastPlace, place, part), (1 - part) * seconds);
        }
        lastPlace = place;
    }

    void Add(Vector2 place, float age)
    {
        if (Kind == null || count == Most) return;
        if (count == particles.Length)
        {
            Array.Resize(ref particles, count * 2);
            Array.Resize(ref copies, count * 2);
        }
        var angle = (90 + (random.NextSingle() - 0.5f) * Kind.Spread) * MathF.PI / 180;
        particles[count++] = new Particle
        {
            Place = place,
            Speed = new Vector2(MathF.Cos(angle), MathF.Sin(angle)) * Between(Kind.Speed),
            Age = age,
            Life = Between(Kind.Seconds),
            Turn = random.NextSingle() * 360,
            Spin = (random.NextSingle() * 2 - 1) * Kind.Spin,
            Color = Kind.Colors[random.Next(Kind.Colors.Count)],
        };
    }

    float Between(Vector2 range) => range.X + (range.Y - range.X) * random.NextSingle();
}
