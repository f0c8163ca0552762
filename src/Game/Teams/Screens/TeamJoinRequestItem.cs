/*
 * Fills a person's row with a join request and sends the player's answer to it. The buttons are
 * made once in Actions and read requestId when clicked, so Load can give the row another request.
 */
namespace Tarvo.Game.Teams.Screens;

/// <summary>Somebody who asks to join, with the leader's two answers.</summary>
sealed class TeamJoinRequestItem : PersonRow
{
    readonly AmountLabel chips = Chips(0, 22);
    Button acceptButton = null!, rejectBtn = null!;
    int requestId;

    /// <summary>
    /// An answered request turns both buttons off, while isAcceptable governs only the accept
    /// button: a request to a full team can still be declined.
    /// </summary>
    public void Load(TeamJoinRequestedPerson joinRequest, bool isAcceptable)
    {
        Show(joinRequest.Name, joinRequest.PhotoUrl, joinRequest.DbId, joinRequest.Level);
        (requestId, chips.Amount) = (joinRequest.RequestId, joinRequest.Chip);
        (acceptButton.Interactable, rejectBtn.Interactable) = (isAcceptable && !joinRequest.IsAnswered, !joinRequest.IsAnswered);
    }

    protected override Part Extras() => chips;

    protected override Part[] Actions() =>
    [
        rejectBtn = Button(Plates.Red, Icons.CloseThick).Named("Decline").OnClick(() => Answer(TEAM_REQUEST_RESPONSE.DECLINED)),
        acceptButton = Button(Plates.Green, Icons.CheckBold).Named("Accept").OnClick(() => Answer(TEAM_REQUEST_RESPONSE.ACCEPTED)),
    ];

    void Answer(TEAM_REQUEST_RESPONSE response) => new SetTeamRequest(requestId, response).Send();
}
