using Tarvo.Game.Tables.Seats;

namespace Tarvo.Game.Tables.Okey.Vuri101;

/// <summary>The table of Okey 101: the laid groups in the middle, and between them and the rack a strip with all else.</summary>
public sealed class Vuri101InspectorElements() : OkeyInspectorElements(TileSize.X)
{
    const float StripY = 165, StripHeight = 128;

    /// <summary>Of what stands in the strip at both sides of the stack.</summary>
    const float SideX = 461, SideWidth = 348;

    /// <summary>
    /// From the table's middle to the lists of discards: between the groups and the side seats, or in those seats' place.
    /// </summary>
    const float ListX = 668, AsideListX = 894;

    public CellControllerGroup CellControllerGroup { get; } = new();
    public Vuri101ScorePanel Vuri101ScorePanel { get; } = new();
    public Vuri101RightPanel Vuri101RightPanel { get; } = new();
    public Vuri101MiddleInfoPanel Vuri101MiddleInfoPanel { get; } = new();
    public Vuri101ExpandPanel Vuri101ExpandPanel => Vuri101MiddleInfoPanel.ExpandPanel;
    public Vuri101UpTimer Vuri101UpTimer { get; } = new();
    public OpenHandAnimPanel OpenHandAnimPanel { get; } = new();

    /// <summary>The lists make way for the large groups, and come back when the seats do.</summary>
    public void MoveDiscardLists(bool isAside, double time)
    {
        foreach (var list in DiscardLists)
        {
            Tween.KillAll(list.Rect);
            list.Rect.MoveXTo(MathF.CopySign(isAside ? AsideListX : ListX, list.Rect.Position.X), time);
        }
    }

    protected override DiscardedTilesPopover DiscardList(Vector2 place) =>
        new DiscardedTilesPopover(3, 34, closesAtLeft: place.X > 0).Placed(place, height: 140);

    protected override Part[] Build()
    {
        CellControllerGroup.TileParent = CardsDefaultParent = Layer("Tiles");
        ChooseCloth(CellControllerGroup.Tray);
        return
        [
            Vuri101ScorePanel.AtCenter(-SideX, StripY, SideWidth, StripHeight).Animated(new FadeIn()),
            Vuri101MiddleInfoPanel.AtCenter(SideX, StripY, SideWidth, StripHeight).Animated(new FadeIn()),
            Group(Vuri101UpTimer.AtRight(35, 0, 112, 112).Arrives(0)).AtCenter(0, StripY - 4, 0, 112).Wide(),
            .. Rack(),
            CellControllerGroup.AtCenter(0, -217, CellControllerGroup.Width, CellControllerGroup.Height).Animated(new FadeIn()),
            OkeyMiddlePanel.AtCenter(0, StripY),
            .. Seats(new OkeyPlayerActor { Shape = SeatShape.Beside }.AtCenter(60, -418, 260, 130), sideY: -30),
            .. Piles(upper: new(700, -266), lower: new(700, StripY), upperAside: 194, new(ListX, -124), new(ListX, 24)),
            Vuri101RightPanel.AtCorner(Margin, RackY - Vuri101RightPanel.Height / 2, 188, Vuri101RightPanel.Height).Arrives(0.1),
            CardsDefaultParent,
            TurnHint.AtCenter(340, 88), // on the rim, where it hides no group
            OpenHandAnimPanel.Fill().Animated(new FadeIn()).Hidden(),
        ];
    }
}
