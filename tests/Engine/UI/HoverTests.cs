/*
 * Checks how a button lightens under the pointer and when it stops, by reading the pixel in the
 * middle of the drawn stage. Each test puts a dark blue button there, moves the finger and waits,
 * so that the change of colour has time to finish. A blue of 0.5 means no light, about 0.6 means
 * hovered.
 */
using Tarvo.Engine;
using Tarvo.Engine.Drawing;
using Tarvo.Engine.UI;

namespace Tarvo.Tests.Engine.UI;

public sealed class HoverTests : UIFixture
{
    [Theory]
    [InlineData("moves away")]
    [InlineData("leaves the window")]
    [InlineData("is covered")]
    [InlineData("is shielded")]
    [InlineData("shows a panel of its own")]
    [InlineData("is disabled")]
    public void A_button_is_lighter_under_the_pointer_until(string what)
    {
        var button = Make("button", 0, 0, 200, 100, color: new(0, 0, 0.5f)).Add<Button>();
        finger.MoveTo(button.Object);
        finger.Wait(0.2);
        Assert.Equal((true, PointerShape.Hand), (button.IsHovered, engine.Pointer.Shape));
        Assert.InRange(MiddlePixel().B, 0.55f, 0.65f);

        if (what == "moves away") finger.MoveBy(300, 0);
        if (what == "leaves the window") engine.Pointer.Leave();
        // From here on the pointer stays where it is: hovering has to end because the scene
        // changed, not because of a movement.
        if (what == "is covered") Make("shade", 0, 0, 1920, 1080).Add<HitArea>().Object.Add<Button>();
        if (what == "is shielded") Make("panel", 0, 0, 400, 300).Add<HitArea>().Object.Add<Shield>();
        // The panel is the button's own child, yet its Shield takes the presses, so the button
        // beneath no longer counts as hovered.
        if (what == "shows a panel of its own") Make("panel", 0, 0, 400, 300, button.Object).Add<HitArea>().Object.Add<Shield>();
        if (what == "is disabled") button.Interactable = false;
        finger.Wait(0.3);
        // The button's own colour has no red, so 0 shows that the light is gone entirely. Shade
        // and panels are made without a colour and do not hide it.
        Assert.Equal((false, PointerShape.Arrow, 0), (button.IsHovered, engine.Pointer.Shape, MiddlePixel().R));
    }

    [Fact]
    public void A_photo_gets_lighter_with_its_name()
    {
        var photo = Make("photo", 0, 0, 200, 100, color: new(0, 0, 0.5f)).Add<Button>();
        var name = Make("name", 300, 0, 200, 100, color: Color.White).Add<Button>();
        name.Twin = photo;

        finger.MoveTo(name.Object);
        finger.Wait(0.2);
        Assert.InRange(MiddlePixel().B, 0.55f, 0.65f);

        finger.MoveBy(300, 0);
        finger.Wait(0.2);
        Assert.Equal(0.5f, MiddlePixel().B, 0.01f);
    }

    [Fact]
    public void A_press_shows_on_a_control_that_has_no_look_for_it()
    {
        var button = Make("button", 0, 0, 200, 100, color: new(0, 0, 0.5f)).Add<Button>();
        finger.MoveTo(button.Object);
        finger.Press(button.Object);
        finger.Wait(0.2);
        // While pressed, the button drops its hover light, and that difference is what makes the
        // press visible.
        Assert.Equal(0.5f, MiddlePixel().B, 0.01f);

        finger.Release();
        finger.Wait(0.2);
        Assert.InRange(MiddlePixel().B, 0.55f, 0.65f);
    }

    Color MiddlePixel()
    {
        using var surface = new Surface(1920, 1080);
        engine.Stage.Draw(surface.Begin());
        return surface[960, 540];
    }

    /// <summary>Only keeps presses from what lies below.</summary>
    sealed class Shield : Component, IPointerDown
    {
        /// <summary>
        /// Empty on purpose: implementing the interface is what makes this component the receiver
        /// of the press.
        /// </summary>
        public void OnPointerDown(PointerEvent e) { }
    }
}
