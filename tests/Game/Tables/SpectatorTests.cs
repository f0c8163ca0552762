using Tarvo.Game.Tables.Messages;
using Tarvo.Rules;
using static Tarvo.Harness.Steps.CardSteps;
using static Tarvo.Rules.GAME_TYPES;

namespace Tarvo.Tests.Game.Tables;

public sealed class SpectatorTests() : CardTableTest(players: 2)
{
    [Theory]
    [InlineData(PAIRED)]
    [InlineData(GAME358)]
    [InlineData(SPADES)]
    public void A_spectator_who_joins_in_mid_trick_follows_the_game_into_the_next_round(GAME_TYPES game)
    {
        var spectator = world.Players[1].InLobby();
        spectator.Follows(Player.DealsBestCards(toSeatAfter: 2).JoinsTable(game).PlaysUntil(TableChannels.OnPlayCard).Waits(0.9));
        var (isNewTurn, turns) = (false, 0);
        spectator.Do(() => TableChannels.OnTurnStart.AddListener(_ => isNewTurn = true));

        Player.PlaysUntil(() =>
        {
            if (isNewTurn) AssertShowsTheReferee(spectator);
            (turns, isNewTurn) = (turns + (isNewTurn ? 1 : 0), false);
            return turns > 70;
        });
    }
}
