/*
 * Times engine steps of a sixtieth of a second over one set of objects, first at rest and then
 * with tweens running on some of them. Both figures come from the same engine, so "moving"
 * contains the work of "still" and their difference is the cost of the tweens.
 */
using Tarvo.Engine;
using Tarvo.Engine.Tweens;

namespace Tarvo.Bench;

/// <summary>A steady frame of a thousand objects, a tenth of them busy and half a hundred in motion, without drawing.</summary>
public sealed class Objects : IMeasurement
{
    public void Run(Report report)
    {
        using var engine = new GameEngine();
        using var stay = engine.Enter();
        for (var i = 0; i < 100; i++)
        {
            var parent = engine.Create("parent");
            parent.Add<Busy>();
            for (var j = 0; j < 9; j++) engine.Create("child", parent).Add<Idle>();
        }
        report.Time("still", () => engine.Step(1 / 60.0));

        // Takes up to 52 direct children of the root; their own children are not tweened
        // themselves.
        foreach (var card in engine.Root.Children.Take(52))
        {
            // Endless loops keep the load the same however many steps the timer takes.
            card.Rect.MoveTo(new(500, 300), 1).Loop(Tween.Forever, LoopKind.YoYo);
            new Sequence().Append(card.Rect.SpinTo(180, 1)).Append(card.Rect.ScaleTo(2, 1)).Loop(Tween.Forever, LoopKind.YoYo);
        }
        report.Time("moving", () => engine.Step(1 / 60.0));
    }

    sealed class Idle : Component;

    sealed class Busy : Component
    {
        double seconds;

        protected override void OnStart() => StartRoutine(Blink());
        protected override void OnUpdate() => seconds += Engine.Time.Delta;

        static IEnumerator<Wait> Blink()
        {
            while (true) yield return Wait.Seconds(0.5);
        }
    }
}
