using System.Numerics;
using Tarvo.Engine.UI;
using Tarvo.Game.Shell;
using Tarvo.Game.Tables.Batak;
using Tarvo.Game.Tables.Messages;
using Tarvo.Game.Tables.Messages.Batak;
using Tarvo.Game.Tables.Pieces;

namespace Tarvo.Tests.Game.Tables;

/// <summary>A player at a card table, and the question whether the screen shows what the referee knows.</summary>
public abstract class CardTableTest(int players = 1) : WorldTest(new(players))
{
    /// <summary>Lets the turn run out, and takes the seat back from the computer.</summary>
    protected TestPlayer MissesTurn() => Player.WaitsFor(Menus.SitBack, most: 90).Waits(0.3).Hits(Key.Enter).Waits(0.3);

    /// <summary>Holds whenever a turn is open: only then has the referee nothing left to tell.</summary>
    protected void AssertShowsTheReferee(TestPlayer player)
    {
        var game = (BatakGame)player.TableGame;
        var seat = Math.Max(0, player.Ask(() => game.Config.MyPlayerId));
        var state = player.Referee!.Snapshot(seat);
        var seats = state.Array("playerGameStates").Objects.ToList();
        int[] hand = state.Ints("ownCards") ?? [], trick = state.Ints("stack");
        var isFaceDown = seat > 0 && seats[seat - 1].Has("seeCard") && !seats[seat - 1].Bool("seeCard");
        int[] open = [.. isFaceDown ? [] : hand, .. trick, .. state.Ints("openedCards") ?? [], .. state.Ints("pairCards") ?? []];
        var views = game.Players.OrderBy(view => view.PlayerId);

        Assert.Equal(open.Distinct().Order(), player.CardsOnScreen);
        Assert.Equal(hand.Order(), player.Hand.Select(card => card.Id).Order());
        Assert.Equal(trick, game.GroundCards.Items.Select(card => card.Id));
        Assert.Equal(state.Int("trumpSuitId"), (int?)player.The<TrumpBadge>().Suit ?? -1);
        Assert.Equal(state.Int("currentPlayerId"), game.Players.Single(view => view.IsInTurn).PlayerId);
        Assert.Equal(seats.Select(one => one.Int("wonTurn")), views.Select(view => view.WinTurnCount));
        if (seats.Any(one => one.Int("wonTurn") > 0))
            Assert.Equal(seats.Select(one => one.Int("bid")), views.Select(view => view.TargetBidCount));
    }

    /// <summary>Between turns the referee may have gathered the trick already, but the hand is final after each message.</summary>
    protected void ComparesAfterEachMessage(TestPlayer player) => player.Do(() =>
    {
        List<int> trick = [];
        TableChannels.OnPlayCard.AddListener(played => Compare(() => trick.Add(played.CardId)));
        BatakChannels.OnTurnFinish.AddListener(_ => Compare(trick.Clear));
        TableChannels.OnDealCards.AddListener(_ => Compare(trick.Clear));
        BatakChannels.OnDigInCards.AddListener(_ => Compare());
        BatakChannels.OnSwapCards.AddListener(_ => Compare());
        BatakChannels.OnOpenHand.AddListener(_ => Compare());

        // What a listener throws is logged, and a logged error fails the test.
        void Compare(Action? followTrick = null)
        {
            followTrick?.Invoke();
            var game = player.TableGame;
            var hand = player.Referee!.Snapshot(game.Config.MyPlayerId).Ints("ownCards") ?? [];
            Assert.Equal(hand.Order(), player.Hand.Select(card => card.Id).Order());
            Assert.Equal(trick, game.GroundCards.Items.Where(card => card.ShowsFace).Select(card => card.Id));
        }
    });

    /// <summary>The hand lies in its order along the lower edge, and each card's corner is what the pointer meets there.</summary>
    protected static void AssertHandIsFanned(TestPlayer player)
    {
        var (hand, window) = (player.Hand, player.Engine.Screen.Size);
        Assert.Equal(hand.OrderBySuit(), hand.OrderBy(card => card.Rect.WorldPosition.X));
        foreach (var card in hand)
        {
            var corner = card.Rect.ToWorld(card.Rect.Min + new Vector2(card.ShowsFace ? 0.2f : 0.8f, 0.85f) * card.Rect.Size);
            Assert.Same(card.Object, Finder.TopAt(player.Engine, corner));
            Assert.InRange(corner.Y, 50, 0.3 * window.Y);
        }
    }
}
