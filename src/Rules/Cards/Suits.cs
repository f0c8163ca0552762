namespace Tarvo.Rules.Cards;

/// <summary>The suits in the order of the card ids.</summary>
public enum Suits
{
    CLUBS = 0,
    HEARTS = 1,
    SPADES = 2,
    DIAMONDS = 3,
}
