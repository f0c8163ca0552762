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

    /// <summary>States that nobody has asked for lately. Whoever still holds one must also get the same one again.</summary>
    readonly Dictionary<Key, WeakReference> released = [];

    /// <summary>What somebody has asked for since the last <see cref="Release"/>.</summary>
    readonly HashSet<Key> recent = [];

    /// <summary>By the kind of state.</summary>
    readonly Dictionary<Type, ISurvey> surveys = [];
    bool hasSurveyed;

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
        foreach (var key in loaded.Keys.Concat(released.Keys).Where(key => key.Owner == player).ToList())
        {
            loaded.Remove(key);
            released.Remove(key);
            touched.Remove(key);
            unreadable.Remove(key);
        }
        foreach (var survey in surveys.Values) survey.Forget(player);
        erased.Add(player);
        deletions.Add(player);
    }

    /// <summary>The owner's state of one kind, new at first. Changes to it are kept at the end of the step.</summary>
    public T Get<T>(int owner, int part = 0) where T : class, new()
    {
        var key = new Key(owner, typeof(T), part);
        if (!loaded.TryGetValue(key, out var known))
        {
            var saved = erased.Contains(owner) ? null : Load(key);
            var state = released.Remove(key, out var old) ? (T?)old.Target : null;
            state ??= saved == null ? new T() : Read<T>(key, saved);
            loaded[key] = known = (state, saved ?? Write(key, new T())); // what is still as new takes no place in the file
        }
        touched.Add(key);
        return (T)known.State;
    }

    /// <summary>
    /// Lets go of what nobody has asked for since the last call: it can be read again. The server's own state stays, because others
    /// hold parts of it, such as a table its stakes.
    /// </summary>
    public void Release()
    {
        foreach (var (key, state) in released)
        {
            if (!state.IsAlive) released.Remove(key);
        }
        foreach (var (key, (state, _)) in loaded)
        {
            if (key.Owner == 0 || recent.Contains(key) || touched.Contains(key)) continue;
            loaded.Remove(key);
            released[key] = new(state);
        }
        recent.Clear();
        loaded.TrimExcess();
        released.TrimExcess();
        recent.TrimExcess();
    }

    /// <inheritdoc cref="Survey{TState, TFact}"/>
    public Survey<TState, TFact> Survey<TState, TFact>(Func<TState, TFact?> read, string sign = "") where TState : class
    {
        if (hasSurveyed) throw new InvalidOperationException("It comes too late: the others have read the file");
        var survey = new Survey<TState, TFact>(this, read, sign);
        surveys.Add(typeof(TState), survey);
        return survey;
    }

    /// <summary>Adds to the surveys what has changed since the last save. The first time, all of them read the file together.</summary>
    public void UpdateSurveys()
    {
        if (!hasSurveyed) ReadSurveys();
        hasSurveyed = true;
        foreach (var key in touched)
        {
            if (key.Part == 0 && surveys.TryGetValue(key.Kind, out var survey) && !erased.Contains(key.Owner))
                survey.Note(key.Owner, loaded[key].State);
        }
    }

    void ReadSurveys()
    {
        var kinds = surveys.Keys.ToDictionary(kind => new Key(0, kind, 0).Name);
        using var command = Database.Command(
            "SELECT owner, kind, CAST(json AS TEXT) FROM state WHERE kind IN (SELECT value FROM json_each($1))",
            JsonSerializer.Serialize(kinds.Keys));
        using var rows = command.ExecuteReader();
        while (rows.Read())
        {
            var (kind, json) = (kinds[rows.GetString(1)], rows.GetString(2));
            var survey = surveys[kind];
            if (!json.Contains(survey.Sign, StringComparison.Ordinal)) continue;
            try
            {
                if (JsonSerializer.Deserialize(json, kind, options) is { } state) survey.Note(rows.GetInt32(0), state);
            }
            catch (Exception e) when (IsUnreadable(e)) { } // its owner begins anew there
        }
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
        catch (Exception e) when (IsUnreadable(e))
        {
            log($"The {key.Name} of player {key.Owner} can't be read and was put aside: {e.Message}");
            unreadable[key] = saved;
            return new T();
        }
    }

    static bool IsUnreadable(Exception e) => e is JsonException or FormatException or IOException or InvalidDataException;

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
        if (hasSurveyed) UpdateSurveys();
        recent.UnionWith(touched);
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
        foreach (var player in deletions) Database.Forget(player);
        foreach (var (key, json) in unreadable) Write(key.Owner, $"{key.Name} put aside", json);
        foreach (var (key, json) in changed) Write(key.Owner, key.Name, json);
        if (deletions.Count > 0) copy?.Forget(deletions);
        transaction.Commit();
    }

    void Write(int owner, string kind, string json) =>
        Database.Run("INSERT OR REPLACE INTO state (owner, kind, json) VALUES ($1, $2, $3)", owner, kind, json);
}
