using System.Text.Json;

namespace Tarvo.Game.Platform;

/// <summary>
/// Holds the action of the link with which the game was started or called while running, until the lobby runs it.
/// A link is any address whose query key "jref" has an escaped <see cref="ActionLink"/>.
/// </summary>
public static class DynamicLinkHelper
{
    const string LINK_REF = "jref";

    /// <summary>Seconds in which the same link counts once: a double click brings it twice.</summary>
    const double RepeatTime = 1;

    sealed class State
    {
        public ActionLink? Link;
        public (string Url, double At) Last;
    }

    static readonly EngineLocal<State> state = new(() => new());

    /// <summary>Raised with the address of each link while one is held, also when that address couldn't be read.</summary>
    public static readonly Channel<string> OnLinkParsed = new("internal-linkparsed");

    public static ActionLink? DynamicLink => state.Value.Link;
    public static bool HasDynamicLink => DynamicLink != null;

    /// <summary>Empty when no link is held.</summary>
    public static string Event => DynamicLink?.Event ?? "";

    public static void Clear() => state.Value.Link = null;

    public static string TryGetParameterByEvent(string evt, string param, string defaultValue) =>
        DynamicLink is { } link && link.Event == evt ? link.Text(param, defaultValue) : defaultValue;

    /// <summary>A link that can't be read is logged and leaves the held one in place.</summary>
    public static void ParseDynamicLink(string url)
    {
        if (!url.Contains(LINK_REF) || IsRepeated(url)) return;
        try
        {
            state.Value.Link = ActionLink.Parse(Uri.UnescapeDataString(HttpCrossUtils.ParseQueryString(new(url))[LINK_REF]));
        }
        catch (Exception e) when (e is UriFormatException or KeyNotFoundException or JsonException or InvalidOperationException)
        {
            GameEngine.Current.Log.Error($"Failed to parse dynamic link. Url: {url}\n{e.Message}");
        }
        if (HasDynamicLink) OnLinkParsed.Execute(url);
    }

    static bool IsRepeated(string url)
    {
        var (last, now) = (state.Value.Last, GameEngine.Current.Time.Real);
        state.Value.Last = (url, now);
        return url == last.Url && now < last.At + RepeatTime;
    }
}
