using Tarvo.Rules.Cards;

namespace Tarvo.Rules.Batak;

/// <summary>A computer player. One plays every seat of its game.</summary>
public interface BatakAI
{
    int SelectCardToPlay(CardSet availableCards, int currentPlayer);
    int SelectTrumpToPlay(CardSet hand);
    int SelectBidToPlay(CardSet hand);
}

/// <summary>A computer player that can lay cards away.</summary>
public interface BatakDiscardAI : BatakAI
{
    int DiscardWorstCardAtHand(CardSet hand);
}
