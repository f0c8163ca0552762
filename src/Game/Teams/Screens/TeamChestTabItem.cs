using Tarvo.Game.Rewards.Screens;

namespace Tarvo.Game.Teams.Screens;

/// <summary>The chests that the team's cups open, and the members by their cups.</summary>
sealed class TeamChestTabItem : BaseTeamEventsTabItem
{
    enum Pages { Member, NO_MEMBER }

    readonly List<TeamChestItem> chestItems = [];
    readonly Label currentEventItemsTxt = Title("", 34, Palette.Gold);
    readonly ProgressMeter chestSlider = ProgressBar();
    LeaderboardLoader<TeamChestListItem, TeamChestProgressResultModel, TeamPerson> loader = null!;
    OpacityGroup chestListParent = null!;
    UIUpdaterByState uiUpdater = null!;

    /// <summary>The balances before the claim, since the server pays before it answers.</summary>
    long startChip, startTarvoMoney;

    protected override Part[] Build()
    {
        loader = new(ScrollList(() => new TeamChestListItem(), BaseTeamEventListItem.Height).Grow());
        var total = Column(new TeamCupIcon().Sized(110, 110), currentEventItemsTxt, Note(T("TEAM_CHEST.TEAM_CUPS"))).Gaps(6).Centered();
        chestListParent = Group(chestSlider.At(0, 52, 0, 24).Wide()).Grow();
        var chests = Row(total.Sized(240), chestListParent).Stretched().Gaps(12, new Padding(12, 10, 130, 14)).Sized(height: 300);
        var page = Column(chests.On(Plates.Well), loader.InfinityScrollView).Gaps(16);
        var join = WideButton(Plates.Green, Icons.ShieldSearch, T("TEAM.FIND_TEAM")).OnClick(() => MenuManager.NavigateTo(Menus.TeamMenu));
        uiUpdater = new(
            Fetched(page, EmptyNote(ChestArt.Closed(2), T("TEAM.TEAM_VIEW.NO_MEMBERS"))),
            EmptyNote(ChestArt.Closed(2), T("TEAM_CHEST.NO_TEAM"), join).Fill());
        return [uiUpdater.Stack().Fill()];
    }

    protected override void OnShow()
    {
        Listen(TeamChannels.OnTeamChestProgress, OnSetTeamEventItems);
        Listen(TeamChannels.OnTeamChestClaim, OnTeamChestClaim);
        base.OnShow();
    }

    protected override void UpdateList()
    {
        uiUpdater.SetState(Account.Team.HasTeam ? Pages.Member : Pages.NO_MEMBER);
        if (!Account.Team.HasTeam) return;
        Status.ShowLoading();
        chestSlider.Value = 0;
        new TeamChestProgressRequest().Send();
    }

    void OnSetTeamEventItems(TeamChestProgressResultModel progress)
    {
        Status.ShowContent(progress.People.Length);
        loader.InfinityResponse = progress;
        loader.LoadItems(this, scrollMyRankCondition: () => progress.MyRank > 0);
        SetChestStatus(progress.TeamCupCount);
    }

    void SetChestStatus(int cups)
    {
        var chests = TeamConfig.TeamChestProgressRewards;
        while (chestItems.Count < chests.Count)
        {
            chestItems.Add(new(OnClaim));
            chestListParent.With(chestItems[^1]);
        }
        foreach (var (index, item) in chestItems.Index())
        {
            item.Object.SetActive(index < chests.Count);
            if (index < chests.Count) item.SetChestItem(chests[index], cups, place: (index + 1f) / chests.Count);
        }
        chestSlider.MoveTo(TeamConfig.ChestProgress(cups) / chests.Count);
        currentEventItemsTxt.Words = chests is [.., var last] ? $"{cups}/{last.TeamEventItemToCollect}" : $"{cups}";
    }

    /// <summary>Whether the claim went out.</summary>
    bool OnClaim(int chestId)
    {
        if (loader.InfinityResponse is not { CanClaimChests: true })
        {
            InGameNotification.Tell("TEAM_CHEST.NEED_TO_CONTRIBUTE");
            return false;
        }
        (startChip, startTarvoMoney) = (Account.Chip, Account.TarvoMoney);
        new TeamChestClaimRequest(chestId).Send();
        return true;
    }

    void OnTeamChestClaim(TeamChestClaimResponse answer)
    {
        if (answer.ResultCode != TeamChestClaimResultCode.SUCCESS)
        {
            var reason = answer.ResultCode is TeamChestClaimResultCode.FAIL or TeamChestClaimResultCode.ALREADY_COLLECTED
                ? $"{answer.ResultCode}" : "INSUFFICIENT_CUPS";
            InGameNotification.Tell($"TEAM_CHEST.CHEST_CLAIM_RESULT.{reason}");
            return;
        }
        TeamConfig.UserTeamEventChestClaimedIds.Add(answer.ChestId);
        if (loader.InfinityResponse is { } progress) SetChestStatus(progress.TeamCupCount);
        if (TeamConfig.TeamChestProgressRewards.FirstOrDefault(chest => chest.Id == answer.ChestId) is { } claimed)
            MenuManager.NavigateTo(Menus.RewardClaim, new RewardClaimMenu.Args(claimed.Rewards, startChip, startTarvoMoney));
    }
}
