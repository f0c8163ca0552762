namespace Tarvo.Protocol;

public sealed class SFSRoom(int id, string name, string groupId, bool isGame, int maxUsers) : SFSRecord(id, name)
{
    readonly List<SFSUser> users = [];

    public string GroupId { get; } = groupId;
    public bool IsGame { get; } = isGame;
    public int MaxUsers { get; } = maxUsers;

    /// <summary>Everybody in the room, in the order of entering. Known only while the own user is in it.</summary>
    public IReadOnlyList<SFSUser> Users => users;

    public IEnumerable<SFSUser> Players => users.Where(IsPlayer);
    public IEnumerable<SFSUser> Spectators => users.Where(user => !IsPlayer(user));

    public bool IsPlayer(SFSUser user) => user.SeatIn(this) >= 0;

    /// <param name="seat">1 and up, 0 where there are no seats, -1 for a spectator.</param>
    public void Enter(SFSUser user, int seat)
    {
        if (!users.Contains(user)) users.Add(user);
        user.Take(this, seat);
    }

    public void Exit(SFSUser user)
    {
        users.Remove(user);
        user.Leave(this);
    }
}
