using Tarvo.Game.MiniGames.Rooms;
using Tarvo.Game.Store;
using Tarvo.Game.Tutorials.Guides;
using static Tarvo.Game.MiniGames.HorseRace.HorseRaceChannels;
using static Tarvo.Game.MiniGames.HorseRace.RaceBoard;
using static Tarvo.Game.MiniGames.HorseRace.Track.HorseRaceManager;
using static Tarvo.Game.Sounds.SOUNDS;

namespace Tarvo.Game.MiniGames.HorseRace.Screens;

/// <summary>A room at the races. It follows the server's round: bets, a race, its result, and bets again.</summary>
[Menu(Menus.HorseRace)]
public sealed partial class HorseRaceGameplay() : BaseOfMiniGameRoom<HorseRacePlayer>(seats: 8), ISuspense
{
    const int LastCallTime = 4000;
    const float MusicFadeSeconds = 2.3f;

    static readonly SOUNDS[] longSounds = [MG_HR_CLAPPING, MG_HR_HORSES_RUNNING, MG_HR_LAST_CALL, MG_HR_WINNING];

    /// <summary>The newest first. A race's winner enters at its start, and is shown with the next bets.</summary>
    List<int> latestWinners = [];
    HorseRaceConfigViewModel config = null!;
    FillerTimer startTimer = null!;
    int lastWinnerHorse;
    bool isLastCallSoundPlaying;

    /// <summary>Whether the server has said how the room stands.</summary>
    public bool IsLoaded => horseOdds.Length > 0;

    bool ISuspense.IsOutcomeOpen => board.State == Phase.Run;

    bool RaceInProgress => board.State != Phase.InBet;

    /// <summary>The server pays when the first horse is in, a moment before the result is shown.</summary>
    BalanceHold Balances => field ??= new(frame.ChipBtn);

    public override void ReturnPreviousMenu()
    {
        if (MayLeave()) base.ReturnPreviousMenu();
    }

    protected override void OnAfterShow(object? param)
    {
        Listen(OnHorseRaceBetsOpened, OnBetsOpened);
        Listen(OnHorseRaceMakeBet, OnMakeBet);
        Listen(OnHorseRaceStarting, OnRaceStarting);
        Listen(OnHorseRaceSync, OnSync);
        Listen(ServerChannels.OnUserVariablesUpdate, ShowBalance);
        EnterRoom();
    }

    protected override void OnRoomChanged()
    {
        StopAll();
        EnterRoom();
    }

    protected override void OnAfterHide()
    {
        StopAll();
        AudioManager.SetDefaultMusic();
    }

    void EnterRoom()
    {
        (latestWinners, board.State) = ([], Phase.Waiting);
        ReadConfig();
        LoadBets([], [], []);
        horseRaceManager.RestartRace(0);
        AudioManager.StopMusic();
    }

    void StopAll()
    {
        Balances.End();
        horseRaceManager.KillSequences();
        startTimer.Stop();
        foreach (var sound in longSounds) AudioManager.Stop(sound);
    }

    void OnBetsOpened(HorseRaceBetsOpenedViewModel e)
    {
        if (e.HorseOdds is not { } odds) return;
        BeginRound(odds, [], []);
        OpenBets(e.Countdown + e.SendTime - GameManager.ServerTime, e.Countdown);
    }

    void OnSync(HorseRaceSyncViewModel e)
    {
        latestWinners = [.. e.LatestWinners];
        BeginRound(e.HorseOdds, e.AllBets, e.MyBets);
        if (e.IsBetsOpen) OpenBets(e.RemainingTime, config.BetTime);
        else if (e.RemainingTime > 0) RunRace(e.Race, e.RemainingTime);
        UpdateBetButtons();
        if (board.State != Phase.Waiting) ShowPlayedHorses(e.PlayedHorseByUsers);
    }

    void BeginRound(float[] odds, long[] all, long[] mine)
    {
        StopAll();
        // After a long frame the new bets can come before the result was shown.
        if (board.State == Phase.Run)
            foreach (var seat in Players) seat.UpdateChipUI(playAnim: false);
        board.State = Phase.Waiting;
        board.ShowWinners(latestWinners = [.. latestWinners.Take(config.LastWinnerHorseSize)]);
        frame.TitleLabel.Words = T(odds.Length == 8 ? "LOBBY.MINI.HORSE_RACE_8" : "LOBBY.MINI.HORSE_RACE");
        horseRaceManager.RestartRace(odds.Length);
        LoadBets(odds, all, mine);
        ShowBalance();
    }

    void OpenBets(long timeLeft, int wholeTime)
    {
        (board.State, isLastCallSoundPlaying) = (Phase.InBet, false);
        UpdateBetButtons();
        AudioManager.SetMusic(Music.HorseRace);
        if (timeLeft > 0) startTimer.Start(timeLeft, wholeTime);
        else CloseBets();
        // In the last seconds nobody could read the tutorial.
        if (2 * timeLeft > wholeTime && MenuManager.CurrentMenu == Menus.HorseRace)
            new HorseRaceFeatureTutorial(betController, horses, () => !RaceInProgress).Offer();
    }

    void OnCountdown(Timer timer)
    {
        var isLastCall = timer.CurrentTime < LastCallTime;
        board.CountdownText.Tint = isLastCall ? Palette.Loss : Palette.Gold;
        if (!isLastCall || isLastCallSoundPlaying) return;
        isLastCallSoundPlaying = true;
        AudioManager.Play(MG_HR_LAST_CALL);
        AudioManager.FadeOutMusic(MusicFadeSeconds); // the bugle has a tune of its own
    }

    void CloseBets()
    {
        startTimer.Stop();
        board.State = Phase.Start;
        UpdateBetButtons();
        AudioManager.Play(MG_HR_GATES_OPEN);
        AudioManager.FadeOutMusic(0.5f); // who came late has heard no bugle
    }

    void OnRaceStarting(HorseRaceStartingViewModel race)
    {
        // The start may come a moment before our own countdown ends.
        if (!RaceInProgress) CloseBets();
        RunRace(race, config.RaceTime + race.SendTime - GameManager.ServerTime);
        foreach (var seat in Players) seat.UpdateChipUI(playAnim: true);
    }

    void RunRace(HorseRaceStartingViewModel race, long timeLeft)
    {
        latestWinners.Insert(0, lastWinnerHorse = race.WinnerHorseID);
        foreach (var seat in Players)
            seat.Reward = Array.Find(race.UserRewards, reward => reward.DbId == seat.PlayerProp?.Name)?.Reward ?? 0;
        board.State = Phase.Run;
        Balances.Begin();
        horseRaceManager.LoadRace(race.RunPaths, race.WinnerHorseID, config.RaceTime / 1000f, timeLeft / 1000f);
        horseRaceManager.StartRace();
    }

    void OnRaceStateChanged(RaceState state)
    {
        AudioManager.Stop(MG_HR_HORSES_RUNNING);
        if (state == RaceState.RUN) AudioManager.StopMusic();
        if (state == RaceState.COMPLETE) ShowResult();
        else AudioManager.Play(state == RaceState.PHOTO_FINISH ? MG_HR_PHOTO_FINISH : MG_HR_HORSES_RUNNING);
    }

    void ShowResult()
    {
        board.ShowResult(lastWinnerHorse, DidIPlay ? SeatOf($"{Account.DbId}")?.Reward : null);
        Balances.End();
        foreach (var seat in Players) seat.ShowReward(lastWinnerHorse, ButtonOf(lastWinnerHorse)?.ChipPivot ?? default);
        ShowBalance();
        frame.ExperienceBar.UpdateExperience(playAnim: true);
        AudioManager.Play(myBets.ElementAtOrDefault(lastWinnerHorse - 1) > 0 ? MG_HR_WINNING : MG_HR_CLAPPING);
    }

    void ShowBalance()
    {
        var isUndecided = board.State is Phase.Start or Phase.Run;
        if (!isUndecided || Account.Chip < frame.ChipBtn.CurrentBalance) frame.ChipBtn.CountTo(Account.Chip);
    }
}
