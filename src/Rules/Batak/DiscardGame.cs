using Tarvo.Protocol;
using Tarvo.Rules.Cards;

namespace Tarvo.Rules.Batak;

/// <summary>Three players. The contract winner lays four cards away and takes up the four on the table.</summary>
public class DiscardGame(TableRules rules, Random random, AbstractDealer? dealer = null) : BiddingGame(rules, random, dealer)
{
    public override GAME_TYPES GameType => GAME_TYPES.DISCARD;
    public override int SeatCount => 3;
    public override int MinBid => 8;
    public override bool IsGivingAway => Moves.DigInCard || Moves.SwapCard;
    protected override int GroundCardNumber => 4;
    protected override int LeastHandsToBeTaken => 2;
    protected override bool CanTrumpBeLed => true;

    protected override BatakAI CreateComputer() => new DiscardAIv3(this);

    protected override AvailableMovesModel MovesOf(BatakPlayer player) => TrumpSuit != None && PlayedCards.IsEmpty
        ? new AvailableMovesModel(player.PlayerId) { DigInCard = true }
        : base.MovesOf(player);

    protected override void Move(string command, SFSObject parameters)
    {
        if (command == DIG_IN_CARDS) DigInCards(parameters.NeedInts("digInCards"), IsTimeOver(parameters));
        else base.Move(command, parameters);
    }

    /// <summary>Whether the computer adds the cards that the player hasn't chosen yet.</summary>
    protected static bool IsTimeOver(SFSObject parameters) => parameters.Bool("timeIsOver");

    /// <summary>The cards come from the hand as it was before the ground cards. They count as played, so a round ends at 52.</summary>
    void DigInCards(int[] cards, bool isTimeOver)
    {
        if (!Moves.DigInCard) throw new IllegalMoveException("player can not dig in cards");
        var player = CurrentPlayer;
        foreach (var card in cards)
        {
            if (!player.Hand.Has(card)) throw new IllegalMoveException($"Player does not have for digging cardId :{card}");
        }
        if (isTimeOver) cards = AddWorstCards(cards);
        var laidAway = CardSet.Of(cards);
        if (cards.Length != GroundCardNumber || laidAway.Count != GroundCardNumber)
            throw new IllegalMoveException($"groundCardSize is not equal to {GroundCardNumber}");

        var taken = GroundCards;
        player.Hand = player.Hand - laidAway | taken;
        GroundCards = laidAway;
        PlayedCards |= laidAway;
        foreach (var message in BatakMessages.DigInCards(player.PlayerId, taken, laidAway)) Tell(message);
        Offer(player.PlayerId);
    }

    /// <summary>Judges cards that a seat claims to lay away: 1 when it can, -1 when it is another number of cards, else 0.</summary>
    public int IsHackingDigIn(int[] cards, int seat)
    {
        if (PlayedCards.Any) return 0;
        if (cards.Length != GroundCardNumber) return -1;
        return Array.TrueForAll(cards, Player(seat).Hand.Has) ? 1 : 0;
    }

    public override TableMove ComputerMove() =>
        Moves.DigInCard ? new(DIG_IN_CARDS, new SFSObject().PutInts("digInCards", AddWorstCards([]))) : base.ComputerMove();

    int[] AddWorstCards(int[] chosen)
    {
        List<int> cards = [.. chosen];
        var hand = CurrentPlayer.Hand - CardSet.Of(chosen);
        while (cards.Count < GroundCardNumber)
        {
            cards.Add(((BatakDiscardAI)Computer).DiscardWorstCardAtHand(hand));
            hand -= cards[^1];
        }
        return [.. cards];
    }
}
