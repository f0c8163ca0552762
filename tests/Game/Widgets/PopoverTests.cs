using System.Numerics;
using Tarvo.Engine.UI;
using Tarvo.Game.Look;
using Tarvo.Game.Shell.Unused;
using Tarvo.Game.Shell.Widgets;
using Tarvo.Game.Widgets;
using Tarvo.Game.Widgets.Unused;
using static Tarvo.Engine.UI.Layouts;
using static Tarvo.Game.Look.Kit;
using static Tarvo.Game.Shell.Widgets.ShellKit;
using static Tarvo.Game.Widgets.WidgetKit;

namespace Tarvo.Tests.Game.Widgets;

public sealed class PopoverTests : WidgetTest
{
    [Theory]
    [InlineData(true, "hide closed", false)]
    [InlineData(false, "hide", true)]
    public void A_popover_whose_screen_is_hidden_closes_or_comes_back_with_it(bool autoHide, string expected, bool isBack)
    {
        var popover = new Probe(story, autoHide);
        var screen = Show(Group().With(popover));
        popover.Hide();
        popover.Show();
        popover.Show();
        Heard("show");

        screen.Object.SetActive(false);
        screen.Object.SetActive(true);
        Heard(expected);
        Assert.Equal(isBack, popover.IsOnScreen);
        popover.Hide();
        Heard(isBack ? "closed" : "");
    }

    [Fact]
    public void Of_a_group_only_one_is_open()
    {
        Probe first = new(story, false), second = new(story, false);
        Show(Group(first, second)).Object.Add(new PopoverGroup(first, second));
        first.Show();
        second.Show();
        Assert.Equal((false, true), (first.IsOnScreen, second.IsOnScreen));
    }

    [Fact]
    public void A_callout_stays_in_the_window_and_closes_by_a_press_beside_it_or_by_Escape()
    {
        var text = Label("Inside", 30);
        var popover = Popover(Side.Left, 600, text);
        Show(Group(Button(Plates.Blue, "Open").At(0, 0).With(popover).OnClick(popover.Toggle)));

        player.Presses("Open").Waits(0.4).PressesAt(text.Rect.WorldCorners.Middle);
        Assert.True(popover.IsOnScreen);
        Assert.InRange(text.Rect.WorldCorners.Min.X, 16, 60);
        player.PressesAt(new Vector2(1500, 300));
        Assert.False(popover.IsOnScreen);
        player.Presses("Open").Hits(Key.Escape);
        Assert.False(popover.IsOnScreen);
    }

    [Fact]
    public void A_hand_that_slips_on_a_callout_still_clicks_and_leaves_the_list_below_alone()
    {
        var clicks = 0;
        var popover = Popover(Side.Right, 400, Button(Plates.Blue, "Inside").OnClick(() => clicks++));
        var list = Scroll(Column(Button(Plates.Blue, "Open").With(popover).OnClick(popover.Toggle), Space().Sized(200, 3000)));
        Show(list.AtCenter(0, 0, 600, 600));

        var place = player.Presses("Open").Waits(0.5).PlaceOf("Inside");
        player.Drags(place, place + new Vector2(0, 20)).Hits(Key.PageDown).Waits(0.5);
        Assert.Equal((1, 1f), (clicks, list.NormalizedPosition.Y));
    }

    [Theory]
    [InlineData(false, 3)]
    [InlineData(true, 5)]
    public void A_second_show_prolongs_a_tooltip_only_when_asked_to(bool refreshes, double hiddenAfter)
    {
        var tooltip = Tooltip("Hint");
        tooltip.Show(); // not on screen yet, which must not make it deaf
        Show(Group().With(tooltip));
        tooltip.Show(3);
        player.Waits(2);
        tooltip.Show(3, refreshAutoHideTime: refreshes);
        Assert.True(player.Waits(hiddenAfter - 2.2).Reads("Hint"));
        Assert.False(player.Waits(0.6).Reads("Hint"));
    }

    [Fact]
    public void The_button_that_opened_a_tooltip_also_closes_it()
    {
        Show(Group(InfoButton("Hint").AtCenter()));
        foreach (var isOn in (bool[])[true, false, true]) Assert.Equal(isOn, player.Presses("Info").Waits(0.3).Reads("Hint"));
    }

    [Fact]
    public void A_hint_comes_when_the_pointer_moves_to_a_button_and_not_when_a_button_comes_under_it()
    {
        var screen = Show(Group(Button(Plates.Blue, "Key").Hinted("Hint").AtCenter(0, 0, 100, 100))).Object;
        var place = player.PlaceOf("Key");
        screen.SetActive(false);
        player.MovesTo(place).Waits(0.5);

        screen.SetActive(true);
        Assert.False(player.Waits(0.5).Reads("Hint"));
        Assert.True(player.MovesTo(place + new Vector2(300, 0)).MovesTo(place).Waits(0.3).Reads("Hint"));
    }

    [Fact]
    public void A_tooltip_shows_itself_only_so_often()
    {
        var tooltip = Tooltip("Hint");
        var screen = Show(Group().With(tooltip)).Object;
        screen.Add(new AutoShowUITooltip(tooltip, "test_hint", showCount: 2));
        foreach (var isOn in (bool[])[true, true, false])
        {
            Assert.Equal(isOn, tooltip.IsOn);
            screen.SetActive(false);
            screen.SetActive(true);
        }
    }

    [Theory]
    [InlineData(Key.Enter, "[Abdul]")]
    [InlineData(Key.Escape, "[]")]
    public void The_text_panel_answers_once_and_within_its_limit(Key key, string expected)
    {
        KeyboardPanel.Show(Show(Group()), text => story.Add($"[{text}]"), maxLength: 5, "Name");
        player.Types("Abdullah").Hits(key).Hits(key);
        Heard(expected);
        Assert.Empty(player.All<KeyboardPanel>());
    }

    sealed class Probe : BaseOfPopover
    {
        readonly List<string> story;

        public Probe(List<string> story, bool autoHide)
        {
            (this.story, AutoHide) = (story, autoHide);
            OnPopoverHideEvent += (_, _) => story.Add("closed");
        }

        public override bool AutoHide { get; }
        protected override Part[] Build() => [];
        protected override void OnShow() => story.Add("show");
        protected override void OnHide() => story.Add("hide");
    }
}
