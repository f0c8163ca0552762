/*
 * Shows one person in the invitation list with the control that fits: invite, push, or a word on
 * why neither is possible. Show stores the person and the seat, then UpdateActionState takes a
 * state from FindState and switches the stack that Actions has built. The same update runs again
 * when the countdown ends and after a push, so the row can change without being shown anew.
 */
using Tarvo.Game.Social;
using People = Tarvo.Game.Lobby.SetChallengeablePeopleViewModel.People;

namespace Tarvo.Game.Lobby.Screens;

/// <summary>Somebody who can be invited, with the one way to do so that fits them now.</summary>
public sealed class ChallengeSendItem : PersonRow
{
    public enum UI_STATES { CHALLENGE, BUDDY_IN_GAME, CHALLENGED, SEND_PUSH, CHALLENGE_BUDDY }

    readonly CooldownBar fillTimer = new();
    UIUpdaterByState uiUpdater = null!;
    Label done = null!;
    People person = null!;
    int place;

    public UI_STATES State => (UI_STATES)uiUpdater.State;

    static ChallengeSendController? Controller => GameManager.ChallengeSendController;

    /// <summary>
    /// A friend's own record comes first, as it can change after the list was made. Others have
    /// only the value that came with the list.
    /// </summary>
    bool IsPersonOnline => person.TarvoBuddyArg?.IsOnline ?? person.IsOnline;

    /// <param name="seat">The one that is offered.</param>
    public void Show(People invitee, int seat)
    {
        (person, place) = (invitee, seat);
        var chips = T("CHIP_AMOUNT_TEXT", ProductStringUtils.Short(person.Chip));
        Show(person.Name, person.ProfilePhoto, person.DbId, person.Level, chips, person.DisplayBadge);
        IsOnline = person.IsBuddy ? IsPersonOnline : null;
        UpdateActionState();
    }

    protected override Part[] Actions()
    {
        var invite = Button(Plates.Green, T("GAMETABLE.INVITE"), 26).Fill().OnClick(OnSendChallengeBtnClicked);
        // The controls stand in the order of UI_STATES, which serves as their index. The invite
        // button is listed twice because CHALLENGE and CHALLENGE_BUDDY look the same.
        uiUpdater = new(
            invite,
            Note(T("LOBBY.AT_TABLE"), 24, TextAlign.Center).Fill(),
            Column(Done("", out done), fillTimer.Sized(170, 10).Hidden())
                .Gaps(8).Centered().Fill(),
            Button(Plates.Blue, Icons.BellRing, T("CHALLENGE.SEND.PUSH"), 26).Fill().OnClick(OnInviteOfflineBuddyBtnClicked),
            invite);
        fillTimer.OnTimeOver += UpdateActionState;
        return [uiUpdater.Stack().Sized(200, SmallestControl)];
    }

    void UpdateActionState()
    {
        var isHere = ChallengeSendController.IsSameRoom(person.DbId);
        done.Words = T(isHere ? "CHALLENGE.SEND.HERE" : "CHALLENGE.SEND.CHALLENGED");
        uiUpdater.SetState(FindState());
        // Somebody already in this room has no challenge to wait for, so the bar gets 0, as it
        // does without a controller.
        var left = isHere ? 0 : Controller?.ChallengeRemainingTime(person.DbId) ?? 0;
        fillTimer.Start(left, ChallengeSendController.BuddyChallengeTime);
    }

    /// <summary>
    /// The first match wins. A pending challenge hides whatever else is true, and being offline
    /// comes before being at a table. For friends the table is read from their record, for others
    /// from IsBusy, which the renewed team list sets.
    /// </summary>
    UI_STATES FindState()
    {
        if (Controller?.IsChallengable(person.DbId) == false) return UI_STATES.CHALLENGED;
        if ((person.IsBuddy || person.IsTeamPerson) && !IsPersonOnline)
            return GameManager.Notifications?.IsPushSendBefore(person.DbId) == true ? UI_STATES.CHALLENGED : UI_STATES.SEND_PUSH;
        if (person.TarvoBuddyArg is not { } buddy) return person.IsBusy ? UI_STATES.BUDDY_IN_GAME : UI_STATES.CHALLENGE;
        return buddy.IsInGame ? UI_STATES.BUDDY_IN_GAME : UI_STATES.CHALLENGE_BUDDY;
    }

    void OnSendChallengeBtnClicked()
    {
        new SendChallengeRequest(person.DbId, place, person.IsTeamPerson).Send();
        AnalyticFactory.ChallengeEvent("classic");
    }

    void OnInviteOfflineBuddyBtnClicked()
    {
        // An offline team member gets a challenge like an online one, while a friend gets a push.
        // The row is then updated at once and reads CHALLENGED if the push or challenge is already
        // on record.
        if (person.IsTeamPerson) new SendChallengeRequest(person.DbId, place, isTeamPerson: true).Send();
        else new SendPushNotificatonRequest(SendPushNotificatonRequest.CAUSES.CHALLENGE_SEND, person.DbId).Send();
        UpdateActionState();
    }
}
