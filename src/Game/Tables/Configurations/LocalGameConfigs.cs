using Tarvo.Game.Offline;

namespace Tarvo.Game.Tables.Configurations;

/// <summary>Against the computer the player has seat 1 and all the time in the world.</summary>
public class OfflineTurnBasedGameConfig : ITurnBasedGameConfig, IBatakGameConfig
{
    public bool UseTimer => false;
    public int TurnTimeInterval => int.MaxValue;
    public bool CheckLastPlayableTime => false;
    public bool BlurredOnMatching => false;
    public bool IsPlaying => true;
    public int MyPlayerId => 1;
    public int RoomCreatorId => -1;
    public bool SetPlayersOnNewGame => true;
    public virtual GAME_FINISH_TYPE GameFinishType => GAME_FINISH_TYPE.SCORE;
    public ROOM_TYPE RoomType => ROOM_TYPE.PUBLIC;
    public virtual int RoundCount => 0;
    public int FinishMax => OfflineGameController.Instance.FinishScoreMax;
    public int FinishMin => OfflineGameController.Instance.FinishScoreMin;
    public int JackpotWinTrickCount => int.MaxValue;
    public bool IsPotAvailable => false;
    public int StartRoundDelayTime => 0;

    public int DigInDelayTime => 3500;
    public int SwapCardAnimTime => 400;
    public int SwapCardConstantTime => 3000;

    public virtual SFSUser? GetUser(int playerId) => null;
}

/// <summary>A lesson is one round against the computer, with the player's own photo and name.</summary>
public sealed class TutorialTurnBasedGameConfig : OfflineTurnBasedGameConfig
{
    public override GAME_FINISH_TYPE GameFinishType => GAME_FINISH_TYPE.ROUND;
    public override int RoundCount => 1;

    public override SFSUser? GetUser(int playerId) =>
        playerId == MyPlayerId && ConnectionManager.IsConnectedGame ? ConnectionManager.GameUser : null;
}
