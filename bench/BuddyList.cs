using Tarvo.Engine.UI;
using Tarvo.Game.Social.Pages;
using Tarvo.Harness;
using Tarvo.Harness.Steps;

namespace Tarvo.Bench;

/// <summary>The friends' screen with 20 and with 2,000 buddies: a frame while it scrolls, and sorting it anew.</summary>
public sealed class BuddyList : IMeasurement
{
    public void Run(Report report)
    {
        foreach (var count in (int[])[20, 2000])
        {
            using var world = new World();
            var player = world.Player.InLobby().BefriendsAbsentees(count).Restarts().InLobby().Presses("Friends").Waits(1);
            var (engine, page) = (player.Engine, player.The<BuddyListMenu>());
            using var entered = engine.Enter();
            var content = page.Object.InChildren<ScrollView>()!.Content!;
            // Both jump to and fro by three rows a frame. The clock stands, or the unanswered client would lose its server.
            var (start, frame) = ((count - 20) * 30, 0);
            report.Time($"{count}-scroll", () =>
            {
                content.Position = new(0, start + frame++ % 2 * 400);
                engine.Step(0);
            });
            report.Time($"{count}-sort", page.OnSearchTextChanged, times: 200);
        }
    }
}
