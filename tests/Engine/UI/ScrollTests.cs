/*
 * Checks how a ScrollView follows the finger, the wheel, the keys and its bar, and how it moves on
 * by itself. The content is 3000 high in a view of 600, so Top runs from 0 at the start to 2400 at
 * the end and is the number most tests compare. Some tests use the finger, while those about
 * single frames call Pointer and Step themselves to choose what falls into one frame. The clicks
 * on the content show whether a press was taken as a click, as a drag or as a stop.
 */
using System.Numerics;
using Tarvo.Engine;
using Tarvo.Engine.UI;
using static Tarvo.Engine.UI.Layouts;

namespace Tarvo.Tests.Engine.UI;

public sealed class ScrollTests : UIFixture
{
    readonly ScrollView scroll;
    readonly SceneObject content;

    public ScrollTests()
    {
        content = Space().Sized(400, 3000).Object;
        scroll = Scroll(content).Sized(400, 600);
        scroll.Object.SetParent(null);
        engine.Step(0.02);
    }

    /// <summary>
    /// It grows as the content moves up, that is, as the list is scrolled on; below 0 the list is
    /// pulled beyond its start.
    /// </summary>
    float Top => content.Rect.Position.Y;

    [Fact]
    public void A_fling_slows_down_and_a_press_stops_it()
    {
        finger.Press(scroll.Object);
        // 200 units in 0.1 seconds leave the list with a speed of about 2000 units per second.
        finger.MoveBy(0, 200, seconds: 0.1);
        finger.Release();
        var atRelease = Top;
        finger.Wait(0.3);
        Assert.True(Top > atRelease + 150, $"it should fly on from {atRelease}, is at {Top}");

        finger.Press(scroll.Object);
        var held = Top;
        finger.Wait(0.3);
        Assert.Equal(held, Top);
        finger.Release();
        finger.Wait(0.3);
        Assert.Equal(held, Top);
    }

    /// <summary>
    /// At 500 the press only stops the list, and the second tap must not open the row either. At 50
    /// the list counts as resting: the two taps are a double click and give one click.
    /// </summary>
    [Theory]
    [InlineData(500, 0)]
    [InlineData(50, 1)] // nearly at rest
    public void A_press_that_stops_a_fling_opens_no_row(float speed, int expected)
    {
        var clicks = 0;
        content.Add<HitArea>();
        content.Add<Button>().Clicked += () => clicks++;
        finger.MoveTo(scroll.Object);
        finger.Wait(1);

        scroll.Velocity = new(0, speed);
        finger.Wait(0.1);
        finger.Tap(scroll.Object);
        finger.Tap(scroll.Object);

        Assert.Equal((expected, Vector2.Zero), (clicks, scroll.Velocity));
    }

    [Theory]
    [InlineData(20)] // at the end of a frame
    [InlineData(4)] // at its beginning
    public void A_thrown_list_goes_on_evenly_when_the_finger_lets_go(int lastWay)
    {
        var place = engine.Screen.ToPixels(scroll.Rect.WorldCorners.Middle);
        engine.Pointer.Press(place.X, place.Y);
        engine.Step(0.016);
        List<float> tops = [];
        for (var frame = 1; frame <= 10; frame++)
        {
            // Nine frames move 20 each; in the tenth the finger goes 20 or only 4 and lets go
            // before the step. With 4, the fling has to supply the rest of the frame, or the list
            // would be seen to stumble. Less Y is further up, as these are pixels.
            engine.Pointer.MoveTo(place.X, place.Y - (frame < 10 ? 20 * frame : 180 + lastWay));
            if (frame == 10) engine.Pointer.Release();
            engine.Step(0.016);
            tops.Add(Top);
        }
        Assert.InRange(tops[^1] - tops[^2], 18, 20.01f);
    }

    /// <summary>
    /// The finger always goes 60 * 2 = 120 units. At 240 frames a step comes every 4 milliseconds;
    /// at 30 there are two, of 33 and 27; at 12 a frame would last 83, so press, way and release
    /// all fall into a single step.
    /// </summary>
    [Theory]
    [InlineData(240)]
    [InlineData(30)]
    [InlineData(12)] // it is over within a frame
    public void A_flick_throws_a_list_equally_far_at_every_frame_rate(int framesPerSecond)
    {
        const int milliseconds = 60, unitsPerMillisecond = 2;
        var place = engine.Screen.ToPixels(scroll.Rect.WorldCorners.Middle);
        engine.Pointer.Press(place.X, place.Y);
        engine.Step(0);
        var (shown, frame) = (0, 1000 / framesPerSecond);
        for (var now = 1; now <= milliseconds; now++)
        {
            engine.Pointer.MoveTo(place.X, place.Y - unitsPerMillisecond * now);
            // The last millisecond releases and steps at once, even if the frame is not full yet.
            if (now == milliseconds) engine.Pointer.Release();
            else if (now < shown + frame) continue;
            engine.Step((now - shown) / 1000.0);
            shown = now;
        }
        Assert.Equal(unitsPerMillisecond * milliseconds, Top, tolerance: 15);
        finger.Wait(2);
        Assert.InRange(Top, 750, 950);
    }

    [Fact]
    public void A_press_right_after_a_pull_is_no_double_click_on_another_row()
    {
        // The first row has its middle at 1450 and its top at 1500, the upper edge of the content,
        // so the 30 buttons cover it without a gap and each press lands on one.
        for (var row = 0; row < 30; row++) Make($"{row}", 0, 1450 - 100 * row, 400, 100, content, Color.White).Add<Button>();
        finger.Press(scroll.Object);
        finger.MoveBy(0, 200, seconds: 0.1);
        finger.Release();

        finger.Press(scroll.Object);
        var held = Top;
        finger.MoveBy(0, -100, seconds: 0.1);

        // The second press comes at once after the first and on another button. If it were
        // swallowed as half of a double click, the list would not follow the finger back.
        Assert.True(Top < held - 50, $"The list didn't follow back from {held}, and is at {Top}");
    }

    /// <summary>
    /// In the large window 13 pixels are 13 units and already a drag. In the small one a unit is a
    /// third of a pixel, so 6 pixels are 18 units and still a click: the limit cannot be in units
    /// alone. Where nothing can be scrolled, even 30 are no drag.
    /// </summary>
    [Theory]
    [InlineData(1920, 1080, 3000, 13, false)]
    [InlineData(640, 360, 3000, 6, true)] // in a small window a unit is less than a pixel
    [InlineData(1920, 1080, 500, 30, true)] // there is nothing to scroll
    public void A_row_is_clicked_by_a_hand_that_trembles(int width, int height, float length, int pixels, bool isClicked)
    {
        content.Rect.Height = length;
        engine.Screen.Resize(width, height);
        finger.Wait(0.1);
        var clicks = 0;
        content.Add<HitArea>();
        content.Add<Button>().Clicked += () => clicks++;
        finger.Wait(0.2);

        finger.Press(scroll.Object);
        finger.MoveBy(0, pixels / engine.Screen.PixelsPerUnit);
        finger.Release();

        Assert.Equal(isClicked, clicks == 1);
    }

    [Fact]
    public void The_wheel_does_not_move_what_the_hand_holds()
    {
        finger.Press(scroll.Object);
        finger.MoveBy(0, 200);
        engine.Pointer.TurnWheel(0, -3);
        finger.Wait(1);
        finger.Release();
        finger.Wait(1);

        // Three notches alone would move the list by 300 or more, so any part of them would be
        // seen here.
        Assert.InRange(Top, 150, 200);
    }

    [Fact]
    public void The_ends_give_way_and_pull_back()
    {
        finger.Press(scroll.Object);
        finger.MoveBy(0, -250);
        finger.Wait(0.5);
        // It is still held, so it may not slip back yet, though it has given way by less than 250.
        Assert.InRange(Top, -200, -60); // less than the finger went
        finger.Release();
        finger.Wait(1);
        Assert.Equal(0, Top, 0.01f);

        // The normalized height counts from the bottom: 0 is the end of the list, at 3000 - 600 =
        // 2400.
        scroll.NormalizedPosition = Vector2.Zero;
        Assert.Equal(2400, Top, 0.01f);
        scroll.Velocity = new(0, 4000);
        finger.Wait(0.1);
        Assert.True(Top > 2400);
        finger.Wait(2);
        Assert.Equal(2400, Top, 0.01f);
        // The spring must really come to rest; a movement too small to see would go on asking for
        // frames.
        Assert.False(engine.NeedsDrawing);
    }

    [Fact]
    public void Setting_the_position_ends_a_fling()
    {
        var moves = 0;
        scroll.Moved += () => moves++;
        scroll.Velocity = new(0, 3000);
        finger.Wait(0.1);
        Assert.True(moves > 3);
        scroll.NormalizedPosition = new(0, 0.5f);
        finger.Wait(0.5);
        // Half of 2400. Any speed left from before would have carried the list on during the half
        // second.
        Assert.Equal(1200, Top, 0.01f);
        Assert.Equal(0.5f, scroll.NormalizedPosition.Y, 0.001f);
    }

    [Fact]
    public void The_wheel_moves_and_stops_at_the_ends()
    {
        finger.MoveTo(scroll.Object);
        engine.Pointer.TurnWheel(0, -3);
        finger.Wait(1);
        Assert.InRange(Top, 300, 600);
        // 50 notches are far more than the way back, so this checks the stop at the start.
        engine.Pointer.TurnWheel(0, 50);
        finger.Wait(1);
        Assert.Equal(0, Top, 0.01f);
    }

    [Fact]
    public void What_the_wheel_has_brought_under_the_pointer_can_be_pressed_at_once()
    {
        // The middle of the row is 1500 - 780 = 720 below the top of the content, so the row
        // begins at 620, just out of view. It is under the pointer, 300 below the top, once Top is
        // between 320 and 520.
        var (row, clicks) = (Make("row", 0, 780, 400, 200, content, Color.White), 0);
        row.Add<Button>().Clicked += () => clicks++;
        finger.MoveTo(scroll.Object);
        finger.Wait(1);

        engine.Pointer.TurnWheel(0, -3);
        finger.Wait(0.2);
        // A button that slides under the pointer by itself takes no press so soon; one that the
        // wheel has brought there must.
        finger.Tap(scroll.Object);

        Assert.Equal(1, clicks);
    }

    [Fact]
    public void Turning_the_wheel_down_moves_a_row_on()
    {
        (scroll.IsHorizontal, scroll.IsVertical) = (true, false);
        content.Rect.Width = 3000;
        scroll.NormalizedPosition = Vector2.Zero;
        var start = content.Rect.Position.X;

        finger.MoveTo(scroll.Object);
        // The small turn sideways must neither replace the larger one nor work against it: the row
        // goes on by the three notches.
        engine.Pointer.TurnWheel(0.2f, -3);
        finger.Wait(1);

        Assert.InRange(start - content.Rect.Position.X, 300, 600);
    }

    [Fact]
    public void A_list_follows_the_keys_and_its_bar()
    {
        // The keys act one after another on the same list: a page is nine tenths of the view, 540,
        // so PageUp leads from 2400 to 1860.
        Assert.Equal([540, 2400, 1860, 0], new[] { Key.PageDown, Key.End, Key.PageUp, Key.Home }.Select(Hit));

        finger.MoveTo(scroll.Object);
        // The view ends at 1160 on the right and at 840 above, so this is on the bar, 60 below its
        // top. A fifth of the content is in view; a handle of 120 units has 480 left to travel,
        // and 240 are half of it.
        finger.Press(new Vector2(1155, 780));
        finger.MoveBy(0, -240);
        finger.Release();
        finger.Wait(1);
        Assert.Equal(0.5f, scroll.NormalizedPosition.Y, 0.01f);

        // Waits until the movement is over, then rounds, so that the places can be compared as
        // whole numbers.
        float Hit(Key key)
        {
            engine.Keyboard.Press(key);
            engine.Keyboard.Release(key);
            finger.Wait(1);
            return MathF.Round(Top);
        }
    }

    [Fact]
    public void A_sideways_drag_goes_to_the_pager_around_the_list()
    {
        var pages = Space().Sized(1200, 600);
        var pager = New<ScrollView>("pager", pages).Sized(400, 600);
        (pager.Content, pager.IsHorizontal, pager.IsVertical) = (pages.Rect, true, false);
        pages.At(0, 0);
        pager.Object.SetParent(null);
        scroll.Object.SetParent(pages.Object);
        scroll.At(0, 0);

        finger.Press(scroll.Object);
        // The way is mostly sideways, so the pager takes all of it and the list not even the 30
        // upwards.
        finger.MoveBy(-200, 30);
        Assert.Equal(0, Top, 0.01f);
        Assert.InRange(pages.Rect.Position.X, -201, -150);
        finger.Release();
        finger.Press(new Vector2(900, 540));
        // Mostly upwards now, so the same list takes the drag itself.
        finger.MoveBy(10, 200);
        Assert.True(Top > 150);
    }
}
