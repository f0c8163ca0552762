using Tarvo.Engine;
using Tarvo.Game.Sounds;
using Tarvo.Harness.Widgets;

namespace Tarvo.Tests.Game.Widgets;

/// <summary>A running client in which a test lays widgets over the screen.</summary>
public abstract class WidgetTest : IDisposable
{
    readonly IDisposable entered;

    protected readonly World world = new();
    protected readonly TestPlayer player;
    protected readonly List<string> story = [];

    protected WidgetTest() => entered = (player = world.Player).Engine.Enter();

    public void Dispose()
    {
        entered.Dispose();
        world.Dispose();
    }

    protected T Show<T>(T layout) where T : Component
    {
        player.Shows("Test", () => layout).Waits(0.1);
        return layout;
    }

    /// <summary>Checks what has happened since the last check.</summary>
    protected void Heard(string expected)
    {
        Assert.Equal(expected, string.Join(' ', story));
        story.Clear();
    }

    protected static int TimesPlayed(SOUNDS sound) => AudioManager.Played.Count(played => played == sound);
}
