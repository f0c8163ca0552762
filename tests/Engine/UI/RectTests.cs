/*
 * Checks how rectangles get their size and place: from the window, from the parent by way of the
 * anchors, and from rotation, scale and pivot. Units grow to the right and upwards from the lower
 * left corner, and the fixture begins with 1920 x 1080 of them, so an object at (0, 0) has its
 * middle at (960, 540). Most expected numbers follow from these two facts. The last test watches
 * the other side: who is told of a change, and when a frame is due.
 */
using System.Numerics;

namespace Tarvo.Tests.Engine.UI;

public sealed class RectTests : UIFixture
{
    /// <summary>
    /// The height stays 1080 as long as the width does not get too small: 1450 x 1000 gives 1450 *
    /// 1.08 = 1566. At 1024 x 768 that would be only 1440 units of width, so the width becomes 1920
    /// and the height 768 * 1920 / 1024 = 1440.
    /// </summary>
    [Theory]
    [InlineData(1920, 1080, 1920, 1080)]
    [InlineData(2560, 1080, 2560, 1080)]
    [InlineData(1450, 1000, 1566, 1080)]  // as narrow as it may be to keep the height
    [InlineData(1024, 768, 1920, 1440)]   // narrower: the width is kept
    [InlineData(3840, 2160, 1920, 1080)]  // dense
    public void The_window_decides_how_many_units_there_are(int width, int height, float expectedWidth, float expectedHeight)
    {
        var full = engine.Create("full");
        (full.Rect.AnchorMin, full.Rect.AnchorMax, full.Rect.SizeDelta) = (Vector2.Zero, Vector2.One, new(-20));
        // Stretched over the whole screen, the size is the screen's plus SizeDelta: 1920 - 20 and
        // 1080 - 20. The 20 are shared by both sides, so each edge is 10 further in.
        Assert.Equal(new(1900, 1060), full.Rect.Size);

        engine.Screen.Resize(width, height);

        Near(new(expectedWidth, expectedHeight), engine.Screen.Size);
        Near(engine.Screen.Size - new Vector2(20), full.Rect.Size);
        Near(engine.Screen.Size - new Vector2(10), full.Rect.WorldCorners.UpperRight);
        // Pixels count down from the top, units up from the bottom, so the lowest unit is at the
        // pixel row "height".
        Near(new(0, height), engine.Screen.ToPixels(Vector2.Zero));
        Near(new(100, 50), engine.Screen.ToUnits(engine.Screen.ToPixels(new(100, 50))));

        engine.Screen.Resize(width, height, left: 60, bottom: 30);
        // The bottom inset is taken from the height for the same reason. No inset is given at the
        // right and the top, so Max stays the corner of the screen.
        Near(engine.Screen.ToUnits(new(60, height - 30)), engine.Screen.SafeArea.Min);
        Near(engine.Screen.Size, engine.Screen.SafeArea.Max);
    }

    [Fact]
    public void Sizes_are_right_on_objects_that_were_never_shown()
    {
        var hidden = Make("hidden", 0, 0, 400, 300);
        hidden.SetActive(false);
        var child = engine.Create("child", hidden);
        (child.Rect.AnchorMin, child.Rect.AnchorMax, child.Rect.SizeDelta) = (new(0, 0.5f), Vector2.One, new(-40, 0));

        // The anchors span the full width and the upper half: 400 - 40 = 360 and 300 / 2 = 150. No
        // frame runs in this test, so the size has to be worked out when it is read.
        Assert.Equal(new(360, 150), child.Rect.Size);
        hidden.Rect.Width = 600;
        Assert.Equal(new(560, 150), child.Rect.Size);
    }

    [Fact]
    public void Tilting_foreshortens_and_turning_over_mirrors()
    {
        var card = Make("card", 0, 0, 100, 200);
        card.Rect.Rotation = new(0, 60, 0);
        // Half the width is 50, and 50 * cos 60° = 25. The height stays as it is, so there is no
        // perspective.
        Near(new(960 - 25, 440), card.Rect.WorldCorners.LowerLeft);

        card.Rect.Rotation = new(0, 180, 0);
        Near(new(960 + 50, 440), card.Rect.WorldCorners.LowerLeft);

        card.Rect.Rotation = new(0, 0, 90);
        // A quarter turn against the clock takes the corner from (-50, -100) to (100, -50), seen
        // from the middle.
        Near(new(960 + 100, 540 - 50), card.Rect.WorldCorners.LowerLeft);
    }

    [Theory]
    [InlineData(0, 0, 30, 1)]
    [InlineData(0, 180, 30, 1)]   // a card that lies on its face
    [InlineData(25, 40, -70, 1)]
    [InlineData(0, 0, 0, -1)]     // mirrored
    public void An_object_can_keep_its_place_under_another_parent(float x, float y, float z, float mirror)
    {
        var from = Make("from", -300, 100, 500, 400);
        from.Rect.Rotation = new(0, 0, 20);
        var to = Make("to", 250, -50, 300, 300);
        (to.Rect.Rotation, to.Rect.Scale, to.Rect.Pivot) = (new(0, 0, -35), new(0.5f, 0.5f, 1), new(0, 1));
        var card = Make("card", 20, 30, 100, 150, from);
        (card.Rect.Rotation, card.Rect.Scale) = (new(x, y, z), new(mirror, 1, 1));
        (card.Rect.AnchorMin, card.Rect.AnchorMax) = (Vector2.Zero, Vector2.One);
        var before = card.Rect.WorldCorners;

        // The new parent differs in rotation, scale and pivot, and the card is stretched to its
        // old parent, so all of this has to be made up for if the four corners are to stay.
        card.SetParent(to, keepPlace: true);

        for (var corner = 0; corner < 4; corner++) Near(before[corner], card.Rect.WorldCorners[corner]);
        var place = card.Rect.Position;
        // Without keepPlace the position keeps its numbers and is measured from the new parent, so
        // the card may jump on the screen.
        card.SetParent(from);
        Assert.Equal(place, card.Rect.Position);
    }

    [Fact]
    public void Only_a_changed_size_is_reported_and_a_still_scene_needs_no_drawing()
    {
        var panel = Make("panel", 0, 0, 400, 300);
        var child = engine.Create("child", panel);
        (child.Rect.AnchorMin, child.Rect.AnchorMax) = (Vector2.Zero, Vector2.One);
        var probe = child.Add(new Probe());
        engine.Step(0.02);
        // The first size is settled before anything is changed; it must not count as a change, as
        // Told is still 0 below.
        _ = child.Rect.Size;

        panel.Rect.Position = new(50, 50);
        engine.Step(0.02);
        Assert.Equal(0, probe.Told);

        panel.Rect.Height = 500;
        engine.Step(0.02);
        Assert.Equal(1, probe.Told);

        // Setting the value it already has must not ask for a frame.
        panel.Rect.Height = 500;
        Assert.False(engine.NeedsDrawing);
    }

    sealed class Probe : Tarvo.Engine.Component
    {
        /// <summary>
        /// It is not set back between the steps, so the assertions compare totals.
        /// </summary>
        public int Told;
        protected override void OnRectChanged() => Told++;
    }
}
