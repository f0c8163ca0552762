using Tarvo.Game.Shell.Widgets;

namespace Tarvo.Game.Tables.Seats;

/// <summary>A seat in any room: at a table, at the races, at the plinko board.</summary>
public abstract class PlayerBase : View
{
    /// <summary>The seat's number, from 1.</summary>
    public int PlayerId { get; set; }

    /// <summary>Who sits here; none for an empty seat or one that the server plays.</summary>
    public virtual SFSUser? PlayerProp { get => User; set => User = value; }

    public UserParser? UserParser { get; private set; }
    public bool IsRealPlayer => User != null;
    public string PlayerName { get; protected set; } = "";
    public Photo Photo { get; protected set; } = null!;

    protected SFSUser? User
    {
        get => UserParser?.User;
        set => UserParser = value == null ? null : new(value);
    }

    /// <summary>Variables of the seat's own user have changed.</summary>
    protected abstract void OnUserVariablesUpdate(UserVariableUpdateViewModel e);

    protected override void OnEnable() => Listen(ServerChannels.OnUserVariablesUpdate, e =>
    {
        // By name: who comes back after a lost connection is another object with another id.
        if (e.User.Name == User?.Name) OnUserVariablesUpdate(e);
    });

    protected override void OnDisable() => User = null;
}
