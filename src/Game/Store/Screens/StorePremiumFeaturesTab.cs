/*
 * Lists the premium features offered in the store, each as a row that folds. OnShow picks them
 * from the settings, makes the rows and unfolds the one that matches OpenPremiumFeature; setting
 * that property while the page is on screen unfolds it at once. The rows lie under one accordion
 * on the list, and each redraws its ground and plays its sound when its own element reports a
 * change.
 */
using Tarvo.Game.Store.Exchange;

namespace Tarvo.Game.Store.Screens;

/// <summary>What premium currency buys for some time. A row unfolds into its description and its prices.</summary>
sealed class StorePremiumFeaturesTab : UITabItem
{
    ScrollView scroll = null!;
    ColumnLayout list = null!;
    StatusView status = null!;
    /// <summary>
    /// Empty at first, so Unfold finds nothing until OnShow has made the rows.
    /// </summary>
    StorePremiumFeatureItem[] featureItems = [];

    /// <summary>The row that is unfolded when the page is shown.</summary>
    public PRODUCT_TYPES? OpenPremiumFeature
    {
        get;
        set
        {
            field = value;
            // Off screen the value is only kept, and OnShow applies it to the rows it makes.
            if (IsOnScreen) Unfold();
        }
    }

    protected override Part[] Build()
    {
        list = Column().Gaps(12, new Padding(0, 0, BarRoom, 0));
        list.Object.Add<UIAccordion>();
        return [status = WithStatus(BarBeside(scroll = Scroll(list)), EmptyNote(Awards.Crown, T("STORE.EMPTY"))).Fill()];
    }

    protected override void OnShow()
    {
        var features = OnlineSettings.PremiumFeatures.FindAll(feature => feature.Places.Contains(EXCHANGE_PLACES.STORE));
        featureItems =
            [.. features.Select((feature, index) => new StorePremiumFeatureItem(feature, index).Named($"{feature.ProductType}"))];
        list.Refill(featureItems);
        status.ShowContent(features.Count);
        scroll.NormalizedPosition = Vector2.One;
        // Comes last, since it searches the rows made above.
        Unfold();
    }

    /// <summary>
    /// Null equals no product type, so without a wanted feature no row is unfolded here.
    /// </summary>
    void Unfold() => Array.Find(featureItems, item => item.ProductType == OpenPremiumFeature)?.Unfold();
}

sealed class StorePremiumFeatureItem(ProductExchangeViewModel exchange, int index) : BaseOfPremiumFeatureItem
{
    static readonly VectorSprite stripe = Plates.Flat(Palette.SoftBlue.WithAlpha(0.16f), 24);

    UIAccordionElement accordion = null!;
    Image background = null!;

    public PRODUCT_TYPES ProductType => exchange.ProductType;

    protected override string BaseOfTitleKey => "STORE.FEATURES.";

    public void Unfold() => accordion.IsOn = true;

    protected override Part[] Build()
    {
        var prices = new TarvoExchangeButtonGroup();
        var description = Label(T($"{BaseOfTitleKey}{ProductType}_DETAIL"), 28, FontWeight.Regular).Wrapped();
        accordion = Foldout(Summary(), Row(description.Grow(), prices).Gaps(32, new Padding(98, 0, 0, 0)));
        accordion.Changed += OnAccordionChanged;
        prices.Load(new(exchange, STORE_PATHS.STORE_FEATURES));
        SetData(exchange);
        background = Panel(stripe).Fill();
        // Gives the row its first look, before any change is reported. It needs both the accordion
        // and the background, so it can't move further up.
        ShowBackground();
        return [background, Column(accordion)];
    }

    void OnAccordionChanged(bool isOpen)
    {
        ShowBackground();
        if (isOpen) AudioManager.Play(SOUNDS.TOOLTIP);
        else if (accordion.Group?.Selected == null) AudioManager.Play(SOUNDS.BUTTON_CLICK); // one that unfolds in its place has its own
    }

    /// <summary>Closed rows alternate, and the open one shines.</summary>
    void ShowBackground()
    {
        background.Sprite = accordion.IsOn ? Plates.BestRow : stripe;
        // While closed, the row at index 0 has no ground, index 1 has the stripe and index 2 has
        // none again. An open row shows its ground at any index.
        background.Object.SetActive(accordion.IsOn || index % 2 == 1);
    }
}
