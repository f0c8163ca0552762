using Tarvo.Game.Tables.Batak;

namespace Tarvo.Game.Tables.Seats;

// A bid stands in a bubble on the photo while it is being made, and as "won / target" on the plate while it is played for.
partial class PlayerActor
{
    public enum BidState { None = -1, OnProfile, InGame }

    public BidState CurrentBidState { get; private set; } = BidState.None;
    public bool IsBidBlindNill { get; set; }

    /// <summary>Whether the auction may still come to this seat.</summary>
    public bool CanSelectBid { get; set; }
    public int TargetBidCount { get; private set; }

    /// <summary>Tricks taken in this round.</summary>
    public int WinTurnCount
    {
        get;
        set
        {
            if (value > field) Pop(tricks.Rect);
            field = value;
            UpdateBidInGame();
        }
    }

    string TargetText => GameUtils.GetBatakTargetBidString(IsBidBlindNill, TargetBidCount);

    public void SetBids(int winTurn, int targetBid)
    {
        (TargetBidCount, WinTurnCount) = (targetBid, winTurn);
        ChangeBidState(BidState.InGame);
    }

    public void SetTargetBid(int targetBidCount)
    {
        TargetBidCount = targetBidCount;
        UpdateBidInGame();
        UpdateBidOnProfile(GameManager.CurrentGame switch
        {
            BatakGame { CanPass: false } => TargetText,
            _ when targetBidCount == 0 => T("PASS"),
            BatakGame game when targetBidCount == game.MaxBidCount => "KING",
            _ => TargetText,
        });
    }

    public void UpdateBidInGame() => tricks.Words = T("SEAT.TRICKS", WinTurnCount, TargetText);

    /// <param name="color">Of the letters, which stand on white.</param>
    public void UpdateBidOnProfile(Words text, Color? color = null)
    {
        if (bid.Text != $"{text}" || CurrentBidState != BidState.OnProfile) Pop(bubble.Rect);
        (bid.Words, bid.Tint) = (text, color ?? Palette.BlueText);
        ChangeBidState(BidState.OnProfile);
    }

    public void ChangeBidState(BidState state)
    {
        CurrentBidState = state;
        bubble.Object.SetActive(state == BidState.OnProfile);
        tricks.Object.SetActive(state == BidState.InGame);
        ShowDetails();
    }

    public virtual void ClearBids()
    {
        (TargetBidCount, WinTurnCount) = (0, 0);
        ChangeBidState(BidState.None);
    }

    static void Pop(UIRect rect)
    {
        Tween.KillAll(rect);
        rect.Scale = new(1.4f);
        rect.ScaleTo(1, 0.3).Ease(Ease.OutBack);
    }
}
