using Tarvo.Game.Tables;

namespace Tarvo.Game.Store.Screens;

/// <summary>For an upright screen: a gift is sent the moment it is picked. The desktop window is never one, so it has no layout.</summary>
public abstract class PortraitGiftStore : BaseGiftStore
{
    protected override void OnAfterShow(object? param) => ShowGifts(OnlineSettings.Gifts.OrderByDescending(gift => gift.Order));

    protected override void OnSelectedGiftChange(GiftViewModel? gift)
    {
        if (gift == null) return;
        if (!IsUserBalanceEnough(gift, 1)) OnInsufficientBalance(tab: null);
        else if (Actor is { IsRealPlayer: true }) SendGift(Actor);
        else ReturnPreviousMenu();
    }
}
