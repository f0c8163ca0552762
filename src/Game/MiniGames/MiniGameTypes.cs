namespace Tarvo.Game.MiniGames;

public enum MiniGameTypes
{
    NONE, HORSE_RACE, SLOT_MACHINE, SCRATCH_AND_WIN, FOOTBALL_BETS, PLINKO, AVIATOR, LUCKY_DICE, DICE_ROULETTE,
    HORSE_RACE_8, PLINKO_ONLINE,
}

/// <summary>How a play is paid: with chips, or with a rewarded video.</summary>
public enum BetableMiniGameType { Special, Rewarded }

/// <summary>ConfigUpdated: the play named stakes that no longer hold.</summary>
public enum MinigameResultcode { Successful, Failed, ConfigUpdated }
