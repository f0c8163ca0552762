namespace Tarvo.Game.Teams.Screens;

/// <summary>A member in the ranking of the team's chest. A press on the prize says what it takes.</summary>
sealed class TeamChestListItem : BaseTeamEventListItem, IInfinityBaseItem<TeamChestProgressResultModel>
{
    const float InactiveAlpha = 0.45f;

    readonly Photo photo = Avatar();
    readonly Image rewardLock = Panel(Things.Lock), contributionDivider = Panel(Plates.Progress);
    readonly UITooltip explanation = Tooltip("", Side.Left);
    OpacityGroup rewardGraphics = null!;
    Button prizeButton = null!;

    public void Load(TeamChestProgressResultModel data, int index)
    {
        var (member, place) = (data.People[index], data.PlaceOf(index));
        Show(place, member.Name, member.CollectedCupCount, isMine: index == data.MyRank);
        photo.SetArgs(member.PhotoUrl, member.DbId, member.Badge);
        contributionDivider.Object.SetActive(index > 0 && index == Array.FindIndex(data.People, person => person.CollectedCupCount == 0));

        var prize = PrizeOf(place, Account.TeamConfig.TeamChestRankingRewards);
        var required = Account.TeamConfig.TeamChestMinContributionCount;
        var isLocked = data.ContributorCount < required;
        Rewards.Show(prize.OrderBy(product => product.ProductType));
        prizeButton.Object.SetActive(prize.Count > 0);
        rewardLock.Object.SetActive(isLocked);
        rewardGraphics.Alpha = isLocked ? InactiveAlpha : 1;
        explanation.Hide();
        // Nobody gets a prize without a cup.
        var isToBeWon = index <= data.MyRank && (member.CollectedCupCount == 0 || place < data.PlaceOf(data.MyRank));
        explanation.Text = isLocked ? T("TEAM_CHEST.PRIZE.LOCKED", required, data.ContributorCount)
            : T(isToBeWon ? "TEAM_CHEST.PRIZE.ABOVE" : "TEAM_CHEST.PRIZE.OF_PLACE");
    }

    protected override Part[] Build()
    {
        var prize = Row(rewardLock.Sized(48, 48), rewardGraphics = Group(Rewards)).Gaps(8).Named("Prize").With(explanation);
        prizeButton = prize.AsButton(explanation.ToggleState, SOUNDS.TOOLTIP);
        // It lies in the gap above the first member without a cup.
        return [.. Line(photo, prize), contributionDivider.Named("ContributionDivider").At(0, -8, 0, 4).Wide()];
    }
}
