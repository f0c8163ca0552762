namespace Tarvo.Game.Foundation.Unused;

/// <summary>
/// Texts by language that stand here and in no table. Without the player's language the first is shown, without any the key.
/// </summary>
public sealed class ExternalLocalizationText : LocalizationText
{
    public List<(string LanguageCode, string Text)> Values { get; } = [];

    protected override void Show()
    {
        var found = Values.Find(value => Localization.IsSameLanguage(value.LanguageCode));
        SetText(Localization.PrepareText(found.Text ?? Values.FirstOrDefault().Text ?? Key, Parameters));
    }
}

/// <summary>Pictures by language; without the player's language the first one is shown.</summary>
public sealed class LocalizationImage : Localized
{
    public List<(string LanguageCode, Sprite Sprite)> LanguageArgs { get; } = [];
    public bool SetNativeSize { get; set; }

    protected override void Show()
    {
        if (LanguageArgs.Count == 0 || Object.Get<Image>() is not { } image) return;
        var found = LanguageArgs.Find(value => Localization.IsSameLanguage(value.LanguageCode)).Sprite;
        image.Override = found.IsEmpty ? LanguageArgs[0].Sprite : found;
        if (SetNativeSize) image.SetNativeSize();
    }
}

/// <summary>Objects by language: those of the player's are active from when this one appears.</summary>
public sealed class LocallizationObjectUpdater : Component
{
    public List<(string LanguageCode, SceneObject Target)> LanguageArgs { get; } = [];

    protected override void OnEnable()
    {
        foreach (var (code, target) in LanguageArgs) target.SetActive(Localization.IsSameLanguage(code));
        if (!LanguageArgs.Exists(value => Localization.IsSameLanguage(value.LanguageCode)))
            Engine.Log.Error($"{EngineUtils.GetObjectPathInScene(Object, 15)} object is not found !");
    }
}
