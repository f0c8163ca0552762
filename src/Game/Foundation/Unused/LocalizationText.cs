namespace Tarvo.Game.Foundation.Unused;

public enum FORMATS { DEFAULT, UPPERCASE_FIRST, UPPERCASE_WORDS, UPPERCASE, LOWERCASE, UPPERCASE_FIRST_DEFAULT_REMAINING }

/// <summary>Keeps the label beside it in the player's language. A label that is given <see cref="Words"/> does so by itself.</summary>
public class LocalizationText : Localized
{
    object?[] parameters = [];

    public string Key { get; private set; } = "";
    public FORMATS Format { get; private set; }

    /// <summary>Names that players chose don't act as tags of the text.</summary>
    protected object?[] Parameters => Array.ConvertAll(parameters, value => value is string text ? Markup.Escape(text) : value);

    public void SetParams(params object?[] parameters) => SetProperties(Key, Format, parameters);
    public void SetProperties(string key) => SetProperties(key, Format, parameters);
    public void SetKeyAndParams(string key, params object?[] parameters) => SetProperties(key, Format, parameters);

    public void SetProperties(string key, FORMATS format, params object?[] parameters)
    {
        (Key, Format, this.parameters) = (key, format, parameters);
        Show();
    }

    protected override void Show()
    {
        if (Key != "") SetText(Localization.GetText(Key, Parameters));
    }

    protected void SetText(string text)
    {
        if (Object.Get<Label>() is { } label) label.Markup = Formatted(text);
        else Engine.Log.Error($"{EngineUtils.GetObjectPathInScene(Object, 15)} needs a label for its text");
    }

    string Formatted(string text) => Format switch
    {
        FORMATS.UPPERCASE_FIRST => StringUtils.UppercaseFirst(text),
        FORMATS.UPPERCASE_WORDS => StringUtils.UppercaseWords(text),
        FORMATS.UPPERCASE_FIRST_DEFAULT_REMAINING => StringUtils.UppercaseIndexed(text, 0),
        FORMATS.UPPERCASE => LocalizationUtils.ToUpper(text),
        FORMATS.LOWERCASE => LocalizationUtils.ToLower(text),
        _ => text,
    };
}
