namespace Tarvo.Game.Foundation.Http;

/// <summary>The web pages of the server on which the player is. They are opened where the game already asks it.</summary>
public static class ServerPages
{
    /// <summary>The start of their addresses, with the last "/".</summary>
    public static string Start => CrmRuntimeConfig.Instance.Config.CrmUrl;

    /// <summary>The address of a page that the server names. Behind a router or in a container it doesn't know how players reach it.</summary>
    public static string Find(string url)
    {
        var named = GameConfigs.Instance.NamedWebAddress;
        return named != "" && url.StartsWith(named, StringComparison.Ordinal) ? Start + url[named.Length..] : url;
    }
}
