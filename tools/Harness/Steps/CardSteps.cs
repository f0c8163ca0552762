using System.Runtime.CompilerServices;
using Tarvo.Game.Server.Bus;
using Tarvo.Game.Tables;
using Tarvo.Game.Tables.Batak.Popovers;
using Tarvo.Game.Tables.Pieces;
using Tarvo.Game.Tables.Slots;
using Tarvo.LocalServer.Tables;
using Tarvo.Rules.Batak;
using Tarvo.Rules.Cards;

namespace Tarvo.Harness.Steps;

/// <summary>Plays any game of the Batak family, online or against the computer, with the pointer alone.</summary>
public static class CardSteps
{
    /// <summary>A bid that the computer players leave to the player.</summary>
    public const int HighBid = 12;

    extension(TestPlayer player)
    {
        public TurnBasedGame? TableGame => player.Ask(() => GameManager.CurrentGame);

        /// <summary>Whether the table waits for this player.</summary>
        public bool HasMove => player.TableGame?.CurrentAvailableMoves != null;

        public List<CardActor> Hand => player.TableGame!.DealCards.Items;

        public bool HasCardToPlay => player.TableGame?.IsMoveAllowed(TurnBasedGameMoves.PLAY_CARD) == true;

        /// <summary>The cards whose faces can be seen, by id.</summary>
        public int[] CardsOnScreen =>
            [.. player.All<CardActor>().Where(card => card is { IsOnScreen: true, ShowsFace: true }).Select(card => card.Id).Order()];

        /// <summary>The cards that answer the pointer now, from left to right.</summary>
        public List<CardActor> OfferedCards =>
            [.. player.All<CardActor>().Where(card => card.CanPlay).OrderBy(card => card.Rect.WorldPosition.X)];

        public bool IsAsked<TPopover>() where TPopover : Component => player.All<TPopover>().Any();

        /// <summary>From now on one seat is dealt a winning hand: the player's, or the one so many places after it.</summary>
        public TestPlayer DealsBestCards(int toSeatAfter = 0) => player.StacksDeck(toSeatAfter, trumpBonus: 5);

        /// <summary>All thirteen spades: where they are trumps, even a bid of every trick is made.</summary>
        public TestPlayer DealsAllTrumps(int toSeatAfter = 0) => player.StacksDeck(toSeatAfter, trumpBonus: 13);

        TestPlayer StacksDeck(int toSeatAfter, int trumpBonus)
        {
            player.World.Server.Get<GameTables>().Dealer =
                new StackedDeck(() => player.OnServer.Room!.SeatOf(player.OnServer) + toSeatAfter, trumpBonus);
            return player;
        }

        /// <summary>Answers what the table asks now.</summary>
        /// <param name="bid">Made if it is on offer; otherwise the player passes, or bids 3 where everybody must bid.</param>
        public TestPlayer MakesMove(int bid = 0)
        {
            if (player.TableGame is Game.Tables.Okey.OkeyGame) return player.MakesTileMove();
            if (player.IsAsked<BidSelection>()) return player.Bids(bid);
            if (player.IsAsked<SuitSelection>()) return player.Presses($"{player.LongestSuit}").Presses("OKAY_BTN");
            if (player.IsAsked<BidBlindNilSelection>()) return player.Presses("BATAK.BLIND_NIL.SEE_CARDS");
            if (player.IsAsked<DiginCardSelectionPopover>()) return player.FillsSlots().Presses("BATAK.DIG_IN.CONFIRM");
            if (player.IsAsked<SwapCardSelectionPopover>()) return player.FillsSlots().Presses("BATAK.SWAP.CONFIRM");
            var card = player.OfferedCards[0];
            return card.Id % 2 == 0 ? player.ClicksTwice(card) : player.DragsToTable(card);
        }

        public TestPlayer ClicksTwice(CardActor card)
        {
            var place = player.PlaceOf(card);
            return player.PressesAt(place).PressesAt(place);
        }

        public TestPlayer DragsToTable(CardActor card) => player.Drags(player.PlaceOf(card), player.Engine.Screen.Size / 2);

        /// <summary>Clicks cards, from the right of the hand, until the open popover has all that it wants.</summary>
        public TestPlayer FillsSlots(int most = int.MaxValue)
        {
            var empty = player.All<SlotController>().Sum(grid => grid.Slots.Count(slot => slot.IsEmpty));
            var inHand = player.OfferedCards.Where(card => player.All<SlotController>().All(grid => grid.GetSlot(card) == null));
            foreach (var card in inHand.TakeLast(Math.Min(empty, most)).ToList()) player.Presses(card);
            return player;
        }

        /// <summary>Makes every move that comes up until the condition holds.</summary>
        public TestPlayer PlaysUntil(Func<bool> condition, int bid = 0, [CallerArgumentExpression(nameof(condition))] string what = "")
        {
            const int mostMoves = 2000;
            for (var moves = 0; moves < mostMoves; moves++)
            {
                player.World.Until(() => condition() || player.HasMove, most: 200, what);
                if (condition()) return player;
                player.MakesMove(bid);
            }
            throw new TimeoutException($"{what}: not after {mostMoves} moves.\n{player}");
        }

        public TestPlayer PlaysUntil<T>(Channel<T> message, int bid = 0)
        {
            var hasCome = false;
            return player.Do(() => message.AddListener(_ => hasCome = true)).PlaysUntil(() => hasCome, bid, typeof(T).Name);
        }

        /// <summary>Up to a turn, after the first trick, at which others have played and not every card will do.</summary>
        public TestPlayer PlaysUntilFollowing() => player.Plays(cards: 1)
            .PlaysUntil(() => player.HasCardToPlay && player.TableGame!.GroundCards!.Count > 0
                && player.Hand.Exists(card => !card.CanPlay));

        public TestPlayer PlaysUntilAsked<TPopover>(int bid = 0) where TPopover : Component =>
            player.PlaysUntil(player.IsAsked<TPopover>, bid);

        /// <summary>Plays this many cards, and stops when it is the player's turn for the next.</summary>
        public TestPlayer Plays(int cards, int bid = 0)
        {
            for (var played = 0; played < cards; played++) player.PlaysUntil(() => player.HasCardToPlay, bid).MakesMove();
            return player.PlaysUntil(() => player.HasCardToPlay, bid);
        }

        Suits LongestSuit => (Suits)player.CardsOnScreen.CountBy(Card.getSuitIdOfCard).MaxBy(suit => suit.Value).Key;

        TestPlayer Bids(int bid)
        {
            var popover = player.The<BidSelection>();
            if (popover.BidBtn(bid) is { Interactable: true, Object.ActiveSelf: true } tile && bid > 0)
                return player.Presses(tile).Presses("OKAY_BTN");
            if (popover.PassBtn.Object.ActiveSelf) return player.Presses(popover.PassBtn);
            return player.Presses(popover.BidBtn(3)).Presses("OKAY_BTN");
        }
    }

    public sealed class StackedDeck(Func<int> luckySeat, int trumpBonus) : AbstractDealer
    {
        public override DealCardsModel Deal(Random random, int seats, int handSize, int groundCards)
        {
            var cards = Enumerable.Range(0, 52)
                .OrderByDescending(card => Card.cardValue(card) + (Card.IsCardTrump(card, (int)Suits.SPADES) ? trumpBonus : 0)).ToArray();
            random.Shuffle(cards.AsSpan(handSize));
            var hands = cards.Chunk(handSize).Select(hand => CardSet.Of(hand)).ToArray();
            var lucky = (luckySeat() - 1) % seats;
            (hands[0], hands[lucky]) = (hands[lucky], hands[0]);
            return new(hands[..seats], hands.ElementAtOrDefault(seats));
        }
    }
}
