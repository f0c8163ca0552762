namespace Tarvo.Game.Store.Exchange;

/// <summary>Offers a product for premium currency at the place where the player missed it. Any answer of the server closes it.</summary>
public sealed class ExchangePopover : BaseOfPopover
{
    TarvoExchangeButtonGroup buttons = null!;
    Label description = null!;

    public override bool AutoHide => true;

    public void SetPopover(TarvoExchangeButtonGroup.Args args)
    {
        buttons.Load(args);
        var isOwned = GameManager.Account?.GetProductRemainingTime(args.ProductType, args.Id) > 0;
        description.Words = T($"NEED_EXCHANGE_{args.ProductType}{(isOwned ? "_EXTEND" : "")}");
    }

    protected override Part[] Build() => Dialog(T("PRODUCT_EXCHANGE.TITLE"), 800,
        description = Label("", 28, color: Palette.SecondText).Wrapped(),
        buttons = new TarvoExchangeButtonGroup());

    protected override void OnShow()
    {
        AudioManager.Play(SOUNDS.TOOLTIP);
        Listen(StoreChannels.OnProductExchange, Hide);
    }
}
