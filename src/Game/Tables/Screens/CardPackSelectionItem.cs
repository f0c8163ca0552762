using Tarvo.Game.Store;
using Tarvo.Game.Store.Exchange;

namespace Tarvo.Game.Tables.Screens;

/// <summary>A pack to look at, and to use or buy.</summary>
sealed class CardPackSelectionItem(CardPackViewModel pack, ExchangePopover exchangePopover) : View
{
    enum BUTTON_STATES { SELECT, SELECTED, BUY }

    UIUpdaterByState buttons = null!;
    Image plate = null!;
    TimedEventItem packTimer = null!;
    Label remainingTime = null!;

    public static RowLayout InUse() => Row(Done(T("CARD_PACK.SELECTED"))).Centered().Sized(height: 72);

    protected override Part[] Build()
    {
        this.Sized(278).Named($"Pack{pack.DbId}");
        var builtIn = pack.PackType == CardPackController.PACK_TYPE.TILE ? "RESOURCE_CardPacks/tiles" : "RESOURCE_CardPacks/cards";
        var select = Button(Plates.Blue, T("CARD_PACK.SELECT"), 28).OnClick(() => CardPackController.Instance.SetCardPack(pack));
        var buy = Button(Plates.Green, T("CARD_PACK.BUY"), 28).OnClick(Buy);
        var inUse = InUse();
        buttons = new(select, inUse, buy);
        remainingTime = Label("", 24, color: Palette.SecondText, align: TextAlign.Center).Sized(height: 34);
        packTimer = Countdown(remainingTime);
        packTimer.OnTimeOver += UpdateButtonState;
        return [plate = Panel(Plates.Row, Column(
            WebImage(pack.IsLocalPack ? builtIn : pack.HighLightUrl).Sized(238).Grow(),
            remainingTime, select, inUse, buy).Gaps(14).Fill(20, 20, 20, 26)).Fill()];
    }

    protected override void OnEnable()
    {
        Listen(CardPackController.OnCardDeckProgressComplete, UpdateButtonState);
        Listen(ServerChannels.OnUserVariablesUpdate, UpdateButtonState);
        UpdateButtonState();
    }

    void UpdateButtonState()
    {
        var isSelected = CardPackController.Instance.CurrentDeck.Pack.DbId == pack.DbId;
        plate.Sprite = isSelected ? Plates.BestRow : Plates.Row;
        buttons.SetState(pack.UserMustPurchase ? BUTTON_STATES.BUY : isSelected ? BUTTON_STATES.SELECTED : BUTTON_STATES.SELECT);
        packTimer.StopCountDown();
        if (!pack.IsFree && CardPackController.RemainingTime(pack) is > 0 and var left) packTimer.StartCountDown(left);
        else remainingTime.Words = pack.Durations.MinBy(duration => duration.Money) is { } cheapest
            ? Words.From(() => $"{LocalizationUtils.ToStringTime(cheapest.DurationMs)}: 💎 {cheapest.Money}") : T("PRICE.FREE");
    }

    void Buy()
    {
        CardPackController.Instance.BuyingCardPack = pack;
        exchangePopover.SetPopover(new(PRODUCT_TYPES.SPECIAL_CARD, pack.Durations, STORE_PATHS.CARD_PACK, pack.DbId)
        {
            Picture = pack.HighLightUrl,
        });
        exchangePopover.Show();
    }
}
