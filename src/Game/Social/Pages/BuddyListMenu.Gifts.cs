using Tarvo.Game.Rewards.Screens;
using Tarvo.Game.Social.Rows;

namespace Tarvo.Game.Social.Pages;

// The button that collects all gifts and sends chips to everybody.
partial class BuddyListMenu
{
    void UpdateCollectSendChipsToAllBtn()
    {
        var hasGift = buddies.Exists(buddy => Account.GetCollectibleSendChipReward(buddy.DbId) != null);
        sendToAll.Interactable = SendChipComponent.Obstacle == null
            && (hasGift || buddies.Exists(buddy => Account.GetSendChipUserState(buddy.DbId) == SEND_CHIP_STATES.AVAILABLE));
        // The row of a friend who is online has no room for a gift.
        sendToAllBtn.Words = T(hasGift && sendToAll.Interactable ? "SOCIALIZING.COLLECT_AND_SEND" : "SOCIALIZING.SEND_TO_ALL");
    }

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
        UpdateCollectSendChipsToAllBtn();
        sendToAll.Interactable = false;
        list.Refresh();

        static void TellSent() => InGameNotification.Tell("SOCIALIZING.SENT_GIFT_EVERYONE");
    }
}
