/*
 * Checks a list that shows thousands of entries with a few row objects, which it fills again as
 * they come into view. Each row writes the number of its entry into its label, so a row that was
 * moved but not filled again gives itself away. Check reads the visible rows after each movement
 * and compares names, numbers and edges. The tests scroll, jump, shorten the list and replace its
 * entries during a press.
 */
using Tarvo.Engine.UI;
using static Tarvo.Engine.UI.Layouts;

namespace Tarvo.Tests.Engine.UI;

public sealed class RowListTests : UIFixture
{
    readonly ScrollView scroll;
    readonly RowList list;
    readonly RowKind friend, day;

    /// <summary>
    /// The view is 600 high, the rows 50 and 30. The different heights show whether the place of a
    /// row is found from the kinds of the rows before it, not from its number alone.
    /// </summary>
    public RowListTests()
    {
        list = New<RowList>("rows");
        scroll = Scroll(list).Sized(500, 600);
        scroll.Object.SetParent(null);
        friend = new(() => New<Label>("friend"), (row, index) => row.Get<Label>().Text = $"friend {index}", 50);
        day = new(() => New<Label>("day"), (row, index) => row.Get<Label>().Text = $"day {index}", 30);
    }

    [Fact]
    public void Recycled_rows_show_their_own_entry()
    {
        list.Show(10000, index => index % 10 == 0 ? day : friend);
        engine.Step(0.02);
        // Five pulls go on through the list and three go back, so rows are reused at both ends.
        for (var i = 0; i < 8; i++)
        {
            finger.Press(scroll.Object);
            finger.MoveBy(0, i < 5 ? 290 : -250, seconds: 0.08);
            finger.Release();
            finger.Wait(0.4);
            Check();
        }
        list.GoTo(7003);
        engine.Step(0.02);
        Near(scroll.Rect.WorldCorners.UpperLeft, list.RowOf(7003).Rect.WorldCorners.UpperLeft);
        Check();
        // From 7003 on, seven friends (350), a day (30) and five friends, the last of them cut
        // off, fill the 600: at least 13 rows. The upper bound shows that 10000 entries do not
        // make 10000 objects.
        Assert.InRange(list.Object.Children.Count, 13, 20);
    }

    [Fact]
    public void A_list_that_gets_shorter_goes_back_to_its_end()
    {
        list.Show(1000, friend);
        list.GoTo(999);
        // The 20 rows are 1000 high, so the old place near 50000 is far beyond the new end. With
        // fromStart false the list has to come back until its last row lies on the lower edge.
        list.Show(20, friend, fromStart: false);
        finger.Wait(2);
        Check();
        Near(scroll.Rect.WorldCorners.LowerLeft, list.RowOf(19).Rect.WorldCorners.LowerLeft);

        list.Show(0, friend);
        engine.Step(0.02);
        // Rows may stay in the list for later use, but not visibly.
        Assert.DoesNotContain(list.Object.Children, row => row.ActiveSelf);
    }

    [Fact]
    public void A_list_update_keeps_the_dragged_row_under_the_pointer()
    {
        var clicked = "";
        var invitation = new RowKind(() =>
        {
            var row = New<Button>("invite");
            row.Object.Add<HitArea>();
            var name = row.Object.Add<Label>();
            // The text is read at the click, so it tells which entry the row shows then, not which
            // one it was made for.
            row.Clicked += () => clicked += name.Text;
            return row;
        }, (row, index) => row.Get<Label>().Text = $"{index}", 60);
        list.Show(100, invitation);
        finger.MoveTo(scroll.Object);
        foreach (var notches in (int[])[-3, 2])
        {
            engine.Pointer.TurnWheel(0, notches);
            finger.Wait(1);
        }

        // With the same number of entries the press survives the update and clicks "7". With 99 it
        // has to be dropped, or the text would become "77".
        foreach (var count in (int[])[100, 99]) // one has gone, perhaps that of the pressed row
        {
            finger.Press(list.RowOf(7));
            list.Show(count, invitation, fromStart: false);
            engine.Step(0.02);
            finger.Release();
            finger.Wait(1);
        }

        Assert.Equal("7", clicked);
    }

    /// <summary>Reads the screen from top to bottom: no gap, nothing twice, each row with the text of its entry.</summary>
    void Check()
    {
        // At least one row has to be visible here, as the first one is read below. Y grows
        // upwards, so the highest comes first.
        var rows = list.Object.Children.Where(row => row.ActiveSelf).OrderByDescending(row => row.Rect.WorldPosition.Y).ToList();
        var first = int.Parse(rows[0].Get<Label>().Text.Split(' ')[1]);
        // Counting on from the first number finds gaps and repeated entries; the name in front
        // finds a row of the wrong kind.
        Assert.Equal(rows.Select((row, i) => $"{row.Name} {first + i}"), rows.Select(row => row.Get<Label>().Text));
        // The rows must reach both edges of the view, or an empty strip would be seen; 0.1 allows
        // for rounding.
        Assert.True(rows[0].Rect.WorldCorners.UpperLeft.Y >= scroll.Rect.WorldCorners.UpperLeft.Y - 0.1f);
        Assert.True(rows[^1].Rect.WorldCorners.LowerLeft.Y <= scroll.Rect.WorldCorners.LowerLeft.Y + 0.1f);
        for (var i = 1; i < rows.Count; i++) Near(rows[i - 1].Rect.WorldCorners.LowerLeft, rows[i].Rect.WorldCorners.UpperLeft);
    }
}
