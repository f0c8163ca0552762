/*
 * Checks text on the screen: how a TextInput is edited by keys, finger, clipboard and input
 * method, and how a Label reads markup and shows pictures and links. Most tests build a field with
 * Field, give it the focus and send strokes with Type, which runs a frame after each stroke. Then
 * they compare the text together with the caret, which counts characters of the string and not the
 * letters that are seen. Places for the finger are measured from the corners of the field.
 */
using System.Numerics;
using Tarvo.Engine;
using Tarvo.Engine.Drawing;
using Tarvo.Engine.UI;

namespace Tarvo.Tests.Engine.UI;

public sealed class TextTests : UIFixture
{
    /// <summary>
    /// The step lets the new text be laid out before a finger or a caret needs its places.
    /// </summary>
    TextInput Field(float y = 0, string text = "")
    {
        var field = Make("field", 0, y, 400, 60, color: Color.White).Add<TextInput>();
        field.Text = text;
        engine.Step(0.02);
        return field;
    }

    /// <summary>
    /// Types as a list of keys and texts: a name of a key presses it, with "^" while Control, "~" while Alt, "⌘" while Command and
    /// "+" while Shift is held.
    /// </summary>
    void Type(params string[] strokes)
    {
        // The marks are looked for in the whole stroke but cut off only at its start, so a text to
        // be typed must not contain them. "+Left" holds Shift, presses Left and lets Shift go
        // again.
        foreach (var stroke in strokes)
        {
            var name = stroke.TrimStart('^', '~', '⌘', '+');
            var held = new[] { ('^', Key.Control), ('~', Key.Alt), ('⌘', Key.Command), ('+', Key.Shift) }
                .Where(it => stroke.Contains(it.Item1)).Select(it => it.Item2).ToList();
            foreach (var key in held) engine.Keyboard.Press(key);
            // Only a name with a capital at its start can be a key: "End" is pressed and "x"
            // typed. "İ" is a capital too but no key, so it is typed as well.
            if (name.Length > 0 && char.IsUpper(name[0]) && Enum.TryParse<Key>(name, out var pressed)) engine.Keyboard.Press(pressed);
            else engine.Keyboard.Type(stroke);
            foreach (var key in held) engine.Keyboard.Release(key);
            engine.Step(0.02);
        }
    }

    [Fact]
    public void A_countdown_stands_still_when_its_number_loses_a_digit()
    {
        var label = Make("countdown", 0, 0, 400, 60).Add(new Label { Align = TextAlign.Center, IsSteady = true, Text = "Ends in 10s" });
        var before = (label.PreferredWidth, label.Corner());
        label.Text = "Ends in 9s";
        // In a centred text a lost digit would change the width and move the beginning; IsSteady
        // keeps both.
        Assert.Equal(before, (label.PreferredWidth, label.Corner()));
        // Another text has to be measured anew, so the label does not just hold on to its first
        // width.
        label.Text = "Over";
        Assert.NotEqual(before, (label.PreferredWidth, label.Corner()));
    }

    /// <summary>
    /// In the last case the two Backspaces count as one step: "iyia" becomes "iy", the first ^Z
    /// brings back "iyia", the second takes the "a" away, and ^Y returns it. If each Backspace were
    /// a step of its own, the result would be "iyi".
    /// </summary>
    [Theory]
    [InlineData("Işık", "Left Backspace", "Işk", 2)]
    [InlineData("sa👨‍👩‍👧‍👦", "Backspace", "sa", 2)]          // a family is one letter
    [InlineData("👍🏽a", "Left Left Delete", "a", 0)]
    [InlineData("iyi oyunlar", "^Left ^Backspace", "oyunlar", 0)]
    [InlineData("iyi ❤️", "^Left x", "xiyi ❤️", 1)]
    [InlineData("iyi oyunlar", "~Left ~Backspace", "oyunlar", 0)] // Option on a Mac
    [InlineData("iyi oyunlar", "⌘Left ğ", "ğiyi oyunlar", 1)]
    [InlineData("iyi oyunlar", "Home +Right +Right ğ", "ği oyunlar", 1)]
    [InlineData("iyi", "^A ^C End ^V ^V", "iyiiyiiyi", 9)]
    [InlineData("iyi", "^A ^X İ ^V", "İiyi", 4)]
    [InlineData("iyi", "^~A æ", "iyiæ", 4)]                      // AltGr on Windows
    [InlineData("iyi", "+Left +Left Left x", "ixyi", 2)]         // without Shift it goes to the selection's edge
    [InlineData("iyi", "^A a b ^Z", "iyi", 3)]                   // letters that were typed in a row go together
    [InlineData("i", "y i ^Z", "i", 1)]
    [InlineData("iyi", "a Backspace Backspace ^Z ^Z ^Y", "iyia", 4)]
    public void Keys_edit_whole_letters(string text, string strokes, string expected, int caret)
    {
        var field = Field(text: text);
        // Focus puts the caret at the end, and the strokes start from there: in "Işık" Left goes
        // to 3, and Backspace takes the "ı" and leaves the caret at 2.
        field.Focus();
        Type(strokes.Split(' '));
        Assert.Equal((expected, caret), (field.Text, field.Caret));
    }

    [Fact]
    public void A_field_takes_what_fits_and_what_it_accepts()
    {
        var field = Field();
        var heard = new List<string>();
        field.Changed += heard.Add;
        (field.Limit, field.Filter) = (7, text => text.Replace("x", ""));
        field.Focus();
        // The line break becomes a space and the filter takes the "x" out before the length is
        // checked; "bir xiki" would have 8 characters. The emoji after the seventh finds no room.
        Type("bir\nxiki👍🏽");
        Assert.Equal("bir iki", field.Text); // half an emoji is none
        Type("Enter", "!");
        // The whole stroke is reported as one change. Enter and the "!" that no longer fits change
        // nothing and are not reported.
        Assert.Equal(["bir iki"], heard);

        // The selected text is replaced, so its room counts as free although the field is full.
        Type("^A", "son");
        Assert.Equal("son", field.Text);
    }

    /// <summary>
    /// Breaks at the end and invisible characters go, and tabs and breaks inside become spaces. The
    /// four characters of the third case, letters with their marks apart, are joined to two.
    /// </summary>
    [Theory]
    [InlineData("MERHABA\u200B\r\n", "MERHABA")]        // a line of a letter or a web page
    [InlineData("Ali\t100\nCan\t50", "Ali 100 Can 50")]
    [InlineData("s\u0327u\u0308", "şü")]               // marks apart, as in the names of a Mac's files
    [InlineData("\u202Eabc\0", "abc")]
    public void A_copied_text_arrives_as_it_was_seen(string copied, string expected)
    {
        var field = Field();
        field.Focus();
        engine.Clipboard.Text = copied;
        Type("^V");
        Assert.Equal(expected, field.Text);
    }

    [Fact]
    public void The_finger_sets_the_caret_selects_and_leaves_and_a_hidden_field_hears_no_keys()
    {
        var field = Field(text: "bir iki üç");
        var other = Field(-200);
        // Just where the text begins, at half the height of the field. 380 further on is 398 of
        // 400, still inside the field but behind the text.
        var left = field.Rect.WorldCorners.LowerLeft + new Vector2(18, 30);

        finger.Tap(left);
        Assert.Equal((true, 0), (field.IsFocused, field.Caret));
        finger.Press(left);
        finger.MoveBy(380, 0);
        finger.Release();
        Assert.Equal("bir iki üç", field.Selection);
        // The pause keeps the drag and the next taps apart; the two taps without one select the
        // word under them.
        finger.Wait(1);
        finger.Tap(left + new Vector2(60, 0));
        finger.Tap(left + new Vector2(60, 0));
        Assert.Equal("iki", field.Selection);

        finger.Wait(1);
        finger.Tap(left);
        engine.Keyboard.Press(Key.Shift);
        finger.Wait(1);
        // With Shift held the tap moves only the end of the selection, which began at the caret
        // set before.
        finger.Tap(left + new Vector2(380, 0));
        engine.Keyboard.Release(Key.Shift);
        Assert.Equal("bir iki üç", field.Selection);

        Type("Tab");
        Assert.True(other.IsFocused);
        finger.Tap(new Vector2(50, 50));
        Assert.Null(engine.Keyboard.Focus);

        // The field has the focus when it is hidden, so the key must be lost because it cannot be
        // seen, not for want of a focus.
        other.Focus();
        other.Object.SetActive(false);
        Type("a");
        Assert.Equal("", other.Text);
    }

    [Theory]
    [InlineData(Key.Escape)]
    [InlineData(Key.Back)] // of a mouse
    public void Going_back_ends_the_typing_first(Key key)
    {
        var steps = 0;
        engine.Keyboard.WentBack += () => steps++;
        Field(text: "a").Focus();
        // The first press only takes the focus away and is not reported; the second finds no focus
        // and counts as a step back.
        foreach (var expected in (int[])[0, 1])
        {
            engine.Keyboard.Press(key);
            engine.Keyboard.Release(key);
            engine.Step(0.02);
            Assert.Equal((null, expected), (engine.Keyboard.Focus, steps));
        }
    }

    [Fact]
    public void An_input_method_shows_its_text_before_it_counts()
    {
        var field = Field(text: "ab");
        field.Sender = Make("send", 0, 100, 100, 60, color: Color.White).Add<Button>();
        field.Focus();
        Type("Left");
        // While it is being composed the text stands only in the label, at the caret between "a"
        // and "b". The field's own text changes when the input method clears it and types the
        // result.
        engine.Keyboard.Compose("かん");
        engine.Step(0.02);
        Assert.Equal(("ab", "aかんb"), (field.Text, field.Label.Text));
        engine.Keyboard.Compose("");
        engine.Keyboard.Type("漢");
        engine.Step(0.02);
        Assert.Equal(("a漢b", "a漢b"), (field.Text, field.Label.Text));

        // Whoever turns to another window, or presses "Send", means all that is seen.
        engine.Keyboard.Compose("じ");
        // Losing the window takes over what is being composed; the tap on the Sender below does
        // the same, as the text must be complete when it is sent.
        engine.Keyboard.ReleaseAll();
        engine.Step(0.02);
        Assert.Equal("a漢じb", field.Text);
        engine.Keyboard.Compose("글");
        finger.Wait(0.2);
        finger.Tap(field.Sender.Object);
        Assert.Equal("a漢じ글b", field.Text);
    }

    [Fact]
    public void Long_text_moves_so_that_the_caret_is_seen()
    {
        var field = Field(text: new string('a', 200));
        field.Focus();
        Type("x");
        var room = field.Rect.WorldCorners;
        Assert.InRange(engine.Keyboard.CaretArea.Min.X, room.LowerLeft.X, room.LowerRight.X);
        Type("Home");
        Assert.InRange(engine.Keyboard.CaretArea.Min.X, room.LowerLeft.X, room.LowerLeft.X + 20);

        // Who leaves it sees its start again, and a click finds the letter that is seen there.
        Type("End");
        // The tap outside takes the focus away. Had the text stayed at its end, the tap in the
        // middle of the field would set the caret near 200, not below 50.
        finger.Tap(new Vector2(50, 50));
        finger.Tap(field.Object);
        Assert.InRange(field.Caret, 5, 50);

        // Held beyond the edge, the pointer selects on to the end.
        finger.Press(field.Object);
        // The press is in the middle, 200 from the edge, so the pointer ends 50 beyond it. It
        // rests there, and the text has to move on by itself until all 201 characters are passed.
        finger.MoveBy(250, 0);
        finger.Wait(8);
        Assert.Equal(201, field.Caret);
    }

    [Fact]
    public void A_field_of_many_lines_keeps_the_column_and_shows_the_line_of_the_caret()
    {
        var field = Field();
        field.HasManyLines = true;
        var submitted = "";
        field.Submitted += text => submitted = text;
        field.Focus();
        Type("uzun satır", "Enter", "kısa", "Enter", "uzun satır");
        Assert.Equal("uzun satır\nkısa\nuzun satır", field.Text);
        // Three lines do not fit into a height of 60, so the text has to move up for the last one,
        // and down again below.
        Assert.True(engine.Keyboard.CaretArea.Min.Y >= field.Rect.WorldCorners.Min.Y - 0.1f);
        // The caret starts in column 10 and passes "kısa", which has only 4 letters. Without the
        // remembered column it would reach the first line at 4.
        Type("Up", "Up");
        Assert.Equal("uzun satır".Length, field.Caret);
        Assert.True(engine.Keyboard.CaretArea.Max.Y <= field.Rect.WorldCorners.Max.Y + 0.1f);
        // Enter alone makes a new line here, so sending needs Control.
        Type("^Enter");
        Assert.Equal(field.Text, submitted);
    }

    [Fact]
    public void The_wheel_turns_the_text_only_where_some_of_it_is_hidden()
    {
        var field = Field(text: "bir");
        var around = engine.Create("around").Add<Around>();
        field.Object.SetParent(around.Object);
        field.HasManyLines = true;
        finger.Tap(field.Object);
        engine.Pointer.TurnWheel(0, 50);
        engine.Step(0.02);
        // One line hides nothing, so the field leaves the wheel to the parent.
        Assert.Equal(1, around.Turns);

        // Four lines are more than the field can show. It keeps the wheel now, so Turns stays 1,
        // and 50 notches bring the first line back, where the tap finds the caret at 0.
        field.Text = "bir\niki\nüç\ndört";
        engine.Pointer.TurnWheel(0, 50);
        engine.Step(0.02);
        finger.Tap(field.Rect.WorldCorners.LowerLeft + new Vector2(18, 40));
        Assert.Equal((1, 0), (around.Turns, field.Caret));
    }

    [Theory]
    [InlineData("<b>Ali</b> 3 < 5 <3 <x>", "Ali 3 < 5 <3 <x>")]
    [InlineData("<color=#FFC94D>50</color><sprite name=\"chip\"> <size=150%>!</size>", "50\uFFFC !")]
    [InlineData("<color=#12345>a</color></b>", "<color=#12345>a</color></b>")]
    [InlineData("<sprite name=\"none\">", "<sprite name=\"none\">")]
    public void Markup_is_read_and_everything_else_stands_as_it_is(string markup, string seen)
    {
        engine.Stage.SmallPictures["chip"] = new(new VectorSprite((_, _) => { }));
        var label = Make("label", 0, 0, 400, 60).Add<Label>();
        label.Markup = markup;
        Assert.Equal(seen, label.Text);
        // Escaped markup must come out letter by letter even inside a real tag; set as Text, it is
        // not read as markup at all.
        label.Markup = $"<b>{Markup.Escape(markup)}</b>";
        Assert.Equal(markup, label.Text);
        label.Text = markup;
        Assert.Equal(markup, label.Text);
    }

    /// <summary>
    /// The symbol takes two characters, and four with its skin colour, hence 1 to 3 and 0 to 4.
    /// Both become a single picture.
    /// </summary>
    [Theory]
    [InlineData("a🙂b", 1, 3)]
    [InlineData("🙂🏽", 0, 4)]
    public void A_symbol_with_a_picture_is_shown_by_it_and_keeps_its_characters(string text, int start, int end)
    {
        var smile = new VectorSprite((_, _) => { });
        engine.Stage.SmallPictures["🙂"] = new(smile, Ratio: 2);
        var label = Make("label", 0, 0, 400, 60).Add(new Label { Text = text });
        Assert.Single(label.Layout.Parts, part => part.Picture == smile);
        Assert.Equal(text, label.Layout.Text);
        // The ratio of 2 makes the picture twice as wide as the text is high, and the caret steps
        // over all of it.
        Assert.Equal(2 * label.Size, label.Layout.Caret(end).Left - label.Layout.Caret(start).Left, precision: 2);
    }

    [Fact]
    public void A_key_that_goes_down_as_the_window_loses_the_keyboard_does_not_stay_held()
    {
        engine.Keyboard.Press(Key.Alt);
        // Press and release come before the same step, so the key must not count as held when the
        // frame takes in what has happened.
        engine.Keyboard.ReleaseAll();
        engine.Step(0.02);
        Assert.False(engine.Keyboard.IsHeld(Key.Alt));
    }

    [Fact]
    public void A_link_in_a_text_is_clicked_where_it_stands()
    {
        var label = Make("label", 0, 0, 600, 60).Add(new Label { Align = TextAlign.Center });
        label.Markup = "önce <link=\"rules\">kurallar</link> sonra";
        var clicked = "";
        label.Object.Add<HyperlinkHandler>().Clicked += link => clicked += link;
        engine.Step(0.02);
        // The text is centred, so its middle lies in the word of the link. 100 further on is
        // outside it, and a second click would make "rulesrules".
        finger.Tap(label.Object);
        Assert.Equal("rules", clicked);
        finger.Tap(label.Rect.WorldPosition + new Vector2(100, 0));
        Assert.Equal("rules", clicked);
    }

    /// <summary>
    /// Stands around a field as its parent and counts the turns of the wheel that the field does
    /// not keep.
    /// </summary>
    sealed class Around : Component, IWheel
    {
        public int Turns;
        public void OnWheel(PointerEvent e) => Turns++;
    }
}
