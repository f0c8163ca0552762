using System.Globalization;
using Tarvo.Engine.Drawing;

namespace Tarvo.Engine.UI;

/// <summary>
/// A text with a caret and a selection. Both always stand between whole letters, of which an emoji may take many characters.
/// </summary>
sealed class TextEditing
{
    enum Change { Other, Typing, Deleting }

    readonly Stack<(string Text, int Anchor, int Caret)> past = [], future = [];

    /// <summary>The last change, and where the caret stood after it. Letters that are typed or deleted in a row are undone together.</summary>
    (Change Change, int Caret) last;

    public string Text { get; private set; } = "";
    public int Caret { get; private set; }

    /// <summary>Where the selection began; it ends at the caret.</summary>
    public int Anchor { get; private set; }

    public int Start => Math.Min(Caret, Anchor);
    public int End => Math.Max(Caret, Anchor);
    public bool HasSelection => Caret != Anchor;
    public string Selection => Text[Start..End];

    /// <summary>Takes another text, as much of it as the limit allows, and puts the caret behind it. That can't be undone.</summary>
    public void Reset(string text, int limit)
    {
        SelectAll();
        Insert(text, limit);
        past.Clear();
        future.Clear();
        last = default;
    }

    public void MoveTo(int index, bool selects)
    {
        Caret = Math.Clamp(index, 0, Text.Length);
        if (!selects) Anchor = Caret;
    }

    public void SelectAll() => (Anchor, Caret) = (0, Text.Length);

    public void SelectWord(int at)
    {
        int end = at, start = at;
        while (end < Text.Length && IsWord(end)) end = After(end);
        while (start > 0 && IsWord(Before(start))) start = Before(start);
        (Anchor, Caret) = (start, start == end ? After(at) : end);
    }

    /// <summary>Puts a text in the place of the selection, as much of it as the limit allows.</summary>
    public void Insert(string text, int limit)
    {
        var room = Math.Max(0, limit - (Text.Length - (End - Start)));
        if (text.Length > room) text = text[..TextLayout.LetterStart(text, room)];
        if (text == "" && !HasSelection) return;
        Remember(text.Length == 1 ? Change.Typing : Change.Other, isNewWord: text == " ");
        Replace(text);
    }

    /// <summary>Removes the selection, or what lies between the caret and a place.</summary>
    public void Delete(int to)
    {
        to = Math.Clamp(to, 0, Text.Length);
        if (!HasSelection && to == Caret) return;
        Remember(Change.Deleting);
        if (!HasSelection) Caret = to;
        Replace("");
    }

    public void Undo() => Travel(past, future);

    public void Redo() => Travel(future, past);

    public int After(int index) => index >= Text.Length ? Text.Length : index + StringInfo.GetNextTextElementLength(Text.AsSpan(index));

    public int Before(int index) => index <= 0 ? 0 : TextLayout.LetterStart(Text, index - 1);

    public int AfterWord(int index)
    {
        while (index < Text.Length && !IsWord(index)) index = After(index);
        while (index < Text.Length && IsWord(index)) index = After(index);
        return index;
    }

    public int BeforeWord(int index)
    {
        while (index > 0 && !IsWord(Before(index))) index = Before(index);
        while (index > 0 && IsWord(Before(index))) index = Before(index);
        return index;
    }

    void Remember(Change change, bool isNewWord = false)
    {
        if (change == Change.Other || HasSelection || isNewWord || last != (change, Caret)) past.Push((Text, Anchor, Caret));
        future.Clear();
        last.Change = change;
    }

    void Replace(string text)
    {
        var start = Start;
        Text = string.Concat(Text.AsSpan(0, start), text, Text.AsSpan(End));
        last.Caret = Caret = Anchor = start + text.Length;
    }

    void Travel(Stack<(string Text, int Anchor, int Caret)> from, Stack<(string Text, int Anchor, int Caret)> to)
    {
        if (!from.TryPop(out var state)) return;
        to.Push((Text, Anchor, Caret));
        (Text, Anchor, Caret) = state;
        last.Change = Change.Other;
    }

    bool IsWord(int index) => char.IsLetterOrDigit(Text[index]);
}
