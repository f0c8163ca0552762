using Tarvo.Game.Tables.Input;
using Tarvo.Game.Tables.Pieces.Sorters;
using Tarvo.Game.Tables.Placements;
using Tarvo.Game.Tables.Seats;

namespace Tarvo.Game.Tables;

/// <summary>What all card tables have: an oval with four seats in the middle of the window, and a fan at its lower edge.</summary>
public abstract class CardTableElements(GameInputControl input)
    : GameInspectorElements(input, new(Cards.Size(190), SelectedYMoveAmount: 46))
{
    /// <summary>How large a played card is, against one in the hand.</summary>
    public const float GroundScale = 0.78f;

    public static readonly CardArgs CardArgs = new(MaxDistance: 98, RadiusMultiplier: 2.05f, CenterOffsetY: 90, MaxCardCountInRow: 16);

    /// <summary>The room of the hand. Its middle is that of the hand's middle card.</summary>
    public UIRect SortRect { get; private set; } = null!;

    public TurnHint TurnHint { get; private set; } = null!;

    /// <summary>A fan at the lower edge, which follows it when the window changes.</summary>
    public EllipseCardSorter NewFan(float cardScale = 1) =>
        new(CardArgs, new GamePlacement(SortRect), SortRect) { CardScale = cardScale, MaxOneLineCardCount = CardArgs.MaxCardCountInRow };

    /// <summary>All that lies under the cards.</summary>
    protected Part[] Table(Func<SeatShape, bool, PlayerActor> seat, params ReadOnlySpan<Part> onFelt)
    {
        AllPlayers =
        [
            seat(SeatShape.Beside, true).AtFoot(-794, 93, 260, 130),
            seat(SeatShape.Below, false).AtCenter(730, -141, PlayerActor.Width, PlayerActor.Height),
            seat(SeatShape.Below, false).AtCenter(0, -323, PlayerActor.Width, PlayerActor.Height),
            seat(SeatShape.Below, true).AtCenter(-730, -141, PlayerActor.Width, PlayerActor.Height),
        ];
        SortRect = Group().AtFoot(30, 173, 1250, 0).Rect;
        var edge = Panel(TableTops.Oval).AtCenter(0, -90, 1416, 640);
        edge.TakesHits = false;
        TableArgs = [new(edge, TableTops.Oval, TableTops.PrivateOval, TableTops.KnockoutOval)];
        return [edge, SortRect.Object, .. onFelt, .. AllPlayers.Select(player => (Part)player), TurnHint = new TurnHint().AtFoot(0, 358)];
    }
}
