using Tarvo.Game.Look;

namespace Tarvo.Game.Tables.Seats;

/// <summary>A seat in any room: at a table, at the races, at the plinko board.</summary>
public abstract class PlayerBase : View
{
    /// <summary>The seat's number, from 1.</summary>
    public int PlayerId { get; set; }

    /// <summary>Who sits here; none for an empty seat or a computer player.</summary>
    public virtual SFSUser? PlayerProp { get; set; }

    public UserParser? UserParser => PlayerProp == null ? null : new(PlayerProp);
    public bool IsRealPlayer => PlayerProp != null;
    public string PlayerName { get; protected set; } = "";
}
