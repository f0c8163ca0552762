using Tarvo.Protocol;
using Tarvo.Rules.Cards;
using static Tarvo.Rules.TableEvent;

namespace Tarvo.Rules.Batak;

/// <summary>What the games of the Batak family tell their table.</summary>
static class BatakMessages
{
    public static TableEvent StartNewRound(int starter, int extraRounds) => ToAll(STARTING_NEW_ROUND, new SFSObject()
        .PutInt("starterPlayerId", starter)
        .PutInt("extraRoundNumber", extraRounds));

    public static TableEvent DealCards(int seat, int[] cards) => To(seat, DEAL_CARDS, new SFSObject()
        .PutInts("cards", cards)
        .PutInt("playerId", seat));

    public static TableEvent AvailableMoves(int seat, AvailableMovesModel moves) =>
        To(seat, AVAILABLE_MOVES, moves.ToSFSObject());

    public static TableEvent SelectBid(int bid, int seat, int next, IEnumerable<BatakPlayer> players) => ToAll(SELECT_BID, new SFSObject()
        .PutInt("bid", bid)
        .PutInt("currentPlayerId", seat)
        .PutInt("nextPlayerId", next)
        .PutArray("playersBids", players.Select(player => new SFSObject()
            .PutInt("playerId", player.PlayerId)
            .PutInt("bid", player.Bid)).ToSFSArray())
        .PutInt("nextStateTimer", 0));

    public static TableEvent SelectTrumpSuit(int suit, int seat) => ToAll(SELECT_TRUMP_SUIT, new SFSObject()
        .PutInt("suitId", suit)
        .PutInt("currentPlayerId", seat)
        .PutInt("nextPlayerId", seat));

    public static TableEvent OpenHand(BatakPlayer opener) => ToAll(OPEN_HAND, new SFSObject()
        .PutInt("playerId", opener.PlayerId)
        .PutInts("cards", opener.Hand.ToArray()));

    public static TableEvent PairHand(BatakPlayer partner, BatakPlayer receiver) => To(receiver.PlayerId, OPEN_PAIR_HAND, new SFSObject()
        .PutInts("cards", partner.Hand.ToArray()));

    /// <summary>Everybody sees what is taken up, only the seat itself what it lays away.</summary>
    public static IEnumerable<TableEvent> DigInCards(int seat, CardSet taken, CardSet laidAway)
    {
        yield return new(DIG_IN_CARDS, DigIn(laidAway), Audience.Only(seat));
        yield return new(DIG_IN_CARDS, DigIn(default), Audience.AllBut(seat));

        SFSObject DigIn(CardSet old) => new SFSObject()
            .PutInts("newCards", taken.ToArray())
            .PutInts("oldCards", old.ToArray())
            .PutInt("playerId", seat);
    }

    /// <summary>Cards that went between two other seats are shown as backs. Viewer 0 is a spectator.</summary>
    public static TableEvent SwapCards(int viewer, int perpetrator, int next,
        IEnumerable<(int Victim, CardSet Given, CardSet Taken)> swaps) =>
        To(viewer, SWAP_CARDS, new SFSObject()
            .PutInt("nextPlayer", next)
            .PutArray("swapCardList", swaps.Select(swap =>
            {
                var isOpen = viewer == perpetrator || viewer == swap.Victim;
                return new SFSObject()
                    .PutInt("perpetratorId", perpetrator)
                    .PutInt("victimId", swap.Victim)
                    .PutInts("takenCards", isOpen ? swap.Taken.ToArray() : Backs(swap.Taken.Count))
                    .PutInts("givenCards", isOpen ? swap.Given.ToArray() : Backs(swap.Given.Count));
            }).ToSFSArray()));

    public static int[] Backs(int count) => [.. Enumerable.Repeat(-1, count)];

    public static TableEvent PlayCard(int card, int seat, int next) => ToAll(PLAY_CARD, new SFSObject()
        .PutInt("cardId", card)
        .PutInt("currentPlayerId", seat)
        .PutInt("nextPlayerId", next));

    public static TableEvent FirstSpade() => ToAll(FIRST_SPADE, new SFSObject());

    public static TableEvent TurnFinish(int winner, int points) => ToAll(TURN_FINISH, new SFSObject()
        .PutInt("turnWinner", winner)
        .PutInt("turnWinnerPoints", points));

    public static TableEvent MovePot(int seat) => ToAll(MOVE_POT, new SFSObject()
        .PutInt("pid", seat)
        .PutBool("b", true));
}
