using Tarvo.Game.Tables;
using Tarvo.Game.Tables.Chat;
using Tarvo.Game.Tables.Gifts;
using Tarvo.Game.Tables.Messages;
using Tarvo.Game.Tables.Seats;

namespace Tarvo.Game.Store.Screens;

/// <summary>Where a player at a table picks a gift for another. The server takes the price, and the table shows the gift.</summary>
public abstract class BaseGiftStore : BaseOfMenu
{
    /// <summary>So many stand in one row, as high as the list.</summary>
    const int FewGifts = 4;

    const float TileHeight = 214, LargeTileHeight = 452;

    GridLayout grid = null!;
    int columnsOfMany;
    UIToggleGroupControl giftsToggleGroup = null!;
    GiftViewModel[] giftList = [];
    string? receiver;

    /// <summary>The seat that the store was opened for.</summary>
    protected PlayerActor? Actor
    {
        get;
        private set => (field, receiver) = (value, value?.PlayerProp?.Name);
    }

    /// <summary>Whether somebody else sits there now, for whom the gift wasn't chosen.</summary>
    protected bool IsTakenByAnother => Actor?.PlayerProp is { } player && player.Name != receiver;

    protected GiftViewModel? SelectedGift => giftList.ElementAtOrDefault(giftsToggleGroup.GetActiveToggleIndex());

    protected static PlayerActor[] SeatedPlayers => [.. GameManager.CurrentGame?.Players.Where(seat => seat.IsHere) ?? []];

    public static void Open(PlayerActor actor) => MenuManager.NavigateTo(Menus.GiftStore, actor);

    public static bool IsUserBalanceEnough(GiftViewModel gift, int userCount) => Account.HasProduct(gift.PriceItem * userCount);

    public void SetPlayer(PlayerActor? actor)
    {
        Actor = actor;
        ClearSelection();
    }

    protected abstract void OnSelectedGiftChange(GiftViewModel? gift);

    protected override void OnBeforeShow(object? param) => Actor = param as PlayerActor;

    protected override void OnShowAgain(object? param) => SetPlayer(param as PlayerActor);

    protected override void OnAfterHide()
    {
        Actor = null;
        foreach (var gift in OnlineSettings.Gifts) gift.IsNew = false;
        OnlineSettings.UpdateGiftSeen();
    }

    protected LayoutItem GiftList(int columns)
    {
        columnsOfMany = columns;
        grid = Grid(columns, TileHeight).Gaps(16, new Padding(0, 0, BarRoom, 0));
        giftsToggleGroup = grid.AsToggleGroup();
        giftsToggleGroup.OnValueChangeEvent += index => OnSelectedGiftChange(giftList.ElementAtOrDefault(index));
        return BarBeside(Scroll(grid));
    }

    protected void ShowGifts(IEnumerable<GiftViewModel> gifts)
    {
        ClearSelection();
        giftList = [.. gifts];
        var (columns, height) = giftList.Length <= FewGifts ? (FewGifts, LargeTileHeight) : (columnsOfMany, TileHeight);
        (grid.Columns, grid.Cell) = (columns, new(0, height));
        grid.Refill(giftList.Select(gift => GiftStoreItem.Of(gift, height)));
        giftsToggleGroup.UpdateToggleList();
    }

    /// <summary>Sends the chosen gift; false when it was refused.</summary>
    protected bool SendGift(params PlayerActor[] players)
    {
        if (GameManager.IsChatLockedForCheat)
        {
            InGameNotification.Tell("GIFT_LOCKED_FOR_CHEAT");
            ClearSelection();
            return false;
        }
        if (SelectedGift is not { } gift) return false;
        if (!IsUserBalanceEnough(gift, players.Length))
        {
            // No mistake: somebody may have sat down since the price for all was shown.
            Logger.LogWarning("User does not have enough chip", LOG_TAGS.EXTENSION);
            OnSelectedGiftChange(gift);
            return false;
        }
        AnalyticFactory.Gift($"{gift.Id}");
        new SendGiftRequest(Account.IsMyselfPlayer ? Account.MyPlayerId : -1, [.. players.Select(seat => seat.PlayerId)], gift.Id)
        {
            Price = gift.PriceItem * players.Length,
        }.Send();
        return true;
    }

    protected void OnInsufficientBalance(StoreMenu.TABS tab)
    {
        StoreMenu.OpenStore(STORE_PATHS.GIFT_STORE, tab);
        ReturnPreviousMenu();
    }

    void ClearSelection()
    {
        giftsToggleGroup.SetTogglesOff();
        OnSelectedGiftChange(null);
    }
}

/// <summary>One gift to choose from.</summary>
static class GiftStoreItem
{
    static readonly VectorSprite vipFrame = new((painter, size) =>
        painter.Outline(size.ToArea().Shrunk(7), Color.Hex("#B98CFF").WithAlpha(0.7f), 2, 18));

    public static Toggle Of(GiftViewModel gift, float height) => ChoiceTile($"Gift{gift.Id}",
        gift.IsVIP ? Panel(vipFrame).Fill() : null,
        WebImage(GiftUtils.IconOf(gift.AssetUrl)).AtHead(0, 0.4f * height, 0.62f * height, 0.62f * height),
        Amount(Treasures.Of(gift.PriceItem.ProductType), gift.PriceItem.Value, Math.Max(26, 0.08f * height)).AtFoot(0, 0.16f * height),
        gift.IsNew ? NewMark().At(14, 14) : null);
}
