namespace Tarvo.Game.Rewards;

/// <summary>The screen with everything that can be claimed, and with the codes.</summary>
public static class GroupedRewardMenu
{
    public enum TABS { INVITE_CODE, COLLECT_REWARD, CASH_OUT }

    /// <param name="InviteCode">What the code entry is filled with.</param>
    public sealed record Args(TABS Tab, string InviteCode = "");
}
