namespace Tarvo.Game.Foundation.Texts;

/// <summary>
/// What a label says: a key of the language tables with its arguments (<see cref="Translation.T(string, object?[])"/>), or any string as it stands.
/// Only the tables' own texts can hold markup, never a string or an argument.
/// </summary>
public readonly struct Words
{
    readonly string? text;
    readonly object?[]? arguments;
    readonly Func<string>? make;

    Words(string? text, object?[]? arguments = null, Func<string>? make = null) =>
        (this.text, this.arguments, this.make) = (text, arguments, make);

    /// <summary>The key, or else the text: what objects made from these words are called.</summary>
    public string Name => text ?? ToString();

    /// <summary>Whether they are the same in every language.</summary>
    public bool IsPlain => arguments == null && make == null;

    public static implicit operator Words(string? text) => new(text);

    /// <summary>An argument may be words itself.</summary>
    public static Words OfKey(string key, params object?[] arguments) => new(key, arguments);

    /// <summary>A plain text that is made anew for each language: a duration, a date, a name from a model.</summary>
    public static Words From(Func<string> make) => new(null, make: make);

    /// <summary>The text in the player's language.</summary>
    public override string ToString() => make?.Invoke() ?? (arguments == null ? text ?? "" : Localization.GetText(text!, arguments));

    /// <summary>The text in the player's language, in which only the tags of the tables count.</summary>
    public string ToMarkup() =>
        arguments == null ? Markup.Escape(ToString()) : Localization.GetText(text!, Array.ConvertAll(arguments, Escaped));

    static object? Escaped(object? argument) => argument switch
    {
        null => null,
        Words words => words.ToMarkup(),
        _ => Markup.Escape($"{argument}"),
    };
}

public static class Translation
{
    /// <summary>The text of a key, with the arguments in place of [0], [1] and so on.</summary>
    public static Words T(string key, params object?[] arguments) => Words.OfKey(key, arguments);

    /// <summary>What players call a game.</summary>
    public static Words T(GAME_TYPES game) => T($"GAME_TYPE_{game:D}");
}
