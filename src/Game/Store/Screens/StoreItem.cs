using Tarvo.Game.Rewards;
using Tarvo.Game.Shell.Theme;

namespace Tarvo.Game.Store.Screens;

/// <summary>A package of chips or premium currency, with whatever else comes in it.</summary>
/// <param name="position">In the list, where the largest is first: it decides the heap.</param>
sealed class StoreItem(ProductViewModel product, int position) : View
{
    /// <summary>The tags sit on the upper edge, clear of the picture.</summary>
    public const float TagOverhang = 12;

    const int LargestChipHeap = 5, LargestGemHeap = 4;

    /// <summary>The more there is, the larger it is written.</summary>
    static readonly (long MaxValue, float Size)[] letterSizes = [(999, 40), (999_999, 42), (9_999_999, 46)];

    static readonly VectorSprite tagged = new Plate(Gradient.Down(Color.Hex("#4A72C4", "#2A4A94")), 26, light: 0.3f).Top;

    /// <summary>Stands where a price would: nothing is sold for money, and a press says how to get it instead.</summary>
    public static Button NotSoldButton() => Button(Plates.Quiet, Icons.InformationOutline, T("STORE.NOT_SOLD"), 26).Sized(height: 68)
        .OnClick(() => MenuManager.ShowInfoBox(InfoBox.Say("STORE.NOT_SOLD", "STORE.NOT_SOLD.EXPLANATION"))).Reported(ButtonPlaces.store);

    /// <summary>A package: its picture, what it holds, and a button.</summary>
    public static ColumnLayout Tile(VectorSprite picture, Label amount, Part button) => Column(
        Group(Panel(Splendor.Glow).AtCenter(0, 0, 230, 230), Panel(picture).Fill(0, 6)).Sized(height: 0).Grow(),
        amount.Over(SoftShadow),
        button).Gaps(8, new Padding(20, 16, 20, 24)).Fill();

    static ThemeElement.ObjectType LabelOf(STORE_ITEM_PRODUCT_TAGS tag) => tag switch
    {
        STORE_ITEM_PRODUCT_TAGS.BEST_PRICE => ThemeElement.ObjectType.StoreLabelBestPrice,
        STORE_ITEM_PRODUCT_TAGS.MOST_POPULAR => ThemeElement.ObjectType.StoreLabelMostPopular,
        _ => ThemeElement.ObjectType.StoreLabelFirstPurchase,
    };

    protected override Part[] Build()
    {
        var type = product.Items.FirstOrDefault()?.ProductType ?? PRODUCT_TYPES.CHIP;
        var total = new ProductItem(type, product.Items.Where(item => item.ProductType == type).Sum(item => item.Value));
        var size = letterSizes.FirstOrDefault(variant => total.Value <= variant.MaxValue, letterSizes[^1]).Size;
        var heap = type == PRODUCT_TYPES.CHIP
            ? Treasures.ChipHeap(LargestChipHeap - position)
            : Treasures.GemHeap(LargestGemHeap - position);
        var isTagged = product.Tag != STORE_ITEM_PRODUCT_TAGS.STANDART && Enum.IsDefined(product.Tag);
        return
        [
            Panel(isTagged ? tagged : Plates.Offer).Fill(),
            Tile(heap, Title(StringUtils.ToDotNumber(total.Value), size, total.Color, TextAlign.Center), NotSoldButton()),
            isTagged ? Tag(T($"STORE.TAG.{product.Tag}")).Themed(LabelOf(product.Tag)).At(14, -TagOverhang) : null,
            product.Advantage > 0 ? Tag(T("STORE.ADVANTAGE", product.Advantage), Palette.Green).AtRight(14, -TagOverhang) : null,
            Column([.. product.Items.Where(item => item.ProductType != type).Select(item => (Part)ProductIcon(item, 72))]).AtRight(20, 40),
        ];
    }
}
