/*
 * Plays round after round at a card table, with one hand for the user. OnStart lays the opening
 * cards, deals and starts Play, the loop that lets the others play and waits for the user's card.
 * Clicks and drags reach Choose, Lift, Drop and Throw at any time; they meet Play in thrown, which
 * Throw sets and Play clears. A played card moves from held to trick, and TakeTrick clears the
 * table.
 */
using System.Numerics;
using Material.Icons;
using Tarvo.Engine.Tweens;
using Tarvo.Game.Look;
using Tarvo.Game.Sounds;
using Tarvo.Rules.Cards;

namespace Tarvo.Game.Gallery;

/// <summary>A card table as the design page shows it. The hand is dealt; cards can be picked up, dropped and thrown, and the others answer.</summary>
[Entry("Batak masası", Shelf.Screens, MaterialIconKind.CardsPlaying, Place = 2)]
public sealed partial class TableBatakPage : TablePage
{
    /// <summary>Where the players sit and where their cards lie, seen from the middle of the table.</summary>
    record Side(Vector2 Home, Vector2 Place, float Turn);

    static readonly Side
        up = new(new(0, 350), new(-4, 86), 4),
        right = new(new(730, 150), new(126, 21), -12),
        down = new(new(0, -600), new(-1, -45), -3),
        left = new(new(-730, 150), new(-130, 30), 9);

    static readonly Vector2 heldSize = Cards.Size(190), playedSize = Cards.Size(140);
    static readonly Vector2 packPlace = new(-420, 430);

    readonly List<PlayingCard> held = [], trick = [];
    /// <summary>
    /// What the others will play. It never contains a card from held: NextCard fills it without
    /// them, held only shrinks between deals, and Deal empties it.
    /// </summary>
    readonly Queue<int> pack = new();
    /// <summary>
    /// The chosen card stands raised in the hand and goes on a second click. The thrown one is the
    /// user's card for the current or the coming trick; while it is set, no other can be thrown.
    /// </summary>
    PlayingCard? chosen, thrown;

    protected override void OnStart()
    {
        Lay(51, up);
        Lay(39, right);
        Lay(43, down);
        Deal([26, 38, 35, 29, 13, 24, 19, 12, 8, 2, 49, 46, 40], chosen: 49);
        AllowSuit(Suits.DIAMONDS);
        me.Ticked += () => Engine.Sounds.Play(TableSounds.Clock);
        kerem.StartTurn(15, 12.4);
        StartRoutine(Play());
    }

    /// <summary>Mert leads, and the others follow around the table. Nobody has to wait: a thrown card counts at once.</summary>
    IEnumerator<Wait> Play()
    {
        while (true)
        {
            // A card thrown early cuts Kerem's turn short. On later passes his turn was already
            // set to 0 left, so this wait is over at once.
            yield return Wait.Until(() => thrown != null || kerem.TurnLeft <= 0);
            kerem.EndTurn();
            Lay(NextCard(), left);
            yield return Wait.Seconds(0.7);
            TakeTrick();
            yield return Wait.Seconds(0.4);
            if (held.Count == 0) DealAnew();

            var led = NextCard();
            Lay(led, up);
            AllowSuit((Suits)Card.getSuitIdOfCard(led));
            yield return Wait.Seconds(0.3);
            Lay(NextCard(), right);
            if (thrown == null) me.StartTurn(15, 15);
            yield return Wait.Until(() => thrown != null || me.TurnLeft <= 0);
            // Time is up, so the first allowed card goes. There is one: an empty hand was dealt
            // anew above, and AllowSuit frees every card when none can follow.
            if (thrown == null) Throw(held.First(card => card.IsPlayable));
            me.EndTurn();
            // From here on the card is an ordinary part of trick, which the next TakeTrick
            // removes, and the user may already throw for the round after.
            thrown = null;
            kerem.StartTurn(15, 15);
            yield return Wait.Seconds(1.2);
            kerem.StartTurn(15, 0);
        }
    }

    void DealAnew()
    {
        var cards = Enumerable.Range(0, 52).ToArray();
        Engine.Random.Shuffle(cards);
        Deal([.. cards[..13].OrderBy(card => Card.GetCardOrder(Card.getSuitIdOfCard(card))).ThenByDescending(Card.cardValue)]);
    }

    /// <summary>What another player plays: any card that I don't hold.</summary>
    int NextCard()
    {
        if (pack.Count == 0)
        {
            var others = Enumerable.Range(0, 52).Except(held.Select(card => card.Card)).ToArray();
            Engine.Random.Shuffle(others);
            foreach (var card in others) pack.Enqueue(card);
        }
        return pack.Dequeue();
    }

    /// <summary>Gives me these cards, one after the other.</summary>
    void Deal(int[] cards, int chosen = -1)
    {
        pack.Clear();
        foreach (var card in cards)
        {
            var dealt = MakeCard(card, hand.Object, heldSize);
            dealt.Rect.Position = packPlace;
            dealt.Rect.Rotation = new(0, 180, 90);
            dealt.Clicked += Choose;
            dealt.PickedUp += Lift;
            dealt.Dropped += Drop;
            dealt.Thrown += Throw;
            held.Add(dealt);
            if (card == chosen) this.chosen = dealt;
        }
        // Needs a loop of its own, because PlaceOf works out the fan from the full count and the
        // chosen card.
        for (var i = 0; i < held.Count; i++)
        {
            var (place, degrees) = PlaceOf(i);
            held[i].FlyTo(place, degrees, Motion.Deal, delay: Motion.NextCard * i);
            Engine.Sounds.Play(TableSounds.Card, volume: 0.3f, delay: Motion.NextCard * i + 0.2);
        }
    }

    /// <summary>Only what follows the suit may be played, or anything if there is nothing to follow with.</summary>
    void AllowSuit(Suits suit)
    {
        var follows = held.Any(card => Card.IsCardSuitCorrect(card.Card, (int)suit));
        foreach (var card in held) card.IsPlayable = !follows || Card.IsCardSuitCorrect(card.Card, (int)suit);
        // Also returns when nothing is chosen. Only a chosen card that may no longer be played is
        // lowered again.
        if (chosen is not { IsPlayable: false }) return;
        chosen = null;
        Arrange();
    }

    (Vector2 Place, float Degrees) PlaceOf(int index)
    {
        // Counts from the middle of the fan. With 13 cards, index 0 has side -6, so it lies at x
        // -589.8, 80.28 lower than the middle card and turned by 12 degrees; index 6 lies at 0, 0.
        var side = index - (held.Count - 1) / 2f;
        float lift = held[index] == chosen ? 46 : 0;
        return (new(98.3f * side, lift - 2.23f * side * side), -2 * side);
    }

    /// <summary>Everything in the hand goes to its place, in its order.</summary>
    void Arrange(EaseFunction? ease = null)
    {
        for (var i = 0; i < held.Count; i++)
        {
            var (place, degrees) = PlaceOf(i);
            // Lift moved a card behind its siblings in the order; this puts it back in line.
            held[i].Object.SiblingIndex = i;
            held[i].FlyTo(place, degrees, 0.2, ease);
        }
    }

    void Choose(PlayingCard card)
    {
        if (!card.IsPlayable)
        {
            card.Refuse();
            return;
        }
        if (chosen == card)
        {
            Throw(card);
            return;
        }
        chosen = card;
        Arrange(Ease.OutBack);
    }

    void Lift(PlayingCard card)
    {
        card.Object.MoveLast();
        if (card.IsPlayable) chosen = card;
    }

    void Drop(PlayingCard card)
    {
        if (card.Rect.Position.Y > heldSize.Y) Throw(card);
        else Arrange(Ease.OutBack);
    }

    void Throw(PlayingCard card)
    {
        // One card for each trick. A refused card may have been dragged away, so Arrange brings it
        // back.
        if (!card.IsPlayable || thrown != null)
        {
            Arrange(Ease.OutBack);
            return;
        }
        thrown = card;
        held.Remove(card);
        card.Object.SetParent(table.Object, keepPlace: true);
        card.TakesHits = false;
        card.Rect.ScaleTo(playedSize.X / heldSize.X, Motion.Play);
        card.FlyTo(down.Place, down.Turn, Motion.Play);
        trick.Add(card);
        Engine.Sounds.Play(TableSounds.Card, delay: 0.15);
        Arrange();
    }

    void Lay(int card, Side from)
    {
        var laid = MakeCard(card, table.Object, playedSize);
        laid.TakesHits = false;
        laid.Rect.Position = from.Home;
        laid.FlyTo(from.Place, from.Turn, Motion.Play);
        trick.Add(laid);
        Engine.Sounds.Play(TableSounds.Card, delay: 0.15);
    }

    void TakeTrick()
    {
        // A card thrown ahead of time belongs to the next trick and stays. The copy made by ToList
        // is needed because the loop removes from trick.
        foreach (var card in trick.Where(card => card != thrown).ToList())
        {
            trick.Remove(card);
            // Fades during the last third of the flight, so the card is gone by the time it
            // arrives and is destroyed.
            card.FadeTo(0, Motion.Trick / 3).Delay(Motion.Trick * 2 / 3);
            card.FlyTo(right.Home, 0, Motion.Trick, Ease.InOutQuad).OnComplete(card.Object.Destroy);
        }
    }

    static PlayingCard MakeCard(int card, SceneObject parent, Vector2 size)
    {
        var made = GameEngine.Current.Create("Card", parent).Add<PlayingCard>();
        made.Card = card;
        made.Rect.SizeDelta = size;
        return made;
    }
}
