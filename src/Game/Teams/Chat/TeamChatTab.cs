using Tarvo.Game.Chat;
using Tarvo.Game.Chat.Bubbles;
using Tarvo.Game.Rewards;
using Tarvo.Game.Social;

namespace Tarvo.Game.Teams.Chat;

/// <summary>What the members write, what happens in the team and who asks for chips. The rows are kept by the player's team.</summary>
public sealed partial class TeamChatTab : UITabItem, IBubbleMessaging
{
    enum FooterState { READY, MUTED, LEVEL, LOGIN, DEACTIVE, IN_GAME }

    readonly AwaitedPrize bonus = new();

    /// <summary>The team for which the words in the field were begun.</summary>
    int draftTeam;

    static TeamViewModel Team => Account.Team;
    static TeamConfigViewModel Config => Account.TeamConfig;
    static bool IsReady => Team is { HasTeam: true, Chat.IsFetched: true };

    public void SendMessage(string message, int messageCount) => new TeamMessageRequest(message).Send();

    protected override void OnShow()
    {
        Listen(TeamChannels.OnCreateTeamAid, OnCreateTeamAid);
        Listen(TeamChannels.OnTeamChat, UpdateState);
        Listen(TeamChannels.OnTeamConfigReceived, UpdateState);
        Listen(TeamChannels.OnStandaloneTeamChat, OnStandaloneTeamChat);
        Listen(TeamChannels.OnStandaloneTeamAid, OnStandaloneTeamAid);
        Listen(SocialChannels.OnBlockUnblockUser, HideMuted);
        Listen(ServerChannels.OnRoomVariablesUpdate, UpdateFooterState);
        this.ListenToVariables(OnTeamChange, UserVariableNames.TEAM_OBJECT);
        this.ListenToVariables(UpdateFooterState, UserVariableNames.MUTED, UserVariableNames.LINKED_ACCOUNTS);
        UpdateState();
    }

    protected override void OnHide()
    {
        if (GameManager.Account != null) TellSeen();
    }

    static void TellSeen()
    {
        if (IsReady && Team.AnyNewMessage) new TeamMessageSeenRequest().Send();
    }

    void UpdateState()
    {
        if (Team.TeamId != draftTeam) bubbleMessaging.ClearInput();
        draftTeam = Team.TeamId;
        if (!Team.HasTeam) status.ShowEmpty();
        else if (Team.Chat.IsFetched) ShowHistory();
        else
        {
            status.ShowLoading();
            new TeamChatHistoryRequest().Send();
        }
    }

    // A change within the same team, such as a new role, must not move what the player reads.
    void OnTeamChange()
    {
        if (Team.TeamId != draftTeam) UpdateState();
    }

    void ShowHistory()
    {
        status.ShowContent();
        UpdateFooterState();
        UpdateAskButton();
        bubbleMessaging.ClearItems();
        ITeamChatData[] rows = [.. Team.Chat.Messages.Where(row => row.IsChatItem), .. Team.Chat.Aids];
        foreach (var row in rows.OrderBy(row => row.MessageDateMs)) Add(row);
        TellSeen();
    }

    void Add(ITeamChatData row)
    {
        bubbleMessaging.AddItem(row);
        if (row is TeamChatViewModel { IsShown: false }) HideMuted();
    }

    void HideMuted() =>
        bubbleMessaging.ShowOnly(row => row is not MessageItem || KnownPlayers.BlockStatusOf(row.DbId) == BLOCK_STATUS.UNBLOCK);

    void UpdateFooterState()
    {
        levelBarrierText.Words = T("GLOBAL_CHAT.MIN_LEVEL", Config.MinAvailableLevel);
        footerUpdater.SetState(
            !Config.IsTeamActive ? FooterState.DEACTIVE :
            !Account.IsLinkedAnySocialPlatform ? FooterState.LOGIN :
            Account.Level < Config.MinAvailableLevel ? FooterState.LEVEL :
            Account.IsMuted ? FooterState.MUTED :
            BaseOfChatController.IsLockedByGame ? FooterState.IN_GAME : FooterState.READY);
    }

    void OnStandaloneTeamChat(TeamChatViewModel row)
    {
        if (!IsReady || !row.IsChatItem) return;
        // Nobody can help a member who has left.
        if (row.IsDeparture) bubbleMessaging.RemoveItems(it => it is TeamAskChipMessageItem && it.DbId == row.AffectedUserID);
        Add(row);
        TellSeen();
    }

    void OnStandaloneTeamAid(TeamAidViewModel aid)
    {
        if (!IsReady) return;
        if (Team.Chat.Aids.Find(kept => kept.UserId == aid.UserId) is { } kept) bubbleMessaging.AddItem(kept);
        if (aid.IsItMe) UpdateAskButton();
        TellSeen();
    }

    void UpdateAskButton()
    {
        var isWaiting = !Config.IsAidRequestAvailable;
        askChipButton.Interactable = !isWaiting && Config.IsSendAidActive && !asking.IsOn;
        askChipCaption.Object.SetActive(!isWaiting);
        askChipRemainingTimer.Object.SetActive(isWaiting);
        // Plus 1: at the very end the player still has to wait, and a countdown of 0 would call back at once.
        if (isWaiting) askChipRemainingTimer.StartCountDown(Math.Max(0, Config.AidRequestRemainingTime) + 1);
    }

    void OnAskChipButtonClicked()
    {
        if (!Config.IsAidRequestAvailable)
        {
            TeamActionResultNotifier.Tell("TEAM.CHAT.ASK_CHIPS_RECOVER_TIME");
            return;
        }
        asking.Begin();
        new CreateTeamAidRequest().Send();
    }

    void OnCreateTeamAid(CreateTeamAidViewModel answer)
    {
        TeamActionResultNotifier.NotifyUniqueExceptSuccess(answer.Result);
        asking.End();
        UpdateAskButton();
    }

    void Help(int dbId) => bonus.Ask(new SendChipAidRequest(dbId), TeamChannels.OnSendTeamAid, OnSendTeamAid);

    void OnSendTeamAid(SendTeamAidViewModel answer)
    {
        if (TeamActionResultNotifier.NotifyUniqueExceptSuccess(answer.Result))
            MenuManager.NavigateTo(Menus.RewardClaim, bonus.ClaimOf([Config.AidSenderBonus]));
    }
}
