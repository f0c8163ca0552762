namespace Tarvo.Game.Knockout;

public enum KNOCKOUT_STATE { READY, DEACTIVE, LEVEL_NOT_ENOUGH }

/// <summary>A tournament: a ticket holder plays one game after the other until the lives are used up or every stage is won.</summary>
public sealed class KnockoutConfigViewModel(SFSObject o)
{
    public readonly int KnockoutId = o.Int("knockoutId", 0);

    /// <summary>The prize is so many times the bet.</summary>
    public readonly int RewardMultiplier = o.Int("rewardMultiplier", 0);
    public readonly int MinLevelRequired = o.Int("minLevelRequired", 5);
    public readonly GAME_FINISH_TYPE GameFinishType = (GAME_FINISH_TYPE)o.Int("finishType", 0);
    public readonly int StageCount = o.Count("stageCount");

    /// <summary>Lives at the start.</summary>
    public readonly int MaxHealthCount = o.Count("defaultHealth");
    public readonly GAME_TYPES GameType = (GAME_TYPES)o.Int("gameType", 0);

    /// <summary>Tickets are sold until so many milliseconds before the end.</summary>
    public readonly long RemainingJoinTime = o.Long("remainingJoinTime", 0);

    // Until the end and until the start.
    public readonly CountdownTimer RemainingTime = new(o.Long("finishTime", 0));
    public readonly CountdownTimer StartTime = new(o.Long("startTime", 0));

    public readonly KnockoutBet[] KnockoutBets = o.ObjectsIfAny("bets", bet => new KnockoutBet(bet));

    public bool IsActive => !StartTime.IsBiggerThenZero && RemainingTime.IsBiggerThenZero;

    /// <summary>Whether there is time enough. Tickets may be sold before the start.</summary>
    public bool CanBuyTicket => RemainingJoinTime < RemainingTime.RemainingTime;

    public KNOCKOUT_STATE StateByMe =>
        !IsActive ? KNOCKOUT_STATE.DEACTIVE
        : GameManager.Account?.Level < MinLevelRequired ? KNOCKOUT_STATE.LEVEL_NOT_ENOUGH
        : KNOCKOUT_STATE.READY;

    /// <summary>A ticket, and at each stage the price of another life in premium currency.</summary>
    public sealed class KnockoutBet(SFSObject o)
    {
        public readonly long BetAmount = o.Long("betAmount", 0);
        public readonly long[] ExchangeAmounts = o.Longs("exchangeAmounts", []);
    }
}

/// <summary>How far the player has come in a tournament.</summary>
public sealed class KnockOutUserVariables(SFSObject o)
{
    /// <summary>The stage that the player has reached.</summary>
    public readonly int KnockoutIndex = o.Int(UserVariableNames.KNOCKOUT_INDEX, 0);

    /// <summary>Which of the tickets the player has bought.</summary>
    public readonly int BetIndex = o.Int(UserVariableNames.KNOCKOUT_BET_INDEX, 0);
    public readonly int RewardMultiplier = o.Int(UserVariableNames.REWARD_MULTIPLIER, 0);
    public readonly long RewardAmount = o.Long(UserVariableNames.REWARD_AMOUNT, 0);
    public readonly int HealthCount = o.Int(UserVariableNames.HEALTH_COUNT, 0);
    public readonly int MaxHealthCount = o.Count(UserVariableNames.MAX_HEALTH_COUNT);
    public readonly int StageCount = o.Count(UserVariableNames.STAGE_COUNT);

    /// <summary>How long a lost player can buy lives.</summary>
    public readonly CountdownTimer BuyHealthUntil = new(GameManager.GetRemainingTime(o.Long(UserVariableNames.BUY_HEALTH_DATE, 0)));

    /// <summary>Whether it has lives, or they can still be bought.</summary>
    public bool CanGoOn => HealthCount > 0 || BuyHealthUntil.IsBiggerThenZero;

    public long BetAmount => RewardMultiplier == 0 ? 0 : RewardAmount / RewardMultiplier;
}
