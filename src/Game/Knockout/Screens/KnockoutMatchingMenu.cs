using Tarvo.Game.Tables;

namespace Tarvo.Game.Knockout.Screens;

/// <summary>The wait for opponents. The server brings the player to the table, which then takes this screen's place.</summary>
[Menu(Menus.KnockOutMatching)]
public sealed partial class KnockoutMatchingMenu : BaseOfMenu
{
    /// <summary>In this order. The first leaves time to think again before the server is asked.</summary>
    enum Phase { Searching, Queued, Leaving, Matched }

    const double WaitToSendJoinRequest = 3, AnswerPatience = 10, TablePatience = 15;

    Phase phase;
    Routine? waiting;

    /// <summary>An invitation to another table would take the player out of the search.</summary>
    public override bool HoldsAttention => true;

    public override void ReturnPreviousMenu()
    {
        if (phase == Phase.Searching) Close();
        if (phase != Phase.Queued) return;
        new LeaveKnockoutQueueRequest().Send();
        Enter(Phase.Leaving, AnswerPatience, () => Enter(Phase.Queued));
    }

    protected override void OnAfterShow(object? param)
    {
        Listen(KnockoutChannels.OnJoinKnockoutQueue, OnJoinKnockoutQueue);
        Listen(KnockoutChannels.OnLeaveKnockoutQueue, OnLeaveKnockoutQueue);
        Listen(KnockoutChannels.OnKnockoutMatched, OnKnockoutMatched);
        Listen(ServerChannels.OnUserVariablesUpdate, OnUserVariableUpdate);
        Listen(ServerChannels.OnJoinRoomError, OnNoTable);
        Listen(ServerChannels.OnConnectionLost, _ => AudioManager.Stop(SOUNDS.KNOCKOUT_MATCHING));
        var taken = GameInspectorElements.PlayersByCount(GameUtils.PlayerCountByGame(OnlineSettings.KnockoutConfig.GameType));
        foreach (var (place, seat) in seats.Index())
        {
            seat.Object.SetActive(taken.Contains(place));
            seat.ShowSearching();
        }
        seats[0].Show(Account.Name, Account.ProfilePhoto);
        stage.Words = T("KNOCKOUT.STAGE", Account.Knockout?.KnockoutIndex + 1, Account.Knockout?.StageCount);
        headline.Words = T("KNOCKOUT.MATCHING.SEARCHING");
        Enter(Phase.Searching, WaitToSendJoinRequest, JoinQueue);
        AudioManager.Play(SOUNDS.KNOCKOUT_MATCHING);
        AudioManager.FadeOutMusic(1);
    }

    protected override void OnAfterHide() => AudioManager.Stop(SOUNDS.KNOCKOUT_MATCHING);

    void Enter(Phase next)
    {
        phase = next;
        StopRoutine(waiting);
        leaveBtn.Object.SetActive(phase != Phase.Matched);
        leaveBtn.Interactable = phase != Phase.Leaving;
    }

    /// <summary>A phase that ends by itself.</summary>
    void Enter(Phase next, double seconds, Action then)
    {
        Enter(next);
        waiting = this.StartAfter(Wait.Seconds(seconds), then);
    }

    void JoinQueue()
    {
        new JoinKnockoutQueueRequest().Send();
        AnalyticFactory.KnockoutPlayClicked();
        Enter(Phase.Queued, AnswerPatience, GiveUp);
    }

    /// <summary>The server hasn't taken the player into the queue, so no opponents would ever come.</summary>
    void GiveUp()
    {
        InGameNotification.Tell("SOMETHING_WENT_WRONG");
        ReturnPreviousMenu();
    }

    void Close()
    {
        AudioManager.SetMusic(Music.Knockout);
        base.ReturnPreviousMenu();
    }

    void OnJoinKnockoutQueue()
    {
        if (phase == Phase.Queued) Enter(Phase.Queued);
    }

    void OnLeaveKnockoutQueue(LeaveKnockoutQueueResponse e)
    {
        if (phase == Phase.Matched) return;
        if (e.IsSuccess) Close();
        else Enter(Phase.Queued);
    }

    void OnUserVariableUpdate()
    {
        if (Account.Knockout is not { HealthCount: > 0 }) ReturnPreviousMenu();
    }

    void OnKnockoutMatched(KnockoutMatchedResponse e)
    {
        AudioManager.Stop(SOUNDS.KNOCKOUT_MATCHING);
        AudioManager.Play(SOUNDS.KNOCKOUT_MATCHED);
        headline.Words = T("KNOCKOUT.MATCHING.MATCHED");
        Enter(Phase.Matched, TablePatience, OnNoTable);
        if (e.Profiles.Length == 0) return;
        var own = Math.Max(0, Array.FindIndex(e.Profiles, profile => profile.DbId == Account.DbId));
        foreach (var (index, seat) in seats.Where(seat => seat.Object.ActiveSelf).Index())
        {
            var profile = e.Profiles[(own + index) % e.Profiles.Length];
            seat.Show(profile.Name ?? "", profile.PhotoUrl);
        }
    }

    /// <summary>The player is out of the queue and at no table, so there is nobody to ask before going back.</summary>
    void OnNoTable()
    {
        if (phase != Phase.Matched) return;
        headline.Words = T("KNOCKOUT.MATCHING.NO_TABLE");
        Enter(Phase.Searching);
    }
}
