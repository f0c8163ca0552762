/*
 * Decides what the button for everybody says and whether it is enabled, and carries out its click.
 * UpdateCollectSendChipsToAllBtn looks for gifts among the buddies listed now, while the
 * collecting takes all unclaimed chip gifts of the account.
 */
using Tarvo.Game.Rewards.Screens;
using Tarvo.Game.Social.Rows;

namespace Tarvo.Game.Social.Pages;

// The button that collects all gifts and sends chips to everybody.
partial class BuddyListMenu
{
    /// <summary>Whether any friend would get chips, also one whom a search hides.</summary>
    static bool CanSendToAnybody =>
        Account.Buddies.Any(buddy => Account.GetSendChipUserState(buddy.DbId) == SEND_CHIP_STATES.AVAILABLE);

    void UpdateCollectSendChipsToAllBtn()
    {
        var hasGift = buddies.Exists(buddy => Account.GetCollectibleSendChipReward(buddy.DbId) != null);
        sendToAll.Interactable = SendChipComponent.Obstacle == null
            && (hasGift || buddies.Exists(buddy => Account.GetSendChipUserState(buddy.DbId) == SEND_CHIP_STATES.AVAILABLE));
        // The row of a friend who is online has no room for a gift.
        sendToAllBtn.Words = T(
            !hasGift || !sendToAll.Interactable ? "SOCIALIZING.SEND_TO_ALL"
            : CanSendToAnybody ? "SOCIALIZING.COLLECT_AND_SEND" : "SOCIALIZING.COLLECT_CHIPS");
    }

    void OnCollectSendChipsToAllBtnClicked()
    {
        // The button passes on clicks while disabled, so that the player is told the reason: first
        // a general obstacle, then that there is nothing to collect or send.
        if (SendChipComponent.Obstacle is var (key, gamesLeft)) InGameNotification.Tell(key, gamesLeft);
        else if (!sendToAll.Interactable) InGameNotification.Tell("SOCIALIZING.BUDDY_LIST_NOT_AVAILABLE_SEND_GIFT_EMPTY");
        else CollectAndSendToAll();
    }

    void CollectAndSendToAll()
    {
        // Both are read before the request goes out and the gifts are marked, since TellSent may
        // run much later, when the claim screen closes.
        var (gifts, isSending) = (Account.GetUnclaimedRewardsByType(REWARD_CLAIM_TYPES.SEND_CHIP), CanSendToAnybody);
        var products = ProductItem.ToCollapse(gifts.SelectMany(gift => gift.Rewards));
        if (products.Count == 0) TellSent();
        else MenuManager.NavigateTo(Menus.RewardClaim, new RewardClaimMenu.Args(products, Account.Chip) { OnClaim = TellSent });
        new SendChipRequest(SendChipRequest.Everybody) { Reward = products }.Send();
        // Marked here without waiting for the server, and before the button and the rows are
        // brought up to date.
        foreach (var gift in gifts) gift.IsClaimed = true;
        UpdateCollectSendChipsToAllBtn();
        // Has to follow the update, which may enable the button again while friends still count as
        // available.
        sendToAll.Interactable = false;
        list.Refresh();

        void TellSent()
        {
            if (isSending) InGameNotification.Tell("SOCIALIZING.SENT_GIFT_EVERYONE");
        }
    }
}
