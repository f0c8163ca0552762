using Tarvo.Game.Shell.Rating;

namespace Tarvo.Game.News.Screens;

/// <summary>The views that an item can name as its bundle. All are part of the program: a name never leads to a file.</summary>
static class NewsBundles
{
    static readonly Dictionary<string, VectorSprite> pictures = new()
    {
        ["welcome"] = GameArt.Of(GAME_TYPES.BIDDING),
        ["teams"] = Awards.TeamCup,
        ["invite"] = Things.Friends,
        ["gift"] = Things.GiftBox,
        ["knockout"] = GameArt.Knockout,
        ["maintenance"] = Things.Clock,
        ["rating"] = Awards.Star,
        ["store_rating"] = Things.Heart,
    };

    public static VectorSprite PictureOf(NewsFeedViewModel item) => item.Reason switch
    {
        REASON.VERSION_HISTORY => Things.Calendar,
        REASON.RATE => Awards.Star,
        _ => pictures.GetValueOrDefault(item.BundleName ?? "", Things.Megaphone),
    };

    /// <summary>None for a bundle that this version doesn't have.</summary>
    public static Component? Create(NewsFeedViewModel item) => item switch
    {
        { ContentType: CONTENT_TYPE.TEXT } => new NewsFeedArticle(item),
        { Id: (int)REASON.VERSION_HISTORY } => new VersionHistoryContent(),
        { Id: (int)REASON.RATE } =>
            Column(Space(), Title(T("RATE_US.TITLE"), 44, align: TextAlign.Center), new RateUsComponent("newsfeed"), Space()).Gaps(16),
        { BundleName: "knockout" } => new NewsFeedKnockout(item),
        { BundleName: "maintenance" } => new NewsFeedMaintenance(item),
        { BundleName: "rating" } => new NewsFeedRateUs(item),
        { BundleName: "store_rating" } => new NewsFeedRateUsMarket(item),
        { BundleName: { } name } when pictures.ContainsKey(name) => new NewsFeedArticle(item),
        _ => null,
    };
}
