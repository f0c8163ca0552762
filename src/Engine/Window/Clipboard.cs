namespace Tarvo.Engine.Window;

/// <summary>What was copied. Without a window it only lives in the game.</summary>
public sealed class Clipboard
{
    string text = "";

    internal Clipboard() { }

    /// <summary>Empty when there is none, or something else than text.</summary>
    public string Text
    {
        get => Read?.Invoke() ?? text;
        set
        {
            text = value;
            Write?.Invoke(value);
        }
    }

    /// <summary>The system's clipboard, which the window lends.</summary>
    internal Func<string>? Read { get; set; }
    internal Action<string>? Write { get; set; }
}
