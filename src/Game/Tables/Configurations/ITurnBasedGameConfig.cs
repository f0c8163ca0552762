namespace Tarvo.Game.Tables.Configurations;

/// <summary>What differs between a game online, against the computer and in a lesson. Times are milliseconds.</summary>
public interface ITurnBasedGameConfig
{
    /// <summary>Whether the seats show the time of a turn.</summary>
    bool UseTimer { get; }
    int TurnTimeInterval { get; }

    /// <summary>Whether a move is held back when its time is over.</summary>
    bool CheckLastPlayableTime { get; }

    /// <summary>Whether the others stay anonymous while the table fills.</summary>
    bool BlurredOnMatching { get; }

    /// <summary>Whether a game is running in the room.</summary>
    bool IsPlaying { get; }

    /// <summary>Below 0 for a spectator.</summary>
    int MyPlayerId { get; }

    /// <summary>-1 for none.</summary>
    int RoomCreatorId { get; }
    bool SetPlayersOnNewGame { get; }
    GAME_FINISH_TYPE GameFinishType { get; }
    ROOM_TYPE RoomType { get; }
    int RoundCount { get; }
    int FinishMax { get; }
    int FinishMin { get; }

    /// <summary>So many tricks in one round win the pot.</summary>
    int JackpotWinTrickCount { get; }
    bool IsPotAvailable { get; }
    int StartRoundDelayTime { get; }

    SFSUser? GetUser(int playerId);

    /// <summary>Who isn't here but may come back to the seat before the next game.</summary>
    SFSUser? GetAbsentee(int playerId) => null;
}

/// <summary>How long the exchanges of cards are shown, in milliseconds.</summary>
public interface IBatakGameConfig
{
    int DigInDelayTime { get; }

    /// <summary>For each card that is swapped.</summary>
    int SwapCardAnimTime { get; }

    /// <summary>For the swap as a whole, on top of that.</summary>
    int SwapCardConstantTime { get; }
}
