using Tarvo.Rules.Cards;

namespace Tarvo.Rules.Batak;

/// <summary>Hands out the cards of a round.</summary>
public abstract class AbstractDealer
{
    public abstract DealCardsModel Deal(Random random, int seats, int handSize, int groundCards);
}

/// <summary>The cards of a round: the hand of seat 1 first, and what lies on the table.</summary>
public sealed record DealCardsModel(CardSet[] Hands, CardSet GroundCards);
