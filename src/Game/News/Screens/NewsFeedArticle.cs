using Tarvo.Game.Rewards;

namespace Tarvo.Game.News.Screens;

/// <summary>The usual page of an item: a picture, the subject, the message and the button.</summary>
class NewsFeedArticle(NewsFeedViewModel newsFeed) : BaseOfNewsFeed(newsFeed)
{
    const float BannerHeight = 280;

    static readonly VectorSprite banner = Plates.Flat(Gradient.Across(Color.Hex("#3D70BA"), Color.Hex("#5B45B8")), 24);

    protected Image Picture { get; private set; } = null!;

    protected override Part[] Build()
    {
        var head = Panel(banner,
            Panel(Splendor.Rays).AtCenter(0, 0, 720, 720),
            Picture = Panel(NewsBundles.PictureOf(NewsFeed)).AtCenter(0, 0, 240, 240)).Sized(height: BannerHeight);
        head.Object.Add<Clip>();
        var date = NewsFeed.Date > 0 ? Note(Words.From(() => DateUtils.ToStringDateOrHHMM(NewsFeed.Date)), 24) : null;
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
