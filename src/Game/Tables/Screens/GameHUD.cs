using Tarvo.Game.Offline;
using Tarvo.Game.Offline.Screens;
using Tarvo.Game.Rewards;
using Tarvo.Game.Shell.Ads;
using Tarvo.Game.Tables.Hud;
using Tarvo.Game.Tables.Messages;

namespace Tarvo.Game.Tables.Screens;

/// <summary>The screen of every table game: online, against the computer and in a lesson. All around the felt follows its state.</summary>
[Menu(Menus.GameTable)]
public sealed partial class GameHUD : BaseOfMenu
{
    public enum GAME_STATES { START, IN_GAME, FINISH }

    const double BannerSeconds = 3;

    /// <summary>Raised whenever the state is set, also to the one it had.</summary>
    public static readonly Channel<GAME_STATES> OnGameStateUpdate = new("internal-gamestateupdate");

    GAME_STATES state;
    Routine? bannerRoutine;

    public static GAME_STATES CurrentGameStatus => GameManager.GameHud?.state ?? GAME_STATES.START;

    /// <summary>Whether the other players stay anonymous because the table is still filling.</summary>
    public static bool IsBlurActiveOnMatching => GameManager.RoomController.RoomType != ROOM_TYPE.HORSE_RACE
        && GameManager.CurrentGame is { Config.BlurredOnMatching: true } && CurrentGameStatus == GAME_STATES.START;

    protected internal override Button? MainButton => Object.InChildren<BaseOfGamePopover>()?.MainButton;

    static bool IsOfflineGame => GameManager.GameStatus == GAME_STATUSES.OFFLINE;

    /// <summary>Takes the buttons and the prizes away, for a game that needs their room.</summary>
    public static void UpdateTopPanelStatus(bool status)
    {
        if (GameManager.GameHud is not { topPanel: var panel } || panel.Interactable == status) return;
        panel.Interactable = panel.BlocksHits = status;
        Tween.KillAll(panel);
        panel.FadeTo(status ? 1 : 0, Motion.Screen);
    }

    /// <summary>The way out of a table leads through its menu.</summary>
    public override void ReturnPreviousMenu() => MenuManager.NavigateTo(Menus.GameTableMenu);

    /// <summary>The banner of a new round stands where the table asks its questions.</summary>
    public void HideBanner()
    {
        StopRoutine(bannerRoutine);
        banner.Object.SetActive(false);
    }

    /// <summary>Moves on to another table without leaving the screen.</summary>
    public void ChangeTable(Args args)
    {
        table.Object.SetActive(false);
        Load(args);
        table.Object.SetActive(true);
        Begin();
    }

    protected override void OnBeforeShow(object? param)
    {
        Listen(GamePlayControl.OnGameTypeChanged, OnGameTypeChanged);
        Load(Expect<Args>(param));
        AdMedianHelper.Instance.EvaluateAdEligibility = () => GameManager.IsOffline && state == GAME_STATES.FINISH;
    }

    protected override void OnAfterShow(Action onComplete, object? param)
    {
        AudioManager.StopMusic();
        Listen(ServerChannels.OnRoomVariablesUpdate, UpdateTableDetails);
        Listen(TableChannels.OnPrepareGameRoom, () => SetState(GAME_STATES.START));
        Listen(TableChannels.OnSyncGameState, OnSyncGameState);
        Listen(TableChannels.OnStartNewGame, OnStartNewGame);
        Listen(TableChannels.OnStartNewRound, OnStartNewRound);
        Listen(TableChannels.OnFinishRound, OnFinishRound);
        Listen(TableChannels.OnFinishGame, OnFinishGame);
        Listen(TableChannels.OnUpFromSit, () => MenuManager.NavigateTo(Menus.SitBack));
        Listen(RewardChannels.OnAddNewReward, OnAddNewReward);
        onComplete();
        Begin();
    }

    protected override void OnAfterHide()
    {
        AudioManager.Play(SOUNDS.MY_LEAVE_ROOM);
        AudioManager.SetDefaultMusic();
        OfflineGameController.Instance.Stop();
        ScoreController.Instance.Disable();
        state = GAME_STATES.START;
        GameManager.GameStatus = GameManager.IsOffline ? GAME_STATUSES.OFFLINE : GAME_STATUSES.ONLINE;
    }

    static void ChooseOfflineGame(OfflineGameTypeSelectMenu.UI_STATES state) =>
        MenuManager.NavigateTo(Menus.OfflineGameSelection, new OfflineGameTypeSelectMenu.Args(state));

    /// <summary>The lobby celebrates a new level, which may be many games away.</summary>
    static void OnAddNewReward(BaseOfRewardResponse reward)
    {
        if (reward.Details is not LevelUpRewardDetails levelUp) return;
        InGameNotification.AddNotification(
            new(T("LEVEL_UP.AT_TABLE", levelUp.NewLevel), "LEVEL_UP.AT_TABLE", NotificationIconType.Regular)
            {
                Priority = InGameNotification.Remark,
            });
    }

    static void CloseResult() => MenuManager.GetMenu(Menus.GameResult)?.ReturnPreviousMenu();

    void Load(Args args)
    {
        OfflineGameController.Instance.Stop();
        GameManager.GameStatus = args.GameStatus;
        if (IsOfflineGame) GameManager.LoginType = LOGIN_TYPES.OFFLINE;
        state = GAME_STATES.START;
        // It reads the game and the room when it appears, so not before both stand.
        waitingPanel.Object.SetActive(false);
        ScoreController.Instance.Enable();
        gamePlayControl.LoadGame(args.GameType);
    }

    void Begin()
    {
        var isWaiting = GameManager.GameStatus == GAME_STATUSES.ONLINE && !RoomParser.MyCurrentRoomParser.IsPlaying;
        SetState(isWaiting ? GAME_STATES.START : GAME_STATES.IN_GAME);
        if (IsOfflineGame) ChooseOfflineGame(OfflineGameTypeSelectMenu.UI_STATES.ON_START);
        AudioManager.Play(SOUNDS.MY_ENTER_ROOM);
    }

    void OnGameTypeChanged(GAME_TYPES game)
    {
        CardPackController.Instance.OnGameTypeChanged();
        UpdateGameFeatures(game);
        HideBanner();
    }

    void SetState(GAME_STATES next)
    {
        if (state == GAME_STATES.FINISH) CloseResult();
        if (next == GAME_STATES.IN_GAME) AudioManager.StopMusic();
        state = next;
        ShowState();
        gamePlayControl.GameInputControl?.Enabled = state == GAME_STATES.IN_GAME;
        OnGameStateUpdate.Execute(state);
    }

    void OnSyncGameState(BaseOfSyncGameStateViewModel e)
    {
        SetState(GAME_STATES.IN_GAME);
        if (e.RoundResult is { } result) OnFinishRound(result);
    }

    void OnStartNewGame()
    {
        MenuManager.CloseAllMenus(Menus.GameTable, excludes: [Menus.GameTable, Menus.InfoBox]);
        SetState(GAME_STATES.IN_GAME);
        if (GameManager.IsOffline) AdMedianHelper.Instance.LoadInterstitial(AD_PLACES.offline_game_interstitial);
    }

    void OnStartNewRound(StartNewRoundViewModel e)
    {
        CloseResult();
        HideBanner();
        roundText.Words = e.HasExtraRound
            ? T("EXTRA_ROUND_START", e.ExtraRoundNumber)
            : T("ROUND_START", ScoreController.Instance.RoundIndex);
        banner.Object.SetActive(true);
        bannerRoutine = this.StartAfter(Wait.Seconds(BannerSeconds), HideBanner);
    }

    void OnFinishRound(BaseOfFinishRoundViewModel e)
    {
        if (gamePlayControl.Game?.GameMode.HasRoundResult() == true && !e.IsGameFinish) MenuManager.NavigateTo(Menus.GameResult, e);
    }

    void OnFinishGame(BaseOfFinishGameViewModel e)
    {
        SetState(GAME_STATES.FINISH);
        MenuManager.NavigateTo(Menus.GameResult, e);
        if (GameManager.IsOffline) AdMedianHelper.Instance.TryToShowInterstitial(AD_PLACES.offline_game_interstitial);
    }
}
