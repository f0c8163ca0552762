namespace Tarvo.Protocol.Names;

public enum MiniGameTypes
{
    NONE, HORSE_RACE, SLOT_MACHINE, SCRATCH_AND_WIN, FOOTBALL_BETS, PLINKO, AVIATOR, LUCKY_DICE, DICE_ROULETTE,
    HORSE_RACE_8, PLINKO_ONLINE,
}

/// <summary>How a play is paid: with chips, or with a rewarded video.</summary>
public enum BetableMiniGameType { Special, Rewarded }

/// <summary>ConfigUpdated: the play named stakes or a match that can no longer be played for.</summary>
public enum MinigameResultcode { Successful, Failed, ConfigUpdated }

public enum SCRATCH_CARD_TYPE { BLUE_SCRATCHER = 1, GOLD_SCRATCHER }

public enum FOOTBALL_BET_TYPE { DRAW, HOME, AWAY }

public enum MATCH_STATE { IN_BET, PLAYING, FINISHED, DELAYED_AFTER_STARTED, DELAYED_BEFORE_STARTED, CANCELED }

public enum HORSERACE_RESULTCODE { FAIL, SUCCESSFUL, CONFIG_UPDATED, BETS_CLOSED, NOT_ENOUGH_COIN }

public enum DiceGameType { LUCKY, ROULETTE }

/// <summary>What a bet is about. The sums compare with seven, the counts tell how many dice are even or odd.</summary>
public enum BetType { SUM, SUM_EQUAL_7, SUM_UNDER_OR_OVER_7, SUM_EVEN_OR_ODD, COUNT_EVEN, COUNT_ODD }
