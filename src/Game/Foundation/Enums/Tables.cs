namespace Tarvo.Game.Foundation.Enums;

/// <summary>Where a move at the table goes.</summary>
public enum GAME_STATUSES { ONLINE, OFFLINE, TUTORIAL }

/// <summary>The chat of a table.</summary>
public enum CHAT_STATES { ACTIVE, CLOSED_BY_SERVER, CLOSED_FOR_THIS_GAME }

/// <summary>The emoji of a table.</summary>
public enum EMOJI_STATES
{
    ACTIVE, CLOSED_BY_SERVER, CLOSED_FOR_THIS_GAME, NEED_ACTIVATE, NEED_TO_EXCHANGE, LOCKED_FOR_CHEAT, NO_ITEM,
    LOCKED_FOR_CHEAT_KILLER,
}

/// <summary>Lines about the flow of a game that the server can switch on.</summary>
public enum SPECIAL_LOG_NUMBERS
{
    SELECT_BID_PLAYER_ID = 1, HORSE_RACE_FLOW, SET_CURRENT_PLAYER, DEAL_POSITION_NULL, GAME_FLOW,
    BATAK_FINISH_GAME,
}
