using Tarvo.Game.Tables.Placements;

namespace Tarvo.Game.Tables.Pieces.Sorters;

/// <summary>The numbers of a fan.</summary>
/// <param name="MaxDistance">Between two neighbours, if there is room.</param>
/// <param name="RadiusMultiplier">The arc's radius, in widths of the fan's rectangle.</param>
/// <param name="CenterOffsetY">From one row to the one behind it.</param>
public sealed record CardArgs(float MaxDistance, float RadiusMultiplier, float CenterOffsetY, int MaxCardCountInRow);

/// <summary>A fan, whose top card has its middle at <paramref name="start"/> and which is at most as wide as the rectangle.</summary>
public sealed class EllipseCardSorter(CardArgs args, IGamePlacement start, UIRect sortRect) : BaseCardSorter
{
    public override void Sort(IReadOnlyList<CardActor> cards, double animTime, bool isDeactiveAfterSort, bool isImmediately)
    {
        var (positions, rotations) = MathUtils.CalculateEllipse(
            cards.Count, args.MaxDistance, 0, MaxOneLineCardCount, args.CenterOffsetY, args.RadiusMultiplier, Vector3.Zero, sortRect.Size);
        var step = Step(animTime, isDeactiveAfterSort, isImmediately) with { ToScale = CardScale, CanSaveLastArgs = true };
        var top = start.Position;
        for (var i = 0; i < cards.Count; i++)
        {
            var rotation = IsBack ? new Vector3(0, 180, -rotations[i].Z) : rotations[i];
            cards[i].MoveCard(step with { ToPosition = top + positions[i].AsVector2(), ToRotation = rotation });
        }
    }
}
