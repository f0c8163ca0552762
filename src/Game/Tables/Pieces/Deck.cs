using Tarvo.Game.Tables.Pieces.Sorters;
using Tarvo.Game.Tables.Placements;

namespace Tarvo.Game.Tables.Pieces;

/// <summary>Cards that belong together on the table, and their layout. It owns the list; the views are the pool's.</summary>
public class Deck(SceneObject defaultParent, ICardSorter sorter)
{
    List<CardActor> items = [];

    /// <summary>Seconds that a layout takes.</summary>
    public double AnimTime { get; init; } = Motion.Play;
    public bool UseSuitOrdering { get; init; }

    // What each card takes over when it is added.
    public bool IsRaycastable { get; init; }
    public bool MoveUpOnSelected { get; init; } = true;
    public bool CanPlay { get; init; }

    /// <summary>Where <see cref="SetParent"/> can move the cards. A deck that has one keeps its parent through a layout.</summary>
    public SceneObject? CustomParent { get; init; }

    public ICardSorter CurrentSorter => sorter;

    /// <summary>A copy: the deck may change while it is walked.</summary>
    public List<CardActor> Items => [.. items];
    public int Count => items.Count;

    public bool Contains(CardActor card) => items.Contains(card);

    public virtual void Add(CardActor card, bool isSort)
    {
        (card.CanPlay, card.IsRaycastable, card.MoveUpOnSelected) = (CanPlay, IsRaycastable, MoveUpOnSelected);
        if (Contains(card)) return;
        items = InOrder([.. items, card]);
        SetParent(isCustom: false);
        if (isSort) Sort(isImmediately: false);
    }

    public void Add(CardActor card, int playerId, bool isSort)
    {
        card.UsedPlayerId = playerId;
        Add(card, isSort);
    }

    public virtual bool Remove(CardActor card)
    {
        if (!items.Remove(card)) return false;
        card.IsRaycastable = false;
        card.Highlight = CardActor.HIGHLIHTS.DEFAULT;
        sorter.Remove(card);
        return true;
    }

    /// <summary>Forgets the cards and leaves them as they are.</summary>
    public virtual void Clear() => items.Clear();

    public void SetParent(bool isCustom)
    {
        foreach (var card in items) card.ChangeParent(isCustom ? CustomParent ?? defaultParent : defaultParent);
    }

    /// <summary>Lays later cards over earlier ones.</summary>
    public void SortSiblings() => SortSiblings(items);

    public void Sort(bool isImmediately) => Sort(sorter, isDeactiveAfterSort: false, isImmediately);

    public void Sort(ICardSorter tempSorter, bool isDeactiveAfterSort, bool isImmediately) =>
        LayOut(Items, tempSorter, AnimTime, isDeactiveAfterSort, isImmediately);

    /// <summary>Lays the deck out as if it lacked some cards and had others. The deck itself stays as it is.</summary>
    public void Sort(IEnumerable<CardActor> excludeCards, IEnumerable<CardActor> includeCards, bool isImmediately) =>
        LayOut(InOrder(items.Except(excludeCards).Union(includeCards)), sorter, AnimTime, isDeactiveAfterSort: false, isImmediately);

    /// <summary>All cards fly to a place, fade, and go back to the pool.</summary>
    public void Collect(IGamePlacement placement, bool isImmediately)
    {
        LayOut(Items, new PointCardSorter(placement) { UseFadeOut = true }, Motion.Trick, isDeactiveAfterSort: true, isImmediately);
        items.Clear();
    }

    /// <summary>The same for a trick. Its cards first slide under the best one, so that everybody sees what took it.</summary>
    public void CollectUnder(CardActor best, IGamePlacement placement)
    {
        SetParent(isCustom: false);
        var (place, size) = (best.Rect.Position, best.Rect.Scale.X);
        foreach (var card in items)
        {
            card.MoveCard(
                new MoveArgs(place, card == best ? 1.15f * size : size) { AnimTime = Motion.Gather, Ease = Ease.InOutQuad },
                new MoveArgs(placement) { AnimTime = Motion.Trick, FadeoutAlpha = 0, IsDeactiveOnComplete = true });
        }
        best.SetAsLastSibling();
        items.Clear();
    }

    List<CardActor> InOrder(IEnumerable<CardActor> cards) => UseSuitOrdering ? cards.OrderBySuit() : [.. cards];

    void LayOut(List<CardActor> cards, ICardSorter with, double animTime, bool isDeactiveAfterSort, bool isImmediately)
    {
        if (CustomParent == null) SetParent(isCustom: false);
        if (isImmediately) cards.ForEach(card => card.IsOnScreen = true);
        with.Sort(cards, animTime, isDeactiveAfterSort, isImmediately);
        SortSiblings(cards);
    }

    static void SortSiblings(List<CardActor> cards) => cards.ForEach(card => card.SetAsLastSibling());
}
