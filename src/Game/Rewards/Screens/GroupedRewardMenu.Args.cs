namespace Tarvo.Game.Rewards.Screens;

partial class GroupedRewardMenu
{
    public enum TABS { INVITE_CODE, COLLECT_REWARD, CASH_OUT }

    /// <param name="InviteCode">What the code entry is filled with.</param>
    public sealed record Args(TABS Tab, string InviteCode = "")
    {
        public Args(string inviteCode) : this(TABS.CASH_OUT, inviteCode) { }
    }
}
