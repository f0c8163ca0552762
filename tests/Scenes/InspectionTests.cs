/*
 * Proves that Inspection.Faults can report each kind of fault. A table pairs a fragment of the
 * expected message with a factory for parts that contain just that mistake. The fragments serve as
 * the theory's cases, and the test uses the one it gets to look the factory up again. The screen
 * has to be free of faults before the parts are hung into it, so that whatever is found afterwards
 * comes from them.
 */
using Tarvo.Engine.UI;
using Tarvo.Game.Foundation.Texts;
using Tarvo.Game.Look;
using Tarvo.Game.Widgets;

namespace Tarvo.Tests.Scenes;

/// <summary>The test over all scenes is only worth something while each of its checks can fail.</summary>
public class InspectionTests
{
    /// <summary>
    /// Factories, so that no part is built before the test calls one inside player.Do. A key has to
    /// be contained in the fault's text.
    /// </summary>
    static readonly Dictionary<string, Func<Part[]>> mistakes = new()
    {
        ["value is empty"] = () => [Kit.Label(Words.OfKey("NO.SUCH_KEY"), 30).At(10, 10)],
        ["is cut off"] = () => [Kit.Label("Far too long for its box", 30).At(10, 10, 80, 40)],
        ["has letters of 12"] = () => [Kit.Label("Tiny", 12).At(10, 10)],
        ["overlap"] = () => [Kit.Label("One text", 30).At(10, 10), Kit.Label("Another", 30).At(30, 14)],
        ["The text \"Missions\""] = () => [Kit.Label("Missions", 30).At(10, 70), WithBadge(Kit.Button(Plates.Green, "Play")).At(10, 100)],
        ["leaves the window"] = () => [Kit.Button(Plates.Green, "Play").At(-50, 10, 300, 80)],
        ["is covered by"] = () => [Kit.Button(Plates.Green, "Play").At(10, 10, 300, 80), Kit.Panel(Plates.Panel).At(0, 0, 400, 200)],
    };

    public static TheoryData<string> Faults => [.. mistakes.Keys];

    [Theory, MemberData(nameof(Faults))]
    public void A_mistake_on_a_screen_is_found(string fault)
    {
        using var world = new World();
        var player = world.Player.Waits(2);
        Assert.Empty(Inspection.Faults(player));

        player.Do(() => Kit.Group(mistakes[fault]()).Fill().Object.SetParent(player.The<Tarvo.Game.Shell.BaseOfMenu>().Object));

        // Single also fails when one mistake is reported twice or brings a second fault with it.
        Assert.Contains(fault, Assert.Single(Inspection.Faults(player)));
    }

    static Button WithBadge(Button button)
    {
        var badge = Kit.Badge();
        badge.Count = 1;
        return button.With(badge);
    }
}
