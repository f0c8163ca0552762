/*
 * Animates the deals of Pişti and keeps the count on the stock in step with them. PistiGame sets
 * IsFirstDeal and CardsLeft before Deal, which starts DealRoutine. The routine draws cards from
 * lazy packets, so a card moves only when it is asked for, and sets IsDealCardReady after the last
 * one.
 */
using Tarvo.Game.Tables.Pieces;
using Tarvo.Game.Tables.Seats;
using static Tarvo.Game.Tables.Pisti.PistiInspectorElements;

namespace Tarvo.Game.Tables.Pisti;

/// <summary>Deals from the stock: at a round's start four cards to the pile, and each time four to every seat.</summary>
public sealed class PistiCardDealer(PistiGame game, PistiInspectorElements table) : CardDealer(game.DealCards, game.Players, game.GetCard)
{
    public const int DEFAULT_DECK_COUNT = 52;

    /// <summary>
    /// With four seats CardsLeft runs 52, 32, 16, 0: the cap of 48 in CountDeal takes off the
    /// ground cards on the first deal and changes nothing on later ones.
    /// </summary>
    const int FIRST_GROUND_CARD_COUNT = 4, DEAL_CARD_FOR_PLAYER = 4;
    const double NextCard = 2 * Motion.NextCard;

    /// <summary>
    /// Set as well when a game is restored, since the pile must then be laid out again.
    /// </summary>
    public bool IsFirstDeal { get; set; }

    /// <summary>What the stock holds once this deal is over.</summary>
    public int CardsLeft { get; set; }

    /// <summary>Takes the next deal off the stock.</summary>
    public void CountDeal() =>
        CardsLeft = Math.Min(CardsLeft, DEFAULT_DECK_COUNT - FIRST_GROUND_CARD_COUNT) - Players.Count * DEAL_CARD_FOR_PLAYER;

    public override void Deal(Vector2 dealPosition, bool isImmediately)
    {
        base.Deal(dealPosition, isImmediately);
        Start(DealRoutine(isImmediately));
    }

    IEnumerator<Wait> DealRoutine(bool isImmediately)
    {
        List<IEnumerable<CardActor>> packets = IsFirstDeal ? [DealGround(isImmediately)] : [];
        // An immediate deal leaves out the other seats, whose cards are only backs that fly away.
        packets.AddRange(Players.Where(seat => seat.IsItMe || !isImmediately)
            .Select(seat => seat.IsItMe ? DealHand(isImmediately) : DealTo(seat)));
        foreach (var packet in packets)
        {
            if (!isImmediately) AudioManager.Play(SOUNDS.PISTI_DEAL);
            foreach (var card in packet)
            {
                card.IsOnScreen = true;
                table.DeckCount--;
                if (!isImmediately) yield return Wait.Seconds(NextCard);
            }
        }
        // Settles the count, as an immediate deal has not counted the cards of the other seats.
        table.DeckCount = CardsLeft;
        IsDealCardReady = true;
    }

    IEnumerable<CardActor> DealGround(bool isImmediately)
    {
        // This is at least 16 degrees away from any roll, so the first tilt is never adjusted.
        var tilt = PistiGame.FirstAngle;
        foreach (var card in game.GroundCards!.Items)
        {
            tilt = PistiGame.GetRandomAngle(tilt);
            game.SetCardsSibling();
            card.MoveCard(new MoveArgs(GroundPlacement)
            {
                ToRotation = new(0, card.IsCardSeenBack ? 180 : 0, tilt),
                AnimTime = isImmediately ? 0 : Motion.Deal,
            });
            yield return card;
        }
    }

    IEnumerable<CardActor> DealHand(bool isImmediately)
    {
        var cards = Hand.Items;
        foreach (var (index, card) in cards.Index())
        {
            // The first list names the cards still to come: for a hand of four it holds 3, 2, 1
            // and then none.
            Hand.Sort(cards[(index + 1)..], [], isImmediately);
            yield return card;
        }
    }

    IEnumerable<CardActor> DealTo(PlayerActor seat)
    {
        for (var i = 0; i < DEAL_CARD_FOR_PLAYER; i++)
        {
            var card = GetCard(CardActor.CARD_BACK);
            card.StartPlacement = DealTableDeckPlacement;
            card.FlyAway(seat.PlayCardPlacement, Motion.Deal);
            yield return card;
        }
    }
}
