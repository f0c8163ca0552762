namespace Tarvo.Game.Tables.Pieces.Sorters;

/// <summary>Rows around a middle, filled from left to right and from top to bottom.</summary>
/// <param name="posInterval">From card to card, and from row to row.</param>
public sealed class LineCardSorter(Vector2 posInterval, Vector2 middlePos) : BaseCardSorter
{
    /// <summary>Of each card, in degrees.</summary>
    public Vector3 Rotation { get; init; }

    /// <summary>Whether the cards can be lifted from their places.</summary>
    public bool CanSaveLastArgs { get; init; }

    public override void Sort(IReadOnlyList<CardActor> cards, double animTime, bool isDeactiveAfterSort, bool isImmediately)
    {
        var step = Step(animTime, isDeactiveAfterSort, isImmediately) with
        {
            ToScale = CardScale,
            ToRotation = Rotation,
            CanSaveLastArgs = CanSaveLastArgs,
        };
        var rows = (cards.Count + MaxOneLineCardCount - 1) / MaxOneLineCardCount;
        for (var i = 0; i < cards.Count; i++)
        {
            var (row, column) = Math.DivRem(i, MaxOneLineCardCount);
            var inRow = Math.Min(MaxOneLineCardCount, cards.Count - row * MaxOneLineCardCount);
            var cell = new Vector2(column - (inRow - 1) / 2f, (rows - 1) / 2f - row);
            cards[i].MoveCard(step with { ToPosition = middlePos + cell * posInterval });
        }
    }
}
