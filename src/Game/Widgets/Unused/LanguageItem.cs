/*
 * Ties a toggle to the current language both ways: enabling the component copies name and state
 * into the widgets, and switching the toggle on stores its code.
 */
namespace Tarvo.Game.Widgets.Unused;

/// <summary>Makes a toggle stand for one language, whose name it shows.</summary>
public sealed class LanguageItem(Toggle toggle, Label languageName, Language language) : Component
{
    public Language Language
    {
        get => language;
        set
        {
            language = value;
            Show();
        }
    }

    protected override void OnEnable()
    {
        // Runs before subscribing, so setting IsOn here can't reach Choose.
        Show();
        toggle.Changed += Choose;
    }

    protected override void OnDisable() => toggle.Changed -= Choose;

    void Show()
    {
        languageName.Text = StringUtils.UppercaseFirst(language.Name);
        toggle.IsOn = Localization.IsSameLanguage(language.Code);
    }

    void Choose(bool isOn)
    {
        if (isOn) Localization.LanguageCode = language.Code;
    }
}
