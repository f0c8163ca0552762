using System.Text.Encodings.Web;
using System.Text.Json;
using Microsoft.Data.Sqlite;

namespace Tarvo.LocalServer;

/// <summary>
/// What lasts: players, and typed state by owner. Owner 0 is the server itself. A state is written whole whenever it has
/// changed, so what players can make long has a part for each thing that it is about.
/// </summary>
sealed class Store : IDisposable
{
    // Nothing of it stands in a web page, so letters of all scripts are written as they are.
    static readonly JsonSerializerOptions options = new() { Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping };

    readonly SqliteConnection database;
    readonly Dictionary<(int Owner, Type Kind, int Part), (object State, string Saved)> loaded = [];
    readonly HashSet<(int Owner, Type Kind, int Part)> touched = [];
    readonly Action<string> log;

    public Store(string? file, Action<string> log)
    {
        this.log = log;
        if (file != null) Directory.CreateDirectory(Path.GetDirectoryName(Path.GetFullPath(file))!);
        var source = new SqliteConnectionStringBuilder { DataSource = file ?? ":memory:", Pooling = false, DefaultTimeout = 1 };
        database = new SqliteConnection(source.ToString());
        try
        {
            database.Open();
            // The lock is for good: what a server holds in memory must not be changed by another one behind its back.
            Run("PRAGMA locking_mode = EXCLUSIVE");
            // Letters of players are in it: nobody else on this computer may read them.
            if (file != null && !OperatingSystem.IsWindows()) File.SetUnixFileMode(file, UnixFileMode.UserRead | UnixFileMode.UserWrite);
            Run("PRAGMA journal_mode = WAL");
            Run("""
                PRAGMA synchronous = NORMAL;
                CREATE TABLE IF NOT EXISTS players (id INTEGER PRIMARY KEY, is_computer INTEGER NOT NULL);
                CREATE TABLE IF NOT EXISTS logins (login TEXT PRIMARY KEY, player INTEGER NOT NULL REFERENCES players) WITHOUT ROWID;
                CREATE TABLE IF NOT EXISTS state (owner INTEGER, kind TEXT, json TEXT NOT NULL, PRIMARY KEY (owner, kind)) WITHOUT ROWID;
                """);
        }
        catch (SqliteException e)
        {
            database.Dispose();
            throw new IOException($"The players' file can't be used, perhaps because another server has it: {file}", e);
        }
    }

    public List<(int Id, bool IsComputer)> Players()
    {
        using var command = Command("SELECT id, is_computer FROM players ORDER BY id");
        using var rows = command.ExecuteReader();
        List<(int, bool)> players = [];
        while (rows.Read()) players.Add((rows.GetInt32(0), rows.GetBoolean(1)));
        return players;
    }

    public int AddPlayer(bool isComputer)
    {
        using var command = Command(
            "INSERT INTO players (id, is_computer) SELECT coalesce(max(id), 1000) + 1, $1 FROM players RETURNING id", isComputer);
        return Convert.ToInt32(command.ExecuteScalar());
    }

    /// <summary>The player whom a login opens; 0 when there is none.</summary>
    public int FindLogin(string login)
    {
        using var command = Command("SELECT player FROM logins WHERE login = $1", login);
        return Convert.ToInt32(command.ExecuteScalar());
    }

    public void AddLogin(string login, int player) => Run("INSERT INTO logins (login, player) VALUES ($1, $2)", login, player);

    /// <summary>Forgets a player's logins and state. The id stays taken.</summary>
    public void Erase(int player)
    {
        foreach (var key in loaded.Keys.Where(key => key.Owner == player).ToList())
        {
            loaded.Remove(key);
            touched.Remove(key);
        }
        Run("PRAGMA secure_delete = ON; DELETE FROM logins WHERE player = $1; DELETE FROM state WHERE owner = $1", player);
    }

    /// <summary>The owner's state of one kind, new at first. Changes to it are kept at the end of the turn.</summary>
    public T Get<T>(int owner, int part = 0) where T : class, new()
    {
        var key = (owner, typeof(T), part);
        touched.Add(key);
        if (loaded.TryGetValue(key, out var known)) return (T)known.State;

        using var command = Command("SELECT json FROM state WHERE owner = $1 AND kind = $2", owner, NameOf(typeof(T), part));
        var saved = (string?)command.ExecuteScalar() ?? "";
        var state = saved == "" ? new T() : Read<T>(owner, part, saved);
        loaded[key] = (state, saved);
        return state;
    }

    /// <summary>What can't be read, because it is damaged or from another version, is put aside, and its owner begins anew there.</summary>
    T Read<T>(int owner, int part, string saved) where T : class, new()
    {
        var kind = NameOf(typeof(T), part);
        try
        {
            return JsonSerializer.Deserialize<T>(saved, options) ?? new T();
        }
        catch (JsonException e)
        {
            log($"The {kind} of player {owner} can't be read and was put aside: {e.Message}");
            Write(owner, $"{kind} put aside", saved);
            return new T();
        }
    }

    public void Save()
    {
        if (touched.Count == 0) return;
        using var transaction = database.BeginTransaction();
        foreach (var key in touched)
        {
            var (state, saved) = loaded[key];
            var json = JsonSerializer.Serialize(state, key.Kind, options);
            if (json == saved) continue;
            Write(key.Owner, NameOf(key.Kind, key.Part), json);
            loaded[key] = (state, json);
        }
        transaction.Commit();
        touched.Clear();
    }

    public void Dispose()
    {
        Save();
        database.Dispose();
    }

    void Write(int owner, string kind, string json) =>
        Run("INSERT OR REPLACE INTO state (owner, kind, json) VALUES ($1, $2, $3)", owner, kind, json);

    // A class that is renamed loses what was stored, so its name is chosen with care.
    static string NameOf(Type kind, int part)
    {
        var name = kind.DeclaringType == null ? kind.Name : $"{kind.DeclaringType.Name}.{kind.Name}";
        return part == 0 ? name : $"{name} {part}";
    }

    void Run(string sql, params object[] values)
    {
        using var command = Command(sql, values);
        command.ExecuteNonQuery();
    }

    SqliteCommand Command(string sql, params object[] values)
    {
        var command = database.CreateCommand();
        command.CommandText = sql;
        for (var i = 0; i < values.Length; i++) command.Parameters.AddWithValue($"${i + 1}", values[i]);
        return command;
    }
}
