using Tarvo.Game.Leaderboards;
using Tarvo.Game.Rewards;
using Tarvo.Game.Settings;
using Tarvo.Game.Shell.Theme;

namespace Tarvo.Game.Teams.Screens;

/// <summary>The chests that the team's cups open, and the members by their cups.</summary>
sealed class TeamChestTabItem() : BaseTeamEventsTabItem(FeatureName.TeamChest)
{
    const float Margin = 24;

    static readonly VectorSprite stage = Plates.Stage("#1FA578");

    enum Pages { Member, NO_MEMBER }

    readonly List<TeamChestItem> chestItems = [];
    readonly AwaitedPrize answer = new();
    readonly Label currentEventItemsTxt = Title("", 48, Palette.Gold);
    readonly ProgressMeter chestSlider = ProgressBar();
    LeaderboardLoader<TeamChestListItem, TeamChestProgressResultModel, TeamPerson> loader = null!;
    ColumnLayout chestListParent = null!;
    UIUpdaterByState uiUpdater = null!;

    protected override Component Page()
    {
        loader = new(ScrollList(() => new TeamChestListItem(), BaseTeamEventListItem.Height).Grow());
        var total = Row(new TeamCupIcon().Sized(TeamChestItem.PictureSize, TeamChestItem.PictureSize),
            Column(currentEventItemsTxt, Label(T("TEAM_CHEST.TEAM_CUPS"), 24)).Grow()).Gaps(20).Sized(height: TeamChestItem.Height);
        // The bar runs down from the cup, through the middle of each chest.
        chestSlider.At(0, 0, 0, 22).Free().Turned(90);
        chestSlider.Rect.Pivot = new(0, 0.5f);
        chestSlider.Rect.Position = new(Margin + TeamChestItem.PictureSize / 2, -TeamChestItem.Height / 2);
        chestListParent = Column(chestSlider, total).Gaps(0, new Padding(Margin, 0, Margin, 0));
        var ladder = Group(
            Panel(stage).Themed(ThemeElement.ObjectType.TeamChestSliderBG).Fill(), Scroll(chestListParent).Fill(0, 8, 0, 8)).Sized(Podium.Width);
        var page = Row(ladder, loader.InfinityScrollView).Gaps(20).Stretched();
        var join = WideButton(Plates.Green, Icons.ShieldSearch, T("TEAM.FIND_TEAM")).OnClick(() => MenuManager.NavigateTo(Menus.TeamMenu));
        uiUpdater = new(
            Fetched(page, EmptyNote(ChestArt.Closed(2), T("TEAM.TEAM_VIEW.NO_MEMBERS"))),
            EmptyNote(ChestArt.Closed(2), T("TEAM_CHEST.NO_TEAM"), join).Fill());
        return uiUpdater.Stack().Fill();
    }

    protected override void OnShow()
    {
        Listen(TeamChannels.OnTeamChestProgress, OnSetTeamEventItems);
        base.OnShow();
    }

    protected override void ShowList()
    {
        uiUpdater.SetState(Account.Team.HasTeam ? Pages.Member : Pages.NO_MEMBER);
        if (!Account.Team.HasTeam) return;
        Status.ShowLoading();
        chestSlider.Value = 0;
        Ask();
    }

    protected override void Ask()
    {
        if (Account.Team.HasTeam) new TeamChestProgressRequest().Send();
    }

    void OnSetTeamEventItems(TeamChestProgressResultModel progress)
    {
        var isUpdate = Status.State == StatusView.States.Content;
        Status.ShowContent(progress.People.Length);
        loader.InfinityResponse = progress;
        if (isUpdate) loader.Refresh();
        else loader.LoadItems(this);
        SetChestStatus(progress.TeamCupCount);
    }

    void SetChestStatus(int cups)
    {
        var chests = TeamConfig.TeamChestProgressRewards;
        while (chestItems.Count < chests.Count)
        {
            chestItems.Add(new(OnClaim));
            chestListParent.Object.Adopt(chestItems[^1]);
        }
        foreach (var (index, item) in chestItems.Index())
        {
            item.Object.SetActive(index < chests.Count);
            if (index < chests.Count) item.SetChestItem(chests[index], cups);
        }
        chestSlider.Rect.Width = chests.Count * TeamChestItem.Height;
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
        answer.Ask(new TeamChestClaimRequest(chestId), TeamChannels.OnTeamChestClaim, OnTeamChestClaim);
        return true;
    }

    void OnTeamChestClaim(TeamChestClaimResponse response)
    {
        var isClaimed = response.Result == TeamChestClaimResultCode.SUCCESS;
        if (isClaimed) TeamConfig.UserTeamEventChestClaimedIds.Add(response.ChestId);
        if (loader.InfinityResponse is { } progress) SetChestStatus(progress.TeamCupCount);
        if (!isClaimed)
        {
            var reason = response.Result is TeamChestClaimResultCode.FAIL or TeamChestClaimResultCode.ALREADY_COLLECTED
                ? $"{response.Result}" : "INSUFFICIENT_CUPS";
            InGameNotification.Tell($"TEAM_CHEST.CHEST_CLAIM_RESULT.{reason}");
            return;
        }
        if (TeamConfig.TeamChestProgressRewards.FirstOrDefault(chest => chest.Id == response.ChestId) is { } claimed)
            MenuManager.NavigateTo(Menus.RewardClaim, answer.ClaimOf(claimed.Rewards));
    }
}
