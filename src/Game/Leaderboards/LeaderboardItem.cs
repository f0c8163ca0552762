/*
 * Two views of one person in a ranking: a list row and a podium place. Load gets the ranking and
 * an index into People, fills in the person's name, photo, rank and chips, and hands both ranking
 * and person to LeaderboardActions for the prize and buttons.
 */
namespace Tarvo.Game.Leaderboards;

/// <summary>A row of a ranking below its podium.</summary>
sealed class LeaderboardItem : PersonRow, IInfinityBaseItem<SetLeaderBoardViewModel>
{
    readonly LeaderboardActions actions = new(Row());
    readonly RankMark rank = new();

    public void Load(SetLeaderBoardViewModel leaderboard, int index)
    {
        // The index is only a position; the shown place comes from Rank. With a page of 50 and the
        // player at rank 120, index 50 is the player's added row and shows 120.
        var person = leaderboard.People[index];
        var chips = T("CHIP_AMOUNT_TEXT", StringUtils.ToDotNumber(person.Chip));
        Show(person.Name, person.ProfilePhoto, person.DbId, person.Level, chips, person.DisplayBadge);
        (rank.Place, IsHighlighted) = (person.Rank, person.DbId == GameManager.Account?.DbId);
        actions.LoadItem(leaderboard, person);
    }

    protected override Part Leading() => rank;

    protected override Part[] Actions() => [actions];
}

/// <summary>One of the first three of a ranking.</summary>
sealed class LeaderboardPodiumItem(int place) : PodiumPlace(place), IInfinityBaseItem<SetLeaderBoardViewModel>
{
    readonly LeaderboardActions actions = new(Column());
    readonly Photo photo = Avatar(ring: Podium.MetalOf(place));
    readonly AmountLabel chips = Chips(0, 24).Short();

    public void Load(SetLeaderBoardViewModel leaderboard, int index)
    {
        var person = leaderboard.People[index];
        photo.SetArgs(person.ProfilePhoto, person.DbId, person.DisplayBadge);
        (ShownName, Rank, chips.Amount) = (person.Name, person.Rank, person.Chip);
        // Without an account the right side is null, which equals no id, so nobody is highlighted.
        IsHighlighted = person.DbId == GameManager.Account?.DbId;
        actions.LoadItem(leaderboard, person);
    }

    protected override Component Picture() => photo;

    protected override Part Score()
    {
        chips.Label.Over(SharpShadow);
        return chips;
    }

    protected override Part Extras() => actions;
}
