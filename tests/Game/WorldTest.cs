namespace Tarvo.Tests.Game;

/// <summary>
/// A test that plays in a world of its own. It also fails when a client has logged an error that the test doesn't expect.
/// </summary>
public abstract class WorldTest(World world) : IDisposable
{
    protected readonly World world = world;

    protected WorldTest() : this(new World()) { }

    protected TestPlayer Player => world.Player;

    public void Dispose()
    {
        string[] errors = [.. world.Players.SelectMany(player => player.Errors)];
        world.Dispose();
        Assert.Empty(errors);
    }

    /// <summary>Asserts that the client has logged an error with this text, and excuses it.</summary>
    protected static void AssertLogged(TestPlayer player, string text) =>
        Assert.NotEqual(0, player.Errors.RemoveAll(error => error.Contains(text)));
}
