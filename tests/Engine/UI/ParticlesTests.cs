/*
 * Checks by pixels and by count that particles appear where they should and vanish completely.
 * Each test has its own engine and a surface that Draw paints anew and returns, so a colour must
 * be read before the next Draw.
 */
using System.Numerics;
using Tarvo.Engine;
using Tarvo.Engine.Drawing;
using Tarvo.Engine.UI;

namespace Tarvo.Tests.Engine.UI;

public sealed class ParticlesTests : IDisposable
{
    static readonly VectorSprite dot = new((painter, size) => painter.Circle(size / 2, size.X / 2, Color.White));

    readonly GameEngine engine = new();
    readonly Surface surface = new(1920, 1080);

    [Fact]
    public void A_burst_is_seen_where_it_happens_and_ends_without_a_trace()
    {
        var particles = Create(new ParticleKind(dot) { Size = 40, Speed = new(10, 20), Gravity = 0, Colors = [new Color(1, 0, 0)] });
        particles.Burst(new Vector2(500, 1000), 30);
        engine.Step(0.01);
        // World y grows upwards and pixel rows downwards: 1000 is row 1080 - 1000 = 80.
        Assert.Equal(new Color(1, 0, 0), Draw()[500, 80]);

        for (var i = 0; i < 150; i++) engine.Step(0.01);
        Assert.Equal(0, particles.Count);
        Assert.Equal(Color.Clear, Draw()[500, 80]);
        engine.Step(0.01);
        Assert.False(engine.NeedsDrawing);
    }

    [Fact]
    public void A_trail_has_no_gaps_however_fast_its_object_flies()
    {
        var particles = Create(new ParticleKind(dot) { Size = 40, Speed = new(0, 0), Gravity = 0, Shrinks = 1 });
        var coin = engine.Create("coin");
        coin.Rect.WorldPosition = new Vector2(100, 540);
        particles.StartTrail(coin, perSecond: 1000);
        coin.Rect.WorldPosition = new Vector2(900, 540);
        // The coin covers 800 in this one frame. A thousand particles a second make 50 in 0.05
        // seconds, about 16 apart and 40 wide, so they overlap if they are spread along the way
        // and not heaped at its end.
        engine.Step(0.05);

        Draw();
        for (var x = 150; x < 900; x += 50) Assert.True(surface[x, 540].A > 0.5f, $"a gap at {x}");
        coin.Destroy();
        engine.Step(0.05);
        // Counted one step after the coin is gone; an equal count later shows that the trail ended
        // with it.
        var left = particles.Count;
        engine.Step(0.05);
        Assert.Equal(left, particles.Count);
    }

    public void Dispose()
    {
        surface.Dispose();
        engine.Dispose();
    }

    Particles Create(ParticleKind kind)
    {
        var particles = engine.Create("particles").Add<Particles>();
        particles.Kind = kind;
        engine.Step(0.01);
        return particles;
    }

    Surface Draw()
    {
        engine.Stage.Draw(surface.Begin());
        return surface;
    }
}
