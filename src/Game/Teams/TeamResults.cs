namespace Tarvo.Game.Teams;

/// <summary>How the server took a request about a team. An answer that doesn't say, or has a newer reason, is a plain refusal.</summary>
public abstract class BaseOfTeamActResult<T>(SFSObject o) : ServerResponse where T : struct, Enum
{
    const int Fail = 1; // in every one of these enumerations

    public readonly T Result = o.Known("r", orElse: (T)Enum.ToObject(typeof(T), Fail));
}

public sealed class CreateTeamViewModel(SFSObject o) : BaseOfTeamActResult<CREATE_TEAM_RESULT>(o);
public sealed class EditTeamViewModel(SFSObject o) : BaseOfTeamActResult<EDIT_TEAM_RESULT>(o);
public sealed class LeaveTeamViewModel(SFSObject o) : BaseOfTeamActResult<LEAVE_TEAM_RESULT>(o);
public sealed class KickFromTeamViewModel(SFSObject o) : BaseOfTeamActResult<KICK_FROM_TEAM_RESULT>(o);
public sealed class SetTeamRoleViewModel(SFSObject o) : BaseOfTeamActResult<SET_TEAM_ROLE_RESULT>(o);
public sealed class CreateTeamAidViewModel(SFSObject o) : BaseOfTeamActResult<CREATE_TEAM_AID_RESULT>(o);

public sealed class InviteToTeamViewModel(SFSObject o) : BaseOfTeamActResult<INVITE_TEAM_RESULT>(o)
{
    /// <summary>Who was invited; 0 from a server that doesn't say.</summary>
    public readonly int UserId = o.Int("i", 0);
}

public sealed class JoinTeamViewModel(SFSObject o) : BaseOfTeamActResult<JOIN_TEAM_RESULT>(o)
{
    /// <summary>Milliseconds until the player may join.</summary>
    public readonly long RemainingTime = o.Long("rt", 0);
}

public sealed class SetTeamRequestViewModel(SFSObject o) : BaseOfTeamActResult<TEAM_REQUEST_RESULT>(o)
{
    public readonly int RequestId = o.Int("i");
}

public sealed class SendTeamAidViewModel(SFSObject o) : BaseOfTeamActResult<SEND_TEAM_AID_RESULT>(o)
{
    public readonly bool? AvailableToSend = o.Has("a") ? o.Bool("a") : null;
}

public sealed class TeamChestClaimResponse(SFSObject o) : BaseOfTeamActResult<TeamChestClaimResultCode>(o)
{
    public readonly int ChestId = o.Int("c");
}
