/*
 * Ties each football command to the model built from its reply, and lets the machine hear through
 * the echo that a bet was sent.
 */
namespace Tarvo.Game.MiniGames.FootballBets;

public static class FootballBetsChannels
{
    public static readonly Channel<FootballBetsConfigViewModel> OnFootballBetsConfig =
        new(ServerZoneCmds.GET_FOOTBALL_BETS_CONFIG, o => new(o));
    public static readonly Channel<FootballBetsResponseViewModel> OnRunFootballBet = new(ServerZoneCmds.MAKE_FOOTBALL_BET, o => new(o));
    public static readonly Echo<FootballBetsPlayRequest> OnFootballBetsPlayRequest = new(ServerZoneCmds.MAKE_FOOTBALL_BET);
}
