using Tarvo.Game.Lobby;

namespace Tarvo.Game.Knockout;

/// <summary>Buys a ticket.</summary>
/// <param name="betAmountIndex">Which one of <see cref="KnockoutConfigViewModel.KnockoutBets"/>.</param>
public sealed class StartKnockoutRequest(int betAmountIndex) : BaseOfGameRequest(ServerZoneCmds.START_KNOCKOUT, JoinPath.knockout_start)
{
    protected override bool ShowLooading => false;
    public override SFSObject Params => new SFSObject().PutInt("betAmountIndex", betAmountIndex);
    public override string Once => CMD;

    /// <summary>The ticket is one of the player's variables.</summary>
    public override string AnswerCMD => SFSEventType.UserVariablesUpdate;

    public override float SendInterval => 0.5f;
}

/// <summary>Looks for opponents of the next stage.</summary>
public sealed class JoinKnockoutQueueRequest() : AbstractSFSZoneRequest(ServerZoneCmds.JOIN_KNOCKOUT_QUEUE);

public sealed class LeaveKnockoutQueueRequest() : AbstractSFSZoneRequest(ServerZoneCmds.LEAVE_KNOCKOUT_QUEUE);

/// <summary>Gives the ticket up, to start anew.</summary>
public sealed class DeleteKnockoutRequest() : AbstractSFSZoneRequest(ServerZoneCmds.DELETE_KNOCKOUT);

public sealed class JoinKnockoutQueueResponse : ServerResponse;

public sealed class LeaveKnockoutQueueResponse(SFSObject o) : ServerResponse
{
    public readonly bool IsSuccess = o.Bool("isSuccess", false);
}

/// <summary>The opponents are found; the server brings everybody to the table.</summary>
public sealed class KnockoutMatchedResponse(SFSObject o) : ServerResponse
{
    public readonly KnockOutProfileViewModel[] Profiles = o.Objects("profiles", profile => new KnockOutProfileViewModel(profile));

    public sealed class KnockOutProfileViewModel(SFSObject o)
    {
        public readonly int DbId = o.Int("dbId", 0);
        public readonly string? Name = o.Text("name", null);
        public readonly string? PhotoUrl = o.Text("profilePhoto", null);
    }
}
