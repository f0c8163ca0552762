using Tarvo.Game.Tables;

namespace Tarvo.Game.Store.Screens;

partial class LandscapeGiftStore
{
    UITabManager uiTabManager = null!;
    SendButton toOne = null!, toAll = null!;
    Photo photo = null!;
    Label receiver = null!;

    public override Menus? ParentMenu => Menus.GameTable;

    protected override Part[] Build()
    {
        uiTabManager = Tabs(T("GIFT_STORE.VIP"), T("GIFT_STORE.NORMAL"));
        uiTabManager.OnTabChangeEvent += OnSelectedTabChange;
        var footer = Row(
            photo = Avatar().Sized(80, 80),
            receiver = Title("", 30).Cuttable().Grow(),
            toAll = new SendButton(Plates.Blue, "GIFT_STORE.SEND_ALL", OnSendGiftAllBtnClicked, OnStoreBtnClicked).Sized(440, 84),
            toOne = new SendButton(Plates.Green, "GIFT_STORE.SEND", OnSendGiftBtnClicked, OnStoreBtnClicked).Sized(400, 84)).Gaps(20);
        photo.OpensProfile = false;
        return Window(T("GIFT_STORE.TITLE"), 1440, 840,
            Column(uiTabManager, GiftList(columns: 6).Grow(), footer).Gaps(22).BelowHeader(),
            InHeader(new MenuHeader(STORE_PATHS.GIFT_STORE, STORE_PATHS.GIFT_STORE)));
    }

    /// <summary>Sends for the price that it shows, or leads to the store when the balance is short.</summary>
    sealed class SendButton(Plate plate, string key, Action send, Action getMore) : View
    {
        Button sendBtn = null!, iapBtn = null!;
        AmountLabel price = null!;
        Image priceIcon = null!;

        public void Show(GiftViewModel? gift, int receivers)
        {
            var isEnough = gift == null || IsUserBalanceEnough(gift, receivers);
            sendBtn.Object.SetActive(isEnough);
            iapBtn.Object.SetActive(!isEnough);
            sendBtn.Interactable = gift != null;
            price.Object.SetActive(gift != null);
            if (gift == null) return;
            price.Picture = priceIcon.Sprite = Treasures.Of(gift.PriceItem.ProductType);
            price.Amount = gift.PriceItem.Value * receivers;
        }

        protected override Part[] Build()
        {
            price = Chips(0, 28, Palette.Text).Short();
            price.Label.Over(SharpShadow);
            return
            [
                sendBtn = Button(plate, key, Face(Caption(key), price)).Fill().OnClick(send),
                iapBtn = Button(Plates.Orange, "GetMore", Face(priceIcon = Panel(Treasures.Chip).Sized(40, 40), Caption("GIFT_STORE.GET_MORE")))
                    .Fill().OnClick(getMore),
            ];
        }

        static Label Caption(string textKey) => Title(T(textKey), 28).Over(SharpShadow);

        static RowLayout Face(Part first, Part second) => Row(first, second).Gaps(16).Centered().Fill(16, 0, 16);
    }
}
