/*
 * Names the points where other code can listen for tournament messages, each tied to its server
 * command.
 */
namespace Tarvo.Game.Knockout;

public static class KnockoutChannels
{
    /// <summary>
    /// This answer has no fields, so its data is passed over. The two below read theirs.
    /// </summary>
    public static readonly Channel<JoinKnockoutQueueResponse> OnJoinKnockoutQueue = new(ServerZoneCmds.JOIN_KNOCKOUT_QUEUE, _ => new());
    public static readonly Channel<LeaveKnockoutQueueResponse> OnLeaveKnockoutQueue = new(ServerZoneCmds.LEAVE_KNOCKOUT_QUEUE, o => new(o));
    public static readonly Channel<KnockoutMatchedResponse> OnKnockoutMatched = new(ServerZoneCmds.KNOCKOUT_MATCHED, o => new(o));
    /// <summary>
    /// This one carries the request and not an answer.
    /// </summary>
    public static readonly Echo<DeleteKnockoutRequest> OnSendDeleteKnockout = new(ServerZoneCmds.DELETE_KNOCKOUT);
}
