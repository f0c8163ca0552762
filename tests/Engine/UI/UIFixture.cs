/*
 * Gives UI tests a finger on the engine, boxes built from a few numbers and readable answers about
 * what lies at a point. All of it works on the one engine that the base class holds, so what Make
 * creates is what HitsAt finds.
 */
using System.Numerics;
using Tarvo.Engine;
using Tarvo.Engine.Drawing;
using Tarvo.Engine.UI;

namespace Tarvo.Tests.Engine.UI;

/// <summary>An engine with a finger on it.</summary>
public abstract class UIFixture : EngineTest
{
    private protected readonly Finger finger;

    protected UIFixture() => finger = new(engine);

    /// <summary>An object whose middle is at a place, seen from the parent's middle.</summary>
    protected SceneObject Make(string name, float x, float y, float width, float height, SceneObject parent = null, Color? color = null)
    {
        var box = engine.Create(name, parent);
        box.Rect.Position = new(x, y);
        box.Rect.SizeDelta = new(width, height);
        if (color is { } seen) box.Add(new Plate { Tint = seen });
        return box;
    }

    /// <summary>
    /// Joins the hits in the order in which FindHits lists them, so one string checks both which
    /// objects are hit and their order. No hit gives an empty string.
    /// </summary>
    protected string HitsAt(float x, float y)
    {
        var hits = new List<SceneObject>();
        engine.Stage.FindHits(new(x, y), hits);
        return string.Join(" ", hits);
    }

    protected static void Near(Vector2 expected, Vector2 actual) =>
        Xunit.Assert.True(Vector2.Distance(expected, actual) < 0.01f, $"expected {expected}, got {actual}");

    protected sealed class Plate : Graphic
    {
        protected override void Draw(Painter painter) => painter.Rect(Rect.Size.ToArea(), Tint);
    }
}
