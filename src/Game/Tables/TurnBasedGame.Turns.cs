using Tarvo.Game.Tables.Messages;
using Tarvo.Game.Tables.Pieces;
using Tarvo.Game.Tables.Seats;

namespace Tarvo.Game.Tables;

// Times are milliseconds, as the messages give them.
partial class TurnBasedGame
{
    const double AutoPlayDelay = 0.75;

    /// <summary>Seconds from when a card sets out until its sound begins, so that it is heard to land.</summary>
    const float FlightBeforeSound = 0.1f;

    /// <summary>
    /// What is left of the own turn after a return to the table, or after the window stood still. The first offer doesn't know it,
    /// each later one does.
    /// </summary>
    (int Remaining, int Total) syncedTime;

    /// <summary>In seconds of the real-time clock.</summary>
    double lastPlayableTime;
    Routine? autoplayCardRoutine;

    /// <summary>The player has missed a turn and isn't back yet: the server makes the moves, and none may look like the player's.</summary>
    public bool IsOnSitback { get; private set; }

    /// <summary>What the player may do; none once a move is on its way.</summary>
    public BaseOfAvailableMovesViewModel? CurrentAvailableMoves { get; protected set; }

    /// <summary>-1 between rounds. Against the computer it stays on the player's last turn, so it never tells who made a move.</summary>
    public int CurrentPlayerId { get; private set; } = -1;
    public PlayerActor? CurrentPlayer => GetPlayerByPlayerId(CurrentPlayerId);
    public virtual bool IsMyTurn => !IsSpectator && CurrentPlayerId == Config.MyPlayerId;

    /// <summary>The only card that may be played, if there is just one.</summary>
    protected virtual int? AutoPlayId => null;
    protected virtual SOUNDS PlaySound => SOUNDS.PLAYING_CARD;

    /// <summary>Whether the offer that has just come is news to the player, and no part of a turn that they are in the middle of.</summary>
    protected virtual bool IsFirstOffer => true;

    /// <summary>The player's card that is on the ground, or on its way there, before the server has confirmed it.</summary>
    protected CardActor? ThrownCard { get; set; }

    /// <summary>Whether the pointer lets go of its cards when the options are withdrawn.</summary>
    protected virtual bool ResetInputWithRequests => true;

    /// <param name="move">One of <see cref="TurnBasedGameMoves"/>; without available moves only NONE is allowed.</param>
    public abstract bool IsMoveAllowed(int move);

    /// <summary>The card flies to the ground at once, but is the hand's until the server confirms the move.</summary>
    public virtual bool PlayCard(int cardId)
    {
        if (CurrentAvailableMoves == null) return false;
        Throw(GetCard(cardId));
        SendAndDisablePlayables(PlayRequest(cardId));
        return true;
    }

    /// <summary>Sends a move as the answer to the present offer, unless that is gone or its time is over.</summary>
    public virtual void SendAndDisablePlayables(
        BaseRequestByGameStatus req, bool withoutCardSelectionPopover = false, bool disablePlayable = true)
    {
        if (CurrentAvailableMoves is not { } moves) return;
        var engine = GameEngine.Current;
        req.MovementIndex = moves.MovementIndex;
        // A lesson answers within the call, perhaps with the next offer, which must stay.
        if (disablePlayable) DisablePlayableOptions(withoutCardSelectionPopover);
        if (Config.CheckLastPlayableTime && engine.Time.Real > lastPlayableTime)
            engine.Log.Warning($"\"{req.CMD}\" is not sent: it was due at {lastPlayableTime:0.00} and it is {engine.Time.Real:0.00}");
        else req.Send();
    }

    /// <summary>Tells a player who looks at another window that the table waits.</summary>
    public void CallPlayer()
    {
        if (CurrentAvailableMoves != null) GameEngine.Current.Call = $"{T("TABLE.YOUR_TURN")}";
    }

    public virtual void DisablePlayableOptions(bool withoutCardSelectionPopover = false)
    {
        CurrentAvailableMoves = null;
        autoplayCardRoutine?.Stop();
        UpdateCardsToDisable(PlayableCards);
        if (ResetInputWithRequests) GameInputControl.ResetClick(resetAll: true);
        syncedTime = default;
    }

    protected void Throw(CardActor card)
    {
        card.UsedPlayerId = CurrentPlayerId;
        SortGroundCardsOnPlay(card);
        if (card != ThrownCard) AudioManager.Play(PlaySound, FlightBeforeSound);
        ThrownCard = card;
    }

    protected virtual BaseRequestByGameStatus PlayRequest(int id) => new PlayCardRequest(id);

    protected int GetPlayableTime(int countdown) => syncedTime.Remaining > 0 ? syncedTime.Remaining : countdown;

    protected int GetTotalTimeOfPlayable(int countdown) => syncedTime.Remaining > 0 ? syncedTime.Total : countdown;

    protected virtual void SetCurrentPlayerId(int nextPlayerId, int countdownTime, int totalTime, int delayTime = 0)
    {
        CurrentPlayerId = nextPlayerId;
        ShowTurn(nextPlayerId);
        if (countdownTime <= 0 || !Config.UseTimer) return;
        StopPlayerTimers();
        CurrentPlayer?.StartTime(countdownTime, totalTime, delayTime);
    }

    /// <summary>Marks the seat that is to move. Each move names the next one, so this also works where no turn is announced.</summary>
    protected void ShowTurn(int playerId) => players.ForEach(player => player.IsInTurn = player.PlayerId == playerId);

    protected void StopPlayerTimers() => players.ForEach(player => player.StopTime());

    protected virtual void UpdateCardsToDisable(List<CardActor> cards)
    {
        foreach (var card in cards) (card.CanPlay, card.Highlight) = (false, CardActor.HIGHLIHTS.DEFAULT);
    }

    protected virtual void SortGroundCardsOnPlay(CardActor card) => GroundCards?.Sort([], [card], isImmediately: false);

    protected virtual void AddGroundCards(CardActor card, int playerId) => GroundCards?.Add(card, playerId, isSort: false);

    protected virtual void OnAvailableMoves(BaseOfAvailableMovesViewModel e)
    {
        CompleteDealingCards();
        if (CurrentAvailableMoves != null) syncedTime = default;
        if (syncedTime == default && e.Waited > 0) syncedTime = (Math.Max(1, e.CountDown - e.Waited), e.CountDown);
        ThrownCard = null;
        CurrentAvailableMoves = e;
        var countdown = GetPlayableTime(e.CountDown);
        lastPlayableTime = GameEngine.Current.Time.Real + countdown / 1000.0;
        SetCurrentPlayerId(e.CurrentPlayerId, countdown, e.CountDown);
        RunAutoPlay();
        if (!IsMyTurn || !IsFirstOffer) return;
        GameInputControl.WithdrawNotification();
        AudioManager.Play(SOUNDS.MY_TURN);
        CallPlayer();
    }

    protected virtual void OnTurnStart(TurnStartViewModel e) => SetCurrentPlayerId(e.PlayerId, GetPlayableTime(e.TimeLeft), e.CountDown);

    /// <summary>Any seat's card, the player's own too.</summary>
    protected virtual void OnPlayCard(BaseOfPlayCardViewModel e)
    {
        var from = Seat(e.CurrentPlayerId).PlayCardPlacement;
        CheckIds(e.CardId);
        CompleteDealingCards();
        if (IsMyTurn) DisablePlayableOptions();

        var isOnTable = cardsInUse.ContainsKey(e.CardId);
        var card = GetCard(e.CardId);
        if (!isOnTable) card.StartPlacement = from;
        card.UsedPlayerId = e.CurrentPlayerId;
        Repair(card);
        if (card != ThrownCard) AudioManager.Play(PlaySound, FlightBeforeSound);
        ThrownCard = null;

        var isMyCard = DealCards.Remove(card);
        if (isMyCard) DealCards.Sort(isImmediately: false);
        AddGroundCards(card, e.CurrentPlayerId);
        SortGroundCardsOnPlay(card);
        StopPlayerTimers();
        ShowTurn(e.NextPlayerId);
        OnPlayCard(card, e, isMyCard);
    }

    /// <summary>The card is on its way to the ground.</summary>
    protected abstract void OnPlayCard(CardActor card, BaseOfPlayCardViewModel e, bool isMyCard);

    /// <summary>Makes sure that a played card can be seen, whatever state it was in, and that a Batak card lies face up.</summary>
    void Repair(CardActor card)
    {
        var log = GameEngine.Current.Log;
        if (card.Object.Parent is { } parent && parent != CardsDefaultParent)
        {
            var hand = string.Join(",", DealCards.Items.Select(own => own.Id));
            Logger.LogInfo($"Played: {card.Id} Parent: {parent.Name} DealCards: {hand}", LOG_TAGS.GAME);
            log.Error("PlayedCard parent is not default");
            card.ChangeParent(CardsDefaultParent);
        }
        (card.IsOnScreen, card.Highlight) = (true, CardActor.HIGHLIHTS.DEFAULT);
        if (MainGameType != MAIN_GAME_TYPES.BATAK || card.ShowsFace) return;
        Logger.LogInfo(
            $"Hide: {card.HideId} CardBack: True yRot: {card.Rect.Rotation.Y} ColorA: {card.Tint.A} Card: {card.Id}", LOG_TAGS.GAME);
        // On a slow computer a card can be played before it has turned over.
        if (!card.IsMoving) log.Error($"The back of the card is visible! Card: {card.Id}");
        card.HideId = false;
        card.FlipOver(isBack: false);
    }

    void OnSitBack()
    {
        IsOnSitback = false;
        RunAutoPlay();
    }

    void RunAutoPlay()
    {
        if (IsOnSitback || GameManager.IsInLesson || !UserAppSettings.SingleCardAutoplay) return;
        if (!IsMoveAllowed(TurnBasedGameMoves.PLAY_CARD)) return;
        if (AutoPlayId is { } only) GameRoutines.StartRoutine(AutoPlaySingleCardRoutine(only), ref autoplayCardRoutine);
    }

    IEnumerator<Wait> AutoPlaySingleCardRoutine(int cardId)
    {
        yield return Wait.Seconds(AutoPlayDelay);
        Announce(T("SETTINGS_ADVANCED.SINGLECARD_AUTOPLAY_MSG"), uniqueId: nameof(RunAutoPlay));
        autoplayCardRoutine = null;
        PlayCard(cardId);
    }
}
