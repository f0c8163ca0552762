/*
 * Lets the game listen for game settings that the server sends and for the player's own changes as
 * they are sent.
 */
namespace Tarvo.Game.Settings;

public static class SettingsChannels
{
    public static readonly Channel<GameSettingsViewModel> OnSetGameSettings =
        new(ServerZoneCmds.SET_GAME_SETTINGS, GameSettingsViewModel.Receive);

    /// <summary>
    /// OfflineChoices notes the time of each request here, to keep the latest if the connection
    /// breaks.
    /// </summary>
    public static readonly Echo<SetUserSettingsRequest> OnSetUserSettings = new(ServerZoneCmds.SET_USER_SETTINGS);
}
