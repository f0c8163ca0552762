namespace Tarvo.Protocol.Names;

public enum ROOM_TYPE { PUBLIC, PRIVATE, KNOCKOUT, HORSE_RACE, PLINKO_ONLINE }

/// <summary>The chat of a table.</summary>
public enum CHAT_STATES { ACTIVE, CLOSED_BY_SERVER, CLOSED_FOR_THIS_GAME }

/// <summary>How a player leaves a game of a knockout tournament. Who left before its end has none.</summary>
public enum KNOCKOUT_RESULT { EMPTY, WINNER, REPLAY, KNOCKED_OUT }

public enum LeaveRoomFailedReasons { ALREADY_LEAVED = 1, IS_PLAYING_NOT_MATCH }

/// <summary>Who may take up a challenge.</summary>
public enum ChallengeType { Public, Team }
