using Tarvo.Game.Tables.Placements;

namespace Tarvo.Game.Tables.Pieces.Sorters;

/// <summary>All cards on one point, or each on the point of the seat that played it.</summary>
public sealed class PointCardSorter(Func<int, IGamePlacement> getPlacement) : BaseCardSorter
{
    const float FadedAlpha = 0.1f;

    public PointCardSorter(IGamePlacement placement) : this(_ => placement) { }

    public bool ChangeSibling { get; init; }

    /// <summary>Without it a flying card keeps its rotation; one that is placed at once never does.</summary>
    public bool UseRotation { get; init; } = true;
    public bool UseFadeOut { get; init; }

    public override void Sort(IReadOnlyList<CardActor> cards, double animTime, bool isDeactiveAfterSort, bool isImmediately)
    {
        foreach (var card in cards)
        {
            var placement = getPlacement(card.UsedPlayerId);
            card.MoveCard(Step(animTime, isDeactiveAfterSort, isImmediately) with
            {
                ToPosition = placement.Position,
                ToScale = placement.Scale,
                ToRotation = isImmediately || UseRotation ? placement.Rotation : null,
                FadeoutAlpha = UseFadeOut ? FadedAlpha : null,
                ChangeSiblingIndex = ChangeSibling,
            });
        }
    }
}
