/*
 * Turns the remote ad configuration into one settings object for each showable unit type and a
 * dictionary of places by name, all within the constructor. Read replaces missing or unreadable
 * values by defaults, while ObjectOf throws where an object is required. Afterwards only the show
 * times and counts change: Showed records a completed show, and the waiting times inherited from
 * AdFrequency then run from that moment.
 */
using System.Globalization;
using System.Text.Json;
using System.Text.Json.Nodes;

namespace Tarvo.Game.Platform.Ads;

/// <summary>Which ads are shown where and how often: the text "ads_config" of the remote configuration.</summary>
public sealed class AdSettingsResponseView
{
    readonly Dictionary<string, AdPlace> adPlaces;

    /// <summary>Throws when the text, a place or an ad unit is no JSON object. A value of the wrong kind only costs itself.</summary>
    public AdSettingsResponseView(string json)
    {
        // The JSON text null parses to no node at all, and ObjectOf turns that into a
        // JsonException too.
        var root = ObjectOf(JsonNode.Parse(json));
        // The unit types have to be read before the places, because Place takes its fallback ad
        // unit from them.
        Banner = Unit(root, "banner_settings");
        Interstitial = Unit(root, "interstitial_settings");
        RewardedVideo = Unit(root, "rewarded_video_settings");
        IsAutoLoadEnable = Read(root, "autoLoad", true);
        SyncFullScreenShowTime = Read(root, "syncFullScreenShowTimes", true);
        adPlaces = (root["ad_places"] as JsonObject ?? []).ToDictionary(place => place.Key, place => Place(place.Key, ObjectOf(place.Value)));
    }

    public BaseOfAdSettings Banner { get; }
    public BaseOfAdSettings Interstitial { get; }
    public BaseOfAdSettings RewardedVideo { get; }

    /// <summary>Video buttons load their video before they are pressed.</summary>
    public bool IsAutoLoadEnable { get; }

    /// <summary>After a full-screen ad of one type, the other type waits as well.</summary>
    public bool SyncFullScreenShowTime { get; }

    public IReadOnlyCollection<AdPlace> AdPlaces => adPlaces.Values;
    public AdPlace? GetAdPlace(string place) => adPlaces.GetValueOrDefault(place);

    /// <summary>None for a type that the game can't show.</summary>
    public BaseOfAdSettings? GetAdSettingsByUnitType(AD_UNIT_TYPES unitType) => unitType switch
    {
        AD_UNIT_TYPES.BANNER => Banner,
        AD_UNIT_TYPES.INTERSTITIAL => Interstitial,
        AD_UNIT_TYPES.REWARDED_VIDEO => RewardedVideo,
        _ => null,
    };

    public void Showed(string place)
    {
        if (GetAdPlace(place) is not { } shown) return;
        shown.DisplayCount++;
        shown.Showed();
        GetAdSettingsByUnitType(shown.AdUnitType)?.Showed();
        // A banner holds back no other type. An interstitial at second 100 also sets the rewarded
        // time to 100, so with a frequency of 10,000 ms neither is ready before second 110.
        if (!SyncFullScreenShowTime || shown.AdUnitType == AD_UNIT_TYPES.BANNER) return;
        Interstitial.Showed();
        RewardedVideo.Showed();
    }

    static BaseOfAdSettings Unit(JsonObject root, string name)
    {
        var o = root[name] as JsonObject ?? [];
        return new(Read(o, "status", true), Read(o, "frequency", 10_000L), Read(o, "default_ad_unit", ""));
    }

    AdPlace Place(string name, JsonObject o)
    {
        const int noLimit = 1000;
        var type = (AD_UNIT_TYPES)Read(o, "adUnitTypeId", (int)AD_UNIT_TYPES.INTERSTITIAL);
        var frequency = Read(o, "frequency", 1000L);
        // Only the first ad unit is used. A missing or empty list falls through to the type's
        // default unit; NATIVE has none, so such a place throws and no settings are created.
        if (o["adunits"] is JsonArray and [var first, ..])
        {
            return new(name, frequency, type, Read(ObjectOf(first), "adunit_id", ""), Read(ObjectOf(first), "max_display", noLimit));
        }
        var unit = GetAdSettingsByUnitType(type) ?? throw new JsonException($"A place of the unit type {type} needs an ad unit");
        return new(name, frequency, type, unit.DefaultAdUnit, noLimit);
    }

    static JsonObject ObjectOf(JsonNode? node) => node as JsonObject ?? throw new JsonException($"This is no object: {node}");

    static T Read<T>(JsonObject o, string key, T orElse)
    {
        if (o[key] is not { } node) return orElse;
        // Numbers become a double and all else text, so that ChangeType accepts both 5000 and
        // "5000" for a long, and both true and 1 for a bool.
        object value = node.GetValueKind() == JsonValueKind.Number ? node.GetValue<double>() : node.ToString();
        try
        {
            return (T)Convert.ChangeType(value, typeof(T), CultureInfo.InvariantCulture);
        }
        catch (Exception e) when (e is FormatException or OverflowException)
        {
            GameEngine.Current.Log.Error($"\"{key}\" of the ad settings can't be read: {e.Message}");
            return orElse;
        }
    }
}
