/*
 * Asks the server to delete the account, sending the player's reasons and comment as two texts.
 */
namespace Tarvo.Game.Account;

/// <summary>The server doesn't answer it: it ends the connection.</summary>
public sealed class DeleteUserRequest(
    bool reasonConnection, bool reasonDesign, bool reasonMatchMaking, bool reasonDealing, bool reasonOther, string comment)
    : AbstractSFSZoneRequest(ServerZoneCmds.DELETE_USER)
{
    /// <summary>
    /// The order fixes each reason's place in "r": connection and dealing alone give "10010".
    /// </summary>
    readonly bool[] reasons = [reasonConnection, reasonDesign, reasonMatchMaking, reasonDealing, reasonOther];

    public override bool MustArrive => true;

    public override SFSObject Params => new SFSObject()
        .PutText("r", string.Concat(reasons.Select(isChosen => isChosen ? '1' : '0')))
        .PutText("c", comment);
}
