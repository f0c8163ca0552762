using Microsoft.Data.Sqlite;

namespace Tarvo.LocalServer;

/// <summary>Saves after each step of the server, and tells the players when what they do isn't kept, or wasn't.</summary>
sealed class Saving : Feature
{
    /// <summary>Answers wait this long for a disk that fails. After that the game goes on, with a warning.</summary>
    const double SecondsOfPatience = 5;

    /// <summary>The copy of the file waits until those who have waited for the server are in the lobby.</summary>
    const double SecondsBeforeCopy = 5;

    /// <summary>A server may run for months, and a copy from its start would be of little use then.</summary>
    const double SecondsBetweenCopies = 86_400;

    /// <summary>What nobody asks for in this time needs no memory. By then no client waits for an answer that is told again.</summary>
    const double SecondsOfMemory = 1800;

    /// <summary>Of the server, and what each player knows of it.</summary>
    sealed class Restored
    {
        /// <summary>When a copy last took the place of the damaged file, in epoch milliseconds; 0 for never.</summary>
        public long Date { get; set; }
    }

    readonly HashSet<(Player To, DataTrouble Trouble)> told = [];
    double? failingSince;

    bool HasGivenUp => Clock.Now >= failingSince + SecondsOfPatience;

    protected internal override void Start()
    {
        if (Server.Storage.TroubleAtStart == DataTrouble.WentBack) Server.State<Restored>().Date = Clock.EpochMs;
        Repeat(SecondsBetweenCopies, Server.Storage.RenewCopy);
        Repeat(SecondsOfMemory, Server.Storage.Release);
    }

    void Repeat(double pause, Action action) => Clock.After(pause, () =>
    {
        Repeat(pause, action);
        action();
    });

    /// <summary>Players who come back only after a later start must also learn that they have got an older state.</summary>
    protected internal override void SignedIn(Player player)
    {
        var (known, last) = (player.State<Restored>(), Server.State<Restored>().Date);
        var isNews = known.Date != last && player.Profile.Joined < last;
        known.Date = last;
        Tell(player, isNews ? DataTrouble.WentBack : Server.Storage.TroubleAtStart);
    }

    /// <summary>Whether the answers may go out.</summary>
    public bool Save()
    {
        var isSaved = false;
        Server.Guard(() => isSaved = TrySave());
        if (isSaved)
        {
            if (failingSince == null) return true;
            failingSince = null;
            told.RemoveWhere(note => note.Trouble == DataTrouble.CannotWrite);
            Server.Options.Note("The players' file is written again");
            return true;
        }
        failingSince ??= Clock.Now;
        if (!HasGivenUp) return false;
        foreach (var player in Server.Players.People) Tell(player, DataTrouble.CannotWrite);
        return true;
    }

    /// <summary>To be called when the answers have gone out.</summary>
    public void Copy()
    {
        if (Clock.Now >= SecondsBeforeCopy) Server.Guard(Server.Storage.Copy);
    }

    bool TrySave()
    {
        try
        {
            Server.Storage.Save();
            return true;
        }
        catch (Exception e) when (e is SqliteException or IOException or UnauthorizedAccessException)
        {
            if (failingSince == null) Server.Options.Log($"The players' file can't be written: {e.Message}");
            return false;
        }
    }

    void Tell(Player player, DataTrouble trouble)
    {
        if (trouble != DataTrouble.None && told.Add((player, trouble)))
            player.Send(DATA_TROUBLE, new SFSObject().PutInt("trouble", (int)trouble));
    }
}
