using Microsoft.Data.Sqlite;
using SQLitePCL;

namespace Tarvo.LocalServer;

/// <summary>
/// A copy of the players' file, for when that gets damaged: of each good start, and then of every day. It is written in small parts,
/// so that nobody waits for it, and takes the older one's place when it is whole and sound.
/// </summary>
sealed class DataCopy(SqliteConnection database, string file, Action<string> log) : IDisposable
{
    /// <summary>Copying this many takes some milliseconds.</summary>
    const int PagesAtOnce = 1000;

    readonly string finished = NameFor(file), unfinished = NameFor(file) + ".new";
    bool isDue = true;
    SqliteConnection? copy;
    sqlite3_backup? writing;
    Task<object?>? check;

    public static string NameFor(string file) => file + ".last-good";

    /// <summary>
    /// Before deletions are saved: the copy would bring the accounts back. One that is being written leaves them out. The finished one
    /// stays for the others until there is a new one, which a damaged file can't give.
    /// </summary>
    public void Forget(IEnumerable<int> players)
    {
        if (check != null) Dispose();
        isDue = true;
        if (!File.Exists(finished)) return;
        try
        {
            File.Delete(finished + "-wal"); // of a server that was killed right here, perhaps with an older copy
            using var older = Open(finished);
            older.Run("PRAGMA secure_delete = ON");
            foreach (var player in players) older.Forget(player);
        }
        catch (SqliteException)
        {
            File.Delete(finished);
        }
    }

    /// <summary>Asks for a new copy.</summary>
    public void Renew() => isDue = true;

    /// <summary>Deletes the copy, so that the players' file has room on a full disk. The next one is made when it is due.</summary>
    public void MakeRoom()
    {
        Dispose();
        File.Delete(finished);
        isDue = false;
    }

    /// <summary>Goes on with the next part, if one is due.</summary>
    public void Continue()
    {
        if (!isDue) return;
        try
        {
            check ??= Write();
            if (check is not { IsCompleted: true }) return; // there is more to do
            if (check.GetAwaiter().GetResult() is string finding and not "ok")
                throw new IOException($"it is damaged, and its older copy is kept for the next start ({finding})");
            Close();
            File.Move(unfinished, finished, overwrite: true);
        }
        catch (Exception e) when (e is SqliteException or IOException or UnauthorizedAccessException)
        {
            log($"The players' file has no new copy: {e.Message}");
            Dispose(); // it mustn't take the place that the players' file needs
        }
        isDue = false;
    }

    public void Dispose()
    {
        Close();
        try
        {
            File.Delete(unfinished);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException) { } // the next copy overwrites it
    }

    /// <summary>Writes the next part.</summary>
    /// <returns>The check of the whole copy after the last one.</returns>
    Task<object?>? Write()
    {
        if (copy == null) Begin();
        var result = raw.sqlite3_backup_step(writing, PagesAtOnce);
        if (result == raw.SQLITE_OK) return null;
        SqliteException.ThrowExceptionForRC(result, copy!.Handle);
        var isLarge = raw.sqlite3_backup_pagecount(writing) > PagesAtOnce;
        FinishWriting();
        var (written, test) = (copy, "PRAGMA quick_check(1)");
        return isLarge ? Task.Run(() => written.Ask(test)) : Task.FromResult(written.Ask(test));
    }

    void Begin()
    {
        File.Create(unfinished).Dispose();
        DataFile.HideFromOthers(unfinished);
        copy = Open(unfinished);
        copy.Run("PRAGMA journal_mode = OFF");
        writing = raw.sqlite3_backup_init(copy.Handle, "main", database.Handle, "main");
    }

    static SqliteConnection Open(string name)
    {
        var database = new SqliteConnection(new SqliteConnectionStringBuilder { DataSource = name, Pooling = false }.ToString());
        database.Open();
        return database;
    }

    void FinishWriting()
    {
        if (writing != null) raw.sqlite3_backup_finish(writing);
        writing = null;
    }

    void Close()
    {
        FinishWriting();
        if (check is { IsCompleted: false })
        {
            raw.sqlite3_interrupt(copy!.Handle);
            Task.WaitAny(check);
        }
        check = null;
        copy?.Dispose();
        copy = null;
    }
}
