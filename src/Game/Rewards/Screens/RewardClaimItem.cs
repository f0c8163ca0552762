/*
 * Fills one row of the reward list and answers its button. Show keeps the reward and draws
 * picture, words, products and state from it, so it has to run before a press can be handled. A
 * press goes through OnCollectBtnClicked, which may refuse it, to Collect, which picks the next
 * screen by the kind of reward.
 */
using Tarvo.Game.MiniGames.FortuneWheel.Screens;
using Tarvo.Game.Missions.Screens;
using Tarvo.Game.Social.Screens;
using Tarvo.Game.Store;
using static Tarvo.Protocol.Names.REWARD_CLAIM_TYPES;

namespace Tarvo.Game.Rewards.Screens;

/// <summary>A row of the list of rewards. Its button claims the reward, or leads to where that is done.</summary>
sealed partial class RewardClaimItem : BaseTarvoMonoBehaviour
{
    BaseOfRewardResponse reward = null!;

    static bool IsAtTable => MenuManager.GetMenu(Menus.GameTable) is { IsMenuOnScreen: true };

    bool NeedsLobby => reward.RewardType is LOYALTY_BONUS or FORTUNE_WHEEL;

    public void Show(BaseOfRewardResponse shown)
    {
        reward = shown;
        Object.Name = $"{reward.RewardType}";
        icon.Sprite = RewardLooks.PictureOf(reward);
        titleText.Words = RewardLooks.TitleOf(reward);
        descriptionText.Words = RewardLooks.DescriptionOf(reward, Account.Name.InSentence());
        products.Show(reward.Rewards.Where(product => product.IsKnownProductType));
        ShowState(reward.IsClaimed, reward.RemainingCountdown?.RemainingTime ?? 0);
    }

    static void OpenMissions()
    {
        // The row's own reward may be a sum over several missions and says nothing of their
        // categories, so the account's list is searched. One time-limited mission is enough for
        // the daily tab.
        var hasDaily = Account.GetUnclaimedRewardsByType(MISSION)
            .Exists(waiting => waiting.Details is MissionRewardDetails { Mission.Category: MissionCategory.TimeLimited });
        var tab = hasDaily ? MissionMenu.MissionTab.DailyMissions : MissionMenu.MissionTab.BeginnerMissions;
        MenuManager.NavigateTo(Menus.Missions, new MissionMenu.Args(tab, MenuManager.IsMenuShowing(Menus.MainLobby)));
    }

    void OnCollectBtnClicked()
    {
        // The flag holds while the claim pop-up still has a claim to send, so a second press can't
        // start another.
        if (RewardClaimMenu.rewardClaimInProgress || reward.IsClaimed) return;
        if (NeedsLobby && IsAtTable) InGameNotification.Tell("REWARD.GAME_TABLE_NOTIFICATION");
        else Collect();
    }

    void Collect()
    {
        switch (reward.RewardType)
        {
            case LOYALTY_BONUS:
                MenuManager.NavigateTo(Menus.LoyaltyBonus);
                break;
            case FORTUNE_WHEEL:
                var wheel = new FortuneWheelMenu.Args(STORE_PATHS.GROUPED_REWARD_FORTUNE_WHEEL);
                MenuManager.NavigateTo(Menus.FortuneWheel, wheel, isCloseCurrentMenu: true);
                break;
            case MISSION:
                OpenMissions();
                break;
            case SEND_CHIP:
                MenuManager.ReturnPreviousMenu();
                MenuManager.NavigateTo(Menus.Socilazing, new SocilazingMenu.Args(SocilazingMenu.TABS.BUDDIES));
                break;
            case TEAM_AID:
                // The row may stand for a sum with no server id of its own. The separate rewards
                // are fetched instead, and Args marks them as claimed and sends all their ids. The
                // sum isn't among them, hence the mark by hand below.
                MenuManager.NavigateTo(Menus.RewardClaim, new RewardClaimMenu.Args(Account.GetUnclaimedRewardsByType(TEAM_AID)));
                reward.IsClaimed = true;
                Show(reward);
                break;
            // Building Args already marks the reward as claimed, so the Show after it draws the
            // row in its claimed state.
            default:
                (reward.Details as LevelUpRewardDetails)?.CanShow = false;
                MenuManager.NavigateTo(Menus.RewardClaim, new RewardClaimMenu.Args(reward));
                Show(reward);
                break;
        }
    }
}
