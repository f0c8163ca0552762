/*
 * Offers the four suits as tiles, with those that may not be chosen dimmed. The order of the suits
 * array ties everything together: Build makes the tiles in it, SuitBtn finds a tile by it, and
 * RequestFor turns the chosen index back into a suit.
 */
using Tarvo.Game.Tables.Messages.Batak;
using Tarvo.Rules.Cards;

namespace Tarvo.Game.Tables.Batak.Popovers;

/// <summary>Which suit is to be trump.</summary>
public sealed class SuitSelection : ChoicePopover
{
    /// <summary>In the order in which the hand is sorted.</summary>
    static readonly Suits[] suits = [Suits.SPADES, Suits.HEARTS, Suits.CLUBS, Suits.DIAMONDS];
    static readonly VectorSprite paper = Plates.Flat(Color.White, 16);

    Toggle[] suitBtns = [];

    public Toggle SuitBtn(Suits suit) => suitBtns[Array.IndexOf(suits, suit)];

    public void Show(int playTime, int totalTime, Suits[] playableSuits)
    {
        // Each tile is set anew, so nothing is left over from an earlier Show.
        foreach (var suit in suits) Offer(SuitBtn(suit), playableSuits.Contains(suit));
        Show(playTime, totalTime);
    }

    protected override BaseRequestByGameStatus RequestFor(int tileIndex) => new SelectTrumpSuitRequest(suits[tileIndex]);

    protected override Part[] Build()
    {
        suitBtns = Array.ConvertAll(suits, suit => Tile($"{suit}", Column(
            Panel(paper, Panel(SuitShapes.Of(suit)).Share(0.76f)).Sized(88, 88),
            Label(T($"BATAK.SUIT.{suit}"), 24, align: TextAlign.Center)).Gaps(6, padding: 8).Centered().Fill()).Sized(140, 156));
        return Choice(T("BATAK.SUIT.TITLE"), suitBtns, Row([.. suitBtns.Select(tile => (Part)tile)]).Gaps(12));
    }
}
