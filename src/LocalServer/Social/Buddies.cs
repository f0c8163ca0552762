namespace Tarvo.LocalServer.Social;

/// <summary>Who is whose friend, always both ways, and what friends see of each other.</summary>
public sealed class Buddies : Feature
{
    sealed class BuddyIds
    {
        public List<int> Ids { get; set; } = [];
    }

    /// <summary>Raised for each of two who are friends no more, with the other one.</summary>
    public event Action<Player, Player>? Parted;

    public IEnumerable<Player> Of(Player player) => player.State<BuddyIds>().Ids.Select(Server.Players.Find).OfType<Player>();

    public void Add(Player one, Player other)
    {
        if (one == other || one.State<BuddyIds>().Ids.Contains(other.Id)) return;
        one.State<BuddyIds>().Ids.Add(other.Id);
        other.State<BuddyIds>().Ids.Add(one.Id);
        one.Send(WireAction.BuddyAdded, new SFSObject().PutArray("bn", Record(other)));
        other.Send(WireAction.BuddyAdded, new SFSObject().PutArray("bn", Record(one)));
    }

    public void Remove(Player one, Player other)
    {
        if (!one.State<BuddyIds>().Ids.Remove(other.Id)) return;
        other.State<BuddyIds>().Ids.Remove(one.Id);
        one.Send(WireAction.BuddyRemoved, new SFSObject().PutText("bn", other.User.Name));
        other.Send(WireAction.BuddyRemoved, new SFSObject().PutText("bn", one.User.Name));
        Parted?.Invoke(one, other);
        Parted?.Invoke(other, one);
    }

    protected internal override void SignedIn(Player player)
    {
        TellOnline(player);
        Tell(player, Variables(player));
    }

    protected internal override void SignedOut(Player player)
    {
        Tell(player, [new("$" + BuddyVariableNames.LAST_SEEN, (double)Clock.EpochMs)]);
        TellOnline(player);
    }

    protected internal override void Deleting(Player player)
    {
        foreach (var buddy in Of(player).ToList()) Remove(player, buddy);
    }

    internal void SendList(Player player) => player.Send(WireAction.BuddyList, new SFSObject()
        .PutArray("bl", Of(player).Select(Record).ToSFSArray()).PutTexts("bs", []).PutArray("mv", []));

    internal void Tell(Player player, IReadOnlyCollection<SFSVariable> variables)
    {
        if (variables.Count == 0) return;
        var message = new SFSObject().PutText("bn", player.User.Name).PutArray("bv", Records.WriteVariables(variables));
        foreach (var buddy in Of(player)) buddy.Send(WireAction.BuddyVariables, message);
    }

    void TellOnline(Player player)
    {
        var message = new SFSObject()
            .PutText("bn", player.User.Name)
            .PutInt("bi", player.IsOnline ? player.User.Id : -1)
            .PutByte("o", player.IsOnline ? (byte)1 : (byte)0);
        foreach (var buddy in Of(player)) buddy.Send(WireAction.BuddyOnline, message);
    }

    SFSArray Record(Player player)
    {
        var buddy = new SFSBuddy(player.User.Id, player.User.Name, player.IsOnline);
        foreach (var variable in Variables(player)) buddy.Set(variable);
        buddy.SetOnline(player.IsOnline);
        return Records.Write(buddy);
    }

    List<SFSVariable> Variables(Player player) => [.. Server.Features.SelectMany(feature => feature.BuddyVariables(player))];
}
