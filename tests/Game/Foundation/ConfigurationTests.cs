/*
 * Checks how the settings come together from the built-in values, the player's own "tarvo.json"
 * and the server that the program has started. The file tests write a file into a temporary
 * folder, build a Configuration on it and read a typed part. The others go through static
 * settings; those that expect the default address rely on UseServer from another test not lasting.
 */
using Tarvo.Game.Foundation.Configs;
using Tarvo.Game.Foundation.Http;
using Tarvo.Game.Foundation.Logging;

namespace Tarvo.Tests.Game.Foundation;

public class ConfigurationTests : EngineTest
{
    [Fact]
    public void The_server_that_the_program_started_is_found_everywhere()
    {
        // The port of the web address, 4003, becomes the WebSocket port and the base of the
        // assets. The server can be named only once; a second call throws.
        Configuration.UseServer("127.0.0.1", 4001, "http://127.0.0.1:4003/");

        var configs = GameConfigs.Instance;
        Assert.Equal((4001, 4003, "local"), (configs.TcpPort, configs.WsPort, configs.Zone));
        Assert.Equal("http://127.0.0.1:4003/assets/img/a.png", GameConfigs.CombineBaseUrl("img/a.png"));
        Assert.Equal((STORES.WINDOWS_STORE, "windows_store", TARVO_APP.TARVO), (configs.Store, configs.StoreAsKey, configs.TarvoApp));
        Assert.Throws<InvalidOperationException>(() => Configuration.UseServer("127.0.0.1", 1, "http://127.0.0.1:3/"));
    }

    /// <summary>
    /// A file counts as a whole: in the third case "mine" is valid, but the wrong frame rate beside
    /// it brings the zone back to "local" as well. Doubled names, null, an address without a scheme
    /// and broken JSON have the same effect, with exactly one log entry. A byte order mark does no
    /// harm.
    /// </summary>
    [Theory]
    [InlineData("""{ "GameConfigs": { "maxFrameRate": 144 } }""", 144, false)]
    [InlineData("\uFEFF" + """{ "GameConfigs": { "maxFrameRate": 144 } }""", 144, false)] // as some editors write it
    [InlineData("""{ "GameConfigs": { "zone": "mine", "maxFrameRate": "sixty" } }""", 60, true)]
    [InlineData("""{ "GameConfigs": { "maxFrameRate": 1, "maxFrameRate": 2 } }""", 60, true)]
    [InlineData("""{ "GameConfigs": { "maxFrameRate": 144, "zone": null } }""", 60, true)]
    [InlineData("""{ "GameConfigs": { "maxFrameRate": 144 }, "web": "10.0.0.9:8090" }""", 60, true)]
    [InlineData("{", 60, true)]
    public void A_mistake_in_the_own_file_costs_only_the_file(string content, int maxFrameRate, bool isLogged)
    {
        using var temp = new TempFolder();
        File.WriteAllText(temp.File("tarvo.json"), content);

        var configs = new Configuration(temp.File("tarvo.json")).Part<GameConfigs>("GameConfigs");

        Assert.Equal((maxFrameRate, "local", isLogged), (configs.MaxFrameRate, configs.Zone, log.Count == 1));
    }

    [Fact]
    public void A_colour_that_is_none_costs_only_the_own_tags()
    {
        using var temp = new TempFolder();
        // The file names only GAME, and with a colour that can't be read. Asking for ADS shows
        // that the tags of the program are still there.
        File.WriteAllText(temp.File("tarvo.json"), """{ "LoggerConfigs": { "tags": [{ "tag": "GAME", "tagColor": "red" }] } }""");

        Assert.NotNull(new Configuration(temp.File("tarvo.json")).Part<LoggerConfigs>("LoggerConfigs").GetTagArg(LOG_TAGS.ADS));
    }

    /// <summary>
    /// A server alone gives its web address with port 8090, while a "web" of its own wins over
    /// that. A server name with a space makes no address, so the default stays.
    /// </summary>
    [Theory]
    [InlineData("""{ "GameConfigs": { "serverUrl": "10.0.0.9" } }""", "http://10.0.0.9:8090/")]
    [InlineData("""{ "GameConfigs": { "serverUrl": "10.0.0.9" }, "web": "https://game.example/" }""", "https://game.example/")]
    [InlineData("""{ "GameConfigs": { "serverUrl": "http://game server" } }""", "http://127.0.0.1:8090/")]
    [InlineData("""{ "GameConfigs": { "serverUrl": "10.0.0.9" }, "HttpConfigs": { "checkInternetURLs": ["10.0.0.9"] } }""",
        "http://10.0.0.9:8090/")]
    public void Who_names_only_a_server_gets_its_web_pages_too(string content, string web)
    {
        using var temp = new TempFolder();
        File.WriteAllText(temp.File("tarvo.json"), content);

        var configuration = new Configuration(temp.File("tarvo.json"));

        Assert.Equal(web, configuration.Part<HttpConfigs>("HttpConfigs").CheckInternetURLs.Single().AbsoluteUri);
    }

    /// <summary>
    /// Empty stays empty and a whole https address is kept. Anything else is appended to the base
    /// as it is, so a leading slash is doubled and an ftp address becomes a path.
    /// </summary>
    [Theory]
    [InlineData("", "")]
    [InlineData("cards.bundle", "cards.bundle")]
    [InlineData("https://cdn.example/a.png", "https://cdn.example/a.png")]
    [InlineData("/img/a.png", "http://127.0.0.1:8090/assets//img/a.png")]
    [InlineData("ftp://x/a.png", "http://127.0.0.1:8090/assets/ftp://x/a.png")]
    public void Pictures_are_whole_addresses_or_below_the_base(string url, string expected) =>
        Assert.Equal(expected, GameConfigs.CombineBaseUrl(url));

    [Fact]
    public void Asset_bundles_stay_where_they_are_until_the_server_moves_them()
    {
        GameConfigs.AddressableUrl = "https://cdn.example/bundles";
        // An empty address must not wipe out the one that was set before.
        GameConfigs.AddressableUrl = "";

        Assert.Equal("https://cdn.example/bundles", GameConfigs.AddressableUrl);
    }
}
