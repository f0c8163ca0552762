namespace Tarvo.Game.Platform;

/// <summary>The link with which the game was started: an event and its parameters.</summary>
public static class DynamicLinkHelper
{
    sealed class State { public IReadOnlyDictionary<string, string> Link = new Dictionary<string, string>(); }

    static readonly EngineLocal<State> state = new(() => new());

    public static IReadOnlyDictionary<string, string> Link { set => state.Value.Link = value; }

    /// <summary>Empty when the game was started without a link.</summary>
    public static string Event => state.Value.Link.GetValueOrDefault("evt", "");

    public static string TryGetParameterByEvent(string link, string key, string orElse) =>
        Event == link ? state.Value.Link.GetValueOrDefault(key, orElse) : orElse;
}
