using Tarvo.Engine;
using Tarvo.Game.Foundation;

namespace Tarvo.Tests.Game.Foundation;

public class SingletonTests : EngineTest
{
    sealed class Manager : SingletonMonobehaviour<Manager>;

    [Fact]
    public async Task There_is_one_manager_whoever_asks_and_whatever_scene_follows()
    {
        var asked = await Task.WhenAll(Enumerable.Range(0, 8).Select(_ => Task.Run(() => Manager.Instance)));
        engine.LoadScene(it => it.Create("Again").Add<Manager>());
        engine.Step(0.1);

        Assert.Equal([Manager.Instance], asked.Distinct());
        Assert.Equal([Manager.Instance], engine.Root.AllInChildren<Manager>());
        Assert.Equal("Instance of Manager  already exists, removing ", Assert.Single(log).Text);
    }

    [Fact]
    public void Nothing_is_made_when_the_game_ends()
    {
        var manager = Manager.Instance;
        engine.Dispose();

        Assert.Same(manager, Manager.Instance);
        Assert.False(Manager.Instance.IsAlive());
    }
}
