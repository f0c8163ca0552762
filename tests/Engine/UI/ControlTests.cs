using System.Numerics;
using Tarvo.Engine;
using Tarvo.Engine.UI;
using Xunit;

namespace Tarvo.Tests.Engine.UI;

public sealed class ControlTests : UIFixture
{
    T Control<T>(string name, float x, SceneObject parent = null) where T : Control, new() => Make(name, x, 0, 100, 60, parent, Color.White).Add<T>();

    [Fact]
    public void A_disabled_group_blocks_its_buttons_and_tells_them()
    {
        var panel = Make("panel", 0, 0, 500, 500, color: Color.White);
        var group = panel.Add<OpacityGroup>();
        var button = Control<Button>("button", 0, panel);
        int clicks = 0, states = 0;
        button.Clicked += () => clicks++;
        button.StateChanged += () => states++;

        finger.Press(button.Object);
        Assert.True(button.IsPressed);
        group.Interactable = false; // the game locks while the finger is down
        Assert.False(button.IsPressed);
        finger.Release();
        finger.Tap(button.Object);
        Assert.Equal((0, 2), (clicks, states));

        group.Interactable = true;
        finger.Tap(button.Object);
        Assert.Equal((1, 5), (clicks, states));
    }

    [Fact]
    public void One_toggle_of_a_group_stays_on_while_it_is_shown()
    {
        var bar = Make("bar", 0, 0, 500, 100);
        var group = bar.Add<ToggleGroup>();
        var heard = new List<string>();
        var toggles = new[] { "one", "two" }.Select((name, i) =>
        {
            var toggle = Control<Toggle>(name, i * 150, bar);
            toggle.Group = group;
            toggle.Changed += isOn => heard.Add($"{name} {isOn}");
            return toggle;
        }).ToArray();
        toggles[0].SetQuietly(true);

        finger.Tap(toggles[1].Object);
        finger.Tap(toggles[1].Object);
        Assert.Equal("one False, two True", string.Join(", ", heard));

        bar.SetActive(false);
        group.Clear();
        Assert.Null(group.Selected);
        bar.SetActive(true);
        Assert.Equal(toggles[0], group.Selected);

        heard.Clear();
        toggles[1].SetQuietly(true);
        Assert.Equal(toggles[1], group.Selected);
        Assert.Empty(heard);
    }

    [Fact]
    public void A_toggle_that_went_before_it_was_shown_takes_no_place_in_its_group()
    {
        var bar = Make("bar", 0, 0, 500, 100);
        bar.SetActive(false);
        var group = bar.Add<ToggleGroup>();
        var former = Control<Toggle>("former", 0, bar);
        (former.Group, former.IsOn) = (group, true);
        former.Object.Destroy();
        var next = Control<Toggle>("next", 0, bar);
        next.Group = group;

        bar.SetActive(true);

        Assert.Equal(next, group.Selected);
    }

    [Fact]
    public void A_slider_follows_the_finger_in_steps_and_keeps_the_list_around_it_still()
    {
        var list = Make("list", 0, 0, 600, 600, color: Color.White);
        var scroll = list.Add(new ScrollView { Content = Make("content", 0, 0, 600, 2000, list).Rect });
        var slider = Make("slider", 0, 0, 400, 60, scroll.Content.Object, Color.White).Add(new Slider { Most = 10, Step = 1 });
        slider.Handle = Make("handle", 0, 0, 40, 40, slider.Object).Rect;
        var heard = new List<float>();
        slider.Changed += heard.Add;
        var middle = slider.Rect.WorldPosition;

        finger.Press(middle);
        Near(middle, slider.Handle.WorldPosition);
        finger.MoveTo(middle + new Vector2(85, 200), seconds: 1);
        finger.MoveTo(middle + new Vector2(900, 0), seconds: 1);
        finger.Release();

        Assert.Equal([5, 6, 7, 8, 9, 10], heard);
        Near(middle + new Vector2(200, 0), slider.Handle.WorldPosition);
        slider.SetQuietly(3);
        Assert.Equal((6, 0.3f), (heard.Count, slider.Share));
    }

    [Fact]
    public void A_drop_down_opens_over_everything_and_closes_beside_it()
    {
        var clip = Make("clip", 0, 0, 300, 80);
        clip.Add<Clip>();
        var field = Control<DropDown>("field", 0, clip);
        field.List = Make("list", 0, -150, 100, 200, clip, Color.White);
        field.MakeOption = text => Control<Toggle>(text, 0);
        field.Texts = ["Türkçe", "English"];
        Make("over", 0, -150, 500, 500, color: Color.White);
        var heard = new List<int>();
        field.Changed += heard.Add;

        field.Open();
        engine.Step(0.02);
        Assert.StartsWith("English Türkçe list", HitsAt(960, 390));
        finger.Tap(new Vector2(960, 390));
        Assert.Equal([1], heard);
        Assert.False(field.IsOpen);

        field.Open();
        finger.Tap(new Vector2(300, 300));
        Assert.Equal((false, 1, 1), (field.IsOpen, field.Chosen, heard.Count));
    }

    [Fact]
    public void An_open_list_stays_on_the_screen_and_keeps_what_lies_under_it_still()
    {
        var page = Make("page", 0, 0, 600, 1080, color: Color.White);
        var content = Make("content", 0, -500, 600, 3000, page);
        page.Add(new ScrollView { Content = content.Rect });
        engine.Step(2);
        var field = Control<DropDown>("field", 0, content);
        field.Rect.WorldPosition = new(960, 100);
        field.List = Make("list", 0, -150, 100, 200, field.Object, Color.White);
        var (start, closed) = (content.Rect.Position, field.List.Rect.Position);

        finger.Tap(field.Object);
        Assert.InRange(field.List.Rect.WorldCorners.Min.Y, 1, 50);
        finger.Press(field.List);
        finger.MoveBy(0, 100);
        finger.Release();
        engine.Pointer.TurnWheel(0, -1);
        finger.Wait(0.5);
        Assert.Equal(start, content.Rect.Position);

        field.Close();
        Assert.Equal(closed, field.List.Rect.Position);
    }
}
