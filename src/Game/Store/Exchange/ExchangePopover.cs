namespace Tarvo.Game.Store.Exchange;

/// <summary>Offers a product for premium currency at the place where the player missed it. Any answer of the server closes it.</summary>
public sealed class ExchangePopover : BaseOfPopover
{
    const float PointerSize = 32, PictureSize = 150;

    TarvoExchangeButtonGroup buttons = null!;
    GifImage picture = null!;
    Label description = null!;
    IconGraphic pointer = null!;
    PositionArgs? place;

    public enum POPOVER_DIRECTION { TOP, BOTTOM, MIDDLE }

    public override bool AutoHide => true;

    UIRect Window => buttons.Rect.Parent!.Parent!;

    /// <param name="posArg">None for the middle of the screen.</param>
    public void SetPopover(TarvoExchangeButtonGroup.Args args, PositionArgs? posArg = null)
    {
        buttons.Load(args);
        place = posArg;
        Heading = T($"PRODUCT.{args.ProductType}");
        if (args.Picture is { } address) picture.AssetUrl = address;
        else picture.PhotoSprite = Treasures.Of(args.ProductType);
        var isOwned = GameManager.Account?.GetProductRemainingTime(args.ProductType, args.Id) > 0;
        description.Words = T($"NEED_EXCHANGE_{args.ProductType}{(isOwned ? "_EXTEND" : "")}");
    }

    protected override Part[] Build()
    {
        var parts = Dialog("", 860,
            Row(picture = WebImage().Sized(PictureSize, PictureSize), description = Label("", 30, color: Palette.SecondText).Wrapped().Grow())
                .Gaps(28),
            buttons = new TarvoExchangeButtonGroup());
        Window.Object.Add<UIScreenOverflowLimiter>();
        var balance = new IAPBtnFeature(IAPBtnFeature.TYPE.TARVO_MONEY) { ChipStringFormat = IAPBtnFeature.CHIP_STRING_FORMAT.SHORT };
        InHeader(balance).Free().Object.SetParent(Window.Object);
        pointer = Icon(Icons.Triangle).AtCenter(0, 0, PointerSize, PointerSize).Free();
        pointer.Object.SetParent(Window.Object.Parent);
        return parts;
    }

    protected override void OnShow()
    {
        AudioManager.Play(SOUNDS.TOOLTIP);
        Listen(StoreChannels.OnProductExchange, Hide);
        Place();
    }

    void Place()
    {
        var way = place?.Direction switch { POPOVER_DIRECTION.TOP => 1, POPOVER_DIRECTION.BOTTOM => -1, _ => 0 };
        Engine.Stage.Settle();
        var at = place == null ? Vector2.Zero : Window.Parent!.ToLocal(place.Position);
        Window.Pivot = new(0.5f, 0.5f - 0.5f * way);
        Window.Position = way == 0 ? at with { X = 0 } : at + new Vector2(0, 0.85f * way * PointerSize);
        pointer.Object.SetActive(way != 0 && place!.IsPointerActive);
        pointer.Tint = way > 0 ? Palette.WindowFoot : Palette.WindowTop;
        (pointer.Rect.Position, pointer.Rect.Rotation) = (at + new Vector2(0, way * PointerSize / 2), new(0, 0, way > 0 ? 180 : 0));
    }

    /// <param name="Position">A point of the screen, as a rectangle's world position.</param>
    public sealed record PositionArgs(Vector2 Position, POPOVER_DIRECTION Direction, bool IsPointerActive);
}
