using Tarvo.Protocol;

namespace Tarvo.LocalServer.Lobby;

/// <summary>Whom players don't want to hear or to see.</summary>
sealed class Blocks : Feature
{
    const int None = 0, Block = 2, Report = 3;

    sealed class Unwanted
    {
        public Dictionary<int, int> Status { get; set; } = [];
    }

    public Blocks() => On("blockuser", Set);

    protected internal override IEnumerable<SFSVariable> OwnVariables(Player player)
    {
        var all = new SFSObject();
        foreach (var (id, status) in player.State<Unwanted>().Status) all.PutInt($"{id}", status);
        yield return new("blockedUsers", all);
    }

    /// <summary>Whether the player has blocked or reported the other one. Who is only muted may still ask and visit.</summary>
    public bool IsBlocked(Player player, Player other) => player.State<Unwanted>().Status.GetValueOrDefault(other.Id) >= Block;

    void Set(Player player, SFSObject o)
    {
        var status = o.Int("blockType");
        if (Server.Players.Find(o.Int("dbId")) is not { } other || other == player || status is < None or > Report) return;
        var all = player.State<Unwanted>().Status;
        if (status == None) all.Remove(other.Id);
        else all[other.Id] = status;
        if (status == Report) Server.Options.Log($"Player {player.Id} reports player {other.Id} for {o.Object("report")?.Words("checks", longest: 200)}");
        Push(player);
    }
}
