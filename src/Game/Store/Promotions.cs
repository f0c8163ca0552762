namespace Tarvo.Game.Store;

/// <summary>What the lobby's store button advertises.</summary>
public sealed class PromotionSettingsViewModel(SFSObject o)
{
    public readonly PromotionMainMenuTag MainMenuTag = (PromotionMainMenuTag)o.Int("mainMenuTag", 0);

    /// <summary>The number in the word for a discount, and in that for "so many times the chips".</summary>
    public readonly int Discount = o.Int("discount", 0);
    public readonly int MultipleCount = o.Int("multipleCount", 0);
}

/// <summary>Offers that come and go together.</summary>
public sealed class PromotionViewModel(IReadOnlyList<ProductViewModel> products)
{
    public IReadOnlyList<ProductViewModel> Products => products;
    public int Id => products[0].PromotionId;
    public string Asset => products[0].Asset;
    public CountdownTimer Time => products[0].Time;
    public bool IsAvailable => products.All(product => product.IsAvailable);

    /// <summary>Ends the promotion at once.</summary>
    public void StopTimer() => products.ForEach(product => product.EndNow());

    public override string ToString() => Id.ToString();
}
