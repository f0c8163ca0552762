using System.Net;
using System.Text.Json.Serialization;

namespace Tarvo.LocalServer;

/// <summary>
/// A game server for many clients. It has no thread and no clock of its own: everything happens in <see cref="Step"/>.
/// <see cref="ServerHost"/> runs one on real ports; a test gives it connections in memory and calls the steps itself.
/// What players can do stands in the <see cref="Feature"/>s.
/// </summary>
public sealed class GameServer : IDisposable
{
    /// <summary>More than a client can have on their way when its connection breaks.</summary>
    const int MostRemembered = 50;

    static readonly TimeSpan shortestSleep = TimeSpan.FromMinutes(2);

    readonly List<Session> sessions = [];
    readonly Dictionary<int, Room> rooms = [];
    readonly Dictionary<string, Action<Player, SFSObject>> commands = [];
    readonly Outbox outbox = new();
    readonly Saving saving;
    long? commandId;
    int lastId;

    public GameServer(ServerOptions? options = null)
    {
        Options = options ?? new ServerOptions();
        Clock = new ServerClock(Options.Start, Options.TimeZone);
        Features = [.. typeof(GameServer).Assembly.GetTypes()
            .Where(type => type.IsSubclassOf(typeof(Feature)) && !type.IsAbstract)
            .OrderBy(type => type.FullName, StringComparer.Ordinal)
            .Select(type => (Feature)Activator.CreateInstance(type)!)];
        foreach (var feature in Features)
        {
            feature.Server = this;
            foreach (var (command, handler) in feature.Commands) commands.Add(command, handler);
        }
        Get<EconomyFile>().ReadChanges();
        Storage = new Storage(Options);
        saving = Get<Saving>();
        Players = new Players(this);
        Web = new Web(this);
        foreach (var feature in Features) feature.Start();
        PlanNewDay();
    }

    public ServerOptions Options { get; }
    public ServerClock Clock { get; }
    public Random Random => Options.Random;
    public IReadOnlyList<Feature> Features { get; }
    public Players Players { get; }
    public IReadOnlyCollection<Room> Rooms => rooms.Values;

    /// <summary>The addresses that clients ask over HTTP.</summary>
    public Web Web { get; }

    /// <summary>What an operator or a test can do to the players.</summary>
    public Operator Operator => Get<Operator>();

    /// <summary>An error of our own, not of a client; the server goes on after it. One that nobody hears is logged.</summary>
    public event Action<Exception>? Failed;

    /// <summary>Whether the command that runs now has an id, by which a repetition is known.</summary>
    internal bool HasId => commandId != null;

    internal Storage Storage { get; }
    internal IReadOnlyList<Session> Sessions => sessions;

    public T Get<T>() where T : Feature => Features.OfType<T>().Single();

    /// <summary>State of the server itself, kept like that of a player.</summary>
    public T State<T>(int about = 0) where T : class, new() => Storage.Get<T>(0, about);

    /// <summary>A number that nothing else in the stored state has: for letters, requests, rewards and the like.</summary>
    public int NewNumber() => ++State<LastNumber>().Value;

    public Room? Room(int id) => rooms.GetValueOrDefault(id);

    public Room Open(string name, string group, int maxPlayers)
    {
        var room = new Room(this, name, group, maxPlayers);
        return rooms[room.Id] = room;
    }

    /// <summary>
    /// Answers the command that runs now, and again when the client repeats it: the connection may break before the answer has arrived.
    /// </summary>
    /// <param name="tell">
    /// Sends the answer and changes nothing. It is kept, so it mustn't use the command's parameters, which a client can make large.
    /// </param>
    public void Answer(Player player, Action tell)
    {
        tell();
        if (commandId is { } id) player.State<Requests>().Answers[id] = tell;
    }

    /// <summary>Takes the server's end of a new connection.</summary>
    /// <param name="address">Where it comes from.</param>
    public void Accept(ITransport transport, IPAddress address)
    {
        if (sessions.Count >= Options.MaxPlayers * 2 && sessions.Find(session => session.Player == null) is { } idle)
        {
            // A connection on which nobody has signed in makes room.
            sessions.Remove(idle);
            idle.Dispose();
        }
        sessions.Add(new Session(this, outbox.Carry(transport), address));
    }

    /// <summary>Advances the clock, does what is due, and answers everything that has arrived. The answers leave after the save.</summary>
    public void Step(double seconds)
    {
        outbox.Hold();
        Clock.Advance(seconds, Guard);
        for (var i = 0; i < sessions.Count; i++)
        {
            if (!sessions[i].Step()) sessions.RemoveAt(i--);
        }
        Web.Step();
        if (saving.Save()) outbox.Release();
        saving.Copy();
    }

    public void Dispose()
    {
        outbox.Hold();
        foreach (var session in sessions) session.Dispose();
        if (!saving.Save()) outbox.Withdraw();
        outbox.Release();
        Web.Dispose();
        Storage.Dispose();
    }

    /// <summary>
    /// Follows the computer's clock after a sleep, or when somebody has set it, as soon as nobody is in a game: that goes on where it was.
    /// Clients count on from what they were told before, so all of them have to sign in again. Until then they were away.
    /// </summary>
    public void CatchUp(DateTimeOffset now)
    {
        var missed = now + Clock.Lead - Clock.UtcNow;
        if (missed.Duration() < shortestSleep || Players.People.Any(player => player.Room is { IsPlaying: true })) return;
        foreach (var session in sessions) session.Disconnect(null);
        Clock.Skip(missed);
        Step(0);
    }

    /// <summary>The latest requests of a player's clients, as far as they have an id.</summary>
    sealed class Requests
    {
        public List<long> Ids { get; set; } = [];

        /// <summary>What sends each answer again, by the request's id. A restart of the server forgets them.</summary>
        [JsonIgnore]
        public Dictionary<long, Action> Answers { get; } = [];
    }

    sealed class LastNumber
    {
        public int Value { get; set; }
    }

    void PlanNewDay() => Clock.After(Clock.UntilTomorrow / 1000.0 + 1, () =>
    {
        PlanNewDay();
        // The players' days begin one after the other: all at once, they would hold up every table.
        const double secondsBetween = 0.02;
        foreach (var (place, player) in Players.People.Index()) Clock.After(place * secondsBetween, () => BeginDay(player));
    });

    void BeginDay(Player player)
    {
        foreach (var feature in Features) Guard(() => feature.NewDay(player));
        // Only from the settings does a client learn of the next tournament and of new offers.
        player.Send(SET_GAME_SETTINGS, SignInAnswer.Settings(this, player));
    }

    internal int NextId() => ++lastId;
    internal bool Forget(Room room) => rooms.Remove(room.Id);

    /// <summary>Runs a player's command. A player who sends nonsense gets nothing, and disturbs nobody.</summary>
    internal void Run(Player player, string command, SFSObject parameters)
    {
        if (!commands.TryGetValue(command, out var handler))
        {
            LogClient($"Player {player.Id} sent the unknown command \"{command}\"");
            return;
        }
        Guard(() =>
        {
            try
            {
                commandId = parameters.Has(RequestTracking.ID) ? parameters.Long(RequestTracking.ID) : null;
                if (commandId is not { } id || !IsRepeated(player, id)) handler(player, parameters);
            }
            catch (InvalidCastException e)
            {
                LogClient($"Player {player.Id} sent a wrong \"{command}\": {e.Message}");
            }
            catch (Exception e)
            {
                throw new InvalidOperationException($"\"{command}\" of player {player.Id} has failed: {e.Message}", e);
            }
        });
    }

    /// <summary>After a lost connection clients send again what they don't know to have arrived. Only the answer is repeated.</summary>
    static bool IsRepeated(Player player, long id)
    {
        var known = player.State<Requests>();
        if (known.Ids.Contains(id))
        {
            known.Answers.GetValueOrDefault(id)?.Invoke();
            return true;
        }
        known.Ids.Add(id);
        if (known.Ids.Count > MostRemembered)
        {
            known.Answers.Remove(known.Ids[0]);
            known.Ids.RemoveAt(0);
        }
        return false;
    }

    /// <summary>Logs what a client has done wrong.</summary>
    internal void LogClient(string text) => Get<ClientLog>().Log(text);

    /// <summary>Logs what a client has told, or what has happened to it.</summary>
    internal void NoteClient(string text) => Get<ClientLog>().Note(text);

    internal void Guard(Action action)
    {
        try
        {
            action();
        }
        catch (Exception e)
        {
            if (Failed == null) Options.Log($"An error of the server: {e}");
            else Failed(e);
        }
    }
}
