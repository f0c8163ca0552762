using Tarvo.Game.Leaderboards;

namespace Tarvo.Game.Teams.Screens;

/// <summary>A team on the battle's board.</summary>
sealed class TeamBattleListItem : BaseTeamEventListItem, IInfinityBaseItem<SetTeamBattleBoardViewModel>
{
    readonly TeamPhoto photo = new();

    /// <summary>The logo wears the badge that the team's place would earn.</summary>
    public static void ShowLogoAndPrize(TeamEventItemViewModel item, TeamPhoto photo, ProductStrip rewards)
    {
        var prize = item.CollectedCupCount > 0 ? PrizeOf(item.Rank, Account.TeamConfig.TeamBattleRewards) : [];
        var badgeId = prize.FirstOrDefault(product => product.ProductType == PRODUCT_TYPES.SPECIAL_BADGES)?.ProductId ?? -1;
        photo.SetArgs(item.Team.Id, item.Team.LogoUrl, OnlineSettings.GetProfileBadge(badgeId));
        rewards.Show(prize);
    }

    public void Load(SetTeamBattleBoardViewModel data, int index)
    {
        var item = data.Teams[index];
        Show(item.Rank, item.Team.Name, item.CollectedCupCount, isMine: item == data.MyTeam);
        ShowLogoAndPrize(item, photo, Rewards);
    }

    protected override Part[] Build() => Line(photo, Rewards);
}

/// <summary>One of the battle's first three teams.</summary>
sealed class TeamBattlePodiumItem(int place) : PodiumPlace(place), IInfinityBaseItem<SetTeamBattleBoardViewModel>
{
    readonly TeamPhoto photo = new();
    readonly Label cups = Title("", 26, Palette.Gold).Over(SharpShadow);
    readonly ProductStrip rewards = Column().Gaps(6).Centered().Object.Add(new ProductStrip(76, countsThousands: true));

    public void Load(SetTeamBattleBoardViewModel data, int index)
    {
        var item = data.Teams[index];
        (ShownName, Rank, cups.Words) = (item.Team.Name, item.Rank, StringUtils.ToDotNumber(item.CollectedCupCount));
        IsHighlighted = item == data.MyTeam;
        TeamBattleListItem.ShowLogoAndPrize(item, photo, rewards);
    }

    protected override Component Picture() => photo;

    protected override Part Score() => TeamCupIcon.Before(cups);

    protected override Part Extras() => rewards;
}
