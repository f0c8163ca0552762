/*
 * Sends the picked gift to the current actor or to all seated players. A tab change refills the
 * list, a picked gift reprices both send buttons, and changes of balance or seats come back to the
 * same repricing through ShowPrices or SetPlayer. Both buttons end in SendAndClose, which leaves
 * the menu only if SendGift returns true.
 */
using Tarvo.Game.Tables;
using Tarvo.Game.Tables.Seats;

namespace Tarvo.Game.Store.Screens;

/// <summary>VIP gifts and the others, sent to one player or to the whole table.</summary>
[Menu(Menus.GiftStore)]
public sealed partial class LandscapeGiftStore : BaseGiftStore
{
    const int VipTab = 0;

    protected override void OnBeforeShow(object? param)
    {
        base.OnBeforeShow(param);
        uiTabManager.CurrentTabIndex = VipTab;
        this.ListenToVariables(ShowPrices, UserVariableNames.COIN, UserVariableNames.TARVO_MONEY);
        Listen(ServerChannels.OnUserEnterRoom, OnSeatsChanged);
        Listen(ServerChannels.OnUserExitRoom, OnSeatsChanged);
        Listen(ServerChannels.OnSpectatorToPlayer, OnSeatsChanged);
    }

    protected override void OnSelectedGiftChange(GiftViewModel? gift)
    {
        receiver.Words = Actor?.ShownName ?? "";
        if (Actor is { HideProfile: true }) photo.SetArgs(photoUrl: null);
        else if (Actor != null) photo.SetArgs(Actor.Photo);
        // The seat may have become free meanwhile.
        toOne.Show(Actor is { IsRealPlayer: true } ? gift : null, 1);
        // The number is how many receive the gift: with five players seated it is shown for five,
        // beside one on the other button.
        toAll.Show(gift, SeatedPlayers.Length);
    }

    void OnSeatsChanged()
    {
        Engine.Pointer.MarkNew(toAll.Object); // it has another price
        if (IsTakenByAnother) SetPlayer(Actor);
        else ShowPrices();
    }

    void ShowPrices() => OnSelectedGiftChange(SelectedGift);

    void OnSelectedTabChange(int index) => ShowGifts(index == VipTab
        ? OnlineSettings.Gifts.Where(gift => gift.IsVIP).OrderByDescending(gift => gift.Order)
        : OnlineSettings.Gifts.Where(gift => !gift.IsVIP));

    void OnSendGiftBtnClicked()
    {
        // Asked again at the press, since the actor can go after the prices were drawn. Without a
        // receiver nothing is sent, and the menu closes with a notice only for one who is away.
        if (Actor is { IsHere: true })
        {
            SendAndClose(Actor);
            return;
        }
        if (Actor is { IsAway: true }) InGameNotification.Tell("USER_LEAVE_GAME", Actor.ShownName);
        ReturnPreviousMenu();
    }

    void OnSendGiftAllBtnClicked() => SendAndClose(SeatedPlayers);

    void SendAndClose(params PlayerActor[] players)
    {
        if (SendGift(players)) ReturnPreviousMenu();
    }

    void OnStoreBtnClicked() => OnInsufficientBalance(
        SelectedGift?.PriceItem.ProductType == PRODUCT_TYPES.TARVO_MONEY ? StoreMenu.TABS.TARVO_MONEY : StoreMenu.TABS.CHIP);
}
