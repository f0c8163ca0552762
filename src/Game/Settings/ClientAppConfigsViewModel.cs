using Tarvo.Game.Settings.AutoLobby;

namespace Tarvo.Game.Settings;

/// <summary>Links, times and rules of the client itself. What a build also knows stands in <see cref="GameConfigs"/>.</summary>
public sealed class ClientAppConfigsViewModel(SFSObject o)
{
    readonly List<(int AppId, Dictionary<string, string> Links)> appLinks = o.ReadableObjects("aup", app =>
        (app.Int("i"), app.Objects("a", link => link).ToDictionary(link => link.Text("p") ?? "", link => link.Text("u") ?? "")));

    readonly List<(GAME_TYPES Game, string Url)> rules =
        o.ReadableObjects("rules", game => ((GAME_TYPES)game.Int("g"), game.Text("u", "")));

    public readonly string FBFeedDialogImgUrl = o.Text("fbFeedDialogImgUrl", "");
    public readonly string FBAppPagePageId = o.Text("fbAppPageId", "");
    public readonly string FAQ_Url = o.Text("faqURL", "");
    public readonly string Website = o.Text("webSiteURL", "");
    public readonly string ShareURL = o.Text("shareURL", "");
    public readonly string TwitterPageURL = o.Text("twitterPageURL", "");
    public readonly string InstagramPageUrl = o.Text("instagramPageURL", "");

    /// <summary>The names of the banners in the lobby's showcase.</summary>
    public readonly string[] MainLobbyShowCasesBundles = OfThisStore(o).BundleNames("mlb");

    // Milliseconds.
    public readonly long PromotionChangeInterval = Math.Max(3000, o.Long("promotionRotationInterval", 30_000));
    public readonly long FbLikePopupInterval = o.Long("fbLikePopupInterval", 6_000_000);

    public readonly bool CanShowFBLikePopup = o.Bool("canShowFBLikePopup", false);

    /// <summary>The place of the rewarded video among the chips in the store.</summary>
    public readonly int RewardedVideoStoreIndex = o.Int("rewardedVideoStoreIndex", 9999);
    public readonly bool InHouseAdIAP = o.Bool("inHouseAdIAP", false);
    public readonly RateSettingsViewModel RateSettings = new(o.Object("rating", new()));
    public readonly AutoLbConfig AutoLbConfig = AutoLbConfig.Load(o);

    /// <summary>Which of the makers' apps has which mini-game.</summary>
    public readonly List<MiniGameAppInfo> MiniGameAppIds =
        o.ReadableObjects("mgai", app => new MiniGameAppInfo((MiniGameTypes)app.Int("mgt"), (TARVO_APP)app.Int("ai")));

    /// <summary>The address of a game's rules, which a language code completes. Older servers have none for games with a lesson.</summary>
    public string? RulesOf(GAME_TYPES game) => rules.Find(entry => entry.Game == game).Url;

    /// <summary>The address of another app of the makers for a place of <see cref="AppUrlPlaces"/>.</summary>
    public string GetAppUrlByPlace(int appId, string place) => appLinks.Find(app => app.AppId == appId).Links is { } links
        ? links.GetValueOrDefault(place) ?? links.GetValueOrDefault(AppUrlPlaces.DEFAULT, "")
        : throw new NotSupportedException($"GetAppUrlByPlace does not support for appId : {appId} , place: {place}");

    public bool HasAppUrl(int appId, string place) => appLinks.Exists(app => app.AppId == appId) && GetAppUrlByPlace(appId, place) != "";

    public TARVO_APP? GetAppIdByMiniGame(MiniGameTypes type) => MiniGameAppIds.Find(app => app.MiniGameType == type)?.TarvoApp;

    internal static SFSObject OfThisStore(SFSObject o) => o.Object("storeSpecifics", new()).Object(GameConfigs.Instance.StoreAsKey, new());

    public sealed record MiniGameAppInfo(MiniGameTypes MiniGameType, TARVO_APP TarvoApp);
}
