using Tarvo.Rules.Cards;

namespace Tarvo.Game.Tables.Messages.Batak;

public sealed class AvailableMovesViewModel(SFSObject o) : BaseOfAvailableMovesViewModel(o)
{
    readonly bool canDigInCard = o.Bool("digInCard");

    public AvailableMovesViewModel() : this(new()) { }

    /// <summary>The cards that the player may play now.</summary>
    public int[] Cards { get; init; } = o.Ints("playableCards") ?? [];
    public bool CanPlayCard => Cards.Length > 0;

    public int[] AvailableBids { get; init; } = o.Ints("availableBids") ?? [];
    public bool CanSelectBid => AvailableBids.Length > 0;
    public bool IsPassableBid { get; init; } = true;

    /// <summary>Blind nil is offered before the cards are seen.</summary>
    public readonly bool CanSelectBidBlindNil = o.Bool("canSelectBidBlindNil");

    public Suits[] AvailableSuits { get; init; } = o.Bool("canSelectSuit") ? [Suits.CLUBS, Suits.DIAMONDS, Suits.HEARTS, Suits.SPADES] : [];
    public bool CanSelectSuit => AvailableSuits.Length > 0;

    /// <summary>A lesson may allow only these cards to be laid away; none for all.</summary>
    public int[]? DiggableCards { get; init; }
    public bool CanDigInCard => canDigInCard || DiggableCards != null;
    public bool CanSelectForDigIn(int card) => DiggableCards == null || DiggableCards.Contains(card);

    public bool CanSwap { get; init; } = o.Bool("swapCard");

    /// <summary>How many cards each of these seats gets from the player.</summary>
    public IReadOnlyDictionary<int, int> VictimsCardCount { get; init; } = o.BySeat("victimCards", "cardNumber");

    public override string ToString() => $"""
        {base.ToString()}
        Cards: {string.Join(",", Cards)}
        AvailableBids: {string.Join(",", AvailableBids)}
        CanSelectSuit: {CanSelectSuit}
        CanSelectBidBlindNil: {CanSelectBidBlindNil}
        CanDigInCard: {CanDigInCard}
        CanSwap: {CanSwap}
        """;
}
