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

    void Set(Player player, SFSObject o)
    {
        var status = (BLOCK_STATUS)o.Int("blockType");
        if (Server.Players.Find(o.Int("dbId")) is not { } other || other == player || !Enum.IsDefined(status)) return;
        var all = player.State<Unwanted>().Status;
        if (status == BLOCK_STATUS.UNBLOCK) all.Remove(other.Id);
        else all[other.Id] = status;
        if (status == BLOCK_STATUS.REPORT)
        {
            Server.Options.Log($"Player {player.Id} reports player {other.Id} for {o.Object("report")?.Words("checks", longest: 200)}");
        }
        Push(player);
    }
}
