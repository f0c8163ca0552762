using Tarvo.Game.Tables.Okey.Vuri101;
using Tarvo.Game.Tables.Seats;

namespace Tarvo.Game.Tables.Okey;

/// <summary>A seat at a tile table.</summary>
public sealed class OkeyPlayerActor : BatakPlayerActor
{
    public PlayerActorOkeySubModule OkeySubModule { get; } = new();

    /// <summary>Nobody bids here, and the top seat is close to the window's edge.</summary>
    protected override float PotHeight => 28;

    public override void ResetPlayer()
    {
        base.ResetPlayer();
        OkeySubModule.Reset();
    }

    protected override Part[] Build()
    {
        var parts = base.Build();
        OkeySubModule.At(92, 2).Object.SetParent(PhotoRect.Object);
        return parts;
    }
}

/// <summary>How a seat has opened and whether it goes for pairs, and the badge on its photo that says so.</summary>
public sealed class PlayerActorOkeySubModule : View
{
    RowLayout badge = null!;
    Label text = null!;

    public CellController.CellType CellType { get; private set; }

    /// <summary>Points of runs and sets, or a number of pairs; 0 before the opening.</summary>
    public int OpenedHandPoint101
    {
        get;
        set
        {
            field = value;
            ShowBadge();
        }
    }

    public bool IsGoingPair
    {
        get;
        set
        {
            field = value;
            ShowBadge();
        }
    }

    /// <summary>Only the first opening of a round counts.</summary>
    public void SetSubModule(int openedHandPoint101, CellController.CellType cellType)
    {
        if (CellType != CellController.CellType.None) return;
        (IsGoingPair, OpenedHandPoint101, CellType) = (cellType == CellController.CellType.PairGroupCell, openedHandPoint101, cellType);
    }

    public void Reset() => (IsGoingPair, OpenedHandPoint101, CellType) = (false, 0, CellController.CellType.None);

    protected override Part[] Build() => [badge = Tag(text = Title("", 24, Palette.DarkText), Palette.Gold).Arrives(0).Hidden()];

    void ShowBadge()
    {
        var points = OpenedHandPoint101;
        badge.Object.SetActive(points > 0 || IsGoingPair);
        if (!badge.Object.ActiveSelf) return; // it keeps its words while it fades
        text.Words = points < 1 ? T("OKEY.SORT.PAIR") : IsGoingPair ? T("VURI101_PLAYER_INFO_PANEL.PAIR_SCORE", points) : $"{points:000}";
    }
}
