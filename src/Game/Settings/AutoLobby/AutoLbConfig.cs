using System.Text.Json;

namespace Tarvo.Game.Settings.AutoLobby;

/// <summary>The rules by which things open by themselves in the lobby, and the memory of how the player took them.</summary>
public sealed class AutoLbConfig
{
    /// <summary>Where it is worth knowing whether the player engaged.</summary>
    static readonly AUTO_LB[] conversionSupportedAutoLbs =
    [
        AUTO_LB.FORTUNE_WHEEL, AUTO_LB.RATE_US, AUTO_LB.SPECIAL_WHEEL, AUTO_LB.PROMOTION, AUTO_LB.ACCOUNT_LINKING, AUTO_LB.KNOCKOUT_ANIM,
        AUTO_LB.LUCKY_CHEST, AUTO_LB.VIDEO_SERIES, AUTO_LB.ENDLESS_OPPORTUNITY_CHAIN, AUTO_LB.MISSIONS, AUTO_LB.CHALLENGE,
    ];

    DateTime? rememberedSince;
    AutoPopupArgs? currentPopup;

    AutoLbConfig(IReadOnlyList<AutoPopupArgs> rules) => PopupList = rules;

    /// <summary>The rules in the order in which they are tried.</summary>
    public IReadOnlyList<AutoPopupArgs> PopupList { get; }

    /// <summary>Whether anything still waits for the player's first games to be over.</summary>
    public bool HasNewcomer => GameManager.Account is { } me && PopupList.Any(rule => rule.GamesFirst > me.GamesFinishedAnywhere);

    /// <param name="o">The server's rules; those of the remote configuration go before them.</param>
    public static AutoLbConfig Load(SFSObject o)
    {
        var config = new AutoLbConfig(RemoteRules() ?? o.ReadableObjects("autoLBManagement", rule => new AutoPopupArgs(rule)));
        // Without a period the memory lasts as long as the sign-in.
        if (AutoLBCache.Load(o.Int("crd", -1)) is not { } cache) return config;
        config.rememberedSince = cache.LastSaveTime;
        foreach (var history in cache.Popup) config.PopupList.FirstOrDefault(rule => rule.AutoLb == history.Reason)?.OverrideData(history);
        var rates = config.PopupList.DistinctBy(rule => rule.AutoLb).ToDictionary(rule => rule.AutoLb, rule => rule.GetConversionRate());
        AnalyticFactory.AutoLbInteraction(JsonSerializer.Serialize(rates));
        return config;
    }

    /// <summary>The pop-up opens.</summary>
    public void OpenInteractionGate(AutoPopupArgs popup)
    {
        CloseInteractionGate(false);
        popup.Showed();
        Save(); // its pause must outlast a restart, also where no answer is awaited
        if (conversionSupportedAutoLbs.Contains(popup.AutoLb)) currentPopup = popup;
        AnalyticFactory.AutoLbShowed(popup.AutoLb);
    }

    /// <summary>The player leaves the pop-up that is open, if one is.</summary>
    public void CloseInteractionGate(bool isInteracted)
    {
        if (currentPopup == null) return;
        currentPopup.Interact(isInteracted);
        currentPopup = null;
        Save();
    }

    void Save() => rememberedSince = AutoLBCache.Save(PopupList, rememberedSince);

    static List<AutoPopupArgs>? RemoteRules()
    {
        try
        {
            var json = RemoteConfigManager.GetConfig(RemoteConfigKeys.AUTO_LB_CONFIG, "");
            return json == "" ? null : JsonSerializer.Deserialize<List<AutoPopupArgs>>(json) ?? [];
        }
        catch (JsonException e)
        {
            GameEngine.Current.Log.Exception(e);
            return null;
        }
    }
}
