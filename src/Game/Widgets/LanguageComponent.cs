namespace Tarvo.Game.Widgets;

/// <summary>Offers the languages in a drop-down, each with its flag, and switches to the chosen one.</summary>
public sealed class LanguageComponent(ExpandableDropdown dropdown) : Component
{
    protected override void OnEnable()
    {
        List<Language> languages = [.. Localization.Languages];
        dropdown.Setup(
            languages.ConvertAll(NameOf), languages.FindLastIndex(it => Localization.IsSameLanguage(it.Code)),
                languages.ConvertAll(FlagOf));
        dropdown.OnSelectedItemChanged += OnSelectedItemChanged;
    }

    protected override void OnDisable() => dropdown.OnSelectedItemChanged -= OnSelectedItemChanged;

    static Words NameOf(Language language) => StringUtils.UppercaseFirstInvariant(language.Name);

    static VectorSprite FlagOf(Language language) => LocalizationUtils.ToISO(language.Code, uppercase: false) switch
    {
        "tr" => FlagArt.Turkish,
        "en" => FlagArt.English,
        _ => Pictures.Unknown,
    };

    static void OnSelectedItemChanged(int index, DropdownItemTMP? item)
    {
        if (item is { IsSelected: true }) Localization.LanguageCode = Localization.Languages[index].Code;
    }
}
