using Tarvo.Game.Lobby.Screens;
using Tarvo.Game.Tables.Voice;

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

    /// <summary>The room's challenge controller shows it while the seat is free. None if the layout has no place for it.</summary>
    public Button? ChallengeBtn { get; private set; }

    /// <summary>None if the layout has no place for it.</summary>
    public VoicePlayer? VoicePlayer { get; private set; }

    protected SFSUser? User
    {
        get => UserParser?.User;
        set => UserParser = value == null ? null : new(value);
    }

    /// <summary>Variables of the seat's own user have changed.</summary>
    protected abstract void OnUserVariablesUpdate(UserVariableUpdateViewModel e);

    protected VoicePlayer VoiceIcon() => VoicePlayer = new(this);

    protected Button ChallengeButton() => ChallengeButton(Button(Plates.Blue, Icons.Plus, T("GAMETABLE.INVITE"), 24));

    protected Button ChallengeButton(Button look) => ChallengeBtn = look.Named("InviteToSeat")
        .OnClick(() => MenuManager.NavigateTo(Menus.ChallengeSend, new ChallengeSend.Args(PlayerId))).Hidden();

    protected override void OnEnable() => Listen(ServerChannels.OnUserVariablesUpdate, e =>
    {
        // By name: a player who comes back after a lost connection is another object with another id.
        if (e.User.Name == User?.Name) OnUserVariablesUpdate(e);
    });

    protected override void OnDisable() => User = null;
}
