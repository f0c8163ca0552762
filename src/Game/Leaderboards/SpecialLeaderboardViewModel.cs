/*
 * Reads the special ranking's settings; a missing TTL counts as zero, so HasSpecialLeaderboard is
 * false.
 */
namespace Tarvo.Game.Leaderboards;

public sealed class SpecialLeaderboardViewModel(SFSObject o)
{
    public readonly CountdownTimer TTL = new(o.Long("specialLeaderBoardTTL", 0));

    public readonly string Bundle = o.BundleName("specialLeaderBoardBundle") ?? "";
    public readonly string RuleUrl = o.Text("ruleUrl", "");
}
