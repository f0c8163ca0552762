using Tarvo.Game.Tables;
using Tarvo.Game.Tables.Batak.Popovers;
using Tarvo.Game.Tables.Messages.Batak;
using Tarvo.Rules.Cards;
using static Tarvo.Game.Tutorials.Lessons.Notation;

namespace Tarvo.Game.Tutorials.Lessons;

// What comes before the first trick: bids, the trump, and the cards that are laid away.
partial class BatakMainTutorial
{
    protected const int Pass = 0;

    Action? stopPointing;

    static BaseOfGamePopover[] Popovers =>
        [BatakInspectorElements.BidSelection, BatakInspectorElements.SuitSelection, BatakInspectorElements.DigInCardSelectionPopover];

    /// <summary>A prompt for a decision. Its popover covers the place where other prompts stand.</summary>
    protected void Ask(int text, double before = 0) => Do(Speech(text, abovePopover with { IsNextButtonActive = false }), before);

    /// <summary>The player bids.</summary>
    /// <param name="playerId">The seat for which the player bids.</param>
    protected void AvailableBid(int bid, int playerId = Me, bool passable = false) => UserShouldChoose(
        new() { CurrentPlayerId = playerId, AvailableBids = [bid], IsPassableBid = passable },
        () => BatakInspectorElements.BidSelection, popover => popover.BidBtn(bid));

    /// <param name="bids">How the auction stands after this seat's bid, from seat 1 on.</param>
    /// <param name="bid">What the seat says to end the auction, which the player has won. <c>bids</c> then holds the targets.</param>
    protected void SelectBid(int playerId, int[] bids, int? bid = null)
    {
        if (playerId != Me) TurnStart(playerId);
        announcedSeat = 0;
        Command(BatakChannels.OnSelectBid, new()
        {
            CurrentPlayerId = playerId,
            NextPlayerId = bid == null ? NextSeat(playerId) : Me,
            CurrentPlayerBid = bid ?? bids[playerId - 1],
            PlayerBids = bids.Index().ToDictionary(seat => seat.Index + 1, seat => seat.Item),
            IsPassable = true,
        });
    }

    /// <summary>Points out the tricks that a seat has to take, and has the seats show them even if the player reads fast.</summary>
    protected void PointOutTarget(string text, int playerId)
    {
        Sequences.Add(new SequenceItemAction(BatakMainGame.ShowTargets, NeedUserInteraction: false));
        PointOut(text, Seat(playerId));
    }

    protected void UserShouldSelectSuit(Suits suit)
    {
        UserShouldChoose(
            new() { CurrentPlayerId = Me, AvailableSuits = [suit] },
            () => BatakInspectorElements.SuitSelection, popover => popover.SuitBtn(suit));
        Command(BatakChannels.OnSelectTrumpSuit, new() { SuitId = suit, CurrentPlayerId = Me, NextPlayerId = Me });
    }

    protected void UserShouldDigIn(string oldCards, string newCards)
    {
        var laidAway = CardIds(oldCards);
        Do(() => PointAtDigIn(laidAway));
        Offer(new() { CurrentPlayerId = Me, DiggableCards = laidAway });
        Do(StopPointing);
        Close();
        Command(BatakChannels.OnDigInCards, new() { PlayerId = Me, OldCards = laidAway, NewCards = CardIds(newCards) });
    }

    protected override void OnCloseTutorial() => StopPointing();

    /// <summary>The press on the tile is no move yet: the overlay takes it and passes it on. OK is pressed at the table itself.</summary>
    void UserShouldChoose<TPopover>(AvailableMovesViewModel moves, Func<TPopover> popover, Func<TPopover, Toggle> tile)
        where TPopover : ChoicePopover
    {
        Do(() =>
        {
            SetTouch(isCaught: true);
            PointAt(tile(popover()).Rect);
        });
        Offer(moves, pressed => pressed == tile(popover()).Object);
        DoAndWait(() =>
        {
            SetTouch(isCaught: false);
            PointAt(popover().OkBtn.Rect);
        });
        Close();
    }

    /// <summary>The cards may be picked and put back in any order, so the hand points at whichever is missing.</summary>
    void PointAtDigIn(int[] cards)
    {
        var popover = BatakInspectorElements.DigInCardSelectionPopover;
        popover.SlotController.OnSlotsUpdated += Point;
        stopPointing = () => popover.SlotController.OnSlotsUpdated -= Point;
        Point();

        void Point()
        {
            if (cards.Select(id => Game.GetCard(id)).FirstOrDefault(card => !popover.Holds(card)) is { } missing)
                DialogueController.SetHand(missing.Rect, HandPosition.TOP, upperCorner);
            else PointAt(popover.DigInBtn.Rect);
        }
    }

    void StopPointing()
    {
        stopPointing?.Invoke();
        stopPointing = null;
    }
}
