using Tarvo.Engine.UI;
using Tarvo.Game.Shell;
using Tarvo.Game.Sounds;
using Tarvo.Game.Tables.Messages;
using Tarvo.Game.Tables.Screens;
using Tarvo.Rules;
using static Tarvo.Harness.Steps.CardSteps;

namespace Tarvo.Tests.Game.Tables;

/// <summary>Two people at one table; the computer has the other seats.</summary>
public sealed class RoundTests() : WorldTest(new(players: 2))
{
    [Theory]
    [InlineData(GAME_TYPES.SOLO)]
    [InlineData(GAME_TYPES.SPADES)]
    [InlineData(GAME_TYPES.OKEY_CLASSIC)]
    [InlineData(GAME_TYPES.OKEY_101)]
    public void Who_is_cut_off_in_mid_game_comes_back_to_the_same_cards_and_both_see_the_same_result(GAME_TYPES game)
    {
        var (ada, eve) = (world.Players[0], world.Players[1]);
        eve.SitsDown(game);
        ada.JoinsTable(game);
        var played = 0;
        ada.Do(() => TableChannels.OnPlayCard.AddListener(_ => played++));

        ada.HurriesUntil(() => played == 10);
        var hand = HandOf(ada.Waits(0.5));
        Assert.Equal(hand, HandOf(ada.DropsAndReturns()));

        ada.HurriesToEnd();
        world.Until(() => ada.Sees(Menus.GameResult) && eve.Sees(Menus.GameResult));
        Assert.NotEmpty(TotalsOf(ada));
        Assert.Equal(TotalsOf(ada), TotalsOf(eve));
    }

    [Fact]
    public void A_player_who_returns_during_the_last_trick_sees_the_result()
    {
        var ada = world.Player.JoinsTable(GAME_TYPES.SOLO);

        ada.HurriesUntil(() => ada.Referee.IsFinished).DropsAndReturns();

        ada.WaitsFor(Menus.GameResult, most: 5);
    }

    [Theory]
    [InlineData(GAME_TYPES.SPADES)]
    [InlineData(GAME_TYPES.OKEY_CLASSIC)]
    [InlineData(GAME_TYPES.OKEY_101)]
    public void Who_comes_between_two_rounds_sees_the_same_result_as_those_who_were_there(GAME_TYPES game)
    {
        var (ada, eve) = (world.Players[0], world.Players[1].InLobby());
        var seen = TotalsOf(ada.JoinsTable(game).HurriesToResult().Waits(1.5));

        foreach (var newcomer in (TestPlayer[])[ada.DropsAndReturns(), eve.Follows(ada)])
        {
            Assert.Equal(seen, TotalsOf(newcomer.WaitsFor(Menus.GameResult, most: 1).Waits(1)));
            Assert.Contains(Enumerable.Range(2, 4), seconds => newcomer.Reads("ROUND_RESULT.ROUND_START", seconds));
        }
        world.Until(() => !ada.Sees(Menus.GameResult) && !eve.Sees(Menus.GameResult), most: 8);
    }

    [Fact]
    public void The_clock_does_not_tick_for_a_partner_whose_open_hand_is_played()
    {
        var (ada, ben) = (world.Players[0], world.Players[1]);
        ada.InLobby().Befriends(ben.InLobby()).SitsDown(GAME_TYPES.PAIRED);
        ben.SitsDown(GAME_TYPES.PAIRED);
        var bensSeat = ada.DealsBestCards().WaitsForGame().TableGame.Players[2].PlayerId;

        ada.PlaysUntil(() => ada.HasCardToPlay && ada.TableGame.CurrentPlayerId == bensSeat, HighBid).Waits(12);

        Assert.Contains(SOUNDS.TIMER, ada.Ask(() => AudioManager.Looping));
        Assert.DoesNotContain(SOUNDS.TIMER, ben.Ask(() => AudioManager.Looping));
    }

    [Fact]
    public void A_turn_that_began_while_the_window_stood_still_ends_at_the_same_time_for_everybody()
    {
        var (ada, eve) = (world.Players[0], world.Players[1]);
        eve.SitsDown(GAME_TYPES.SOLO);
        ada.JoinsTable(GAME_TYPES.SOLO).HurriesUntil(() => eve.HasMove);

        eve.MakesMove().StandsStill(3);

        var ring = eve.SeatOf(ada).Photo.Ring;
        Assert.True(ada.HasMove && ring.HasTurn);
        Assert.Equal(ada.SeatOf(ada).Photo.Ring.TurnLeft, ring.TurnLeft, tolerance: 0.2);
    }

    static int[] HandOf(TestPlayer player) => [.. player.Hand.Select(card => card.Id).Order()];

    static string[] TotalsOf(TestPlayer player) => [.. player.The<GameResultMenu>().Object.AllInChildren<Label>()
        .Where(label => label.Object.Name == "Total").Select(label => label.Text)];
}
