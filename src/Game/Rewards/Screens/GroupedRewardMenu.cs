/*
 * Puts three tabs in one window and opens the one that the arguments ask for. The TABS values
 * serve as indexes into the tab list, so the order in Build has to match the enum.
 */
using Tarvo.Game.Store;

namespace Tarvo.Game.Rewards.Screens;

/// <summary>Everything that can be claimed, the player's invite code, and the place to enter a code.</summary>
[Menu(Menus.GroupedReward)]
public sealed partial class GroupedRewardMenu : BaseOfMenu
{
    UITabManager tabManager = null!;

    protected override Part[] Build()
    {
        // The callback for the rewards tab reads tabManager only when it runs, and by then this
        // assignment is done.
        tabManager = Tabs(
            Tab(T("GROUPED_REWARD.INVITE"), new InviteTab()),
            Tab(T("GROUPED_REWARD.REWARDS"), new RewardClaimTab(() => tabManager.CurrentTabIndex = (int)TABS.INVITE_CODE)),
            Tab(T("GROUPED_REWARD.REDEEM"), new CashoutTab()));
        tabManager.Tabs[(int)TABS.COLLECT_REWARD].With(new RewardClaimBadge());
        return Window(T("GROUPED_REWARD.TITLE"), 1500, 920,
            Column(tabManager, tabManager.Pages().Grow()).Gaps(24).BelowHeader(),
            InHeader(new MenuHeader(STORE_PATHS.GROUPED_REWARD_HEADER_CHIP_BTN, STORE_PATHS.GROUPED_REWARD_HEADER_TARVO_MONEY_BTN)));
    }

    protected override void OnBeforeShow(object? param)
    {
        var args = Expect<Args>(param);
        var canInvite = OnlineSettings.InviteCode.IsActive;
        tabManager.Tabs[(int)TABS.INVITE_CODE].Object.SetActive(canInvite);
        // Handed over before the switch below, because the tab fills its input from it when it is
        // shown.
        if (args.Tab == TABS.CASH_OUT) tabManager.GetTabItem<CashoutTab>().AutoFillCode = args.InviteCode;
        // Without invites their tab is hidden, so a request for it lands on the rewards.
        tabManager.CurrentTabIndex = (int)(args.Tab == TABS.INVITE_CODE && !canInvite ? TABS.COLLECT_REWARD : args.Tab);
    }

    // A link may bring a code while the screen is open.
    protected override void OnShowAgain(object? param) => OnBeforeShow(param);
}
