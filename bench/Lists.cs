using Tarvo.Engine;
using Tarvo.Engine.UI;
using Tarvo.Game.Shell.Widgets;
using Tarvo.Game.Widgets;

namespace Tarvo.Bench;

/// <summary>A frame of a list of people that scrolls, without drawing. Its length must not matter.</summary>
public sealed class Lists : IMeasurement
{
    public void Run(Report report)
    {
        foreach (var count in (int[])[20, 2000])
        {
            using var engine = new GameEngine();
            using var entered = engine.Enter();
            var list = WidgetKit.ScrollList(() => new PersonRow(), PersonRow.Height).AtCenter(0, 0, 900, 800);
            list.Object.SetParent(null);
            list.Setup(count, (row, index) => row.Show($"Player {index}", $"RESOURCE_Avatars/a{index % 36 + 1}", level: index));
            report.Time($"{count}-rows", () =>
            {
                list.ScrollView.Content!.Position = new(0, (float)(700 + 700 * Math.Sin(engine.Time.Now * 3)));
                engine.Step(1 / 60.0);
            });
        }
    }
}
