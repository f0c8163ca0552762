namespace Tarvo.Game.Tables.Screens;

/// <summary>The screen around a table.</summary>
public sealed partial class GameHUD
{
    public enum GAME_STATES { START, IN_GAME, FINISH }

    /// <summary>Raised whenever the state is set, also to the one it had.</summary>
    public static readonly Channel<GAME_STATES> OnGameStateUpdate = new("internal-gamestateupdate");

    public static GAME_STATES CurrentGameStatus => GAME_STATES.START;

    /// <summary>Whether the other players stay anonymous because the table is still filling.</summary>
    public static bool IsBlurActiveOnMatching => false;

    public static void UpdateTopPanelStatus(bool status) { }
}
