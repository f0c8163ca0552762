using static Tarvo.Protocol.Names.FOOTBALL_BET_TYPE;

namespace Tarvo.Harness.Scenes;

sealed class FootballScenes : IScenes
{
    public IEnumerable<Scene> All =>
    [
        new("FootballBets", player => player.OpensMiniGame(MiniGameTypes.FOOTBALL_BETS)),
        new("FootballBets-confirm", player => player.OpensFixtures().PressesOutcome(0, HOME)),
        new("FootballBets-unasked",
            player => player.OpensFixtures().PressesOutcome(0, HOME).Presses("CheckBox").Presses("ARE_YOU_SURE.YES").Waits(1)),
        new("FootballBets-kick", player => player.OpensFixtures().Presses("FOOTBALL_BETS.TOP_BETS").Backs(2, HOME)) { Rest = 0 },
        new("FootballBets-troubles", player => player.OpensFixtures().Backs(0, AWAY).Backs(3, HOME, DRAW)
            .HearsOf(1, MATCH_STATE.CANCELED).HearsOf(2, MATCH_STATE.DELAYED_BEFORE_STARTED).Idles(TimeSpan.FromMinutes(17))),
        new("FootballBets-no-bets", player => player.OpensFixtures().Presses("FOOTBALL_BETS.MY_BETS")),
        new("FootballBets-my-bets", player => player.OpensFixtures().Backs(0, HOME, DRAW, AWAY).Backs(1, DRAW).Backs(2, AWAY).Backs(4, HOME)
            .HearsOf(2, MATCH_STATE.CANCELED).Idles(TimeSpan.FromMinutes(42)).Presses("FOOTBALL_BETS.MY_BETS")),
    ];
}
