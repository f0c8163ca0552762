using System.Formats.Tar;
using System.Globalization;
using Microsoft.Data.Sqlite;

namespace Tarvo.LocalServer;

/// <summary>Opens the database behind the <see cref="Storage"/>, whatever state its file is in.</summary>
static class DataFile
{
    /// <summary>
    /// Of what is stored. Raise it when older games couldn't read or keep something, such as a new product, ranking or property:
    /// they then leave the file alone and tell the player to update.
    /// </summary>
    const long Version = 1;

    // SQLite's codes for a file with other tables, a damaged one, and one that is no database.
    static readonly int[] damageCodes = [1, 11, 26];

    /// <summary>SQLite's code for a file that another program has opened.</summary>
    const int TakenCode = 5;

    /// <summary>Stands among the first bytes of every players' file, or of its journal when a server was killed early.</summary>
    static ReadOnlySpan<byte> Mark => "logins (login TEXT PRIMARY KEY"u8;

    const int MarkedBytes = 1 << 16;

    /// <exception cref="IOException">The file can't be had, and the options don't allow to go on without it.</exception>
    public static (SqliteConnection Database, DataTrouble Trouble) Open(ServerOptions options)
    {
        if (options.DataFile is not { } file) return (Connect(null), options.DataTrouble);
        try
        {
            return OpenFile(file, options);
        }
        catch (Exception e) when (e is SqliteException or IOException or UnauthorizedAccessException or NotSupportedException)
        {
            var reason = e is SqliteException { SqliteErrorCode: TakenCode } ? "The game, or another server, has it open" : e.Message;
            var text = $"The players' file can't be used: {file} ({reason})";
            if (!options.RunsWithoutDataFile) throw new IOException(text, e);
            options.Log(text);
            return (Connect(null), e is NotSupportedException ? DataTrouble.NewerVersion : DataTrouble.FileUnavailable);
        }
    }

    static (SqliteConnection, DataTrouble) OpenFile(string file, ServerOptions options)
    {
        if (Directory.Exists(file)) throw new IOException("It is a folder");
        Directory.CreateDirectory(Path.GetDirectoryName(Path.GetFullPath(file))!);
        if (File.Exists(file) && !IsRegular(file)) throw new IOException("It is a device or the like");
        if (File.Exists(file) && !options.IsOwnDataFile && !IsOurs(file)) throw new IOException("Another program has written it");
        var copy = DataCopy.NameFor(file);
        var isOlder = !File.Exists(file) && File.Exists(copy);
        if (isOlder)
        {
            options.Log($"The copy of the players' file takes its place, as it was on {File.GetLastWriteTime(copy):yyyy-MM-dd HH:mm}");
            File.Delete(file + "-wal"); // of a file that was lost: it would spoil this one
            File.Move(copy, file);
        }
        try
        {
            // SQLite would take it for a new one, and nobody would learn why an account is gone.
            if (new FileInfo(file) is { Exists: true, Length: 0 }) throw new InvalidDataException("It is empty");
            return (Connect(file), isOlder ? DataTrouble.WentBack : DataTrouble.None);
        }
        catch (Exception e) when (File.Exists(file)
            && (e is InvalidDataException || e is SqliteException error && damageCodes.Contains(error.SqliteErrorCode)))
        {
            options.Log($"The players' file is damaged and was set aside as {SetAside(file, options.Start)} ({e.Message})");
            return File.Exists(copy) ? OpenFile(file, options) : (Connect(file), DataTrouble.StartedAfresh);
        }
    }

    /// <summary>Whether this is a players' file, even if damaged. Others that somebody names by mistake must stay as they are.</summary>
    static bool IsOurs(string file) => File.Exists(DataCopy.NameFor(file)) || new FileInfo(file).Length == 0
        || IsMarked(file) || File.Exists(file + "-wal") && IsMarked(file + "-wal");

    /// <summary>A device seems to be an empty file. .NET tells them apart only in archives.</summary>
    static bool IsRegular(string file)
    {
        if (new FileInfo(file).Length > 0) return true;
        using var archive = new MemoryStream();
        using (var writer = new TarWriter(archive, TarEntryFormat.Ustar, leaveOpen: true)) writer.WriteEntry(file, "file");
        archive.Position = 0;
        using var reader = new TarReader(archive);
        return reader.GetNextEntry()!.EntryType == TarEntryType.RegularFile;
    }

    static bool IsMarked(string file)
    {
        using var stream = new FileStream(file, FileMode.Open, FileAccess.Read, FileShare.ReadWrite | FileShare.Delete);
        var start = new byte[MarkedBytes];
        return start.AsSpan(0, stream.ReadAtLeast(start, start.Length, throwOnEndOfStream: false)).IndexOf(Mark) >= 0;
    }

    /// <summary>Keeps the file, with its journal, for somebody who can mend it.</summary>
    static string SetAside(string file, DateTimeOffset now)
    {
        var dated = string.Create(CultureInfo.InvariantCulture, $"{file}.damaged-{now:yyyy-MM-dd}");
        var name = dated;
        for (var number = 2; File.Exists(name); number++) name = $"{dated}-{number}";
        if (File.Exists(file + "-wal")) File.Move(file + "-wal", name + "-wal");
        File.Move(file, name);
        return name;
    }

    static SqliteConnection Connect(string? file)
    {
        var source = new SqliteConnectionStringBuilder { DataSource = file ?? ":memory:", Pooling = false, DefaultTimeout = 1 };
        var database = new SqliteConnection(source.ToString());
        var isNew = file != null && !File.Exists(file);
        try
        {
            database.Open();
            Prepare(database, file);
            return database;
        }
        catch (Exception e)
        {
            database.Dispose();
            if (isNew && e is not SqliteException { SqliteErrorCode: TakenCode })
            {
                // The disk may be full, for example. The unfinished new file would seem damaged to the next start.
                File.Delete(file!);
                File.Delete(file + "-wal");
            }
            throw;
        }
    }

    static void Prepare(SqliteConnection database, string? file)
    {
        // The lock is for good: what a server holds in memory must not be changed by another one behind its back.
        database.Run("PRAGMA locking_mode = EXCLUSIVE");
        if (database.Ask("PRAGMA quick_check(1)") is string finding and not "ok") throw new InvalidDataException(finding);
        var version = (long)database.Ask("PRAGMA user_version")!;
        if (version > Version) throw new NotSupportedException("A newer version of the game has written it");
        if (file != null) HideFromOthers(file);
        database.Run("PRAGMA journal_mode = WAL");
        database.Run("""
            PRAGMA synchronous = FULL;
            PRAGMA secure_delete = ON;
            CREATE TABLE IF NOT EXISTS players (id INTEGER PRIMARY KEY, is_computer INTEGER NOT NULL);
            CREATE TABLE IF NOT EXISTS logins (login TEXT PRIMARY KEY, player INTEGER NOT NULL REFERENCES players) WITHOUT ROWID;
            CREATE TABLE IF NOT EXISTS state (owner INTEGER, kind TEXT, json TEXT NOT NULL, PRIMARY KEY (owner, kind)) WITHOUT ROWID;
            """);
        // A changed letter in the name of a column passes the check above.
        database.Ask("SELECT id, is_computer, login, player, owner, kind, json FROM players, logins, state LIMIT 0");
        if (version < Version) database.Run($"PRAGMA user_version = {Version}");
    }

    /// <summary>Letters of players are in it: nobody else on this computer may read them.</summary>
    public static void HideFromOthers(string file)
    {
        if (OperatingSystem.IsWindows()) return;
        try
        {
            File.SetUnixFileMode(file, UnixFileMode.UserRead | UnixFileMode.UserWrite);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException) { } // a disk without owners
    }

    extension(SqliteConnection database)
    {
        public void Run(string sql, params object[] values)
        {
            using var command = database.Command(sql, values);
            command.ExecuteNonQuery();
        }

        /// <summary>Deletes all that belongs to a player.</summary>
        public void Forget(int player) => database.Run("DELETE FROM logins WHERE player = $1; DELETE FROM state WHERE owner = $1", player);

        /// <summary>The first value of the answer; none when it has no row.</summary>
        public object? Ask(string sql, params object[] values)
        {
            using var command = database.Command(sql, values);
            return command.ExecuteScalar();
        }

        public SqliteCommand Command(string sql, params object[] values)
        {
            var command = database.CreateCommand();
            command.CommandText = sql;
            for (var i = 0; i < values.Length; i++) command.Parameters.AddWithValue($"${i + 1}", values[i]);
            return command;
        }
    }
}
