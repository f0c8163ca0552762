namespace Tarvo.Game.Settings;

/// <summary>Places from which another app is opened; a place without a link of its own uses the default.</summary>
public static class AppUrlPlaces
{
    public const string DEFAULT = "default";
    public const string MISSION = "mission";
    public const string MAIN_MENU_REDIRECT = "main_menu_redirect";
    public const string PROMOTION = "promotion";
    public const string SOCIALIZING = "socializing";
    public const string REDIRECT_MINI_GAME_APP = "redirect_mini_game_app";
}
