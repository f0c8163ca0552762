using Tarvo.App;
using Tarvo.Engine;
using Tarvo.LocalServer;

namespace Tarvo.Tests.App;

public sealed class OwnServerTests
{
    [Fact]
    public async Task A_second_window_of_the_game_plays_too_but_its_server_forgets()
    {
        using var folder = new TempFolder();
        var file = folder.File("server.db");

        using var first = Start(file);
        Assert.Equal(file, await PlayersFile(first));
        using var second = Start(file);
        Assert.NotEqual(file, await PlayersFile(second));
    }

    static ServerHost Start(string file)
    {
        using var engine = new GameEngine();
        using (engine.Enter()) return OwnServer.Start(file)!;
    }

    static Task<string?> PlayersFile(ServerHost host)
    {
        var answer = new TaskCompletionSource<string?>(TaskCreationOptions.RunContinuationsAsynchronously);
        host.Post(server => answer.SetResult(server.Store.Database.DataSource));
        return answer.Task;
    }
}
