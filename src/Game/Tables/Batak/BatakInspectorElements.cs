using Tarvo.Game.Tables.Batak.Popovers;
using Tarvo.Game.Tables.Placements;
using Tarvo.Game.Tables.Seats;

namespace Tarvo.Game.Tables.Batak;

/// <summary>The table of Batak and Spades.</summary>
public sealed class BatakInspectorElements() : CardTableElements(new BatakInputControl())
{
    /// <summary>Where the cards lie that one seat takes up.</summary>
    public static readonly IGamePlacement DiggingCardPlacement = new VirtualGamePlacement(new(-510, 62), 0.6f);

    /// <summary>Where the opposite seat moves to when its hand is laid open.</summary>
    const float AsideX = -305;

    /// <summary>
    /// By seat view: where its card lies in the trick, how it is turned there, and the middle of its open hand.
    /// Any card may be the last, so none reaches another's corner.
    /// </summary>
    static readonly (Vector2 Ground, float Degrees, Vector2 OpenHand)[] places =
    [
        (new(-36, -50), -2, default),
        (new(188, 18), -8, new(700, -80)),
        (new(36, 108), 2, new(195, 322)),
        (new(-190, 20), 7, new(-700, -80)),
    ];

    /// <summary>Where the hand hangs while the player judges it for a decision.</summary>
    public SceneObject CardParentTopOfPopover { get; private set; } = null!;
    public TrumpBadge TrumpBadge { get; } = new();
    public RoundVerdict RoundVerdict { get; } = new();
    public BidSelection BidSelection { get; } = new();
    public SuitSelection SuitSelection { get; } = new();
    public BidBlindNilSelection BidBlindNilSelection { get; } = new();
    public DiginCardSelectionPopover DigInCardSelectionPopover { get; } = new();
    public SwapCardSelectionPopover SwapCardSelectionPopover { get; } = new();
    public SwapCardExchangePopover SwapCardExchangePopover { get; } = new();
    public SwapCardChangeAmountPopover SwapCardChangeAmountPopover { get; } = new();

    public void MakeRoomForOpenHand(bool isOpen, bool isImmediately)
    {
        var seat = AllPlayers[2].Rect;
        Tween.KillAll(seat);
        AllPlayers[2].HasHandBeside = isOpen;
        seat.MoveXTo(isOpen ? AsideX : 0, isImmediately ? 0 : Motion.Trick);
    }

    protected override Part[] Build()
    {
        var table = Table((shape, isLeft) => new BatakPlayerActor { Shape = shape, IsLeftPlayer = isLeft },
            TrumpBadge.AtCenter(504, -72, 170, 84), RoundVerdict.Rays.AtCenter(0, -56, 0, 0));
        foreach (var (seat, place) in AllPlayers.Zip(places))
        {
            seat.GroundPlacement = new VirtualGamePlacement(place.Ground, GroundScale, new(0, 0, place.Degrees));
            seat.OpenHandPlacement = new VirtualGamePlacement(place.OpenHand);
        }
        return
        [
            .. table,
            CardsDefaultParent = Layer("Cards"),
            RoundVerdict.AtCenter(0, -56, 0, 0),
            SwapCardChangeAmountPopover.AtCenter(0, -430, 0, 0),
            SwapCardExchangePopover.AtCenter(0, -70, 0, 0),
            SwapCardSelectionPopover.AtCenter(0, -70, 0, 0),
            DigInCardSelectionPopover.AtCenter(0, -40, 0, 0),
            BidSelection.AtCenter(0, 0, 0, 0),
            SuitSelection.AtCenter(0, -10, 0, 0),
            BidBlindNilSelection.AtCenter(0, -10, 0, 0),
            CardParentTopOfPopover = Layer("CardsOverPopovers"),
        ];
    }
}
