/*
 * Lays out texts and checks where lines break, how a text is made to fit, and how places in it
 * relate to points on the screen. Lines are compared by cutting the text from Start to End and
 * joining the pieces with a bar. Positions in the text are UTF-16 indexes, so one visible sign can
 * take several. Widths are mostly measured from a layout without a limit, which keeps those tests
 * independent of the fonts installed.
 */
using System.Globalization;
using System.Numerics;
using Tarvo.Engine;
using Tarvo.Engine.Drawing;

namespace Tarvo.Tests.Engine.Drawing;

public class TextLayoutTests
{
    static readonly TextStyle style = new(20, FontWeight.Regular, Color.White);

    /// <summary>
    /// The space at which a line breaks belongs to neither line, but a hyphen stays at the end of
    /// its line and a space at the end of the text is kept. A joined emoji is not cut even at a
    /// width of 1, so a line may be wider than the limit.
    /// </summary>
    [Theory]
    [InlineData("bir iki üç dört", 70, "bir iki|üç dört")]
    [InlineData("bir\n\niki ", 70, "bir||iki ")]
    [InlineData("bir kahvehanelerde", 70, "bir|kahveh|anelerd|e")]
    [InlineData("ev-ofis işi", 40, "ev-|ofis|işi")]
    [InlineData("👨‍👩‍👧👨‍👩‍👧👨‍👩‍👧", 1, "👨‍👩‍👧|👨‍👩‍👧|👨‍👩‍👧")]
    [InlineData("", 70, "")]
    public void Lines_end_between_words_and_inside_a_word_only_when_it_is_too_long(string text, float width, string lines)
    {
        var layout = new TextLayout(text, style, new TextFormat { Width = width });
        Assert.Equal(lines, string.Join('|', layout.Lines.Select(line => text[line.Start..line.End])));
    }

    [Fact]
    public void Thousands_of_lines_take_no_more_memory_than_their_letters()
    {
        var text = string.Concat(Enumerable.Repeat("a\n", 5000));
        var before = GC.GetAllocatedBytesForCurrentThread();

        using var layout = new TextLayout(text, style);

        // The text has 10,000 letters, so the limit is 20 million bytes. Even one byte per letter
        // of the whole text for each of the 5000 lines would come to 50 million.
        Assert.InRange(GC.GetAllocatedBytesForCurrentThread() - before, 0, 2000 * text.Length);
    }

    [Fact]
    public void A_centred_text_leaves_no_last_word_alone()
    {
        const string text = "bir iki üç dört beş altı";
        // With 5 less than the full width, just the last word would drop to a second line. Centred
        // text must share out its words more evenly instead.
        var format = new TextFormat { Width = new TextLayout(text, style).Size.X - 5, Align = TextAlign.Center };
        var layout = new TextLayout(text, style, format);
        Assert.Equal(["bir iki üç", "dört beş altı"], layout.Lines.Select(line => text[line.Start..line.End]));
    }

    /// <summary>
    /// The rule works on each paragraph by itself. A paragraph that is a single word stays alone,
    /// and one of two words has none to spare, as the first would then leave an empty line.
    /// </summary>
    [Theory]
    [InlineData("bir iki üç dört", "bir iki|üç dört")]
    [InlineData("bir iki üç dört\nbeş altı üç iki", "bir iki|üç dört|beş altı|üç iki")]
    [InlineData("bir iki üç\ndört", "bir iki üç|dört")]
    [InlineData("kahvehane masası", "kahvehane|masası")]
    public void A_last_word_takes_the_one_before_it_along(string text, string lines)
    {
        var width = new TextLayout("bir iki üç dört", style).Size.X - 5;
        var layout = new TextLayout(text, style, new TextFormat { Width = width, AvoidsOrphans = true });
        Assert.Equal(lines, string.Join('|', layout.Lines.Select(line => text[line.Start..line.End])));
    }

    [Fact]
    public void Chinese_breaks_at_any_letter_but_not_before_a_full_stop()
    {
        // The width is measured, since it depends on the fonts that the machine has.
        const string text = "中文字体。中文";
        // Four letters fit, but the full stop at index 4 may not begin a line. The letter before
        // it moves down too, so the second line starts at 3.
        var layout = new TextLayout(text, style, new TextFormat { Width = new TextLayout(text[..4], style).Size.X });
        Assert.Equal([0, 3], layout.Lines.Select(line => line.Start));
    }

    [Fact]
    public void Text_shrinks_as_little_as_needed_and_then_ends_in_dots()
    {
        const string text = "Sıralama: 12.486 oyuncu çevrimiçi";
        var width = new TextLayout(text, style).Size.X;

        var shrunk = new TextLayout(text, style,
            new TextFormat { Wraps = false, Width = width * 0.8f, SmallestScale = 0.5f, Shortens = true });
        // The scale may stay slightly below the 0.8 that would just fit, but not far below.
        Assert.InRange(shrunk.Scale, 0.78f, 0.8f);
        Assert.False(shrunk.IsShortened);

        var shortened = new TextLayout(text, style,
            new TextFormat { Wraps = false, Width = width * 0.3f, SmallestScale = 0.5f, Shortens = true });
        // At the smallest scale the text still needs half its width and has only 0.3 of it, so
        // letters have to go as well.
        Assert.Equal(0.5f, shortened.Scale);
        Assert.True(shortened.IsShortened);
        Assert.InRange(shortened.Size.X, width * 0.25f, width * 0.3f);
    }

    [Theory]
    [InlineData("Merhaba dünya, nasılsın?\n\nİyi misin")]
    [InlineData("a👨‍👩‍👧b ş")]
    [InlineData("العربية 42 abc")]
    public void A_click_at_a_caret_finds_its_place_again(string text)
    {
        var layout = new TextLayout(text, style, new TextFormat { Width = 120 });
        var places = new List<(float, float)>();
        // Carets stand between visible signs, so the indexes inside a joined emoji are left out.
        // The end of the text is added as a last place.
        foreach (var i in StringInfo.ParseCombiningCharacters(text).Append(text.Length))
        {
            var caret = layout.Caret(i);
            // Where directions meet, two places in the text can share one on the screen.
            if (!places.Contains((caret.Left, caret.Top))) Assert.Equal(i, layout.IndexAt(new Vector2(caret.Left, caret.MidY)));
            places.Add((caret.Left, caret.Top));
        }
        // Makes sure that the carets have not all ended up in a few places, or that the loop had
        // little to check.
        Assert.True(places.Count > 4);
    }

    [Fact]
    public void Arabic_runs_to_the_left_and_numbers_in_it_to_the_right()
    {
        var layout = new TextLayout("عدد 42 نص", style);
        // Index 0 is the first Arabic letter, 4 and 5 are the two digits, and 7 starts the second
        // word. The first word stands furthest right, the digits rise to the right, and the second
        // word stands to their left.
        Assert.True(layout.Caret(0).Left > layout.Caret(4).Left);
        Assert.True(layout.Caret(4).Left < layout.Caret(5).Left);
        Assert.True(layout.Caret(7).Left < layout.Caret(4).Left);
    }

    [Fact]
    public void A_word_in_the_text_is_found_under_the_pointer_and_covered_by_its_areas()
    {
        var layout = new TextLayout(
            [new("Kurallar ", style), new("burada", style with { Weight = FontWeight.Bold }), new(" yazar", style)]);
        // The first piece has 9 letters and the second 6, so the word covers 9 up to but not
        // including 15.
        var area = Assert.Single(layout.Areas(9, 15));
        // One unit inside either edge must hit the first and the last letter of the word, 9 and
        // 14. Just below the line there is no letter, which gives -1.
        Assert.Equal(9, layout.LetterAt(new Vector2(area.Left + 1, area.MidY)));
        Assert.Equal(14, layout.LetterAt(new Vector2(area.Right - 1, area.MidY)));
        Assert.Equal(-1, layout.LetterAt(new Vector2(area.Left, area.Bottom + 1)));
        // Bold and regular pieces on one line have areas of the same height.
        Assert.Equal(area.Height, Assert.Single(layout.Areas(0, 3)).Height);
    }
}
