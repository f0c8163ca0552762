/*
 * Lays out a banner, a heading, a scrolling list of versions and an update button. Build passes
 * each entry of the news store's history to Entry in the order the store gives; nothing here sorts
 * them. The history is read during Build, which needs the notifications to exist already.
 */
namespace Tarvo.Game.News.Screens;

/// <summary>What each version has brought, the newest on top of a line that runs through them all.</summary>
sealed class VersionHistoryContent : View
{
    const float TagHeight = 44;

    static readonly Color[] colors = [Palette.Gold, Palette.Gain, Palette.SoftBlue, Palette.Loss];
    /// <summary>
    /// One white sprite shared by the entries; Entry gives each its own color through Tint.
    /// </summary>
    static readonly VectorSprite pill = Plates.Flat(Color.White, TagHeight);

    protected override Part[] Build()
    {
        // No gap between entries, because each draws its own piece of the line and a gap would
        // break it.
        var versions = Column([.. GameManager.Notifications!.NewsFeeds.VersionHistory.Select(Entry)]).Gaps(0, new Padding(0, 0, 20, 0));
        var update = Button(Plates.Blue, Icons.OpenInNew, T("NEWSFEED.UPDATE"), 28)
            .OnClick(() => NativeUtilsFactory.OpenUrl(GameConfigs.Instance.AppUrl));
        update.Object.SetActive(GameConfigs.Instance.HasStore);
        var title = Title(T("NEWSFEED.VERSION_HISTORY_TOGGLE"), 44);
        return [Column(NewsFeedArticle.Banner(Panel(Things.Calendar)), title, Scroll(versions).Grow(), Row(update).Centered()).Gaps(24)];
    }

    static Part Entry(VersionHistoryViewModel entry, int index)
    {
        // The index wraps around: with four colors, the fifth entry (index 4) is gold again.
        var color = colors[index % colors.Length];
        var line = Panel(Plates.Stroke).Sized(4, 0).Grow();
        var version = Panel(pill, Title(entry.Version, 26, Palette.DarkText, TextAlign.Center).Fill(8, 0, 8)).Sized(140, TagHeight);
        line.Tint = version.Tint = color;
        return Row(
            Column(version, line).Aligned(0.5f, 0).Sized(140),
            Column(
                Title(T("NEWSFEED.VERSION_HISTORY_TITLE"), 28, color).Sized(height: TagHeight),
                Label(entry.Text, 28, FontWeight.Regular).Wrapped()).Gaps(4, new Padding(0, 0, 0, 36)).Grow()).Gaps(28).Stretched();
    }
}
