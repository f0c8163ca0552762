namespace Tarvo.Game.Shell.Theme;

/// <summary>The themes that come with the game. The server's name for one is only ever looked up here, never used as a path.</summary>
static class ThemePacks
{
    /// <summary>A theme's assets by name: templates for the elements, and music. None for a theme that this version lacks.</summary>
    public static Dictionary<string, object>? Find(string bundleName) => bundleName == "winter" ? Winter() : null;

    static Dictionary<string, object> Winter()
    {
        Func<Component> landscape = () => new UIUpdaterByTime(new((new(6, 59), WinterArt.Night), (new(18, 59), WinterArt.Day)));
        return new()
        {
            [nameof(ThemeElement.ObjectType.MainLobby)] = landscape,
            [nameof(ThemeElement.ObjectType.Login)] = landscape,
            ["Music"] = Music.Winter,
        };
    }
}
