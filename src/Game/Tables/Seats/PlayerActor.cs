namespace Tarvo.Game.Tables.Seats;

/// <summary>Where the name plate is: under the photo, or beside it where the hand leaves no room below.</summary>
public enum SeatShape { Below, Beside }

/// <summary>A seat at a card or tile table.</summary>
public partial class PlayerActor : PlayerBase
{
    public const float Width = 190, Height = 198;

    public enum BidState { None = -1, OnProfile, InGame }

    public SeatShape Shape { get; init; }
    public bool IsLeftPlayer { get; init; }
    public UIRect PhotoRect => Rect;
    public PlayerColor Color { get; private set; } = PlayerColor.Empty;
    public bool IsItMe => PlayerId == 1;
    public bool HideProfile { get; set; }
    public bool IsInTurn { get; set; }
    public bool RoomCreator { get; set; }
    public bool DealerStatus { get; set; }
    public bool TrumperStatus { get; set; }
    public bool CanSelectBid { get; set; }
    public bool IsBidBlindNill { get; set; }
    public int WinTurnCount { get; set; }
    public int TargetBidCount { get; private set; }

    public void SetColor(PlayerColor color) => Color = color;
    public void StartTime(int countdownTime, int totalTime, int delayTime) { }
    public void StopTime() { }
    public void SetBids(int winTurn, int targetBid) => (WinTurnCount, TargetBidCount) = (winTurn, targetBid);
    public void SetTargetBid(int targetBidCount) => TargetBidCount = targetBidCount;
    public void UpdateBidInGame() { }
    public void UpdateBidOnProfile(string text, Color? color = null) { }
    public void ChangeBidState(BidState state) { }
    public virtual void ClearBids() => SetBids(0, 0);
    public virtual void ResetPlayer() => ClearBids();
    public void ResetRewardPlacement() { }
    public void PlayerCanvasStatus(bool status, float animTime) { }

    protected override Part[] Build() => [Kit.Portrait(Portraits.Grey, Palette.Text).At(27, 0, 136, 136)];
}

public class BatakPlayerActor : PlayerActor;

public sealed class PistiPlayerActor : BatakPlayerActor
{
    public int PistiCount { get; set; }
    public int RoundScore { get; set; }
    public int CollectCardsCount { get; set; }
}
