using System.Text.Encodings.Web;
using System.Text.Json;
using Microsoft.Data.Sqlite;
using SQLitePCL;

namespace Tarvo.LocalServer;

/// <summary>
/// What lasts: players, and typed state by owner. Owner 0 is the server itself. A state is written whole whenever it has
/// changed, so what players can make long has a part for each thing that it is about. Only <see cref="Save"/> writes: all or nothing.
/// </summary>
sealed class Storage : IDisposable
{
    const int FirstPlayerId = 1001;

    // Nothing of it stands in a web page, so letters of all scripts are written as they are.
    static readonly JsonSerializerOptions options = new() { Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping };

    readonly Dictionary<Key, (object State, string Saved)> loaded = [];
    readonly Action<string> log;
    readonly DataCopy? copy;
    SqliteCommand? load;
    int nextPlayerId;

    /// <summary>Players whose accounts were deleted. State that still comes for them isn't kept.</summary>
    readonly HashSet<int> erased = [];

    // Not saved yet.
    readonly HashSet<Key> touched = [];
    readonly Dictionary<int, bool> newPlayers = [];
    readonly Dictionary<string, int> newLogins = [];
    readonly Dictionary<Key, string> unreadable = [];
    readonly List<int> deletions = [];

    readonly record struct Key(int Owner, Type Kind, int Part)
    {
        // A class that is renamed loses what was stored, so its name is chosen with care.
        public string Name => (Kind.DeclaringType == null ? "" : $"{Kind.DeclaringType.Name}.") + Kind.Name + (Part == 0 ? "" : $" {Part}");
    }

    public Storage(ServerOptions server)
    {
        log = server.Log;
        (Database, TroubleAtStart) = DataFile.Open(server);
        if (Database.DataSource is { Length: > 0 } file) copy = new(Database, file, log);
        nextPlayerId = Convert.ToInt32(Database.Ask("SELECT coalesce(max(id) + 1, $1) FROM players", FirstPlayerId));
    }

    public SqliteConnection Database { get; }
    public DataTrouble TroubleAtStart { get; }

    public List<(int Id, bool IsComputer)> Players()
    {
        using var command = Database.Command("SELECT id, is_computer FROM players ORDER BY id");
        using var rows = command.ExecuteReader();
        List<(int, bool)> players = [];
        while (rows.Read()) players.Add((rows.GetInt32(0), rows.GetBoolean(1)));
        return players;
    }

    public int AddPlayer(bool isComputer)
    {
        newPlayers[nextPlayerId] = isComputer;
        return nextPlayerId++;
    }

    /// <summary>The player whom a login opens; 0 when there is none.</summary>
    public int FindLogin(string login)
    {
        if (!newLogins.TryGetValue(login, out var player))
            player = Convert.ToInt32(Database.Ask("SELECT player FROM logins WHERE login = $1", login));
        return erased.Contains(player) ? 0 : player;
    }

    public void AddLogin(string login, int player) => newLogins[login] = player;

    /// <summary>Forgets a player's logins and state. The id stays taken.</summary>
    public void Erase(int player)
    {
        foreach (var key in loaded.Keys.Where(key => key.Owner == player).ToList())
        {
            loaded.Remove(key);
            touched.Remove(key);
            unreadable.Remove(key);
        }
        erased.Add(player);
        deletions.Add(player);
    }

    /// <summary>The owner's state of one kind, new at first. Changes to it are kept at the end of the step.</summary>
    public T Get<T>(int owner, int part = 0) where T : class, new()
    {
        var state = Look<T>(owner, part);
        touched.Add(new(owner, typeof(T), part));
        return state;
    }

    /// <summary>The same for who changes nothing: a ranking looks at everybody, and comparing all their states would take long.</summary>
    public T Look<T>(int owner, int part = 0) where T : class, new()
    {
        var key = new Key(owner, typeof(T), part);
        if (!loaded.TryGetValue(key, out var known))
        {
            var saved = erased.Contains(owner) ? null : Load(key);
            var state = saved == null ? new T() : Read<T>(key, saved);
            loaded[key] = known = (state, saved ?? Write(key, state)); // what is still as new takes no place in the file
        }
        return (T)known.State;
    }

    string? Load(Key key)
    {
        load ??= Database.Command("SELECT CAST(json AS TEXT) FROM state WHERE owner = $1 AND kind = $2", 0, "");
        (load.Parameters[0].Value, load.Parameters[1].Value) = (key.Owner, key.Name);
        return (string?)load.ExecuteScalar();
    }

    static string Write(Key key, object state) => JsonSerializer.Serialize(state, key.Kind, options);

    /// <summary>What can't be read, because it is damaged or from another version, is put aside, and its owner begins anew there.</summary>
    T Read<T>(Key key, string saved) where T : class, new()
    {
        try
        {
            return JsonSerializer.Deserialize<T>(saved, options) ?? new T();
        }
        catch (Exception e) when (e is JsonException or FormatException or IOException or InvalidDataException)
        {
            log($"The {key.Name} of player {key.Owner} can't be read and was put aside: {e.Message}");
            unreadable[key] = saved;
            touched.Add(key);
            return new T();
        }
    }

    /// <exception cref="SqliteException">Nothing was written, and the next call tries all of it again.</exception>
    public void Save()
    {
        var accountChanges = newPlayers.Count + newLogins.Count + deletions.Count;
        if (touched.Count + accountChanges == 0) return;
        var changed = touched.Where(key => !erased.Contains(key.Owner)).Select(key => (Key: key, Json: Write(key, loaded[key].State)))
            .Where(state => state.Json != loaded[state.Key].Saved).ToList();
        try
        {
            if (changed.Count + accountChanges > 0) Commit(changed);
        }
        catch (SqliteException e) when (e.SqliteErrorCode == raw.SQLITE_FULL)
        {
            copy?.MakeRoom();
            throw;
        }

        foreach (var (key, json) in changed) loaded[key] = (loaded[key].State, json);
        touched.Clear();
        newPlayers.Clear();
        newLogins.Clear();
        unreadable.Clear();
        deletions.Clear();
    }

    /// <summary>Goes on with the copy of the file, if there has to be a new one.</summary>
    public void Copy() => copy?.Continue();

    public void RenewCopy() => copy?.Renew();

    public void Dispose()
    {
        copy?.Dispose();
        load?.Dispose();
        Database.Dispose();
    }

    void Commit(List<(Key Key, string Json)> changed)
    {
        using var transaction = Database.BeginTransaction();
        foreach (var (id, isComputer) in newPlayers) Database.Run("INSERT INTO players (id, is_computer) VALUES ($1, $2)", id, isComputer);
        foreach (var (login, player) in newLogins) Database.Run("REPLACE INTO logins (login, player) VALUES ($1, $2)", login, player);
        foreach (var player in deletions) Database.Run("DELETE FROM logins WHERE player = $1; DELETE FROM state WHERE owner = $1", player);
        foreach (var (key, json) in unreadable) Write(key.Owner, $"{key.Name} put aside", json);
        foreach (var (key, json) in changed) Write(key.Owner, key.Name, json);
        if (deletions.Count > 0) copy?.Withdraw();
        transaction.Commit();
    }

    void Write(int owner, string kind, string json) =>
        Database.Run("INSERT OR REPLACE INTO state (owner, kind, json) VALUES ($1, $2, $3)", owner, kind, json);
}
