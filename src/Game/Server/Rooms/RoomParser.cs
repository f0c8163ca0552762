namespace Tarvo.Game.Server.Rooms;

/// <summary>The emoji of a table.</summary>
public enum EMOJI_STATES
{
    ACTIVE, CLOSED_BY_SERVER, CLOSED_FOR_THIS_GAME, NEED_ACTIVATE, NEED_TO_EXCHANGE, LOCKED_FOR_CHEAT, NO_ITEM,
    LOCKED_FOR_CHEAT_KILLER,
}

/// <summary>Reads what the server tells about a room. Without a room, or a variable, each value has its default.</summary>
public sealed class RoomParser(SFSRoom? room)
{
    public SFSRoom? Room => room;

    public int CreatorId => Read(RoomVariableNames.CREATOR_ID, -1);
    public ROOM_TYPE RoomType => (ROOM_TYPE)Read(RoomVariableNames.ROOM_TYPE, 0);
    public GAME_TYPES GameType => (GAME_TYPES)Read(RoomVariableNames.GAME_TYPE, 1);
    public bool IsPlaying => Read(RoomVariableNames.IS_PLAYING, false);

    /// <summary>Milliseconds from a full table to the start.</summary>
    public int InitialCountDown => Read(RoomVariableNames.INITIAL_COUNTDOWN, 10000);

    // How the game ends: at a score between these two, or after so many rounds.
    public GAME_FINISH_TYPE GameFinishType => (GAME_FINISH_TYPE)Read(RoomVariableNames.FINISH_TYPE, 0);
    public int FinishMax => Read(RoomVariableNames.FINISH_MAX, 0);
    public int FinishMin => Read(RoomVariableNames.FINISH_MIN, 0);
    public int RoundCount => Read(RoomVariableNames.ROUND_COUNT, 0);

    public int BetAmount => Read(RoomVariableNames.BET_AMOUNT, 0);
    public int RoomReward => Read(RoomVariableNames.ROOM_REWARD, 0);

    /// <summary>Chips lost by leaving in mid-game; below 1 nothing.</summary>
    public int PunishmentAmount => Read(RoomVariableNames.PUNISHMENT_AMOUNT, 0);
    public int TeamCupAmount => Read(RoomVariableNames.TEAM_CUP, 0);

    public long PotReward => Read(RoomVariableNames.POT_REWARD, 0L);

    /// <summary>So many tricks in a round win the pot.</summary>
    public int JackpotWinTrickCount => Read(RoomVariableNames.JACKPOT_WIN_TRICK_COUNT, 12);

    /// <summary>The pot is hidden while no game runs.</summary>
    public bool BlurredJackpot => Read(RoomVariableNames.BLURRED_JACKPOT, true);

    /// <summary>The others are hidden until the table is full.</summary>
    public bool BlurredOnMatching => Read(RoomVariableNames.BLURRED_ON_MATCHING, true);

    public EMOJI_STATES EmojiIsActive => (EMOJI_STATES)Read(RoomVariableNames.EMOJI_STATUS, 0);
    public CHAT_STATES ChatStates => (CHAT_STATES)Read(RoomVariableNames.CHAT_STATUS, 0);
    public bool VoiceChat => Read(RoomVariableNames.VOICE_CHAT, false);
    public bool ChallengeAvailable => Read(RoomVariableNames.CHALLENGE_AVAILABLE, false);

    /// <summary>The race, in a room for one; else empty.</summary>
    public SFSObject HorseRaceConfig => Read(RoomVariableNames.HORSE_RACE_CONFIG, new SFSObject());

    /// <summary>Whose connection broke between two games, while the seat is kept.</summary>
    public SFSUser? AbsenteeAt(int seat) =>
        Read<SFSArray?>(RoomVariableNames.KeptSeat(seat), null) is { } user ? Records.ReadUser(user).User : null;

    /// <summary>When the computer's players begin to take free seats, in milliseconds since 1970.</summary>
    public long KeptFreeUntil => Read(RoomVariableNames.KEPT_FREE_UNTIL, 0L);

    /// <summary>Whether those who play here can't write to their team or to everybody.</summary>
    public bool LocksChats => Read(RoomVariableNames.LOCKS_CHATS, false);

    public bool IsPrivate => RoomType == ROOM_TYPE.PRIVATE;
    public bool IsMyRoomCreator => ConnectionManager.LobbyUser is { } me && new UserParser(me).DbId == CreatorId;

    /// <summary>At somebody else's private table only friends and teammates can be invited.</summary>
    public bool IsGuestRoom => IsPrivate && !IsMyRoomCreator;

    public bool IsCreatorHere => room?.Users.Any(user => new UserParser(user).DbId == CreatorId) == true;
    public Words BetAmountFormatted => StringUtils.ToDotNumber(BetAmount);

    /// <summary>The room in which the player is.</summary>
    public static RoomParser MyCurrentRoomParser => new(ConnectionManager.LastJoinedRoom);
    public static List<SFSUser> MyCurrentRoomPlayerList => [.. ConnectionManager.LastJoinedRoom?.Players ?? []];
    public static List<SFSUser> MyCurrentRoomUserList => [.. ConnectionManager.LastJoinedRoom?.Users ?? []];
    public static List<SFSUser> MyCurrentRoomSpectatorList => [.. ConnectionManager.LastJoinedRoom?.Spectators ?? []];

    T Read<T>(string name, T orElse) => (room?.Variable(name)).TryToGetOrDefault(orElse);
}
