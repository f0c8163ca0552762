namespace Tarvo.Game.Foundation.Texts;

/// <summary>Anything on the screen that changes with the language.</summary>
public abstract class Localized : Component
{
    protected abstract void Show();

    protected override void OnEnable()
    {
        Localization.OnLanguageCodeChangeEvent += Show;
        Show();
    }

    protected override void OnDisable() => Localization.OnLanguageCodeChangeEvent -= Show;
}
