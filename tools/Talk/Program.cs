/*
 * Plays the game's client in a console: it signs in as a guest, prints the log and sends typed
 * requests. The main loop steps the engine until isOver is set or the time is up, while Finish and
 * Lose react to the sign-in and to a lost connection. A second thread reads the keyboard and
 * passes requests on through engine.Post. The exit code is 1 when isOver ended the loop, 0 when
 * time ran out and 2 for wrong options.
 */
using System.Diagnostics;
using System.Globalization;
using System.Text.Json;
using Tarvo.App;
using Tarvo.Engine;
using Tarvo.Game.Foundation.Configs;
using Tarvo.Game.Server.Connection;
using Tarvo.Game.Server.Rooms;
using Tarvo.Game.SignIn;
using Tarvo.Game.Start;
using Tarvo.Protocol;
using Tarvo.Protocol.Names;
using Tarvo.Talk;

// The game without a window: signs a guest in, shows every message and sends what is typed.
string? server = null, web = null;
var seconds = double.PositiveInfinity;
for (var i = 0; i < args.Length; i += 2)
{
    // A missing value becomes empty text, which each condition below refuses, so the usage is
    // printed.
    var value = args.ElementAtOrDefault(i + 1) ?? "";
    switch (args[i])
    {
        case "--server" when value.Split(':') is [_, var port] && int.TryParse(port, out _): server = value; break;
        case "--web" when value.EndsWith('/'): web = value; break;
        case "--for" when double.TryParse(value, CultureInfo.InvariantCulture, out seconds): break;
        default:
            Console.WriteLine("Options: --server HOST:PORT (without it, one is started)  --web http://HOST:8090/  --for SECONDS");
            return 2;
    }
}

using var engine = new GameEngine(new() { Clock = TimeProvider.System, Random = Random.Shared });
using var entered = engine.Enter();
engine.Log.Written += line => Console.WriteLine(line.Level == LogLevel.Info ? line.Text : $"{line.Level}: {line.Text}");
// The web address counts only together with --server; without --web it is made from the same host
// and port 8090.
if (server?.Split(':') is [var host, var gamePort]) Configuration.UseServer(host, int.Parse(gamePort), web ?? $"http://{host}:8090/");
using var own = server == null ? OwnServer.Start(dataFile: null) : null;

bool isOver = false, wasIn = false;
var clock = Stopwatch.StartNew();
engine.Post(Start);
// Each step gets the real time since the one before, sleep included: rounds at 1.00 and 1.03 s
// give a step of 0.03.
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
    GameClient.Start();
    SignInChannels.AuthFlowFinish.AddListener(Finish);
    ServerChannels.OnConnectionLost.AddListener(Lose);
    // Comes after the listeners, so that no outcome of the sign-in can be missed.
    LoginHelper.Instance.LoginToGame(LOGIN_TYPES.GUEST);
}

void Finish(LoginFlowCompleteView end)
{
    if (end.IsSuccess)
    {
        Console.WriteLine($"signed in as {new UserParser(ConnectionManager.LobbyUser).Name}");
        // Started at the first sign-in only, or two threads would compete for the typed lines. As
        // a background thread it can't keep the program alive while it waits for input.
        if (!wasIn) new Thread(ReadLines) { IsBackground = true }.Start();
        wasIn = true;
    }
    else
    {
        Console.WriteLine($"not signed in: {end.Error}. {end.InfoBoxArg?.Message}");
        // A failure ends the program only if no sign-in has succeeded before.
        isOver = !wasIn;
    }
}

void Lose(ConnectionLostViewModel loss)
{
    Console.WriteLine($"connection lost: {loss.Reason}");
    isOver = loss.Reason != LossReason.Unknown;
}

void ReadLines()
{
    // The end of the input ends this thread, not the program.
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
