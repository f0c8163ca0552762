/*
 * Runs a turn of the avatar ring down to its end and checks the ticks it raises on the way.
 */
using Tarvo.Engine;
using Tarvo.Game.Look;
using Xunit;

namespace Tarvo.Tests.Game.Look;

public sealed class PhotoTests
{
    [Fact]
    public void The_last_three_seconds_of_a_turn_tick()
    {
        using var engine = new GameEngine();
        var photo = engine.Create("photo").Add<AvatarRing>();
        var ticks = new List<double>();
        photo.Ticked += () => ticks.Add(Math.Round(photo.TurnLeft));
        photo.StartTurn(15, 5.05);

        // 60 steps of 0.1 make 6 seconds, enough for the 5.05 seconds left to run out.
        for (var i = 0; i < 60; i++) engine.Step(0.1);

        Assert.Equal([3, 2, 1], ticks);
        Assert.Equal(0, photo.TurnLeft);
    }
}
