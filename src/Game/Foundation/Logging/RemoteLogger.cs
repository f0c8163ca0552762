namespace Tarvo.Game.Foundation.Logging;

/// <summary>Lines about the flow of a game that the server can switch on.</summary>
public enum SPECIAL_LOG_NUMBERS
{
    SELECT_BID_PLAYER_ID = 1, HORSE_RACE_FLOW, SET_CURRENT_PLAYER, DEAL_POSITION_NULL, GAME_FLOW, BATAK_FINISH_GAME,
}

/// <summary>Lines about the flow of a game that are only written when the server asks for them.</summary>
public static class RemoteLogger
{
    sealed class State { public IReadOnlyList<int> AllowedLogKeys = []; }

    static readonly EngineLocal<State> state = new(() => new());

    public static IReadOnlyList<int> AllowedLogKeys
    {
        get => state.Value.AllowedLogKeys;
        set => state.Value.AllowedLogKeys = value;
    }

    public static bool IsWanted(SPECIAL_LOG_NUMBERS number) => AllowedLogKeys.Contains((int)number);

    public static void LogGame(object message, SPECIAL_LOG_NUMBERS number)
    {
        if (IsWanted(number)) Logger.LogInfo(message, LOG_TAGS.GAME);
    }
}
