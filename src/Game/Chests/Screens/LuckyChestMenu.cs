namespace Tarvo.Game.Chests.Screens;

/// <summary>Offers the lucky chest and shows what was in it.</summary>
[Menu(Menus.LuckyChest)]
public sealed class LuckyChestMenu : BaseOfMenu
{
    Label winUpToRewardTxt = null!, rewardsTxt = null!;
    UIUpdaterByState headline = null!;
    Chest chest = null!;

    enum Headline { Promise, Prize }

    protected override Part[] Build()
    {
        headline = new(
            Column(
                Label(T("LUCKY_CHEST.WIN_UP_TO"), 30, color: Palette.SecondText, align: TextAlign.Center),
                winUpToRewardTxt = Title("", 68, Palette.Gold, TextAlign.Center).Over(DeepShadow)).Centered().Fill(),
            rewardsTxt = Title("", 44, Palette.Gold, TextAlign.Center).Wrapped().Over(SoftShadow).Fill().Arrives(0));
        chest = new(ChestTypes.LUCKY_CHEST);
        chest.Opened += ShowPrize;
        chest.OnRewardClaimEvent += ReturnPreviousMenu;
        return Dialog(T("LUCKY_CHEST.TITLE"), 840, headline.Stack().Sized(height: 130), chest);
    }

    protected override void OnBeforeShow(object? param)
    {
        var most = Account.LuckyChestV2.Items.SelectMany(prize => prize.Rewards)
            .Where(product => product.ProductType == PRODUCT_TYPES.CHIP).Select(product => product.Value).DefaultIfEmpty().Max();
        winUpToRewardTxt.Words = ProductStringUtils.Short(most, includeDollar: true);
        headline.SetState(Headline.Promise);
        AnalyticFactory.LuckyChestShowed();
    }

    // A prize that has arrived is shown even to a player who didn't wait for it.
    protected override void OnAfterHide(Action onComplete)
    {
        onComplete();
        chest.ClaimIfWaiting();
    }

    void ShowPrize(IReadOnlyList<ProductItem> prize)
    {
        rewardsTxt.Words = Words.From(() => ProductItemUtils.ToStringProductGroup(prize));
        headline.SetState(Headline.Prize);
    }
}
