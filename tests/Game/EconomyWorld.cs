using Tarvo.LocalServer;

namespace Tarvo.Tests.Game;

static class EconomyWorld
{
    /// <summary>A world whose server has some of the numbers of "Economy.json" changed.</summary>
    public static World With(string changedNumbers, ServerOptions? options = null, DateTimeOffset? start = null)
    {
        using var folder = new TempFolder();
        var file = folder.File("economy.json");
        File.WriteAllText(file, changedNumbers);
        return new(options: (options ?? new()) with { EconomyFile = file }, start: start);
    }
}
