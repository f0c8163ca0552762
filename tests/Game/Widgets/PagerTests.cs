using System.Numerics;
using Tarvo.Engine.UI;
using Tarvo.Game.Look;
using Tarvo.Game.Widgets;
using static Tarvo.Engine.UI.Layouts;
using static Tarvo.Game.Look.Kit;
using static Tarvo.Game.Widgets.WidgetKit;

namespace Tarvo.Tests.Game.Widgets;

public sealed class PagerTests : WidgetTest
{
    readonly ScrollPaging pager;

    public PagerTests()
    {
        pager = Pager([.. "abcde".Select(name => new Page(name, story))]);
        Show(Column(pager.Grow(), PageDots(pager)));
    }

    [Theory]
    [InlineData(2, 0.2f, true, 2)]
    [InlineData(2, 0.3f, true, 1)]
    [InlineData(2, -0.3f, true, 3)]
    [InlineData(0, 0.3f, true, 0)]
    [InlineData(2, 0.3f, false, 2)]
    public void A_swipe_over_a_quarter_of_the_window_turns_one_page(int start, float share, bool isInteractable, int end)
    {
        pager.ChangeCurrentPage(start, isQuick: true);
        pager.Interactable = isInteractable;
        player.Drags(new Vector2(960, 600), new(960 + share * 1920, 600)).Waits(0.7);
        Assert.Equal(end, pager.CurrentPageIndex);
        Assert.Equal(end / 4f, pager.NormalizedPosition.X, 0.001f);
    }

    [Fact]
    public void Arrows_dots_and_the_wheel_turn_the_pages_and_each_page_hears_of_it()
    {
        Assert.False(player.CanPress("PreviousPage"));
        player.Presses("NextPage").Presses("Page5");
        Assert.False(player.CanPress("NextPage"));
        player.MovesTo(new(960, 600)).Do(() => player.Engine.Pointer.TurnWheel(0, 1)).Waits(0.1);
        pager.ChangeCurrentPage(9);
        pager.Next(1);
        pager.Object.SetActive(false);
        Heard("+a -a +b -b +e -e +d -d +e -e +a -a");
    }

    [Theory]
    [InlineData(0)]
    [InlineData(0.11)]
    public void A_touchpad_turns_a_page_by_a_whole_notch_and_not_by_a_touch(double frame)
    {
        player.MovesTo(new(960, 600)).ShortestFrame = frame;
        Scroll(steps: 4);
        Assert.Equal(0, pager.CurrentPageIndex);
        Scroll(steps: 8);
        Assert.Equal(1, pager.CurrentPageIndex);
        Scroll(steps: 60); // it still sends when the fingers have left
        Assert.Equal(1, pager.CurrentPageIndex);
        player.Waits(0.3);
        Scroll(steps: 8);
        Assert.Equal(2, pager.CurrentPageIndex);

        void Scroll(int steps)
        {
            for (var i = 0; i < steps; i++)
            {
                player.Engine.Pointer.TurnWheel(0, -0.125f);
                player.Waits(0.016);
            }
            player.Waits(frame);
        }
    }

    [Fact]
    public void The_page_stays_in_place_when_the_window_changes_and_a_removed_one_gives_way()
    {
        pager.ChangeCurrentPage(3, isQuick: true);
        player.Resizes(2520, 1080).Waits(0.1);
        Assert.Equal(0.75f, pager.NormalizedPosition.X, 0.001f);
        foreach (var page in pager.Content.Object.Children.Skip(3)) page.SetActive(false);
        player.Waits(0.7);
        Assert.Equal((2, 3, false), (pager.CurrentPageIndex, pager.PageCount, player.CanPress("Page4")));
    }

    [Fact]
    public void A_picker_comes_to_rest_with_the_dragged_item_in_its_middle()
    {
        Label[] items = [.. Enumerable.Range(0, 4).Select(index => Label($"{index}", 30).Sized(height: 80))];
        var picker = Picker([.. items]).AtCenter(0, 0, 300, 240);
        Show(Group(picker));
        var middle = picker.Rect.WorldCorners.Middle;
        player.Drags(middle, middle - new Vector2(0, 170)).Waits(0.5);
        Assert.Equal((4, 2), (picker.PageCount, picker.CurrentPageIndex));
        Assert.Equal(middle.Y, items[2].Rect.WorldCorners.Middle.Y, 0.5f);
    }

    sealed class Page(char name, List<string> story) : BaseOfPage
    {
        protected override Part[] Build() => [Panel(Plates.Well).Fill()];
        protected override void OnShow() => story.Add($"+{name}");
        protected override void OnHide() => story.Add($"-{name}");
    }
}
