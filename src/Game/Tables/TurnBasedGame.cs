using Tarvo.Game.Tables.Configurations;
using Tarvo.Game.Tables.Hud;
using Tarvo.Game.Tables.Input;
using Tarvo.Game.Tables.Messages;
using Tarvo.Game.Tables.Screens;

namespace Tarvo.Game.Tables;

/// <summary>
/// One game as the player sees it: it turns the table's messages into seats, cards and timers, and the player's moves into requests.
/// What depends on whether the server, the computer or a lesson speaks is mostly in <see cref="Config"/>. It is enabled and disabled once.
/// </summary>
public abstract partial class TurnBasedGame(GameInspectorElements inspectorElements, ObjectPool cardPool)
{
    public abstract GAME_TYPES GameMode { get; }
    public MAIN_GAME_TYPES MainGameType => GameMode.Family();

    /// <summary>Chosen by the game status at the first read.</summary>
    public ITurnBasedGameConfig Config => field ??= GameManager.GameStatus switch
    {
        GAME_STATUSES.ONLINE => OnlineConfig,
        GAME_STATUSES.TUTORIAL => new TutorialTurnBasedGameConfig(),
        _ => new OfflineTurnBasedGameConfig(),
    };

    public GameInputControl GameInputControl => inspectorElements.GameInputControl;

    protected abstract ITurnBasedGameConfig OnlineConfig { get; }
    protected static ExternalCoroutine GameRoutines => GameManager.GamePlayControl!.GameRoutines;

    /// <summary>Ends with <see cref="Disable"/>.</summary>
    protected Listening Listening { get; } = new();

    /// <summary>A game makes its decks before it calls this.</summary>
    public virtual void Enable()
    {
        SetPlayers();
        CardDealer = NewCardDealer();
        ResetGame();
        UseModels();
        Listen();
        GameFlowLog.Follow(Listening, MainGameType);
        inspectorElements.Resized += OnResized;
        AnalyticFactory.SetCustomKey("game_mode", GameMode.ToString());
    }

    public virtual void Disable()
    {
        Listening.Dispose();
        GameEngine.Current.Call = null;
        inspectorElements.Resized -= OnResized;
        ResetGame();
    }

    /// <summary>Has the messages that all games share read as this game's.</summary>
    protected abstract void UseModels();

    protected virtual void ResetGame() => ResetRound();

    protected virtual void ResetRound()
    {
        (cardDealerPlayer, ThrownCard) = (null, null);
        CardDealer.Reset();
        ClearCards();
        CurrentPlayerId = -1;
        DisablePlayableOptions();
        players.ForEach(player => player.ResetPlayer());
        ShowTurn(-1);
        GameHUD.UpdateTopPanelStatus(true);
    }

    /// <summary>Lays out anew what stands at an edge of the window.</summary>
    protected virtual void OnResized() { }

    protected virtual void OnStartNewGame(StartGameViewModel e)
    {
        if (Config.SetPlayersOnNewGame) SetPlayers();
        ResetGame();
        var isOnline = GameManager.GameStatus == GAME_STATUSES.ONLINE;
        var people = isOnline ? RoomParser.MyCurrentRoomPlayerList.Count(user => new UserParser(user).DbId > 0) : 1;
        AnalyticFactory.GameStart(GameManager.GameStatus, GameMode, people);
    }

    protected virtual void OnStartNewRound(StartNewRoundViewModel e)
    {
        if (ScoreController.Instance.LastFinishedRound is { Length: > 0 } scores)
            Announce(RoundResultText(scores), showTime: 3);
        cardDealerPlayer = GetPreviousPlayer(e.StarterPlayerId);
        ShowTurn(e.StarterPlayerId);
    }

    protected virtual void OnDealCards(BaseOfDealCardsViewModel e)
    {
        if (cardDealerPlayer == null) RemoteLogger.LogGame("The cards come from no seat", SPECIAL_LOG_NUMBERS.DEAL_POSITION_NULL);
        SetDealer(cardDealerPlayer);
        AddCardsOnDeal(e.Cards, DealCards);
        foreach (var card in DealCards.Items) card.CanPlay = CanPlayOnDealCards;
        CardDealer.Deal(DealPosition, isImmediately: false);
    }

    /// <summary>Builds a round in progress on a table that has just been reset.</summary>
    protected virtual void OnSyncGameState(BaseOfSyncGameStateViewModel e)
    {
        players.ForEach(player => player.ResetRewardPlacement());
        SetDealer(cardDealerPlayer = GetPlayerByPlayerId(e.CardDealerPlayerId));
        AddCardsOnDeal(e.OwnCards ?? [], DealCards);
        SetCurrentPlayerId(e.CurrentPlayerId, e.AvailableMovesRemainingTime, e.AvailableMovesTotalTime);
        DealCards.Sort(isImmediately: true);
        SortGroundCards(isImmediately: true);
    }

    protected virtual void OnFinishRound(BaseOfFinishRoundViewModel e) => ResetRound();

    protected virtual void OnFinishGame(BaseOfFinishGameViewModel e) => AnalyticFactory.GameFinish(GameManager.GameStatus, GameMode);

    /// <summary>Shows a toast about this table, which doesn't follow the player to the lobby.</summary>
    /// <param name="showTime">Seconds.</param>
    /// <param name="uniqueId">For what can come again while it is still on screen.</param>
    protected void Announce(Words text, float showTime = 5, string uniqueId = "") => InGameNotification.AddNotification(
        new(text, uniqueId, NotificationIconType.Regular)
        {
            Priority = InGameNotification.Remark,
            ShowTime = showTime,
            IsStillTrue = () => GameManager.CurrentGame == this,
        });

    // The first handlers bring the game up to date before the screen around the table hears the same message.
    void Listen()
    {
        Listening.First(ServerChannels.OnSpectatorToPlayer, OnSpectatorToPlayer);
        Listening.First(ServerChannels.OnUserEnterRoom, _ => UpdatePlayerList());
        Listening.First(ServerChannels.OnUserExitRoom, OnUserExitRoom);
        Listening.First(ServerChannels.OnRoomVariablesUpdate, _ => UpdatePlayerList()); // they name the players for whom a seat is kept
        Listening.First(TableChannels.OnSyncGameState, Resync);
        Listening.First(TableChannels.OnTurnStart, OnTurnStart);
        Listening.To(TableChannels.OnPrepareGameRoom, _ => ResetGame());
        Listening.To(TableChannels.OnStartNewGame, OnStartNewGame);
        Listening.To(TableChannels.OnStartNewRound, OnStartNewRound);
        Listening.To(TableChannels.OnDealCards, OnDealCards);
        Listening.To(TableChannels.OnAvailableMoves, OnAvailableMoves);
        Listening.To(TableChannels.OnPlayCard, OnPlayCard);
        Listening.To(TableChannels.OnUpFromSit, _ => IsOnSitback = true);
        Listening.To(TableChannels.OnSitBack, _ => OnSitBack());
        Listening.To(TableChannels.OnFinishRound, OnFinishRound);
        Listening.To(TableChannels.OnFinishGame, OnFinishGame);
        Listening.To(GameHUD.OnGameStateUpdate, OnGameStateChange);
    }

    void Resync(BaseOfSyncGameStateViewModel e)
    {
        CheckIds(e.OwnCards ?? []);
        IsOnSitback = false;
        foreach (var state in e.PlayerStates.Where(state => state.Absentee != null))
            GetPlayerByPlayerId(state.PlayerId)?.PlayerProp = state.Absentee;
        ResetRound();
        OnSyncGameState(e);
        // The message that clears the table has been missed.
        if (e.IsRoundOver) ResetRound();
        // Only now is it known whether the player also plays an open hand.
        if (IsMyTurn) syncedTime = (e.AvailableMovesRemainingTime, e.AvailableMovesTotalTime);
    }

    void OnGameStateChange(GameHUD.GAME_STATES state)
    {
        UpdatePlayerList();
        AnalyticFactory.SetCustomKey("game_state", state.ToString());
    }

    void OnSpectatorToPlayer(SpectatorToPlayerViewModel e)
    {
        UpdatePlayerList();
        if (e.User.IsItMe) Announce(T("SPECTATOR_TO_PLAYER_NOTIFICATION"));
    }

    void OnUserExitRoom(UserEnterExitRoomViewModel e)
    {
        if (!e.User.IsItMe) UpdatePlayerList();
    }

    Words RoundResultText(RoundScore[] scores)
    {
        var winners = RoundWinners(scores);
        if (winners.Count == 0) return T("GAME.ROUND_FINISH_NOTIFICATION_TIE");
        // Away from the server the player has no name.
        if (winners.Exists(winner => winner is { IsItMe: true, IsRealPlayer: false }))
            return T(winners.Count == 2 ? "GAME.ROUND_WON_BY_MY_PAIR" : "GAME.ROUND_WON_BY_ME");
        var key = winners.Count == 2 ? "GAME.ROUND_FINISH_NOTIFICATION_PAIR" : "GAME.ROUND_FINISH_NOTIFICATION";
        return T(key, [.. winners.Select(winner => winner.PlayerName)]);
    }
}
