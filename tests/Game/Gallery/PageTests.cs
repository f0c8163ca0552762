/*
 * Checks gallery pages for errors, for sizes fit for a finger, and for a card table that plays by
 * itself. Two theories take their cases from Page.Names, so a page added there is tested without a
 * change here. The log feeds a list from the constructor on, before a page opens, and xUnit builds
 * a new instance per case, so errors of one page never count against another.
 */
using System.Numerics;
using Tarvo.Engine;
using Tarvo.Engine.Drawing;
using Tarvo.Engine.UI;
using Tarvo.Game.Gallery;
using Tarvo.Game.Look;
using Tarvo.Tests.Engine.UI;
using Xunit;

namespace Tarvo.Tests.Game.Gallery;

public sealed class PageTests : UIFixture
{
    readonly List<LogEntry> errors = [];

    public PageTests() => engine.Log.Written += errors.Add;

    public static TheoryData<string> Names => [.. Page.Names];

    [Theory, MemberData(nameof(Names))]
    public void A_page_survives_being_pressed_and_dragged_all_over_twice(string name)
    {
        // The surface is a quarter of 1920 by 1080 along each side, yet the finger keeps counting
        // in the large units. Drawing in each frame lets errors in drawing reach the log too.
        using var surface = new Surface(480, 270);
        engine.Screen.Resize(480, 270);
        engine.Frame.Draw += () => engine.Stage.Draw(surface.Begin(engine.Screen.PixelsPerUnit));

        var page = Page.Open(name);
        finger.Wait(0.3); // while it still moves
        for (var round = 0; round < 2; round++)
        {
            // Taps fall on 7 rows (70 to 970) and 13 columns (70 to 1870), 91 in a round.
            for (float y = 70; y < 1080; y += 150)
                for (float x = 70; x < 1920; x += 150) finger.Tap(new Vector2(x, y));
            finger.Press(new Vector2(1000, 150));
            finger.MoveTo(new Vector2(900, 700), 0.1);
            finger.Release();
            finger.Wait(0.5);
        }
        // The wait after Destroy gives anything still running on the page time to fail before the
        // log is judged.
        page.Object.Destroy();
        finger.Wait(0.5);

        Assert.Empty(errors);
    }

    [Theory, MemberData(nameof(Names))]
    public void Nothing_is_too_small_to_press_or_to_read(string name)
    {
        var page = Page.Open(name);
        finger.Wait(1);

        foreach (var control in page.Object.AllInChildren<Control>())
        {
            // Graphics count for their nearest control, so an inner button does not enlarge the
            // one around it. The size spans all areas together: 0 to 40 and 30 to 70 make 70. A
            // control without such a graphic fails too, as Aggregate throws on an empty list.
            var areas = control.Object.AllInChildren<Graphic>()
                .Where(graphic => graphic.TakesHits && graphic.Object.InParents<Control>() == control)
                .Select(graphic => graphic.Rect.WorldCorners).ToList();
            var size = areas.Select(area => area.Max).Aggregate(Vector2.Max) - areas.Select(area => area.Min).Aggregate(Vector2.Min);
            Assert.True(size is { X: > 63.9f, Y: > 63.9f }, $"{control.Object} is only {size} large");
        }
        foreach (var label in page.Object.AllInChildren<Label>())
            Assert.True(label.Text == "" || label.Size * label.Layout.Scale >= 20, $"'{label.Text}' is only {label.Size * label.Layout.Scale} high");
    }

    [Fact]
    public void A_table_that_nobody_touches_plays_on_deal_after_deal()
    {
        Page.Open("table-batak");

        // Collects each card count that occurs, so one wrong step among 6000 still shows in the
        // maximum.
        var held = new HashSet<int>();
        for (var i = 0; i < 6000; i++) // ten minutes
        {
            engine.Step(0.1);
            held.Add(engine.Root.AllInChildren<PlayingCard>().Count());
        }

        Assert.Empty(errors);
        Assert.InRange(held.Max(), 16, 17); // a hand and a trick, never two
        Assert.Contains(4, held);           // the last trick of a deal
    }
}
