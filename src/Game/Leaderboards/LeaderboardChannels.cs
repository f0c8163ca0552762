/*
 * Turns the server's SET_LEADER_BOARD messages into SetLeaderBoardViewModel objects for their
 * listeners.
 */
namespace Tarvo.Game.Leaderboards;

public static class LeaderboardChannels
{
    public static readonly Channel<SetLeaderBoardViewModel> OnSetLeaderBoard = new(ServerZoneCmds.SET_LEADER_BOARD, o => new(o));
}
