using Tarvo.Game.Tables.Messages;
using Tarvo.Game.Tables.Messages.Batak;
using Tarvo.Game.Tables.Seats;
using Tarvo.Rules.Cards;

namespace Tarvo.Game.Tables.Batak;

// The auction and the trump.
partial class BatakGame
{
    protected const int NoBid = -1;

    /// <summary>Seconds after the auction until all targets show, and from then until the tricks are counted against them.</summary>
    const double TargetsDelay = 2.5, TricksDelay = 1.5;

    Routine? bidProfileRoutine;

    /// <summary>The tricks that a seat must take after a pass. While the auction runs, this bid is shown as a pass.</summary>
    public virtual int MinBidCount => 1;
    public virtual int MaxBidCount => 13;

    /// <summary>The tricks that the first bidder must take when all others pass.</summary>
    public virtual int DefaultBidCountForRoundStarter => 1;

    /// <summary>Whether a seat may leave the bidding to the others. Where it can't, 0 is a bid like any other.</summary>
    public virtual bool CanPass => true;

    /// <summary>What an unusual bid, or tricks beyond it, can cost; none where there is no such rule.</summary>
    public virtual Words? BidNote => null;

    /// <summary>The least bid on offer, a pass apart.</summary>
    public virtual int LowestBid => DefaultBidCountForRoundStarter + 1;

    /// <summary>Whether the answer to a bid also tells how long the next step takes.</summary>
    public virtual bool IsNextStateTimerAvailableOnBid => false;

    /// <summary>Whether spades are trump in every round.</summary>
    protected virtual bool UseConstTrumpSuit => false;

    /// <summary>Has the seats count tricks against their targets at once, for a lesson that speaks of them.</summary>
    public void ShowTargets()
    {
        bidProfileRoutine?.Stop();
        foreach (var player in Players) player.SetBids(0, Math.Max(MinBidCount, player.TargetBidCount));
    }

    protected virtual bool IsBidSelectionCompleted(SelectBidViewModel e) => HaveAllBid(e) && CountPasses(e) == PlayerCount - 1;

    /// <summary>Whether a seat with this bid may still bid.</summary>
    protected virtual bool CanSelectBid(bool isBidSelectionCompleted, int playerBid) =>
        !isBidSelectionCompleted && playerBid is NoBid or > 0;

    protected static bool HaveAllBid(SelectBidViewModel e) => e.PlayerBids.Values.All(bid => bid != NoBid);

    protected int CountPasses(SelectBidViewModel e) => e.PlayerBids.Values.Count(bid => bid == MinBidCount);

    protected override void OnStartNewRound(StartNewRoundViewModel e)
    {
        base.OnStartNewRound(e);
        if (UseConstTrumpSuit) elements.TrumpBadge.Set(Suits.SPADES);
        foreach (var player in Players) player.CanSelectBid = true;
    }

    protected virtual void OnSelectBid(SelectBidViewModel e)
    {
        EndDecision();
        if (e.IsSabotage) TellSabotage(isMine: e.CurrentPlayerId == Config.MyPlayerId);
        // After a long frame the first bid can come while the seats still show the scores of the last round.
        if (bidProfileRoutine is { IsDone: false }) ClearScores();
        ShowBids(e, bid => bid == MinBidCount ? 0 : bid);
        AudioManager.Play(SOUNDS.BUBBLE);
        var isCompleted = IsBidSelectionCompleted(e);
        foreach (var (playerId, bid) in e.PlayerBids) GetPlayerByPlayerId(playerId)?.CanSelectBid = CanSelectBid(isCompleted, bid);
        if (isCompleted) GameRoutines.StartRoutine(ChangeBidProfileState(e), ref bidProfileRoutine);
        ShowTurn(e.NextPlayerId);
        if (IsContractForced(e)) Announce(T("BATAK.ALL_PASSED", DefaultBidCountForRoundStarter));
    }

    /// <summary>Whether the player holds the contract only because nobody bid. Real bids are higher.</summary>
    bool IsContractForced(SelectBidViewModel e) => !UseConstTrumpSuit && e.NextPlayerId == Config.MyPlayerId
        && e.PlayerBids.GetValueOrDefault(e.NextPlayerId) == DefaultBidCountForRoundStarter;

    protected virtual void OnSelectTrumpSuit(SelectTrumpSuitViewModel e)
    {
        if (!Enum.IsDefined(e.SuitId)) throw new ArgumentOutOfRangeException(nameof(e), e.SuitId, "There is no such suit");
        EndDecision();
        foreach (var player in Players) player.CanSelectBid = false;
        elements.TrumpBadge.Announce(e.SuitId);
        AudioManager.Play(SOUNDS.TRUMP_SELECTED);
        SetBidder(e.CurrentPlayerId);
        ShowTurn(e.NextPlayerId);
    }

    /// <summary>A decision was made, by the player or for the player or by somebody else.</summary>
    void EndDecision()
    {
        if (IsMyTurn) DisablePlayableOptions();
        DealCards.SetParent(isCustom: false);
        StopPlayerTimers();
    }

    void TellSabotage(bool isMine)
    {
        if (isMine) MenuManager.ShowInfoBox(InfoBox.Say("BID_SABOTAGE_2_ME_TITLE", "BID_SABOTAGE_2_ME_MSG"));
        else Announce(T("BID_SABOTAGE_2_OTHERS"));
    }

    void ShowBids(SelectBidViewModel e, Func<int, int> shown)
    {
        foreach (var (playerId, bid) in e.PlayerBids)
        {
            if (bid != NoBid) GetPlayerByPlayerId(playerId)?.SetTargetBid(shown(bid));
        }
    }

    IEnumerator<Wait> ChangeBidProfileState(SelectBidViewModel e)
    {
        yield return Wait.Seconds(TargetsDelay);
        ShowBids(e, bid => bid);
        yield return Wait.Seconds(TricksDelay);
        foreach (var player in Players) player.ChangeBidState(PlayerActor.BidState.InGame);
    }

    void OnFirstSpade(FirstSpadeViewModel e)
    {
        if (elements.TrumpBadge.Suit == null) return;
        elements.TrumpBadge.Break();
        AudioManager.Play(SOUNDS.TRUMP_BROKEN);
    }

    void SetBidder(int playerId)
    {
        foreach (var player in Players) player.TrumperStatus = player.PlayerId == playerId;
    }

    void SyncBids(SyncGameStateViewModel e)
    {
        var isAuctionOpen = UseConstTrumpSuit ? !Array.TrueForAll(e.PlayerStates, seat => seat.BidSelected) : !e.HasTrumper;
        foreach (var seat in e.PlayerStates.Where(seat => seat.BidSelected))
        {
            if (isAuctionOpen) GetPlayerByPlayerId(seat.PlayerId)?.SetTargetBid(seat.Bid);
            else GetPlayerByPlayerId(seat.PlayerId)?.SetBids(seat.WonTurnCount, seat.Bid);
        }
    }

    void SyncTrump(SyncGameStateViewModel e)
    {
        var suit = (Suits)e.TrumpSuitId;
        elements.TrumpBadge.Set(Enum.IsDefined(suit) ? suit : null, e.FirstTrump);
        if (e.HasTrumpSuit) AudioManager.Play(e.FirstTrump ? SOUNDS.TRUMP_BROKEN : SOUNDS.TRUMP_SELECTED);
        // The seat is marked when it names the trump, not when it wins the auction.
        if (e is { HasTrumper: true, HasTrumpSuit: true }) SetBidder(e.TrumperPlayerId);
    }
}
