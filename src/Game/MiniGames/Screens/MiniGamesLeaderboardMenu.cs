using Tarvo.Game.Leaderboards;
using static Tarvo.Protocol.Names.LEADERBOARD_TYPES;

namespace Tarvo.Game.MiniGames.Screens;

/// <summary>The ranking of the mini-game whose <see cref="LEADERBOARD_TYPES"/> is the argument.</summary>
[Menu(Menus.MiniGamesLeaderboard)]
public sealed class MiniGamesLeaderboardMenu : BaseOfLeaderboardMenu
{
    protected override Part[] Build()
    {
        Leaderboard = new(SLOT_MACHINE, SCRATCH_N_WIN, FOOTBALL_BETS_ALL_TIME, FOOTBALL_BETS_YESTERDAY, HORSE_RACE, PLINKO, AVIATOR, DICE);
        return Window(T("LEADERBOARD.TITLE"), 1440, 940, Leaderboard.BelowHeader());
    }

    protected override void OnAfterShow(object? param)
    {
        AudioManager.Play(SOUNDS.LIGHT_BOX);
        base.OnAfterShow(param);
    }
}
