using System.Numerics;
using Tarvo.Engine.UI;
using Tarvo.Game.Foundation.Texts;
using Tarvo.Game.Look;
using Tarvo.Game.Widgets;
using static Tarvo.Engine.UI.Layouts;
using static Tarvo.Game.Look.Kit;
using static Tarvo.Game.Widgets.WidgetKit;

namespace Tarvo.Tests.Game.Widgets;

public sealed class DropdownTests : WidgetTest
{
    readonly ExpandableDropdown dropdown;

    public DropdownTests()
    {
        dropdown = Dropdown("Subject", "Payment", "Game", "Other");
        dropdown.OnSelectedItemChanged += (index, _) => story.Add($"{index}");
    }

    [Fact]
    public void It_opens_over_everything_and_closes_after_a_choice_or_a_press_beside_it()
    {
        Show(Column(Scroll(Column(dropdown)).Sized(height: 80), New<HitArea>("Over").Grow()));
        player.Presses("Subject").Presses("Game");
        Heard("1");
        player.Waits(0.7);
        Assert.Equal((true, false, false), (player.Reads("Game"), player.Reads("Subject"), player.Reads("Other")));

        player.Presses(dropdown).Waits(0.4).PressesAt(new(960, 100));
        Assert.Equal((false, 1), (dropdown.IsOpen, dropdown.SelectedIndex));
        Heard("");
    }

    [Fact]
    public void A_double_click_opens_it_and_another_one_beside_it_only_closes_it()
    {
        var below = Button(Plates.Blue, "Below");
        below.Clicked += () => story.Add("below");
        Show(Column(dropdown, Space(500), below));
        var (field, beside) = (player.PlaceOf(dropdown), player.PlaceOf(below));

        player.PressesAt(field).PressesAt(field).Waits(0.5);
        Assert.True(dropdown.IsOpen);

        player.PressesAt(beside).PressesAt(beside);
        Assert.False(dropdown.IsOpen);
        Heard("");
    }

    [Fact]
    public void An_open_list_stays_on_the_screen_and_keeps_what_lies_under_it_still()
    {
        var page = Show(Scroll(Column(Space(800), dropdown, Space(2000))));
        var start = page.Content.Position;
        var last = player.Presses("Subject").PlaceOf("Other");
        Assert.InRange(last.Y, 16, 100);
        player.Drags(last, last + new Vector2(0, 100)).Do(() => player.Engine.Pointer.TurnWheel(0, -1)).Waits(0.5);
        Assert.Equal(start, page.Content.Position);

        page.NormalizedPosition = Vector2.Zero;
        player.Waits(0.1);
        Assert.False(dropdown.IsOpen);
    }

    [Fact]
    public void Opening_the_list_brings_a_half_hidden_field_into_sight()
    {
        var page = Scroll(Column(Space(60), dropdown, Space(2000))).Sized(height: 100);
        Show(Column(page, Space()));
        player.Presses("Subject").Waits(0.5);
        Assert.True(dropdown.IsOpen);
        Assert.InRange(dropdown.Rect.WorldCorners.Min.Y, page.Rect.WorldCorners.Min.Y - 0.5f, page.Rect.WorldCorners.Max.Y);
    }

    [Fact]
    public void New_texts_show_in_the_field_and_an_index_beyond_them_is_refused()
    {
        dropdown.SelectedIndex = 0;
        Show(Column(dropdown));
        dropdown.Setup(["Refund"], 0);
        Assert.Throws<ArgumentOutOfRangeException>(() => dropdown.SelectedIndex = 1);
        Assert.True(player.Waits(0.1).Reads("Refund"));
    }

    [Fact]
    public void Choosing_a_language_switches_to_it()
    {
        Show(Column(LanguageDropdown()));
        player.Presses("LANGUAGE.CHOOSE").Presses("Türkçe").Waits(0.5);
        Assert.Equal("turkish", Localization.LanguageCode);
    }

    [Fact]
    public void An_accordion_has_one_section_open_and_a_press_in_it_leaves_it_so()
    {
        var body = Label("Second body", 26);
        Show(Column(Accordion(Foldout(Label("First", 30), Label("First body", 26)), Foldout(Label("Second", 30), body))));
        player.Presses("First").Presses("Second").Waits(0.5).PressesAt(body.Rect.WorldCorners.Middle).Waits(0.5);
        Assert.Equal((false, true), (player.Reads("First body"), player.Reads("Second body")));
        Assert.False(player.Presses("Second").Waits(0.5).Reads("Second body"));
    }
}
