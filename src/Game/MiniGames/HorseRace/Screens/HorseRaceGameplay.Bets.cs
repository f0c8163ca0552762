using Tarvo.Game.Store;
using Tarvo.Game.Store.Screens;
using static Tarvo.Game.MiniGames.HorseRace.RaceBoard;
using static Tarvo.Protocol.Names.HORSERACE_RESULTCODE;

namespace Tarvo.Game.MiniGames.HorseRace.Screens;

partial class HorseRaceGameplay
{
    const double LongestWait = 5;

    /// <summary>By horse, and all of one length.</summary>
    float[] horseOdds = [];
    long[] allBets = [], myBets = [];

    /// <summary>When the wait for the answer to a bet ends, by the real clock.</summary>
    double answerAwaitedUntil;

    public bool MakeBetInProgress => Engine.Time.Real < answerAwaitedUntil;

    /// <summary>From the player's first bet until the result.</summary>
    bool DidIPlay => board.State is Phase.InBet or Phase.Start or Phase.Run && Array.Exists(myBets, bet => bet > 0);

    bool MayLeave()
    {
        // Also while the answer to the first bet is on its way.
        var hasBet = DidIPlay || MakeBetInProgress;
        if (hasBet) InGameNotification.Tell("HORSE_RACE.CANT_LOGOUT");
        return !hasBet;
    }

    void ReadConfig()
    {
        config = new(RoomParser.MyCurrentRoomParser.HorseRaceConfig);
        betController.SetBetAmounts(config.BetAmounts, config.BetPercentage * Account.Chip);
    }

    HorseRaceBet? ButtonOf(int horse) => horse <= horseOdds.Length ? betButtons.ElementAtOrDefault(horse - 1) : null;

    HorseRacePlayer? SeatOf(string? dbId) => int.TryParse(dbId, out var id) ? GetPlayerByDbId(id) : null;

    void LoadBets(float[] odds, long[] all, long[] mine)
    {
        (horseOdds, allBets, myBets) = (odds, ByHorse(all), ByHorse(mine));
        answerAwaitedUntil = 0;
        foreach (var (i, button) in betButtons.Index())
        {
            button.Object.SetActive(i < odds.Length);
            if (i < odds.Length) button.Initialize(button.HorseNumber, odds[i], MakeBet);
        }
        foreach (var seat in Players) seat.ResetBets();
        ShowLeader(-1);

        long[] ByHorse(long[] bets) => [.. odds.Select((_, i) => bets.ElementAtOrDefault(i))];
    }

    void UpdateBetButtons()
    {
        foreach (var (i, button) in betButtons.Take(horseOdds.Length).Index())
        {
            button.UpdateData(allBets[i], myBets[i], isActive: !RaceInProgress);
            horseRaceManager.Field[i].IsBacked = myBets[i] > 0;
        }
        horseRaceManager.Field.Redraw();
    }

    void ShowLeader(int index)
    {
        for (var i = 0; i < betButtons.Length; i++) betButtons[i].IsHighlighted = i == index;
    }

    void ShowPlayedHorses(PlayedHorseByUser[] bettors)
    {
        // The chips fly to buttons that have only just appeared.
        Engine.Stage.Settle();
        foreach (var bettor in bettors)
            foreach (var horse in bettor.HorseIds)
                if (ButtonOf(horse) is { } button) ShowBet(SeatOf(bettor.DbId), horse, button);
    }

    static void ShowBet(HorseRacePlayer? seat, int horse, HorseRaceBet button)
    {
        seat?.MarkBet(horse);
        seat?.ThrowChip(button.ChipPivot);
    }

    void MakeBet(int horse)
    {
        if (Account.IsMySelfSpectator) InGameNotification.Tell("HORSE_RACE.SPECTATOR_CANT_PLAY");
        else if (Account.Chip < betController.CurrentBetAmount)
            StoreMenu.OpenStore(STORE_PATHS.HORSE_RACE_INSUFFICIENT_CHIP, info: T("HORSE_RACE_INSUFFICIENT_CHIP"));
        else
        {
            answerAwaitedUntil = Engine.Time.Real + LongestWait;
            if (ButtonOf(horse) is { } button) SeatOf($"{Account.DbId}")?.ThrowChip(button.ChipPivot);
            var price = new ProductItem(PRODUCT_TYPES.CHIP, betController.CurrentBetAmount);
            new HorseRaceMakeBet(betController.CurrentIndex, horse) { Price = price }.Send();
        }
    }

    void OnMakeBet(HorseRaceMakeBetViewModel bet)
    {
        var isMine = bet.UserID == $"{Account.DbId}";
        if (isMine) answerAwaitedUntil = 0;
        if (bet.ResultCode == SUCCESSFUL && !IsLoaded) return;
        if (bet.ResultCode == SUCCESSFUL) AddBet(bet, isMine);
        else if (isMine) OnRefused(bet.ResultCode);
        AudioManager.Play(isMine ? SOUNDS.MG_HR_MY_BEY : SOUNDS.MG_HR_OTHER_BET);
    }

    void AddBet(HorseRaceMakeBetViewModel bet, bool isMine)
    {
        if (ButtonOf(bet.HorseID) is not { } button) return;
        allBets[bet.HorseID - 1] += bet.BetAmount;
        if (isMine) myBets[bet.HorseID - 1] += bet.BetAmount;
        if (isMine) SeatOf(bet.UserID)?.MarkBet(bet.HorseID); // the chip has flown at the press
        else ShowBet(SeatOf(bet.UserID), bet.HorseID, button);
        horseRaceManager.Field[bet.HorseID - 1].Fidget();
        UpdateBetButtons();
    }

    void OnRefused(HORSERACE_RESULTCODE code)
    {
        if (code == CONFIG_UPDATED) ReadConfig();
        InGameNotification.Tell(code switch
        {
            CONFIG_UPDATED => "MINI_GAMES.CONFIG_UPDATE",
            BETS_CLOSED => "HORSE_RACE.BETS_CLOSED",
            NOT_ENOUGH_COIN => "HORSE_RACE.NOT_ENOUGH_CHIP",
            _ => "HORSE_RACE.FAIL_BET",
        });
    }
}
