namespace Tarvo.Game.Widgets.Unused;

/// <summary>Makes a toggle stand for one language.</summary>
public sealed class LanguageItem(Toggle toggle, Language language) : Component
{
    public Language Language => language;

    protected override void OnEnable()
    {
        toggle.IsOn = Localization.IsSameLanguage(language.Code);
        toggle.Changed += Choose;
    }

    protected override void OnDisable() => toggle.Changed -= Choose;

    void Choose(bool isOn)
    {
        if (isOn) Localization.LanguageCode = language.Code;
    }
}
