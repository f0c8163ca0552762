using Tarvo.App;
using Tarvo.Engine;
using Tarvo.LocalServer;
using Xunit;

namespace Tarvo.Tests.App;

public sealed class OwnServerTests : IDisposable
{
    readonly string folder = Directory.CreateTempSubdirectory("tarvo").FullName;

    public void Dispose() => Directory.Delete(folder, recursive: true);

    [Fact]
    public async Task A_second_window_of_the_game_plays_too_but_its_server_forgets()
    {
        var file = Path.Combine(folder, "server.db");

        using var first = Start(file);
        Assert.Equal(file, await PlayersFile(first));
        using var second = Start(file);
        Assert.Null(await PlayersFile(second));
    }

    static ServerHost Start(string file)
    {
        using var engine = new GameEngine();
        using (engine.Enter()) return OwnServer.Start(file)!;
    }

    static Task<string?> PlayersFile(ServerHost host)
    {
        var answer = new TaskCompletionSource<string?>(TaskCreationOptions.RunContinuationsAsynchronously);
        host.Post(server => answer.SetResult(server.Options.DataFile));
        return answer.Task;
    }
}
