namespace Tarvo.Protocol.Names;

/// <summary>What the server tells about a table.</summary>
public static class RoomVariableNames
{
    public const string CREATOR_ID = "creatorId";
    public const string INITIAL_COUNTDOWN = "initialCountDown";
    public const string FINISH_MAX = "finishMax";
    public const string FINISH_MIN = "finishMin";
    public const string POT_REWARD = "potReward";
    public const string ROOM_REWARD = "roomReward";
    public const string BET_AMOUNT = "betAmount";
    public const string IS_PLAYING = "isPlaying";
    public const string GAME_TYPE = "gameType";
    public const string ROOM_TYPE = "roomType";
    public const string CHAT_STATUS = "chatStatus";
    public const string JACKPOT_WIN_TRICK_COUNT = "jackpotWinTrickCount";
    public const string EMOJI_STATUS = "emojiStatus";
    public const string FINISH_TYPE = "finishType";
    public const string ROUND_COUNT = "roundCount";
    public const string HORSE_RACE_CONFIG = "horseRaceConfig";
    public const string CHALLENGE_AVAILABLE = "challengeAvailable";
    public const string BLURRED_ON_MATCHING = "blurredOnMatching";
    public const string BLURRED_JACKPOT = "blurredJackpot";
    public const string PUNISHMENT_AMOUNT = "punishmentAmount";
    public const string VOICE_CHAT = "voiceChat";
    public const string TEAM_CUP = "teamCup";
    public const string KEPT_FREE_UNTIL = "keptFreeUntil";

    /// <summary>Whether several people play, who could tell each other their cards in a chat that reaches many.</summary>
    public const string LOCKS_CHATS = "locksChats";

    /// <summary>The record of who may still come back to a seat between two games.</summary>
    public static string KeptSeat(int seat) => $"keptSeat{seat}";
}
