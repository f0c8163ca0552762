using System.Numerics;
using Tarvo.Engine;
using Tarvo.Engine.UI;
using Tarvo.Game.Widgets;
using Tarvo.Game.Widgets.Unused;
using static Tarvo.Engine.UI.Layouts;
using static Tarvo.Game.Look.Kit;
using static Tarvo.Game.Widgets.WidgetKit;

namespace Tarvo.Tests.Game.Widgets;

public sealed class ListTests : WidgetTest
{
    [Fact]
    public void A_long_grid_has_only_the_cells_in_sight()
    {
        var made = 0;
        var list = ScrollList(() => Label($"{made++}", 20), rowHeight: 88, columns: 4, gap: 12).Sized(800, 500);
        list.Setup(2002, (cell, index) => cell.Text = $"#{index}");
        Show(Group(list));
        var (first, second, fourth) = (list.RowOf(0).Rect.WorldCorners, list.RowOf(1).Rect.WorldCorners, list.RowOf(3).Rect.WorldCorners);
        Assert.Equal((12, 800), (MathF.Round(second.Min.X - first.Max.X), MathF.Round(fourth.Max.X - first.Min.X)));

        list.ScrollTo(2001);
        player.Waits(0.2);
        Assert.Equal(2, player.Texts.Count(text => text is "#2000" or "#2001" or "#2002"));
        Assert.InRange(made, 20, 28);
    }

    [Fact]
    public void Rows_that_complete_a_partial_page_are_not_skipped()
    {
        var source = new Source(story) { ItemCount = 12 };
        var scroll = Scroll(Column().Gaps(12));
        var list = scroll.Object.Add(new PerformedItemList(scroll) { Handler = source }).Sized(400, 300);
        Show(Group(list));
        Assert.Empty(list.Items);
        list.Show();
        Assert.Equal(5, list.Items.Count);

        ScrollToEnd();
        Assert.Equal((12, true), (list.Items.Count, story.Contains("more")));
        source.ItemCount = 22;
        list.Show();
        ScrollToEnd();
        Assert.Equal(Enumerable.Range(0, 22).Select(index => $"{index}"), list.Items.Select(row => row.Name));

        void ScrollToEnd()
        {
            for (var i = 0; i < 5; i++) player.Do(() => list.ScrollView.NormalizedPosition = Vector2.Zero).Waits(0.1);
        }
    }

    [Theory]
    [InlineData(2, 0, "0 1", null)]
    [InlineData(50, 20, "0 1 2", "19")]
    [InlineData(50, 2, "0 1 2", "3")]
    public void A_ranking_fills_its_podium_and_scrolls_to_the_own_rank(int count, int rank, string podium, string? topRow)
    {
        Place[] places = [new(), new(), new()];
        var list = ScrollList(() => new Place(), rowHeight: 100).Sized(400, 300);
        var page = Show(Group(Row([.. places]), list));
        new LeaderboardLoader<Place, Ranking, int>(list, places) { InfinityResponse = new(new int[count], rank) }.LoadItems(page);
        player.Waits(2);

        Assert.Equal(podium, string.Join(' ', places.Where(place => place.Object.ActiveSelf).Select(place => place.Object.Name)));
        var top = list.Rect.WorldCorners.Max.Y;
        Assert.Equal(topRow,
            list.Object.AllInChildren<Place>().FirstOrDefault(row => Math.Abs(row.Rect.WorldCorners.Max.Y - top) < 1)?.Object.Name);
    }

    sealed class Source(List<string> story) : IItemListHandler
    {
        public int ItemCount { get; set; }
        public Part GetItem(int index) => Label($"{index}", 20).Sized(height: 100);
        public void LoadItem() => story.Add("more");
    }

    sealed record Ranking(IReadOnlyList<int> InfinityItems, int HighlightIndex) : IInfinityResponse<int>
    {
        public bool HighlightAvailable => HighlightIndex > 0;
    }

    sealed class Place : Component, IInfinityBaseItem<Ranking>
    {
        public void Load(Ranking data, int index) => Object.Name = $"{index}";
    }
}
