/*
 * Checks the sizes and places that rows, columns and grids give their parts, and that a settled
 * layout costs no memory. A test nests layout calls, puts the result at the root with
 * SetParent(null) and steps the engine, which does the layout; before that step the rectangles are
 * not ready to be read. At counts from the top left, while world coordinates grow upwards from the
 * bottom, hence the many 1080 - y.
 */
using Tarvo.Engine;
using Tarvo.Engine.Drawing;
using Tarvo.Engine.UI;
using static Tarvo.Engine.UI.Layouts;

namespace Tarvo.Tests.Engine.UI;

public sealed class LayoutTests : UIFixture
{
    [Fact]
    public void Nested_layout_calls_build_a_settings_list()
    {
        Label name;
        var sound = new Toggle();
        var list = Column(
            Row(Icon(), name = Words("Ses efektleri").Grow(), sound.Sized(104, 56)).Gaps(10, padding: 5),
            Row(Icon(), Words("Müzik"))).At(36, 140, 780).Gaps(20);
        list.Object.SetParent(null);
        engine.Step(0.02);

        Near(new(36, 1080 - 140), list.Rect.WorldCorners.UpperLeft);
        // The first row is its tallest part, 56, plus a padding of 5 above and below; with the gap
        // of 20 and the second row of 44 that makes 130. The growing name gets what the fixed
        // parts leave, 602.
        Assert.Equal(new(780, 56 + 10 + 20 + 44), list.Rect.Size);
        Assert.Equal(780 - 5 - 44 - 10 - 10 - 104 - 5, name.Rect.Width);
        Near(new(36 + 780 - 5, 1080 - 140 - 5), sound.Rect.WorldCorners.UpperRight);

        static Part Icon() => Space(44);
    }

    [Fact]
    public void A_layout_that_depends_on_a_text_follows_its_changes()
    {
        Label words;
        Component below, bubble;
        var column = Column(
            bubble = Row(words = Words("kısa")).Gaps(0, padding: 10).Fit(),
            below = Space(50)).At(0, 0, 400);
        // Otherwise the column would stretch the bubble to its own 400, and its width would say
        // nothing about the text.
        column.Stretches = false;
        column.Object.SetParent(null);
        engine.Step(0.02);
        float width = bubble.Rect.Width, top = below.Rect.WorldCorners.UpperLeft.Y;
        Assert.Equal(words.PreferredWidth + 20, width);

        words.Text = "ikinci satır\ndaha uzun bir satır";
        engine.Step(0.02);
        Assert.Equal(words.PreferredWidth + 20, bubble.Rect.Width);
        Assert.True(bubble.Rect.Width > width);
        // The second line of text pushes the part below down by exactly one line height.
        Near(new(0, top - words.Size * words.LineHeight), below.Rect.WorldCorners.UpperLeft);

        // A hidden part gives up its room: what lay below moves to the top, and the column shrinks
        // to its 50.
        bubble.Object.SetActive(false);
        engine.Step(0.02);
        Assert.Equal(1080, below.Rect.WorldCorners.UpperLeft.Y);
        Assert.Equal(50, column.Rect.Height);
    }

    [Fact]
    public void A_wrapped_text_gets_the_height_that_its_width_asks_for()
    {
        var words = Words("Bir masada dört kişi oturur, her biri on üç kâğıt alır ve ihale başlar.");
        words.Wraps = true;
        var column = Column(words).At(0, 0, 300);
        column.Object.SetParent(null);
        engine.Step(0.02);
        var lines = words.Layout.Lines.Count;
        Assert.True(lines > 2);
        Assert.Equal(lines * words.Size * words.LineHeight, column.Rect.Height, 0.1f);

        column.Sized(width: 1200);
        engine.Step(0.02);
        Assert.Equal(words.Size * words.LineHeight, column.Rect.Height, 0.1f);
    }

    [Fact]
    public void A_bubble_is_no_wider_than_the_longest_line_of_its_text()
    {
        var words = Words("Bir masada dört kişi oturur ve ihale başlar");
        (words.Wraps, words.Align) = (true, TextAlign.Center);
        // Five less than the text needs on one line forces a second. The bubble must then shrink
        // to the longer line instead of keeping the width it was allowed.
        var bubble = Row(words.AtMost(words.PreferredWidth - 5)).At(0, 0);
        bubble.Object.SetParent(null);
        engine.Step(0.02);
        Assert.Equal(2, words.Layout.Lines.Count);
        Assert.Equal(words.Layout.Lines.Max(line => line.Width), bubble.Rect.Width, 1f);
    }

    [Theory]
    [InlineData(3, 7, 3)]    // fixed columns
    [InlineData(0, 7, 4)]    // as many as there is room for
    public void A_grid_fills_row_by_row(int columns, int cells, int expectedColumns)
    {
        var grid = Grid(columns, 80).Sized(width: 430);
        (grid.Spacing, grid.Cell) = (new(10, 20), new(100, 80));
        for (var i = 0; i < cells; i++) Space(10).Object.SetParent(grid.Object);
        grid.At(0, 0).Object.SetParent(null);
        engine.Step(0.02);

        // Four cells of 100 and three gaps of 10 fill the 430 exactly. This child is the first of
        // the second row, one cell of 80 and a gap of 20 down. Seven cells in three columns make
        // (7 + 2) / 3 = 3 rows and a height of 280; in four columns, 2 rows and 180.
        var first = grid.Object.Children[expectedColumns].Rect;
        Near(new(0, 1080 - 100), first.WorldCorners.UpperLeft);
        Assert.Equal((cells + expectedColumns - 1) / expectedColumns * 100 - 20, grid.Rect.Height);
    }

    [Fact]
    public void A_settled_screen_allocates_nothing()
    {
        var list = Column(Row(Words("bir").Grow(), Words("iki")), Row(Words("üç"))).At(36, 140, 780).Gaps(20);
        Scroll(list).Fill().Object.SetParent(null);

        Assert.Equal(0, Garbage.Of(() =>
        {
            for (var i = 0; i < 100; i++)
            {
                // Turning gives each frame something to do without changing a size, so no layout
                // should have to be built anew.
                list.Rect.Rotation = new(0, 0, list.Rect.Rotation.Z + 1);
                engine.Step(0.02);
            }
        }));
    }

    static Label Words(string text)
    {
        var label = New<Label>("Label").Fit();
        label.Text = text;
        return label;
    }
}
