using System.Numerics;
using Tarvo.Engine.UI;
using Tarvo.Game.Shell.Widgets;
using Tarvo.Game.Sounds;
using Tarvo.Game.Widgets;
using static Tarvo.Engine.UI.Layouts;
using static Tarvo.Game.Look.Kit;
using static Tarvo.Game.Widgets.WidgetKit;

namespace Tarvo.Tests.Game.Widgets;

public sealed class TabTests : WidgetTest
{
    readonly UITabManager tabs;
    readonly ColumnLayout screen;

    public TabTests()
    {
        tabs = Tabs(Tab("A", new Page("a", story)), Tab("B", new Page("b", story)), Tab("C", new Page("c", story))).Remembered("test_tab");
        tabs.OnTabChangeEvent += index => story.Add($"{index}");
        screen = Column(tabs, tabs.Pages().Grow());
    }

    [Fact]
    public void The_first_change_is_silent_and_the_last_tab_comes_back()
    {
        Show(screen);
        Heard("+a 0");
        Assert.Equal(0, TimesPlayed(SOUNDS.TAB_CHANGE));

        player.Presses("C").Presses("C");
        Heard("-a +c 2");
        screen.Object.SetActive(false);
        Heard("-c");
        screen.Object.SetActive(true);
        Heard("+c 2");
        Assert.Equal(1, TimesPlayed(SOUNDS.TAB_CHANGE));
    }

    [Fact]
    public void A_page_is_seen_for_as_long_as_it_or_its_whole_screen_fades_out()
    {
        var page = tabs.Tabs[0].Page!;
        Show(screen);
        player.Presses("C");
        Assert.True(page.Lingers);
        player.Waits(0.3);
        Assert.False(page.Lingers);
        screen.Object.SetActive(false);
        Assert.True(tabs.Tabs[2].Page!.Lingers);
        tabs.CurrentTabIndex = 0;
        screen.Object.SetActive(true);
        Assert.False(tabs.Tabs[2].Page!.Lingers); // it would lie over the other page
    }

    [Theory]
    [InlineData(1, "+b 1")]
    [InlineData(7, "+a 0")]
    public void A_tab_chosen_before_the_screen_is_shown_is_the_only_one_that_opens(int index, string expected)
    {
        tabs.LastPlayerPrefIndex = 2;
        tabs.CurrentTabIndex = index;
        Heard("");
        Show(screen);
        Heard(expected);
    }

    [Fact]
    public void Stepping_skips_hidden_tabs_and_the_player_can_press_the_old_one_again()
    {
        tabs.CurrentTabIndex = 2;
        tabs.Tabs[0].Object.SetActive(false);
        Show(screen);
        tabs.NextTab();
        player.Presses("C");
        Heard("+c 2 -c +b 1 -b +c 2");
    }

    [Fact]
    public void The_light_of_a_tab_comes_and_goes_with_it()
    {
        Show(screen);
        foreach (var isShown in (bool[])[false, true])
        {
            tabs.Tabs[0].Object.SetActive(isShown);
            player.Waits(0.1);
            Assert.Equal(isShown, player.The<SlidingMarker>().Rect.Width > 0);
        }
    }

    [Fact]
    public void The_light_stays_behind_the_chosen_tab_when_the_layout_changes()
    {
        Show(screen);
        player.Presses("C").Waits(0.6);
        tabs.Tabs[0].Object.SetActive(false);
        player.Waits(0.1);
        var (light, tab) = (player.The<SlidingMarker>().Rect.WorldCorners, tabs.Tabs[2].Rect.WorldCorners);
        Assert.True(Vector2.Distance(light.Min, tab.Min) + Vector2.Distance(light.Max, tab.Max) < 0.1f);
    }

    [Theory]
    [InlineData(null, 300, 100)]
    [InlineData(UITabArgBackgroundMover.SizeOption.None, 50, 20)]
    [InlineData(UITabArgBackgroundMover.SizeOption.SetWidth, 50, 100)]
    [InlineData(UITabArgBackgroundMover.SizeOption.SetHeight, 300, 20)]
    public void The_light_takes_over_what_it_should_of_a_tabs_size(UITabArgBackgroundMover.SizeOption? option, float width, float height)
    {
        var light = Group().AtCenter(0, 0, 50, 20).Object.Add<SlidingMarker>();
        var tab = ChoiceTile("Tab").Sized(300, 100);
        var bar = Show(Row(tab).With(light));
        _ = new UITabManager(bar.Object, [tab.Object.Add(new UITabArgBackgroundMover { Background = light, BackgroundSize = option })]);
        player.Waits(0.6);
        Assert.Equal(new Vector2(width, height), light.Rect.Size);
    }

    [Fact]
    public void A_group_reports_each_new_choice_once_and_never_that_there_is_none()
    {
        var choices = Show(Choices("X", "Y", "Z"));
        choices.OnValueChangeEvent += index => story.Add($"{index}");
        Assert.Equal(-1, choices.SelectedIndex);
        player.Presses("X").Presses("Z").Presses("Z");
        choices.SetTogglesOff();
        Assert.Null(choices.SelectedToggle);
        RadioButton("Late").Object.SetParent(choices.Object);
        player.Presses("Late");
        Heard("0 2 3");
        Assert.Equal(3, TimesPlayed(SOUNDS.BUTTON_CLICK));
    }

    sealed class Page(string name, List<string> story) : UITabItem
    {
        protected override Part[] Build() => [];
        protected override void OnShow() => story.Add(Object.ActiveInHierarchy ? "+" + name : "shown-too-early");
        protected override void OnHide() => story.Add(Object.ActiveInHierarchy ? "hidden-too-early" : "-" + name);
    }
}
