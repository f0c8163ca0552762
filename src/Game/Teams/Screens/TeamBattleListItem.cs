namespace Tarvo.Game.Teams.Screens;

/// <summary>A team on the battle's board. Its logo wears the badge that its place would earn.</summary>
sealed class TeamBattleListItem : BaseTeamEventListItem, IInfinityBaseItem<SetTeamBattleBoardViewModel>
{
    readonly TeamPhoto photo = new();

    public void Load(SetTeamBattleBoardViewModel data, int index, object?[] additionalParams)
    {
        var item = data.Teams[index];
        var prize = PrizeOf(item.Rank, Account.TeamConfig.TeamBattleRewards);
        var badgeId = prize.FirstOrDefault(product => product.ProductType == PRODUCT_TYPES.SPECIAL_BADGES)?.ProductId ?? -1;
        Show(item.Rank, item.Team.Name, item.CollectedCupCount, isMine: item == data.MyTeam);
        photo.SetArgs(item.Team.Id, item.Team.LogoUrl, OnlineSettings.GetProfileBadge(badgeId));
        Rewards.Show(prize);
    }

    protected override Part[] Build() => Line(photo, Rewards);
}
