using System.Diagnostics;
using System.Globalization;
using System.Text.Json;
using Tarvo.Engine;
using Tarvo.Game.Foundation.Configs;
using Tarvo.Game.Foundation.Texts;
using Tarvo.Game.Server;
using Tarvo.Game.Server.SignIn;
using Tarvo.Game.Shell;
using Tarvo.LocalServer;
using Tarvo.Protocol.Names;
using Tarvo.Talk;

// The game without a window: signs a guest in, shows every message and sends what is typed.
CultureInfo.DefaultThreadCurrentCulture = CultureInfo.CurrentCulture = CultureInfo.InvariantCulture;
string? server = null, web = null;
var seconds = double.PositiveInfinity;
for (var i = 0; i < args.Length; i += 2)
{
    var value = args.ElementAtOrDefault(i + 1) ?? "";
    switch (args[i])
    {
        case "--server" when value.Split(':').Length == 2: server = value; break;
        case "--web": web = value; break;
        case "--for" when double.TryParse(value, out seconds): break;
        default:
            Console.WriteLine("Options: --server HOST:PORT (without it, one is started)  --web http://HOST:8090/  --for SECONDS");
            return 2;
    }
}

using var own = server == null ? new ServerHost(new ServerOptions()) : null;
using var engine = new GameEngine(new() { Clock = TimeProvider.System, Random = Random.Shared, Storage = new(server == null ? null : DataFile()) });
engine.Log.Written += line => Console.WriteLine(line.Level == LogLevel.Info ? line.Text : $"{line.Level}: {line.Text}");
var isOver = false;
engine.Post(Start);

var clock = Stopwatch.StartNew();
for (var last = 0.0; !isOver && last < seconds;)
{
    var now = clock.Elapsed.TotalSeconds;
    engine.Step(now - last);
    last = now;
    Thread.Sleep(20);
}
return isOver ? 1 : 0;

void Start()
{
    if (own != null) Configuration.UseServer("127.0.0.1", own.GamePort, own.WebPort, $"http://127.0.0.1:{own.WebPort}/");
    else if (server!.Split(':') is [var host, var port]) Configuration.UseServer(host, int.Parse(port), 8888, web ?? $"http://{host}:8090/");
    Localization.Init(asyncMode: false);
    SignInChannels.AuthFlowFinish.AddListener(Finish);
    ServerChannels.OnConnectionLost.AddListener(loss =>
    {
        Console.WriteLine($"connection lost: {loss.Reason}");
        isOver = true;
    });
    LoginHelper.Instance.LoginToGame(LOGIN_TYPES.GUEST);
}

void Finish(LoginFlowCompleteView end)
{
    if (end.IsSuccess)
    {
        Console.WriteLine($"signed in as {new UserParser(ConnectionManager.LobbyUser).Name}");
        new Thread(ReadLines) { IsBackground = true }.Start();
    }
    else
    {
        Console.WriteLine($"not signed in: {end.Error}. {end.InfoBoxArg?.Message}");
        isOver = true;
    }
}

void ReadLines()
{
    while (Console.ReadLine() is { } line)
    {
        if (line.Trim() == "") continue;
        try
        {
            var request = TypedRequest.Parse(line.Trim());
            engine.Post(request.Send);
        }
        catch (JsonException)
        {
            Console.WriteLine("Type a command with its parameters: playcard {\"cardId\": 3}");
        }
    }
}

static string DataFile() => Path.Combine(Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData), "Tarvo", "talk.txt");
