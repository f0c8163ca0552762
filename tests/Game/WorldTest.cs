using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;

namespace Tarvo.Tests.Game;

/// <summary>A test that plays in a world of its own.</summary>
public abstract class WorldTest(World world) : IDisposable
{
    [ThreadStatic]
    static Exception? lastThrown;

    protected readonly World world = world;

    protected WorldTest() : this(new World()) { }

    protected TestPlayer Player => world.Player;

    public void Dispose() => world.Dispose();

    /// <summary>Asserts that the client has logged an error with this text, and excuses it.</summary>
    internal static void AssertLogged(TestPlayer player, string text) =>
        Assert.NotEqual(0, player.Errors.RemoveAll(error => error.Contains(text)));

    /// <summary>Every test that plays fails when a client has logged an error that the test doesn't expect.</summary>
    [ModuleInitializer]
    internal static void LetNoErrorPass()
    {
        AppDomain.CurrentDomain.FirstChanceException += (_, e) => lastThrown = e.Exception;
        World.Ended = errors =>
        {
            if (errors.Count == 0) return;
            // What fails at the end of a using world takes the place of the assertion that has left it.
            var hidden = Marshal.GetExceptionPointers() == 0 ? "" : $"\n\nBefore that the test failed: {lastThrown}";
            Assert.Fail($"The client logged errors:\n{string.Join('\n', errors)}{hidden}");
        };
    }
}
