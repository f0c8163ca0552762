using Tarvo.Game.Foundation.Unused;

namespace Tarvo.Game.Store.Unused;

/// <summary>Some of a package's products: all of them in one text, or those of one type in texts of their own.</summary>
public sealed class StoreItemElement : Component
{
    public enum FILL_TYPE { GROUP, ONE_BY_ONE }

    public FILL_TYPE FillType { get; init; }
    public PRODUCT_TYPES ProductType { get; init; } = PRODUCT_TYPES.CHIP;
    public bool IsChipShort { get; init; }
    public bool IncludeProductType { get; init; }
    public bool IncludeDollarIcon { get; init; }

    /// <summary>Whether a group adds up its products, and shows the total in the first text that is made for so much.</summary>
    public bool CumulateGroupValues { get; init; } = true;

    public IReadOnlyList<ProductItemUI> GroupItems { get; init; } = [];
    public LocalizationText? SingleItem { get; init; }
    public SceneObject? ParentGO { get; init; }

    public bool IsActive { set => ParentGO?.SetActive(value); }

    public IReadOnlyList<ProductItem> Items
    {
        set
        {
            var own = value.Where(product => product.ProductType == ProductType).ToList();
            if (FillType == FILL_TYPE.ONE_BY_ONE) SingleItem?.SetParams([.. value.Select(TextOf)]);
            else if (!CumulateGroupValues)
                foreach (var (place, product) in GroupItems.Zip(own)) place.ValueText.SetParams(TextOf(product));
            else ShowTotal(new(ProductType, own.Sum(product => product.Value)));
            IsActive = FillType == FILL_TYPE.ONE_BY_ONE || own.Count > 0;
        }
    }

    void ShowTotal(ProductItem total)
    {
        var shown = GroupItems.FirstOrDefault(place => place.MaxValue >= total.Value) ?? GroupItems.LastOrDefault();
        foreach (var place in GroupItems) place.ValueText.Object.SetActive(place == shown);
        shown?.ValueText.SetParams(TextOf(total));
    }

    string TextOf(ProductItem product) => product.ToStringProductValue(IsChipShort, IncludeProductType, IncludeDollarIcon);

    public sealed record ProductItemUI(long MaxValue, LocalizationText ValueText);
}
