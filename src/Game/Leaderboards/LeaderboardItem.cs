namespace Tarvo.Game.Leaderboards;

/// <summary>A row of a ranking below its podium.</summary>
sealed class LeaderboardItem : PersonRow, IInfinityBaseItem<SetLeaderBoardViewModel>
{
    readonly LeaderboardActions actions = new(Row());
    Label rankText = null!;

    public void Load(SetLeaderBoardViewModel leaderboard, int index, object?[] additionalParams)
    {
        var person = leaderboard.People[index];
        var chips = T("CHIP_AMOUNT_TEXT", StringUtils.ToDotNumber(person.Chip));
        Show(person.Name, person.ProfilePhoto, person.DbId, person.Level, chips, person.DisplayBadge);
        (rankText.Text, IsHighlighted) = ($"{person.Rank}", person.DbId == GameManager.Account?.DbId);
        actions.LoadItem(leaderboard, person);
    }

    protected override Part Leading() => rankText = Title("", 30, Palette.SecondText, TextAlign.Center).Sized(64);

    protected override Part[] Actions() => [actions];
}

/// <summary>One of the first three of a ranking.</summary>
sealed class LeaderboardPodiumItem(int place) : PodiumPlace(place), IInfinityBaseItem<SetLeaderBoardViewModel>
{
    readonly LeaderboardActions actions = new(Column());

    public void Load(SetLeaderBoardViewModel leaderboard, int index, object?[] additionalParams)
    {
        var person = leaderboard.People[index];
        Photo.SetArgs(person.ProfilePhoto, person.DbId, person.DisplayBadge);
        (PlayerName, Score.Amount, IsHighlighted) = (person.Name, person.Chip, person.DbId == GameManager.Account?.DbId);
        actions.LoadItem(leaderboard, person);
    }

    protected override Part Extras() => actions;
}
