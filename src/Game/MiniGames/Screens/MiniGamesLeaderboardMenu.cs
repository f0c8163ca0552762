/*
 * Shows one leaderboard window that covers every LEADERBOARD_TYPES value.
 */
using Tarvo.Game.Leaderboards;

namespace Tarvo.Game.MiniGames.Screens;

/// <summary>The ranking of the mini-game whose <see cref="LEADERBOARD_TYPES"/> is the argument.</summary>
[Menu(Menus.MiniGamesLeaderboard)]
public sealed class MiniGamesLeaderboardMenu : BaseOfLeaderboardMenu
{
    protected override Part[] Build()
    {
        Leaderboard = new(Enum.GetValues<LEADERBOARD_TYPES>());
        return Window(T("LEADERBOARD.TITLE"), 1440, 940, Leaderboard.BelowHeader());
    }

    /// <summary>
    /// The argument goes on to the base class unchanged; this override only adds the opening sound.
    /// </summary>
    protected override void OnAfterShow(object? param)
    {
        AudioManager.Play(SOUNDS.LIGHT_BOX);
        base.OnAfterShow(param);
    }
}
