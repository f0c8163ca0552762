using Tarvo.Game.Tables.Batak.Popovers;
using Tarvo.Game.Tables.Hud;
using Tarvo.Game.Tables.Messages;
using Tarvo.Game.Tables.Okey.Vuri101;
using Tarvo.Rules;
using static Tarvo.Harness.Steps.CardSteps;
using static Tarvo.Harness.Steps.TileDeals;
using static Tarvo.Rules.GAME_TYPES;

namespace Tarvo.Tests.Game.Tables;

public sealed class SpectatorTests() : TileTableTest(players: 2)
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

    [Theory]
    [InlineData(OKEY_CLASSIC)]
    [InlineData(OKEY_101)]
    public void A_spectator_sees_all_tiles_that_lie_open_and_no_rack(GAME_TYPES game)
    {
        var spectator = world.Players[1].InLobby();
        Player.JoinsTable(game).HurriesUntil(() => Referee.Seats.Sum(seat => seat.Discards.Count) > 9);
        ComparesTilesAfterEachMessage(spectator.Follows(Player).Waits(1), rack: []);

        Player.HurriesToResult();
    }

    [Theory]
    [InlineData("deal")]
    [InlineData("trump")]
    [InlineData("end of a round")]
    public void A_spectator_sees_the_same_marks_clocks_and_rounds_as_the_players(string moment)
    {
        var spectator = world.Players[1].InLobby();
        Player.DealsBestCards().JoinsTable(BIDDING);
        if (moment == "trump") Player.PlaysUntilAsked<SuitSelection>(HighBid).Waits(5);
        if (moment == "end of a round") Player.PlaysUntil(TableChannels.OnFinishRound, HighBid);

        spectator.Follows(Player).Waits(0.3);

        Assert.Equal(Seen(Player), Seen(spectator));

        static string Seen(TestPlayer player) => string.Join('\n', player.TableGame.Players.OrderBy(seat => seat.PlayerId)
            .Select(seat => $"{seat.PlayerName} {seat.DealerStatus} {seat.TrumperStatus} {seat.Photo.Ring.HasTurn}")
            .Append($"{player.Ask(() => ScoreController.Instance.RoundScores.Count)}"));
    }

    [Fact]
    public void A_set_that_has_grown_lies_in_the_same_place_for_a_spectator()
    {
        var spectator = world.Players[1].InLobby();
        string[] groups = ["R10 R11 R12", "B10 B11 B12", "R9 B9 O9", "O3 O4 O5"];
        Player.BeginsWith(OKEY_101, $"{string.Join(' ', groups)} K9 R1 R4 R7 B1 B4 B7 K1 K4 K7").Arranges([.. groups.Select(Ids)]).Waits(0.3)
            .Presses("VURI101.OPEN_RUN_SET").Waits(0.3).WaitsForTurn().Presses("VURI101.MELD").Waits(1);

        spectator.Follows(Player).Waits(1);

        Assert.Equal(Columns(Player), Columns(spectator));

        static int[] Columns(TestPlayer player) => [.. player.The<CellControllerGroup>().Groups.Select(group => group.Column)];
    }
}
