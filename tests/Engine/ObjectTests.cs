using Tarvo.Engine;
using Xunit;

namespace Tarvo.Tests.Engine;

public sealed class ObjectTests : IDisposable
{
    readonly GameEngine engine = new();
    readonly List<string> heard = [];

    public void Dispose() => engine.Dispose();

    [Fact]
    public void A_template_wakes_as_a_whole_under_its_parent()
    {
        engine.Templates.Register("Prefabs/Pair", engine =>
        {
            var top = engine.Create("top");
            top.Add(new Probe(heard));
            engine.Create("child", top).Add(new Probe(heard));
            Assert.Empty(heard);
            return top;
        });

        var made = engine.Templates.Create("Prefabs/Pair", engine.Create("place"));
        engine.Step(0.02);

        Assert.Equal("place", made.Parent.Name);
        Assert.Equal("top wake, child wake, top enable, child enable, top start, child start, top update, child update", string.Join(", ", heard));
        Assert.Null(engine.Templates.Create("Prefabs/Unknown"));
    }

    sealed class Probe(List<string> heard) : Component
    {
        protected override void OnWake() => heard.Add($"{Object} wake");
        protected override void OnEnable() => heard.Add($"{Object} enable");
        protected override void OnStart() => heard.Add($"{Object} start");
        protected override void OnUpdate() => heard.Add($"{Object} update");
    }
}
