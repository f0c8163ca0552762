namespace Tarvo.Protocol.Names;

public enum ROOM_TYPE { PUBLIC, PRIVATE, KNOCKOUT, HORSE_RACE, PLINKO_ONLINE }

public enum LeaveRoomFailedReasons { ALREADY_LEAVED = 1, IS_PLAYING_NOT_MATCH }

/// <summary>Who may take up a challenge.</summary>
public enum ChallengeType { Public, Team }
