namespace Tarvo.Game.Tables.Pieces.Sorters;

/// <summary>A layout: it sends each card of a list to its place.</summary>
public interface ICardSorter
{
    bool IsBack { get; set; }

    void Sort(IReadOnlyList<CardActor> cards, double animTime, bool isDeactiveAfterSort, bool isImmediately);

    /// <summary>The card has left the deck.</summary>
    void Remove(CardActor card);
}

public abstract class BaseCardSorter : ICardSorter
{
    public int MaxOneLineCardCount { get; init; } = 13;
    public float CardScale { get; init; } = 1;

    /// <summary>Whether a fan lies face down.</summary>
    public bool IsBack { get; set; }

    public abstract void Sort(IReadOnlyList<CardActor> cards, double animTime, bool isDeactiveAfterSort, bool isImmediately);

    public virtual void Remove(CardActor card) { }

    protected static MoveArgs Step(double animTime, bool isDeactiveAfterSort, bool isImmediately) =>
        new() { AnimTime = isImmediately ? 0 : animTime, IsDeactiveOnComplete = isDeactiveAfterSort };
}
