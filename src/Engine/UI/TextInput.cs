using System.Globalization;
using System.Numerics;
using System.Text;
using Tarvo.Engine.Drawing;

namespace Tarvo.Engine.UI;

/// <summary>A field to write in. Its <see cref="Label"/> shows the text and can be styled like any other.</summary>
public sealed partial class TextInput : Control, ITyping, IDrag
{
    const double BlinkTime = 0.53, SelectTime = 0.05;
    const char Joiner = '\u200D', NonJoiner = '\u200C'; // some scripts and emojis need them

    readonly TextEditing editing = new();
    Label? label;
    Marks? marks;
    Wheel? wheel;
    string composed = "";
    double blinkStart, selectedAt;
    float wantedX = float.NaN;

    /// <summary>Told with the new text after every change.</summary>
    public event Action<string>? Changed;

    /// <summary>Told with the text when the player presses Enter. Where several lines are allowed, Control has to be held.</summary>
    public event Action<string>? Submitted;

    /// <summary>What is written. Setting it leaves out what can't stand here, and tells <see cref="Changed"/>.</summary>
    public string Text
    {
        get => editing.Text;
        set
        {
            if (value == editing.Text) return;
            editing.Reset(Clean(value), Limit);
            Show();
            Changed?.Invoke(Text);
        }
    }

    /// <summary>The most characters that fit in. An emoji counts as several.</summary>
    public int Limit { get; set; } = int.MaxValue;

    /// <summary>Whether Enter begins a new line.</summary>
    public bool HasManyLines { get; set { field = value; Show(); } }

    /// <summary>Gets what is typed, pasted or set, and gives back what of it can stand here.</summary>
    public Func<string, string>? Filter { get; set; }

    /// <summary>Shown while the field is empty. Make it a child of this object.</summary>
    public Component? Placeholder { get; set { field = value; Show(); } }

    /// <summary>The button that sends the text. Pressing it doesn't end the typing.</summary>
    public Button? Sender { get; set; }

    /// <summary>The space between the edges and the text.</summary>
    public Padding Padding { get; set { field = value; Show(); } } = new(16, 8, 16, 8);

    /// <summary>Whether what is typed goes here.</summary>
    public bool IsFocused => Object.IsAlive() && Engine.Keyboard.Focus == this;

    public bool IsEmpty => editing.Text.Length + composed.Length == 0;

    /// <summary>The place of the caret, counted in characters.</summary>
    public int Caret => editing.Caret;

    /// <summary>The selected part of the text.</summary>
    public string Selection => editing.Selection;

    /// <summary>Shows the text. Its font, size and colour are those of the field.</summary>
    public Label Label
    {
        get
        {
            if (label != null) return label;
            var room = new SceneObject(Engine, "Room", Object);
            room.Add<Clip>();
            var text = new SceneObject(Engine, "Text", room);
            (text.Rect.AnchorMin, text.Rect.AnchorMax, text.Rect.Pivot) = (new(0, 1), new(0, 1), new(0, 1));
            marks = text.Add(new Marks(this) { TakesHits = false });
            wheel = Object.Add(new Wheel(text.Rect));
            return label = text.Add<Label>();
        }
    }

    /// <summary>Has what is typed go here, with the caret behind the text.</summary>
    public void Focus()
    {
        if (!IsUsable || IsFocused) return;
        editing.MoveTo(editing.Text.Length, selects: false);
        TakeKeys();
    }

    /// <summary>Has what is typed go nowhere.</summary>
    public void Unfocus()
    {
        if (IsFocused) Engine.Keyboard.Focus = null;
    }

    public override void OnPointerDown(PointerEvent e)
    {
        base.OnPointerDown(e);
        if (!IsUsable) return;
        var at = IndexAt(e.Position);
        if (e.Presses == 2) editing.SelectWord(at);
        else if (e.Presses > 2) editing.SelectAll();
        else editing.MoveTo(at, selects: Engine.Keyboard.IsHeld(Key.Shift));
        TakeKeys();
    }

    public void OnDrag(PointerEvent e)
    {
        if (IsFocused) SelectTo(e.Position);
    }

    public void OnText(string text) => Insert(text);

    public void OnCompose(string text)
    {
        composed = text;
        if (text.Length > 0 && editing.HasSelection) Edit(() => editing.Delete(editing.Caret));
        Show();
    }

    /// <summary>
    /// A player who presses "Send" or turns to another window means all that is seen. In Korean the last syllable is always undecided.
    /// </summary>
    public void OnComposeLost()
    {
        if (composed.Length > 0) Insert(composed);
    }

    public void OnFocusLost()
    {
        OnComposeLost();
        editing.MoveTo(editing.Caret, selects: false);
        Show();
        TellState();
    }

    public void OnKey(Key key)
    {
        // While an input method shows its choices, the keys are for it.
        if (composed.Length > 0) return;
        bool selects = Engine.Keyboard.IsHeld(Key.Shift), isCommand = Engine.Keyboard.HasCommand;
        // A Mac goes by words with Option, and to the line's edge with Command.
        bool goesByLines = Engine.Keyboard.IsHeld(Key.Command), goesByWords = isCommand || Engine.Keyboard.IsHeld(Key.Alt);
        var leavesSelection = editing.HasSelection && !selects && !goesByWords;
        var x = wantedX;
        wantedX = float.NaN;
        switch (key)
        {
            case Key.Left: editing.MoveTo(leavesSelection ? editing.Start : Before(), selects); break;
            case Key.Right: editing.MoveTo(leavesSelection ? editing.End : After(), selects); break;
            case Key.Up: MoveLine(-1, selects, x); break;
            case Key.Down: MoveLine(1, selects, x); break;
            case Key.Home: editing.MoveTo(isCommand ? 0 : Line(Caret).Start, selects); break;
            case Key.End: editing.MoveTo(isCommand ? Text.Length : Line(Caret).End, selects); break;
            case Key.Backspace: Edit(() => editing.Delete(Before())); break;
            case Key.Delete: Edit(() => editing.Delete(After())); break;
            case Key.Enter when HasManyLines && !isCommand: Insert("\n"); break;
            case Key.Enter: Submitted?.Invoke(Text); break;
            case Key.Escape or Key.Back: Unfocus(); break;
            case Key.Tab: GoToNext(selects); break;
            case Key.A when isCommand: editing.SelectAll(); break;
            case Key.C or Key.Insert when isCommand: Copy(); break;
            case Key.X when isCommand && Copy(): Edit(() => editing.Delete(Caret)); break;
            case Key.V when isCommand:
            case Key.Insert when selects:
                Insert(Engine.Clipboard.Text);
                break;
            case Key.Z when isCommand && !selects: Edit(editing.Undo); break;
            case Key.Y or Key.Z when isCommand: Edit(editing.Redo); break;
            default: return;
        }
        Show();

        int Before() => goesByLines ? Line(Caret).Start : goesByWords ? editing.BeforeWord(Caret) : editing.Before(Caret);
        int After() => goesByLines ? Line(Caret).End : goesByWords ? editing.AfterWord(Caret) : editing.After(Caret);
    }

    protected override void OnEnable()
    {
        base.OnEnable();
        Show();
    }

    protected override void OnDisable()
    {
        Unfocus();
        base.OnDisable();
    }

    protected override void OnRectChanged() => Show();

    protected override void OnUpdate()
    {
        if (!IsFocused) return;
        if (!IsUsable || Engine.Pointer.WasPressed && !GoesOnAt(Engine.Pointer.Target)) Unfocus();
        else marks?.Blink(Engine.HasFocus && (Engine.Time.Now - blinkStart) % (2 * BlinkTime) < BlinkTime);
        // A pointer that is held beyond the edge goes on through the text, the faster the farther it is.
        var place = Engine.Pointer.Position;
        if (IsPressed && !Rect.Contains(place) && Engine.Time.Now - selectedAt >= SelectTime) SelectTo(place);
    }

    // While an input method shows an undecided text, even the sender ends the typing: only then does the method give the text up.
    bool GoesOnAt(SceneObject? pressed) =>
        pressed?.IsIn(Object) == true || composed == "" && Sender != null && pressed?.IsIn(Sender.Object) == true;

    void SelectTo(Vector2 place)
    {
        selectedAt = Engine.Time.Now;
        editing.MoveTo(IndexAt(place), selects: true);
        Show();
    }

    void TakeKeys()
    {
        Engine.Keyboard.Focus = this;
        Show();
        TellState();
    }

    void Insert(string text)
    {
        composed = "";
        Edit(() => editing.Insert(Clean(text), Limit));
    }

    void Edit(Action change)
    {
        var before = Text;
        change();
        Show();
        if (Text != before) Changed?.Invoke(Text);
    }

    /// <summary>Leaves out what can't stand here, and what nobody sees: copied texts often bring such characters along.</summary>
    string Clean(string text)
    {
        text = text.ReplaceLineEndings("\n");
        if (!HasManyLines) text = text.Trim('\n').Replace('\n', ' ');
        var clean = new StringBuilder(text.Length);
        foreach (var letter in text.EnumerateRunes())
        {
            if (letter.Value == '\t') clean.Append(' ');
            else if (letter.Value == '\n' || IsVisible(letter)) clean.Append(letter.ToString());
        }
        // Some programs copy "ş" as an "s" and its mark.
        text = clean.ToString().Normalize();
        return Filter == null ? text : Filter(text);
    }

    static bool IsVisible(Rune letter) => !Rune.IsControl(letter)
        && (Rune.GetUnicodeCategory(letter) != UnicodeCategory.Format || letter.Value is Joiner or NonJoiner);

    bool Copy()
    {
        if (!editing.HasSelection) return false;
        Engine.Clipboard.Text = editing.Selection;
        return true;
    }

    TextLine Line(int index)
    {
        var lines = Label.Layout.Lines;
        for (var i = lines.Count - 1; i > 0; i--)
            if (index >= lines[i].Start) return lines[i];
        return lines[0];
    }

    void MoveLine(int by, bool selects, float x)
    {
        var layout = Label.Layout;
        var caret = layout.Caret(Caret);
        wantedX = float.IsNaN(x) ? caret.Left : x; // short lines on the way don't change the column
        var y = caret.MidY + by * caret.Height;
        var to = y < 0 ? 0 : y > layout.Size.Y ? Text.Length : layout.IndexAt(new(wantedX, y));
        editing.MoveTo(to, selects);
    }

    /// <summary>Goes on in the next field that can be reached, or the one before.</summary>
    void GoToNext(bool isBackward)
    {
        var hits = new List<SceneObject>();
        var fields = Engine.Root.AllInChildren<TextInput>().Where(IsReachable).ToList();
        if (fields.Count == 0) return;
        var next = fields.IndexOf(this) + (isBackward ? -1 : 1);
        fields[(next + fields.Count) % fields.Count].Focus();

        bool IsReachable(TextInput field)
        {
            Engine.Stage.FindHits(field.Rect.WorldCorners.Middle, hits);
            return field.IsUsable && hits.Count > 0 && hits[0].IsIn(field.Object);
        }
    }

    int IndexAt(Vector2 world)
    {
        var local = Label.Rect.ToLocal(world);
        return Label.Layout.IndexAt(new Vector2(local.X - Label.Rect.Min.X, Label.Rect.Max.Y - local.Y) - Label.Corner());
    }
}
