using Tarvo.Game.Sounds;

namespace Tarvo.Game.Knockout;

/// <summary>The screen with the stages of the tournament.</summary>
public static class KnockoutMapMenu
{
    /// <summary>Opens it, or tells the player why it stays shut.</summary>
    /// <param name="expectedGameType">What the player wants to play there.</param>
    public static void Navigate(GAME_TYPES? expectedGameType = null)
    {
        var reason = GameManager.OnlineGameSettings?.KnockoutConfig switch
        {
            null or { StateByMe: KNOCKOUT_STATE.DEACTIVE } => "SFS_ACTION.KNOCK_OUT_CLOSED",
            { StateByMe: KNOCKOUT_STATE.LEVEL_NOT_ENOUGH } => "SFS_ACTION.KNOCK_OUT_LEVEL",
            var knockout when expectedGameType is { } game && game != knockout.GameType => "KNOCKOUT.NOT_SUITABLE_WITH_SELECTED_GAME_TYPE",
            _ => null,
        };
        if (reason == null) MenuManager.NavigateTo(Menus.KnockOutMap, Menus.MainLobby);
        else InGameNotification.AddWithLocalizationUnique(reason, SOUNDS.NOTIFICATION_BAR, NotificationIconType.Regular);
    }
}
