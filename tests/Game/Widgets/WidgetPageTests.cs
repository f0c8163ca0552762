using System.Numerics;
using Tarvo.Engine.UI;

namespace Tarvo.Tests.Game.Widgets;

public sealed class WidgetPageTests
{
    public static TheoryData<string> Pages =>
        [.. Scene.All.Select(scene => scene.Name).Where(name => name.StartsWith("Widgets-") && name != "Widgets-toast")];

    [Theory, MemberData(nameof(Pages))]
    public void A_page_survives_being_pressed_and_dragged_all_over_twice(string name)
    {
        using var world = Open(name);
        var player = world.Player;
        for (var round = 0; round < 2; round++)
        {
            for (float y = 70; y < 1080; y += 130)
                for (float x = 170; x < 1920; x += 150) player.PressesAt(new(x, y));
            player.Drags(new Vector2(1000, 150), new(900, 700)).Drags(new Vector2(800, 600), new(200, 600)).Hits(Key.PageDown);
        }
        player.Do(() => player.Engine.Root.Children.Last(sheet => sheet.Name.StartsWith("Widgets")).Destroy()).Waits(0.5);
    }

    [Theory, MemberData(nameof(Pages))]
    public void Nothing_is_too_small_to_press(string name)
    {
        using var world = Open(name);
        foreach (var control in world.Player.All<Control>().Where(control => control.Enabled))
        {
            var areas = control.Object.AllInChildren<Graphic>()
                .Where(graphic => graphic.TakesHits && graphic.Object.InParents<Control>() == control)
                .Select(graphic => graphic.Rect.WorldCorners).ToList();
            var size = areas.Select(area => area.Max).Aggregate(Vector2.Max) - areas.Select(area => area.Min).Aggregate(Vector2.Min);
            Assert.True(size is { X: > 63.9f, Y: > 63.9f }, $"{control.Object} is only {size} large");
        }
    }

    static World Open(string name) => Scene.Named(name).Open(new());
}
