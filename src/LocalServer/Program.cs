using System.Globalization;
using Tarvo.LocalServer;

var options = new ServerOptions { DataFile = ServerOptions.OwnDataFile, Log = Console.WriteLine };
// The game reads its key there too.
if (Environment.GetEnvironmentVariable("TARVO_LOGIN_KEY") is { Length: > 0 } key) options = options with { LoginKey = key };
int gamePort = 9933, webPort = 8090;
for (var i = 0; i < args.Length; i += 2)
{
    var value = args.ElementAtOrDefault(i + 1) ?? "";
    switch (args[i])
    {
        case "--port": gamePort = int.Parse(value, CultureInfo.InvariantCulture); break;
        case "--web-port": webPort = int.Parse(value, CultureInfo.InvariantCulture); break;
        case "--address": options = options with { Address = value }; break;
        case "--zone": options = options with { Zone = value }; break;
        case "--data": options = options with { DataFile = value }; break;
        case "--seed": options = options with { Random = new Random(int.Parse(value, CultureInfo.InvariantCulture)) }; break;
        default:
            Console.WriteLine("Options: --port 9933  --web-port 8090  --address 127.0.0.1  --zone local  --data FILE  --seed NUMBER");
            return 1;
    }
}

using var host = new ServerHost(options, gamePort, webPort);
host.Post(_ => Console.WriteLine($"""
    Games on {options.Address}:{host.GamePort}, web on {host.WebAddress}, players in {options.DataFile}
    Type "help" for what you can do to the players, or "quit".
    """));
while (true)
{
    var line = Console.ReadLine();
    if (line == "quit") return 0;
    if (line == null) Thread.Sleep(Timeout.Infinite); // nobody types: it runs until it is stopped
    host.Post(server => Console.WriteLine(server.Switches.Run(line!)));
}
