using Tarvo.Game.Shell;
using Tarvo.Game.Tables.Batak.Popovers;
using Tarvo.Game.Tables.Hud;
using Tarvo.Game.Tables.Messages;
using Tarvo.Rules;
using static Tarvo.Harness.Steps.CardSteps;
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

    [Fact]
    public void A_spectator_whose_connection_breaks_is_brought_back_to_the_table()
    {
        var spectator = world.Players[1].InLobby();
        spectator.Follows(Player.JoinsTable(SOLO)).Waits(1);

        world.Network.Links[0].Drop();
        spectator.WaitsFor(Menus.Reconnect);
        world.Until(() => !spectator.Sees(Menus.Reconnect));

        Assert.Contains(spectator.WaitsFor(Menus.GameTable).Waits(0.5).OnServer, Player.OnServer.Room!.Players);
    }

    [Fact]
    public void A_spectator_who_has_left_is_not_brought_back_when_the_connection_breaks_before_the_answer()
    {
        var spectator = world.Players[1].InLobby();
        spectator.Follows(Player.JoinsTable(SOLO)).Waits(1);

        world.Network.Delay = 100;
        spectator.AsksToLeave().Waits(1);
        world.Network.Links[0].Drop();
        world.Network.Delay = 0;

        Assert.False(spectator.WaitsFor(Menus.MainLobby).Waits(2).IsAtTable);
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
}
