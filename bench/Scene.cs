/*
 * Builds 100 parents with nine children each, 1000 objects in all, and times engine steps of a
 * sixtieth of a second. Only the parents carry Busy, which adds up time on each update and keeps a
 * routine waiting; the children carry an empty component.
 */
using Tarvo.Engine;

namespace Tarvo.Bench;

/// <summary>A steady frame of a thousand objects, a tenth of them busy, without interface and drawing.</summary>
public sealed class Scene : IMeasurement
{
    public void Run(Report report)
    {
        using var engine = new GameEngine();
        for (int i = 0; i < 100; i++)
        {
            var parent = engine.Create("parent");
            parent.Add<Busy>();
            for (int j = 0; j < 9; j++) engine.Create("child", parent).Add<Idle>();
        }
        report.Time("frame", () => engine.Step(1 / 60.0));
    }

    sealed class Idle : Component;

    sealed class Busy : Component
    {
        double seconds;

        protected override void OnStart() => StartRoutine(Blink());
        protected override void OnUpdate() => seconds += Engine.Time.Delta;

        /// <summary>
        /// Never finishes, so the routine stays with the engine for the whole measurement.
        /// </summary>
        static IEnumerator<Wait> Blink()
        {
            while (true) yield return Wait.Seconds(0.5);
        }
    }
}
