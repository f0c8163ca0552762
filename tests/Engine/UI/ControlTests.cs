/*
 * Plays a finger on buttons, toggles and a slider and checks both the state they end in and the
 * events they raise on the way. Objects are built with Make, mostly through Control, which adds
 * the control under test; the finger then presses, moves and releases. Counters and lists filled
 * by event handlers show that nothing is raised twice or left out.
 */
using System.Numerics;
using Tarvo.Engine;
using Tarvo.Engine.UI;

namespace Tarvo.Tests.Engine.UI;

public sealed class ControlTests : UIFixture
{
    T Control<T>(string name, float x, SceneObject parent = null) where T : Control, new() =>
        Make(name, x, 0, 100, 60, parent, Color.White).Add<T>();

    [Fact]
    public void A_disabled_group_blocks_its_buttons_and_tells_them()
    {
        var panel = Make("panel", 0, 0, 500, 500, color: Color.White);
        var group = panel.Add<OpacityGroup>();
        var button = Control<Button>("button", 0, panel);
        int clicks = 0, states = 0;
        button.Clicked += () => clicks++;
        button.StateChanged += () => states++;

        finger.Wait(0.2);
        finger.Press(button.Object);
        Assert.True(button.IsPressed);
        // Pressing was the first change of state and losing the press is the second; the release
        // and the tap that follow add neither a click nor a change. Unlocking, pressing and
        // releasing later make it five.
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
        finger.Wait(0.2);

        finger.Tap(toggles[1].Object);
        finger.Tap(toggles[1].Object);
        // The old toggle goes off before the new one reports itself, and the second tap on the
        // chosen toggle changes nothing.
        Assert.Equal("one False, two True", string.Join(", ", heard));

        bar.SetActive(false);
        // Hidden, the group may have no choice at all; shown again, it picks its first toggle.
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

        // The destroyed toggle was on and had joined the group while hidden. It must not hold the
        // place, so the remaining one is chosen although nobody switched it on.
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
        // Ten steps on a width of 400 are 40 each: 85 to the right of the middle, 5, gives 7, and
        // 900 is held at 10. The 200 upwards would scroll the list if the slider did not keep the
        // finger, and the handle would then miss the place checked at the end.
        finger.MoveTo(middle + new Vector2(85, 200), seconds: 1);
        finger.MoveTo(middle + new Vector2(900, 0), seconds: 1);
        finger.Release();

        Assert.Equal([5, 6, 7, 8, 9, 10], heard);
        Near(middle + new Vector2(200, 0), slider.Handle.WorldPosition);
    }
}
