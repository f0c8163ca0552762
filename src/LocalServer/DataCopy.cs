using Microsoft.Data.Sqlite;
using SQLitePCL;

namespace Tarvo.LocalServer;

/// <summary>
/// A copy of the players' file as it was after the last good start, for when that file gets damaged. It is written in small parts,
/// so that nobody waits for it, and takes the older one's place when it is whole.
/// </summary>
sealed class DataCopy(SqliteConnection database, string file, Action<string> log) : IDisposable
{
    /// <summary>Copying this many takes some milliseconds.</summary>
    const int PagesAtOnce = 1000;

    readonly string finished = NameFor(file), unfinished = NameFor(file) + ".new";
    bool isDue = true;
    (SqliteConnection File, sqlite3_backup Progress)? target;

    public static string NameFor(string file) => file + ".last-good";

    /// <summary>Before a deletion is saved: the copy would bring the account back. One that is being written leaves it out.</summary>
    public void Withdraw()
    {
        File.Delete(finished);
        isDue = true;
    }

    /// <summary>Asks for a new copy: a server may run for months, and the one of its start would be of little use then.</summary>
    public void Renew() => isDue = true;

    /// <summary>Deletes the copy, so that the players' file has room on a full disk. The next start makes a new one.</summary>
    public void MakeRoom()
    {
        Dispose();
        File.Delete(finished);
        isDue = false;
    }

    /// <summary>Writes the next part, if one is due.</summary>
    public void Continue()
    {
        if (!isDue) return;
        try
        {
            target ??= Begin();
            var (copy, progress) = target.Value;
            var result = raw.sqlite3_backup_step(progress, PagesAtOnce);
            if (result == raw.SQLITE_OK) return; // there is more
            SqliteException.ThrowExceptionForRC(result, copy.Handle);
            if (copy.Ask("PRAGMA quick_check(1)") is string finding and not "ok") throw new IOException(finding);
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

    (SqliteConnection, sqlite3_backup) Begin()
    {
        File.Create(unfinished).Dispose();
        DataFile.HideFromOthers(unfinished);
        var copy = new SqliteConnection(new SqliteConnectionStringBuilder { DataSource = unfinished, Pooling = false }.ToString());
        copy.Open();
        copy.Run("PRAGMA journal_mode = OFF");
        return (copy, raw.sqlite3_backup_init(copy.Handle, "main", database.Handle, "main"));
    }

    void Close()
    {
        if (target is not var (copy, progress)) return;
        raw.sqlite3_backup_finish(progress);
        copy.Dispose();
        target = null;
    }
}
