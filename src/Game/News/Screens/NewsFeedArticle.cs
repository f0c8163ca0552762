using Tarvo.Game.Rewards;

namespace Tarvo.Game.News.Screens;

/// <summary>The usual page of an item: a picture, the subject, the message and the button.</summary>
class NewsFeedArticle(NewsFeedViewModel newsFeed) : BaseOfNewsFeed(newsFeed)
{
    const float BannerHeight = 280;

    static readonly VectorSprite banner = Plates.Stage("#7A5CE0");

    protected Image Picture { get; private set; } = null!;

    /// <summary>The top of a page of the news.</summary>
    public static Image Banner(Image picture)
    {
        var head = Panel(banner, Panel(Splendor.Rays).AtCenter(0, 0, 720, 720), picture.AtCenter(0, 0, 240, 240));
        head.Object.Add<Clip>();
        return head.Sized(height: BannerHeight);
    }

    protected override Part[] Build()
    {
        var head = Banner(Picture = Panel(NewsBundles.PictureOf(NewsFeed)));
        var date = NewsFeed.Date > 0 ? DateNote(24) : null;
        var text = Column(
            Row(Title(NewsFeed.Subject, 44).Wrapped().Grow(), date).Gaps(20),
            Label(NewsFeed.Message, 30, FontWeight.Regular).Wrapped(),
            Details()).Gaps(18, new Padding(8, 0, 20, 0));
        return [Column(head, Scroll(text).Grow(), Row(Actions()).Gaps(24, new Padding(0, 0, 0, 6)).Centered()).Gaps(24)];
    }

    /// <summary>What stands below the message.</summary>
    protected virtual Part Details() => default;

    protected virtual Part[] Actions() => [ActionBtn(32)];
}
