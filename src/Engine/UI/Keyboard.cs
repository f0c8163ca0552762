namespace Tarvo.Engine.UI;

/// <summary>Keys by what is printed on them.</summary>
public enum Key
{
    None,
    A, B, C, D, E, F, G, H, I, J, K, L, M, N, O, P, Q, R, S, T, U, V, W, X, Y, Z,
    D0, D1, D2, D3, D4, D5, D6, D7, D8, D9,
    F1, F2, F3, F4, F5, F6, F7, F8, F9, F10, F11, F12,
    Left, Right, Up, Down, Home, End, PageUp, PageDown,
    Enter, Escape, Space, Tab, Backspace, Delete, Insert,
    Shift, Control, Alt, Command,
    Back, // of a phone or a mouse
    Other,
}

/// <summary>Hears what is typed while it is the <see cref="Keyboard.Focus"/>.</summary>
public interface ITyping
{
    /// <summary>Whether nothing is written. Then Escape goes back at once, instead of only ending the typing.</summary>
    bool IsEmpty { get; }

    /// <summary>A key went down, or repeats while it is held.</summary>
    void OnKey(Key key);

    void OnText(string text);

    /// <summary>An input method shows what it would insert; empty when it is done or gave up.</summary>
    void OnCompose(string text);

    /// <summary>The window lost the keyboard, so the input method can no longer tell what becomes of the text that it shows.</summary>
    void OnComposeLost();

    /// <summary>From now on the typing goes elsewhere.</summary>
    void OnFocusLost();
}

/// <summary>The keys. The window (or a test) tells what they do; the game hears of it in the next frame.</summary>
public sealed class Keyboard
{
    enum Act { Press, Release, ReleaseAll, Text, Compose }

    readonly GameEngine engine;
    readonly Queue<(Act Act, Key Key, string Text)> waiting = [];
    readonly HashSet<Key> held = [], pressed = [];

    internal Keyboard(GameEngine engine)
    {
        this.engine = engine;
        engine.Frame.Input += Run;
    }

    /// <summary>The receiver of typed text. While there is one, the window turns input methods on.</summary>
    public ITyping? Focus
    {
        get;
        set
        {
            if (field == value) return;
            var former = field;
            field = value;
            former?.OnFocusLost();
        }
    }

    /// <summary>Where text appears, in units: an input method shows its choices beside it.</summary>
    public Area CaretArea { get; set; }

    /// <summary>Escape, or the back key of a phone or mouse. Only the newest subscriber is called: what opened last closes first.</summary>
    public event Action? WentBack;

    /// <summary>Whether a key went down in this frame.</summary>
    public bool AnyPressed => pressed.Count > 0;

    /// <summary>
    /// Whether the keys for commands are held: Control, or Command where that is used.
    /// Control and Alt together are the AltGr of Windows, which types letters.
    /// </summary>
    public bool HasCommand => IsHeld(Key.Control) && !IsHeld(Key.Alt) || IsHeld(Key.Command);

    public bool IsHeld(Key key) => held.Contains(key);

    /// <summary>Whether the key went down in this frame.</summary>
    public bool WasPressed(Key key) => pressed.Contains(key);

    /// <summary>A key goes down; told again while it repeats.</summary>
    public void Press(Key key) => waiting.Enqueue((Act.Press, key, ""));

    public void Release(Key key) => waiting.Enqueue((Act.Release, key, ""));

    /// <summary>The window lost the keyboard: nobody will tell when the held keys go up, or what became of an undecided text.</summary>
    public void ReleaseAll() => waiting.Enqueue((Act.ReleaseAll, Key.None, ""));

    public void Type(string text) => waiting.Enqueue((Act.Text, Key.None, text));

    /// <summary>An input method's text that is not decided yet.</summary>
    public void Compose(string text) => waiting.Enqueue((Act.Compose, Key.None, text));

    void Run()
    {
        pressed.Clear();
        while (waiting.TryDequeue(out var next))
        {
            try
            {
                Tell(next.Act, next.Key, next.Text);
            }
            catch (Exception e)
            {
                engine.Log.Exception(e);
            }
        }
    }

    void Tell(Act act, Key key, string text)
    {
        switch (act)
        {
            case Act.Press: GoDown(key); break;
            case Act.Release: held.Remove(key); break;
            case Act.ReleaseAll:
                held.Clear();
                Focus?.OnComposeLost();
                break;
            case Act.Text: Focus?.OnText(text); break;
            case Act.Compose: Focus?.OnCompose(text); break;
        }
    }

    void GoDown(Key key)
    {
        var isNew = held.Add(key);
        if (isNew)
        {
            pressed.Add(key);
            engine.NoteAct();
            engine.Pointer.EndSeries();
        }
        var isBack = isNew && key is Key.Escape or Key.Back;
        if (isBack && Focus is { IsEmpty: true }) Focus = null;
        if (Focus == null || key is Key.PageUp or Key.PageDown) ScrollBar.FollowKey(engine, key);
        if (Focus != null) Focus.OnKey(key);
        else if (isBack) ((Action?)WentBack?.GetInvocationList()[^1])?.Invoke();
    }
}
