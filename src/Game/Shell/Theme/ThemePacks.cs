namespace Tarvo.Game.Shell.Theme;

/// <summary>The themes that come with the game. The server's name for one is only ever looked up here, never used as a path.</summary>
static class ThemePacks
{
    /// <summary>A theme's assets by name: templates for the elements, and music. None for a theme that this version lacks.</summary>
    public static Dictionary<string, object>? Find(string bundleName) => bundleName == "winter" ? Winter() : null;

    static Dictionary<string, object> Winter()
    {
        Func<Component> landscape = () => new UIUpdaterByTime((new(6, 59), Panel(WinterArt.Night)), (new(18, 59), Panel(WinterArt.Day)));
        return new()
        {
            [nameof(ThemeElement.ObjectType.MainLobby)] = landscape,
            [nameof(ThemeElement.ObjectType.Login)] = landscape,
            [nameof(ThemeElement.ObjectType.GameTable)] = Picture(WinterArt.Dusk),
            [nameof(ThemeElement.ObjectType.KnockoutMap)] = Picture(KnockoutArt.WinterLand),
            [nameof(ThemeElement.ObjectType.FortuneWheel)] = Picture(WinterArt.WheelRim),
            [nameof(ThemeElement.ObjectType.FortuneWheelFooter)] = Picture(WinterArt.Drift),
            ["Music"] = Music.Winter,
        };
    }

    static Func<Component> Picture(VectorSprite sprite) => () => Panel(sprite);
}
