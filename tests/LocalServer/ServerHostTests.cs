using System.Diagnostics;
using System.Globalization;
using System.Net;
using System.Net.Sockets;
using Tarvo.LocalServer;
using Tarvo.Protocol;

namespace Tarvo.Tests.LocalServer;

/// <summary>The server on real ports.</summary>
public class ServerHostTests : IDisposable
{
    readonly TempFolder folder = new();
    readonly ServerHost host;

    public ServerHostTests()
    {
        var assets = Directory.CreateDirectory(folder.File("assets")).FullName;
        File.WriteAllBytes(Path.Combine(assets, "a b.png"), new byte[3_000_000]);
        File.WriteAllText(folder.File("secret.txt"), "secret");
        var language = CultureInfo.CurrentCulture;
        CultureInfo.CurrentCulture = new("sv-SE"); // writes -1 with another sign
        host = new ServerHost(new ServerOptions { AssetsFolder = assets });
        CultureInfo.CurrentCulture = language;
    }

    public void Dispose()
    {
        host.Dispose();
        folder.Dispose();
    }

    /// <summary>Asks this computer, also where the system has a proxy for the rest of the world.</summary>
    static HttpClient Browser() => new(new SocketsHttpHandler { UseProxy = false });

    static void Wait(SFSClient client, Func<bool> condition) => Assert.True(SpinWait.SpinUntil(() =>
    {
        client.ProcessEvents();
        return condition();
    }, TimeSpan.FromMinutes(1)));

    static void SignIn(SFSClient client, ServerHost host)
    {
        client.Connect("127.0.0.1", host.GamePort);
        Wait(client, () => client.IsConnected);
        var parameters = new SFSObject().PutText("deviceUniqueId", "device").PutInt("randomKey", -1).PutInt("accountType", 1);
        client.Send(new SFSRequest.Login("device", "-1local-onlydevice", "local", parameters));
        Wait(client, () => client.MySelf != null);
    }

    [Fact]
    public void A_client_connects_over_a_socket_and_hears_why_it_is_thrown_out()
    {
        using var client = new SFSClient();
        var heard = new List<SFSEvent>();
        client.AddListener(SFSEventType.Connection, heard.Add);
        client.AddListener(SFSEventType.Login, heard.Add);
        client.AddListener(SFSEventType.ConnectionLost, heard.Add);
        SignIn(client, host);
        host.Post(server => server.Players.Online.Single(player => !player.IsComputer).Disconnect(WireDisconnect.Ban));
        Wait(client, () => !client.IsConnected);

        Assert.Equal(["connection", "login", "connectionLost"], heard.Select(e => e.Type));
        Assert.Equal(LossReason.Ban, heard[^1]["reason"]);
    }

    [Fact]
    public void While_the_computer_sleeps_the_games_stand_still()
    {
        const double sleep = 4, noticed = 2.5;
        var (before, after) = (Now(), 0.0);
        var awake = Stopwatch.StartNew();

        host.Post(_ => Thread.Sleep(TimeSpan.FromSeconds(sleep))); // its clock goes on, as that of a sleeping computer may
        SpinWait.SpinUntil(() => (after = Now()) > before);

        Assert.InRange(after - before, 0, awake.Elapsed.TotalSeconds - sleep + noticed);

        double Now()
        {
            var answer = new TaskCompletionSource<double>();
            host.Post(server => answer.SetResult(server.Clock.Now));
            return answer.Task.Result;
        }
    }

    [Fact]
    public void What_an_operator_typed_before_the_end_is_still_done()
    {
        var done = 0;
        using (var other = new ServerHost(new()))
        {
            for (var i = 0; i < 3; i++) other.Post(_ => done++);
        }
        Assert.Equal(3, done);
    }

    [Fact]
    public void What_a_client_says_before_the_end_is_still_heard()
    {
        List<string> heard = [];
        using ManualResetEventSlim isBusy = new(), isEnding = new();
        using var client = new SFSClient();
        using (var other = new ServerHost(new() { Log = Hear, Note = _ => { } }))
        {
            SignIn(client, other);
            using var stranger = new TcpClient("127.0.0.1", other.GamePort);
            stranger.GetStream().Write(new byte[100]);
            isBusy.Wait();
            client.Send(new SFSRequest.Extension("goodbye", new()));
            Task.Delay(100).ContinueWith(_ => isEnding.Set());
        }
        Assert.Contains(heard, line => line.Contains("goodbye"));

        // It comes to the stranger's nonsense after it has looked for words of the client.
        void Hear(string line)
        {
            heard.Add(line);
            isBusy.Set();
            isEnding.Wait();
        }
    }

    [Fact]
    public void A_port_where_nobody_listens_is_a_failed_connection()
    {
        // It takes the port, so that no other test's server comes to listen there.
        using var silent = new Socket(SocketType.Stream, ProtocolType.Tcp);
        silent.Bind(new IPEndPoint(IPAddress.Loopback, 0));
        using var client = new SFSClient();
        SFSEvent answer = null;
        client.AddListener(SFSEventType.Connection, e => answer = e);

        client.Connect("127.0.0.1", ((IPEndPoint)silent.LocalEndPoint).Port);

        Wait(client, () => answer != null);
        Assert.Equal(false, answer["success"]);
        Assert.NotNull(answer["errorMessage"]);
    }

    [Theory]
    [InlineData("GET", "public/server-status?app-id=local&version=0.1.0", 200,
        """{"server-ip":"","a":false,"maintenance":null}""")]
    [InlineData("HEAD", "", 200, "")]
    [InlineData("GET", "nowhere", 404, "Nothing is here")]
    [InlineData("GET", "assets/%2e%2e/secret.txt", 404, "Nothing is here")]
    [InlineData("GET", "assets/..%2fsecret.txt", 404, "Nothing is here")]
    [InlineData("GET", "assets/%2fetc/passwd", 404, "Nothing is here")]
    [InlineData("GET", "assets/%00", 404, "Nothing is here")]
    [InlineData("POST", "BlueBox/CryptoManager", 404, "Nothing is here")]
    public async Task The_web_side_tells_only_what_is_public(string method, string path, int status, string content)
    {
        using var http = Browser();

        var answer = await http.SendAsync(new HttpRequestMessage(new HttpMethod(method), host.WebAddress + path));

        Assert.Equal(status, (int)answer.StatusCode);
        Assert.Equal(content, await answer.Content.ReadAsStringAsync());
    }

    [Fact]
    public async Task A_server_on_all_addresses_names_one_that_can_be_reached()
    {
        ServerOptions made = null;
        using var open = new ServerHost(new() { Address = "0.0.0.0" }, make: options => new(made = options));
        using var http = Browser();

        await http.GetStringAsync(open.WebAddress);

        Assert.Contains(new Uri(open.WebAddress).Host, made.JoinArguments);
        Assert.DoesNotContain("0.0.0.0", made.JoinArguments);
        Assert.True(made.IsReachable); // also on a computer that has no network yet
    }

    [Theory]
    [InlineData("", "")]
    [InlineData("nohup", "> /dev/null 2>&1")]
    [InlineData("", "> /dev/full")]
    public async Task The_program_goes_on_in_the_background_when_nobody_takes_its_lines_until_it_is_stopped(string before, string after)
    {
        if (!OperatingSystem.IsLinux()) return;
        // All of 127.0.0.0/8 is this computer: an address of its own has its ports free, whatever else runs.
        var id = Environment.ProcessId;
        var own = new IPAddress([127, (byte)(id >> 16), (byte)(id >> 8), (byte)id]);
        // Without the limit it would outlive a test run that is killed.
        var server = $"timeout 120 dotnet \"{typeof(ServerHost).Assembly.Location}\" --address {own} --data \"{folder.File("server.db")}\"";
        // "script" gives it a terminal, and "set -m" keeps programs in the background off that, as at a prompt.
        // "bg" continues all of a job, also one that runs.
        var commands = $"set -m; {before} {server} {after} & read end; kill -CONT -$!; sleep 0.2; kill $!; wait";
        var shell = new ProcessStartInfo("script", ["-qc", commands, "/dev/null"])
        {
            RedirectStandardInput = true,
            RedirectStandardOutput = true,
            Environment = { ["SHELL"] = "/bin/sh" },
        };
        using var program = Process.Start(shell)!;
        using var http = Browser();
        using var patience = new CancellationTokenSource(TimeSpan.FromMinutes(1));
        try
        {
            var address = $"http://{own}:{ServerHost.UsualWebPort}/";
            for (var answers = 0; answers < 2; await Task.Delay(50, patience.Token))
            {
                try
                {
                    await http.GetStringAsync(address, patience.Token);
                    answers++;
                }
                catch (HttpRequestException) { } // it isn't there yet
            }
        }
        finally
        {
            program.StandardInput.WriteLine();
            Assert.True(program.WaitForExit(TimeSpan.FromMinutes(1)), "It has not ended");
        }
        Assert.False(File.Exists(folder.File("server.db-wal")), "The players' file isn't whole");
    }

    [Fact]
    public async Task A_large_picture_arrives_whole()
    {
        using var http = Browser();

        Assert.Equal(3_000_000, (await http.GetByteArrayAsync(host.WebAddress + "assets/a%20b.png")).Length);
    }
}
