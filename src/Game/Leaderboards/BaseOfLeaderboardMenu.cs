namespace Tarvo.Game.Leaderboards;

/// <summary>A screen around rankings. Its argument is the <see cref="LEADERBOARD_TYPES"/> to open, or none for the first.</summary>
public abstract class BaseOfLeaderboardMenu : BaseOfMenu
{
    /// <summary>The screen's layout sets it.</summary>
    protected LeaderBoardComponent Leaderboard { get; set; } = null!;

    protected override void OnAfterShow(object? param) => Leaderboard.Enable((LEADERBOARD_TYPES?)param);
}
