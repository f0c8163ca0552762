namespace Tarvo.LocalServer.Social;

/// <summary>Whom players don't want to hear or to see.</summary>
sealed class Blocks : Feature
{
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

    void Set(Player player, SFSObject o)
    {
        var status = (BLOCK_STATUS)o.Int("blockType");
        var id = o.Int("dbId");
        var all = player.State<Unwanted>().Status;
        if (status == BLOCK_STATUS.UNBLOCK) all.Remove(id);
        else if (id != player.Id && Server.Players.Find(id) != null && Enum.IsDefined(status)) all[id] = status;
        else return;
        if (status == BLOCK_STATUS.REPORT)
            Server.LogClient($"Player {player.Id} reports player {id} for {o.Object("report")?.Words("checks", longest: 200)}");
        Push(player);
    }
}
