/*
 * Holds the options of one seat, which MovesOf in BatakBase fills in and ToSFSObject turns into
 * the message for the client.
 */
using Tarvo.Protocol;
using Tarvo.Rules.Cards;

namespace Tarvo.Rules.Batak;

/// <summary>What may be done now, and with whose cards.</summary>
public sealed record AvailableMovesModel(int CurrentPlayerId)
{
    public CardSet Cards { get; init; }
    /// <summary>
    /// In ascending order: ComputerMove takes the last one that is not above its wish, else the
    /// first.
    /// </summary>
    public int[] Bids { get; init; } = [];
    public bool SelectTrumpSuit { get; init; }
    public bool SelectBidBlindNil { get; init; }
    public bool DigInCard { get; init; }

    /// <summary>The seats that get cards in a swap, and how many each.</summary>
    public IReadOnlyDictionary<int, int>? Victims { get; init; }

    public bool SwapCard => Victims != null;
    /// <summary>
    /// When false, SeatToMove is 0 and nobody has to act, so a new kind of move must be added here
    /// too.
    /// </summary>
    public bool Any => Cards.Any || Bids.Length > 0 || SelectTrumpSuit || SelectBidBlindNil || DigInCard || SwapCard;

    /// <summary>
    /// Without a swap, the victims go out as an empty array.
    /// </summary>
    public SFSObject ToSFSObject() => new SFSObject()
        .PutInts("playableCards", Cards.ToArray())
        .PutInts("availableBids", Bids)
        .PutBool("canSelectSuit", SelectTrumpSuit)
        .PutBool("canSelectBidBlindNil", SelectBidBlindNil)
        .PutInt("currentPlayerId", CurrentPlayerId)
        .PutBool("digInCard", DigInCard)
        .PutBool("swapCard", SwapCard)
        .PutArray("victimCards", (Victims ?? new Dictionary<int, int>())
            .Select(victim => new SFSObject().PutInt("playerId", victim.Key).PutInt("cardNumber", victim.Value)).ToSFSArray());
}
