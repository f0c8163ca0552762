namespace Tarvo.Game.Tables.Configurations;

/// <summary>What the room and the server's settings say at the moment of asking.</summary>
public abstract class OnlineTurnBasedGameConfig : ITurnBasedGameConfig
{
    public bool UseTimer => true;
    public int TurnTimeInterval => Times.TurnTimeInterval;
    public bool CheckLastPlayableTime => true;
    public bool BlurredOnMatching => Room.BlurredOnMatching;
    public bool IsPlaying => Room.IsPlaying;
    public int MyPlayerId => GameManager.Account?.MyPlayerId ?? -1;
    public int RoomCreatorId => Room.CreatorId;
    public bool SetPlayersOnNewGame => false;
    public GAME_FINISH_TYPE GameFinishType => Room.GameFinishType;
    public ROOM_TYPE RoomType => Room.RoomType;
    public int RoundCount => Room.RoundCount;
    public int FinishMax => Room.FinishMax;
    public int FinishMin => Room.FinishMin;
    public int JackpotWinTrickCount => Room.JackpotWinTrickCount;
    public bool IsPotAvailable => true;
    public int StartRoundDelayTime => Times.StartRoundDelayTime;

    protected abstract BaseTableSettingsByGame Times { get; }
    protected static GameTableSettingsViewModel Settings => GameManager.OnlineGameSettings!.GameTableSettings;

    static RoomParser Room => RoomParser.MyCurrentRoomParser;

    public SFSUser? GetUser(int playerId) => RoomParser.MyCurrentRoomUserList.Find(user => user.PlayerId == playerId);
    public SFSUser? GetAbsentee(int playerId) => Room.AbsenteeAt(playerId);
}

public sealed class OnlineBatakGameConfig : OnlineTurnBasedGameConfig, IBatakGameConfig
{
    public int DigInDelayTime => Times.DigInDelayTime;
    public int SwapCardAnimTime => Times.SwapCardAnimTime;

    // The server names only one time for both.
    public int SwapCardConstantTime => Times.SwapCardAnimTime;

    protected override BatakTableSettings Times => Settings.BatakTableSettings;
}

public sealed class OnlineOkeyGameConfig : OnlineTurnBasedGameConfig
{
    protected override BaseTableSettingsByGame Times => Settings.OkeyTableSettings;
}

public sealed class OnlinePistiGameConfig : OnlineTurnBasedGameConfig
{
    protected override BaseTableSettingsByGame Times => Settings.PistiTableSettings;
}
