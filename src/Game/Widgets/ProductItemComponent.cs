namespace Tarvo.Game.Widgets;

/// <summary>One product in a square: its picture, and its amount on a label in the colour of its group.</summary>
public sealed class ProductItemComponent : Component
{
    public enum LABEL_PRODUCT_GROUP { CHIP, PREMIUM_FEATURES, TARVO_MONEY, VIP, GOLD, SILVER, BRONZE }

    /// <summary>By group. All are dark enough for white letters.</summary>
    static readonly Color[] colors =
        Color.Hex("#C9740A", "#2373C8", "#7B45D6", "#C8362C", "#A87B00", "#62718F", "#96592A");

    static readonly VectorSprite pill = Plates.Flat(Color.White, Plate.Round);

    readonly Image background = New<Image>("Background"), icon = New<Image>("Icon"), label;
    readonly Label value;
    readonly bool countsThousands;

    internal ProductItemComponent(float size, bool countsThousands = false)
    {
        this.countsThousands = countsThousands;
        var letters = Math.Clamp(0.17f * size, 20, 36);
        value = Title("", letters, align: TextAlign.Center).Over(SharpShadow);
        var row = Row(value).Gaps(0, new Padding(12, 3, 12, 3)).AtFoot(0, 0.7f * letters);
        label = row.Object.Add<Image>();
        label.Sprite = pill;
        background.TakesHits = icon.TakesHits = label.TakesHits = false;
        Group(background.Fill(), icon.Fill(0.1f * size, 0.02f * size, 0.1f * size, 0.18f * size), row).Sized(size, size).Object.Add(this);
        Object.Name = "Product";
    }

    public ProductItem? Item { get; private set; }

    /// <summary>In place of the usual picture of the item's type.</summary>
    public VectorSprite Picture { set => icon.Override = value; }

    /// <summary>Without an item it hides itself.</summary>
    public void SetData(ProductItem? item, Sprite customBackground = default)
    {
        Item = item;
        Object.SetActive(item != null);
        if (item == null) return;
        value.Words = countsThousands
            ? item.ValueInThousands()
            : Words.From(() => item.ToStringProductValue(keepShortCurrency: true, includeProductType: false, includeDollar: true));
        icon.Override = UICommonSprites.GetProductSprite(item.ProductType) ?? Things.GiftBox;
        background.Override = customBackground;
        label.Tint = colors[(int)GetGroup(item.ProductType)];
    }

    public static LABEL_PRODUCT_GROUP GetGroup(PRODUCT_TYPES type) => type switch
    {
        PRODUCT_TYPES.VIP => LABEL_PRODUCT_GROUP.VIP,
        PRODUCT_TYPES.GOLD => LABEL_PRODUCT_GROUP.GOLD,
        PRODUCT_TYPES.SILVER => LABEL_PRODUCT_GROUP.SILVER,
        PRODUCT_TYPES.BRONZE => LABEL_PRODUCT_GROUP.BRONZE,
        PRODUCT_TYPES.TARVO_MONEY => LABEL_PRODUCT_GROUP.TARVO_MONEY,
        PRODUCT_TYPES.REMOVE_ADS or PRODUCT_TYPES.PRIVATE_TABLE or PRODUCT_TYPES.ADD_BUDDY or PRODUCT_TYPES.WHO_VIEW or
            PRODUCT_TYPES.EMOJI_STANDARD or PRODUCT_TYPES.EMOJI_GIF or PRODUCT_TYPES.EMOJI_STICKERS => LABEL_PRODUCT_GROUP.PREMIUM_FEATURES,
        _ => LABEL_PRODUCT_GROUP.CHIP,
    };
}

/// <summary>Any number of products side by side.</summary>
/// <param name="countsThousands">Whether it writes "$50K" also for less than 100,000, because larger amounts stand beside it.</param>
public sealed class ProductStrip(float size, bool countsThousands = false) : Component
{
    readonly List<ProductItemComponent> cells = [];

    public IEnumerable<ProductItemComponent> Shown => cells.Where(cell => cell.Item != null);

    public void Show(IEnumerable<ProductItem> products, Func<ProductItem, VectorSprite>? pictureOf = null)
    {
        var items = products.ToArray();
        while (cells.Count < items.Length)
        {
            cells.Add(new(size, countsThousands));
            cells[^1].Object.SetParent(Object);
        }
        foreach (var (index, cell) in cells.Index()) cell.SetData(items.ElementAtOrDefault(index));
        if (pictureOf == null) return;
        foreach (var cell in Shown) cell.Picture = pictureOf(cell.Item!);
    }
}
