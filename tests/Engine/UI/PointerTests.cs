/*
 * Checks who hears a press, a click or a drag, and which presses are held back because the thing
 * under the pointer is too new. Each test builds objects with Make, moves the fixture's finger
 * over them and compares what the handlers wrote into the shared list. Clicks and Drags write
 * there in the order they are called, so the joined text shows the order as well as the number.
 * The waits matter: a button that has just appeared, moved or been marked new ignores presses for
 * a while, so a test that wants a click waits first.
 */
using System.Numerics;
using Tarvo.Engine;
using Tarvo.Engine.UI;

namespace Tarvo.Tests.Engine.UI;

public sealed class PointerTests : UIFixture
{
    readonly List<string> heard = [];

    /// <summary>
    /// Reading it empties the list, so an assertion sees only what came since the last one, and ""
    /// means that nothing was heard.
    /// </summary>
    string Heard
    {
        get
        {
            var text = string.Join(", ", heard);
            heard.Clear();
            return text;
        }
    }

    [Fact]
    public void A_press_goes_to_the_nearest_handler_and_there_to_all()
    {
        var button = Make("button", 0, 0, 200, 100, color: Color.White);
        var label = Make("label", 0, 0, 100, 50, button, color: Color.White);
        button.Add(new Clicks(heard, "one"));
        button.Add(new Clicks(heard, "two"));
        // A disabled component must stay silent, so "off" stands in no expected text.
        button.Add(new Clicks(heard, "off") { Enabled = false });

        finger.Tap(label);
        Assert.Equal("one down, two down, one up, two up, one click, two click", Heard);

        finger.Press(label);
        // The label is 100 wide and the button 200, so 80 to the left of the middle is off the
        // label but still on the button: the handler is the same, and the click counts.
        finger.MoveTo(button.Rect.WorldPosition + new Vector2(-80, 0));
        finger.Release();
        Assert.EndsWith("one click, two click", Heard);

        finger.Press(label);
        // This is outside the button, which spans 860 to 1060 and 490 to 590: up is still heard,
        // but no click.
        finger.MoveTo(new Vector2(100, 100));
        finger.Release();
        Assert.Equal("one down, two down, one up, two up", Heard);

        // A click made directly comes without down and up.
        Assert.True(engine.Pointer.Click(label));
        Assert.Equal("one click, two click", Heard);
    }

    [Fact]
    public void Clicks_in_a_row_do_not_press_what_has_come_under_the_pointer()
    {
        var (first, second) = (Make("first", 0, 0, 200, 50, color: Color.White), Make("second", 0, -60, 200, 50, color: Color.White));
        first.Add<Button>().Clicked += () =>
        {
            heard.Add("first");
            first.Destroy();
            second.Rect.Position = default;
        };
        second.Add<Button>().Clicked += () => heard.Add("second");
        // Kept before the taps, as the first of them destroys the object it is read from.
        var place = first.Rect.WorldPosition;
        finger.Wait(0.2);

        // The first tap removes "first" and brings "second" to the same place; the other three
        // land on "second" and must be swallowed. After a rest of 0.4 seconds the next one counts.
        for (var click = 0; click < 4; click++) finger.Tap(place);
        Assert.Equal("first", Heard);
        finger.Wait(0.4);
        finger.Tap(place);
        Assert.Equal("second", Heard);
    }

    [Theory]
    [InlineData(false, 0.1, "")] // it was meant for what had been there
    [InlineData(false, 0.3, "button")]
    [InlineData(true, 0.1, "")]
    [InlineData(true, 0.3, "button")]
    public void A_button_takes_no_press_before_anybody_can_have_noticed_it(bool isOld, double seconds, string clicked)
    {
        var button = Make("button", 0, 0, 200, 50, color: Color.White);
        button.SetActive(isOld);
        button.Add<Button>().Clicked += () => heard.Add("button");
        finger.Wait(1);

        // The old button is active already, so SetActive below changes nothing for it, and MarkNew
        // alone starts the waiting time again.
        if (isOld) engine.Pointer.MarkNew(button); // it does something else from now on
        button.SetActive(true);
        finger.Wait(seconds);
        finger.Tap(button);

        Assert.Equal(clicked, Heard);
    }

    [Fact]
    public void A_double_click_on_what_had_been_there_does_not_press_a_new_button()
    {
        var button = Make("button", 0, 0, 200, 50, color: Color.White);
        button.Add<Button>().Clicked += () => heard.Add("button");

        finger.Wait(0.15);
        finger.Tap(button);
        // Heard is read after both taps, so the second may not count either, although it comes
        // later than the first.
        finger.Tap(button);
        Assert.Equal("", Heard);
    }

    [Theory]
    [InlineData(0, "")]
    [InlineData(0.1, "")]
    [InlineData(0.3, "button")]
    public void A_button_that_slides_under_the_pointer_takes_no_press_at_once(double seconds, string clicked)
    {
        var button = Make("button", 0, 200, 200, 50, color: Color.White);
        button.Add<Button>().Clicked += () => heard.Add("button");
        var place = engine.Root.Rect.WorldPosition;
        finger.MoveTo(place);
        finger.Wait(1);

        // The button has been visible for a second by now, so it is its arrival under the pointer,
        // not its age, that holds the press back.
        button.Rect.Position = default;
        finger.Wait(seconds);
        finger.Tap(place + new Vector2(3, 0)); // a hand is never quite still

        Assert.Equal(clicked, Heard);
    }

    [Theory]
    [InlineData(false, "click")]
    [InlineData(true, "click, click, click")]
    public void Quick_clicks_count_as_one_unless_the_button_is_made_for_them(bool repeats, string clicks)
    {
        var button = Make("button", 0, 0, 200, 50, color: Color.White);
        button.Add(new Button { Repeats = repeats }).Clicked += () => heard.Add("click");
        finger.Wait(1);

        for (var click = 0; click < 3; click++) finger.Tap(button);
        Assert.Equal(clicks, Heard);

        // The pause ends the row of quick taps, so the next one counts with and without Repeats.
        finger.Wait(0.4);
        finger.Tap(button);
        Assert.Equal("click", Heard);
    }

    [Theory]
    [InlineData(Key.None, "one")]
    [InlineData(Key.Escape, "one, one")]
    public void A_key_between_two_presses_tells_them_from_a_double_click(Key key, string clicks)
    {
        var button = Make("one", 0, 0, 200, 50, color: Color.White);
        button.Add<Button>().Clicked += () =>
        {
            heard.Add("one");
            engine.Pointer.MarkNew(button);
        };
        finger.Wait(0.2);
        finger.Tap(button.Rect.WorldPosition);
        // The second tap comes equally soon after MarkNew in both cases, so the key alone decides
        // whether it counts.
        if (key != Key.None) engine.Keyboard.Press(key);
        engine.Step(0.1);
        finger.Tap(button.Rect.WorldPosition);
        Assert.Equal(clicks, Heard);
    }

    [Fact]
    public void Whoever_hammers_a_grey_button_reaches_what_it_becomes()
    {
        var button = Make("button", 0, 0, 200, 50, color: Color.White);
        var control = button.Add(new Button { Interactable = false });
        control.Clicked += () => heard.Add("button");
        finger.Wait(1);

        for (var click = 0; click < 10; click++)
        {
            finger.Tap(button);
            finger.Wait(0.1);
            // After the fourth tap the button begins to work and is marked new. Of the six taps
            // left exactly one must click: hammering on may neither keep the button shut nor press
            // it twice.
            if (click != 3) continue;
            control.Interactable = true;
            engine.Pointer.MarkNew(button);
        }

        Assert.Equal("button", Heard);
    }

    [Fact]
    public void A_drag_is_no_click()
    {
        var list = Make("list", 0, 0, 400, 400, color: Color.White);
        list.Add(new Drags(heard));
        var row = Make("row", 0, 0, 300, 80, list, color: Color.White);
        row.Add(new Clicks(heard, "row"));

        finger.Press(row);
        finger.MoveBy(0, 6);
        Assert.Equal("row down", Heard); // a hand is never quite still
        // Now the drag begins, and the row is told up before the list hears begin. Coming back to
        // the row before the release brings no click, as the press has become a drag.
        finger.MoveBy(0, 20, seconds: 0);
        finger.MoveTo(row);
        finger.Release();
        Assert.Equal("row up, begin, end", Heard);
    }

    [Fact]
    public void An_object_that_disappears_under_the_pointer_gets_no_more_events()
    {
        var card = Make("card", 0, 0, 200, 200, color: Color.White);
        card.Add(new Clicks(heard, "card"));
        card.Add(new Drags(heard));
        finger.Press(card);
        finger.MoveBy(50, 0);
        // Neither "card up" nor "end" may follow from here. The card has heard no up at the
        // beginning of the drag, unlike the row in the list: here one object handles both press
        // and drag.
        card.Destroy();
        finger.MoveBy(50, 0);
        finger.Release();
        Assert.Equal("card down, begin", Heard);
        Assert.False(engine.Pointer.IsHeld);
    }

    sealed class Clicks(List<string> heard, string name) : Component, IPointerDown, IPointerUp, IPointerClick
    {
        public void OnPointerDown(PointerEvent e) => heard.Add($"{name} down");
        public void OnPointerUp(PointerEvent e) => heard.Add($"{name} up");
        public void OnPointerClick(PointerEvent e) => heard.Add($"{name} click");
    }

    /// <summary>
    /// OnDrag writes nothing, so the expected texts do not depend on the number of moves.
    /// </summary>
    sealed class Drags(List<string> heard) : Component, IBeginDrag, IDrag, IEndDrag
    {
        public void OnBeginDrag(PointerEvent e) => heard.Add("begin");
        public void OnDrag(PointerEvent e) { }
        public void OnEndDrag(PointerEvent e) => heard.Add("end");
    }

    [Fact]
    public void The_pointer_shows_what_can_be_done_under_it()
    {
        Make("button", 0, 0, 100, 50, color: Color.White).Add<Button>();
        Make("disabled", 0, 100, 100, 50, color: Color.White).Add(new Button { Interactable = false });
        Make("field", 0, 200, 100, 50, color: Color.White).Add<TextInput>();

        // The places are 100 apart and the objects 50 high, so the first three moves land on one
        // object each and the last on none. Join runs the moves one after another in this order.
        Assert.Equal("Hand Arrow Caret Arrow", string.Join(" ", new[] { 0, 100, 200, 300 }.Select(up =>
        {
            finger.MoveTo(engine.Root.Rect.WorldPosition + new Vector2(0, up), 0.02);
            return engine.Pointer.Shape;
        })));
    }
}
