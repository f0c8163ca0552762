/*
 * Names the values that callers ask RemoteConfigManager for, which are looked up in the service
 * first and then in the build's defaults. A name that matches no key in either raises no error:
 * the caller silently gets its own default.
 */
namespace Tarvo.Game.Platform;

public static class RemoteConfigKeys
{
    public const string ADS_CONFIG = "ads_config";
    public const string MAIN_MENU = "main_menu";
    public const string AUTO_LB_CONFIG = "auto_lb_config";
    public const string STORE_OPEN_TAB = "store_open_tab";
    public const string LUCKY_CHEST_TM = "lucky_chest_tm";
    public const string HIDDEN_CHEST = "hidden_chest";
    /// <summary>
    /// Looked up by its whole name, so a value under "hidden_chest" has no effect on this one.
    /// </summary>
    public const string HIDDEN_CHEST_REWARDED = "hidden_chest_rewarded";
    public const string ENDLESS_OPPORTUNITY_CHAIN_ENABLED = "endless_opportunity_chain_enabled";
    public const string REWARDED_LEVEL_UP_OVERLAY_CLICK_BEHAVIOUR = "rewarded_level_up_overlay_click_behaviour";
    public const string TEAM_BUTTON_POSITION = "team_button_position";
    public const string MINI_GAME_HEADER_STORE = "mini_game_header_store";
    public const string MINI_GAME_HEADER_REWARDED_VIDEO = "mini_game_header_rewarded_video";
    public const string IS_STORE_SPECIAL_WHEEL_TAB_ACTIVE = "is_store_special_wheel_tab_active";
    public const string IS_STORE_ENDLESS_CHAIN_TAB_ACTIVE = "is_store_endless_chain_tab_active";
    public const string PROFILE_BAR = "profile_bar";
    public const string BACKGROUND_MUSIC = "background_music";
}
