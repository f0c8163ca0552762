using Tarvo.Game.Tables.Pieces;
using Tarvo.Game.Tables.Placements;
using Tarvo.Game.Tables.Seats;

namespace Tarvo.Game.Tables.Batak;

/// <summary>Deals the cards of the middle, then one card to each seat, round after round.</summary>
public sealed class BatakCardDealer(Deck digIn, Deck deal, IReadOnlyList<PlayerActor> players, CardSource getCard)
    : CardDealer(deal, players, getCard)
{
    public override void Deal(Vector2 dealPosition, bool isImmediately)
    {
        base.Deal(dealPosition, isImmediately);
        if (isImmediately)
        {
            Reset();
            digIn.Sort(isImmediately: true);
            Hand.Sort(isImmediately: true);
            IsDealCardReady = true;
            return;
        }
        AudioManager.Play(SOUNDS.CARD_SPLITTING);
        Start(DealRoutine());
    }

    IEnumerator<Wait> DealRoutine()
    {
        for (var i = 0; i < digIn.Count; i++) Show(digIn, i);
        var isSpectator = Hand.Count == 0;
        var rounds = !isSpectator ? Hand.Count : Players.Count == 3 ? 16 : 13;
        for (var round = 0; round < rounds; round++)
        {
            if (!isSpectator) Show(Hand, round);
            foreach (var (place, player) in Players.Index())
            {
                if (!player.IsItMe) Send(player, delay: Motion.NextCard * place / Players.Count);
            }
            yield return Wait.Seconds(Motion.NextCard);
        }
        IsDealCardReady = true;
    }

    /// <summary>Lets one more card of a deck fly in; those before it make room.</summary>
    void Show(Deck deck, int index)
    {
        var cards = deck.Items;
        LeaveDealer(cards[index]);
        deck.Sort(cards[(index + 1)..], [], isImmediately: false);
    }

    void Send(PlayerActor player, double delay)
    {
        var card = GetCard(CardActor.CARD_BACK);
        LeaveDealer(card);
        card.MoveCard(new MoveArgs(player.PlayCardPlacement.Position, 0.5f, new(0, 180, -80))
        {
            AnimTime = Motion.Deal,
            DelayBeforeStart = delay,
            FadeoutAlpha = 0,
            IsDeactiveOnComplete = true,
        });
    }

    /// <summary>A card starts small, askew and face down, so that it turns as it flies.</summary>
    void LeaveDealer(CardActor card)
    {
        card.StartPlacement = new VirtualGamePlacement(DealPosition, 0.5f, new(0, 180, 70));
        card.IsOnScreen = true;
    }
}
