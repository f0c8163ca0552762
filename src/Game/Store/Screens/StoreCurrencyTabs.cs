/*
 * Fills a store page with the packages of one currency, while the derived tabs give the place, the
 * columns, the balance and extra tiles. Each OnShow reads the products anew and refills the grid.
 * The banner hangs on InfoText: ShowInfo draws it and notes the balance, DropInfo compares later
 * balances with that note, and both a grown balance and the hiding of the page set the text back
 * to null.
 */
using Tarvo.Game.Rewards.Screens;

namespace Tarvo.Game.Store.Screens;

/// <summary>The packages of one currency, the largest first, under a banner that says why the player was sent here.</summary>
abstract class BaseOfStoreCurrencyTab : UITabItem
{
    Label infoText = null!;
    RowLayout infoParent = null!;
    ScrollView scroll = null!;
    GridLayout grid = null!;
    StatusView status = null!;
    /// <summary>
    /// The balance when ShowInfo last ran, which DropInfo measures against.
    /// </summary>
    long balanceThen;

    public Words? InfoText
    {
        get;
        set
        {
            field = value;
            // The text may arrive before the page is shown; then it is only kept, and OnShow draws
            // it.
            if (IsOnScreen) ShowInfo();
        }
    }

    protected abstract PRODUCT_PLACES Place { get; }
    protected abstract int Columns { get; }

    /// <summary>What the player owns of the currency.</summary>
    protected abstract long Balance { get; }

    /// <summary>Follows the banner's text.</summary>
    protected virtual string HowToEarn => "";

    protected virtual IEnumerable<Component> Items(List<Component> packages) => packages;

    protected override Part[] Build()
    {
        infoParent = NoticeLine(infoText = Label("", 26),
            Button(Plates.Green, Icons.Gift, T("STORE.REWARDS"), 26).OnClick(OpenRewards)).Hidden();
        grid = Grid(Columns, 336).Gaps(24, new Padding(0, StoreItem.TagOverhang, BarRoom, 12));
        return [Column(infoParent, status = WithStatus(BarBeside(scroll = Scroll(grid)), EmptyNote(Things.GiftBox, T("STORE.EMPTY"))).Grow()).Gaps(20)];
    }

    protected override void OnShow()
    {
        ShowInfo();
        // A product without items has a null key and so sorts behind the others. Equal values keep
        // the order of the settings.
        var validProducts = OnlineSettings.MarketSettings.GetValidProducts(Place)
            .OrderByDescending(product => product.Items.FirstOrDefault()?.Value).ToArray();
        // The position is counted before Items adds anything, so an inserted tile does not change
        // the heaps of the packages behind it.
        grid.Refill(Items([.. validProducts.Select((product, position) => new StoreItem(product, position))]));
        status.ShowContent(validProducts.Length);
        scroll.NormalizedPosition = Vector2.One;
        this.ListenToVariables(DropInfo, UserVariableNames.COIN, UserVariableNames.TARVO_MONEY);
    }

    // It stays in sight while the page fades out.
    protected override void OnHide() => InfoText = null;

    /// <summary>Hides the banner once the balance has grown: the player may have enough by now.</summary>
    void DropInfo()
    {
        // If 500 was noted, a fall to 300 and a return to 500 both keep the banner, and 501 hides
        // it. The setter calls ShowInfo, which hides the line and notes the new balance.
        if (Balance > balanceThen) InfoText = null;
    }

    void ShowInfo()
    {
        balanceThen = Balance;
        infoText.Words = Words.From(() => $"{InfoText} {HowToEarn}");
        // HowToEarn alone does not bring the banner up; there has to be an InfoText.
        infoParent.Object.SetActive(InfoText != null);
    }

    /// <summary>Leads a player who has run out to the rewards, which cost nothing.</summary>
    static void OpenRewards() =>
        MenuManager.NavigateTo(Menus.GroupedReward, new GroupedRewardMenu.Args(GroupedRewardMenu.TABS.COLLECT_REWARD));
}

sealed class StoreChipTab : BaseOfStoreCurrencyTab
{
    protected override PRODUCT_PLACES Place => PRODUCT_PLACES.IAP_CHIPS;
    protected override int Columns => 4;
    protected override long Balance => Account.Chip;

    protected override IEnumerable<Component> Items(List<Component> packages)
    {
        // Insert throws outside 0 to Count, so a remote index of 10 among six packages becomes 6,
        // the end of the list, and a negative one becomes 0.
        var position = Math.Clamp(OnlineSettings.AppConfigs.RewardedVideoStoreIndex, 0, packages.Count);
        // The list is changed in place. OnShow passes a new one each time, so the video tile is
        // not added twice.
        if (OnlineSettings.AdConfigs.RewardedVideoEnable) packages.Insert(position, new StoreRewardedVideoItem());
        return packages;
    }

    protected override void OnShow()
    {
        base.OnShow();
        AnalyticFactory.StoreChipShowed();
    }
}

sealed class StoreTarvoMoneyTab : BaseOfStoreCurrencyTab
{
    protected override PRODUCT_PLACES Place => PRODUCT_PLACES.IAP_TARVO_MONEY;
    protected override int Columns => 3;
    protected override long Balance => Account.TarvoMoney;
    protected override string HowToEarn => Localization.GetText("STORE.HOW_TO_EARN_GEMS");
}
