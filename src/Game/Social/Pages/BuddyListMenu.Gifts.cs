using Tarvo.Game.Rewards.Screens;
using Tarvo.Game.Social.Rows;

namespace Tarvo.Game.Social.Pages;

// The button that collects all gifts and sends chips to everybody.
partial class BuddyListMenu
{
    bool IsAnySendChipAvailable => buddies.Exists(buddy =>
        Account.GetSendChipUserState(buddy.DbId) == SEND_CHIP_STATES.AVAILABLE || Account.GetCollectibleSendChipReward(buddy.DbId) != null);

    void UpdateCollectSendChipsToAllBtn() => sendToAll.Interactable = SendChipComponent.Obstacle == null && IsAnySendChipAvailable;

    void OnCollectSendChipsToAllBtnClicked()
    {
        if (SendChipComponent.Obstacle is var (key, gamesLeft)) InGameNotification.Tell(key, gamesLeft);
        else if (!sendToAll.Interactable) InGameNotification.Tell("SOCIALIZING.BUDDY_LIST_NOT_AVAILABLE_SEND_GIFT_EMPTY");
        else CollectAndSendToAll();
    }

    void CollectAndSendToAll()
    {
        var gifts = Account.GetUnclaimedRewardsByType(REWARD_CLAIM_TYPES.SEND_CHIP);
        var products = ProductItem.ToCollapse(gifts.SelectMany(gift => gift.Rewards));
        if (products.Count == 0) TellSent();
        else MenuManager.NavigateTo(Menus.RewardClaim, new RewardClaimMenu.Args(products, Account.Chip) { OnClaim = TellSent });
        new SendChipRequest(SendChipRequest.Everybody).Send();
        foreach (var gift in gifts) gift.IsClaimed = true;
        sendToAll.Interactable = false;
        list.Refresh();

        static void TellSent() => InGameNotification.Tell("SOCIALIZING.SENT_GIFT_EVERYONE");
    }
}
