namespace Tarvo.Game.Leaderboards;

/// <summary>One ranking as the page of a tab.</summary>
public sealed class LeaderboardTab(LEADERBOARD_TYPES typeToEnable) : UITabItem
{
    readonly LeaderBoardComponent leaderboard = new(typeToEnable);

    protected override Part[] Build() => [leaderboard.Fill()];

    protected override void OnShow() => leaderboard.Enable();
}
