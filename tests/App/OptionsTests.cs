/*
 * Checks how Options.Parse turns command line words into a data folder, a server address and an
 * optional web address. Bad input must end in a FormatException that quotes the offending word.
 */
using Tarvo.App;
using Tarvo.LocalServer;

namespace Tarvo.Tests.App;

public sealed class OptionsTests
{
    [Fact]
    public void A_second_window_gets_its_own_folder_and_another_server()
    {
        var options = Options.Parse(["--server", "127.0.0.1:9933", "--data", "second"]);

        // A relative folder is resolved against the current directory, so the expected path is
        // made the same way.
        Assert.Equal((Path.GetFullPath("second"), ("127.0.0.1", 9933)), (options.DataFolder, options.Server));
    }

    [Fact]
    public void A_link_to_the_data_folder_leads_to_the_same_game()
    {
        using var temp = new TempFolder();
        var folder = Directory.CreateDirectory(temp.File("Işık ♠")).FullName;
        Directory.CreateSymbolicLink(temp.File("link"), folder);

        Assert.Equal(folder, Options.Parse(["--data", temp.File("link")]).DataFolder);
    }

    /// <summary>
    /// A numeric host loses its IPv6 brackets. The last value is null where the parsed options hold
    /// no web address of their own.
    /// </summary>
    [Theory]
    [InlineData("http://192.0.2.1:8090/", "192.0.2.1", null)]
    [InlineData("http://[2001:db8::1]:8090/", "2001:db8::1", null)]
    [InlineData("http://tarvo.example:8091/", "tarvo.example", "http://tarvo.example:8091/")]
    [InlineData("https://tarvo.example/", "tarvo.example", "https://tarvo.example/")]
    public void The_game_understands_what_a_server_has_players_write(string pages, string host, string? web)
    {
        var server = new ServerOptions { GamePort = 9933, WebAddress = pages };

        // Splitting at spaces recovers the arguments only while none of them contains a space.
        var options = Options.Parse(server.JoinArguments.Split(' '));

        Assert.Equal(((host, 9933), web), (options.Server, options.Web));
    }

    [Theory]
    [InlineData("--data")]
    [InlineData("--server localhost")]
    [InlineData("--server localhost:99999")]
    [InlineData("--web file:///etc")]
    [InlineData("--web http://localhost:8090/")]
    [InlineData("--fast")]
    public void A_wrong_argument_is_named(string line) =>
        Assert.Contains(line.Split(' ')[^1], Assert.Throws<FormatException>(() => Options.Parse(line.Split(' '))).Message);
}
