using System.Globalization;

namespace Tarvo.Game.Widgets;

/// <summary>Shows a "new" mark until the player has met a feature.</summary>
public sealed class NewFeatureTag(Part mark, params NewFeatureTag.NEW_FEATURES[] features) : Component
{
    public enum NEW_FEATURES { VOICE_CHAT = 6 }

    const char PREF_SPLITTER = ';';

    static readonly EngineLocal<CmdAttribute<NEW_FEATURES>> changes = new(() => new());

    /// <summary>Raised with a feature when it has been met.</summary>
    public static CmdAttribute<NEW_FEATURES> OnNewTagStatusChange => changes.Value;

    public static IReadOnlyList<NEW_FEATURES> NotNewFeatures
    {
        get
        {
            List<NEW_FEATURES> met = [];
            foreach (var piece in PlayerPrefsUtils.GetValue(PlayerPrefKeys.NewTags, "").Split(PREF_SPLITTER))
                if (short.TryParse(piece, CultureInfo.InvariantCulture, out var number)) met.Add((NEW_FEATURES)number);
            return met;
        }
    }

    public static bool IsNew(params NEW_FEATURES[] features) => features.Except(NotNewFeatures).Any();

    public static void SetNotNew(NEW_FEATURES feature)
    {
        if (!IsNew(feature)) return;
        PlayerPrefsUtils.SetValue(PlayerPrefKeys.NewTags, string.Join(PREF_SPLITTER, NotNewFeatures.Append(feature).Select(met => (int)met)));
        OnNewTagStatusChange.Execute(feature);
    }

    protected override void OnEnable()
    {
        this.Listen(OnNewTagStatusChange, Apply);
        Apply();
    }

    void Apply() => mark.Object?.SetActive(IsNew(features));
}
