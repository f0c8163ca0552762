namespace Tarvo.LocalServer.Social;

/// <summary>Whom players don't want to hear or to see.</summary>
sealed class Blocks : Feature
{
    const int LongestComment = 1000;

    sealed class Unwanted
    {
        public Dictionary<int, BLOCK_STATUS> Status { get; set; } = [];
    }

    public Blocks() => On(BLOCK_USER, Set);

    protected internal override IEnumerable<SFSVariable> OwnVariables(Player player)
    {
        var all = new SFSObject();
        foreach (var (id, status) in player.State<Unwanted>().Status) all.PutInt($"{id}", (int)status);
        yield return new(UserVariableNames.BLOCKED_USERS, all);
    }

    /// <summary>Whether the player has blocked or reported the other one. A merely muted one may still ask and visit.</summary>
    public bool IsBlocked(Player player, Player other) => player.State<Unwanted>().Status.GetValueOrDefault(other.Id).IsBlocked();

    /// <summary>Whether the player doesn't read what the other one writes.</summary>
    public bool IsMuted(Player player, int otherId) => player.State<Unwanted>().Status.ContainsKey(otherId);

    /// <summary>Clients send their numbers.</summary>
    static string Reasons(SFSObject report) => string.Join(", ", (report.Words("checks", longest: 200) ?? "").Split(',')
        .Select(number => Enum.TryParse<REPORT_REASONS>(number, out var reason) ? reason : default));

    void Set(Player player, SFSObject o)
    {
        var status = (BLOCK_STATUS)o.Int("blockType");
        var id = o.Int("dbId");
        var all = player.State<Unwanted>().Status;
        if (status == BLOCK_STATUS.UNBLOCK) all.Remove(id);
        else if (id != player.Id && Server.Players.Find(id) != null && Enum.IsDefined(status)) all[id] = status;
        else return;
        if (status == BLOCK_STATUS.REPORT && o.Object("report") is { } report)
            Server.NoteClient($"Player {player.Id} reports player {id} for {Reasons(report)}: {report.Words("comment", LongestComment)}");
        Push(player);
    }
}
