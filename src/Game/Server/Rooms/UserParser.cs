namespace Tarvo.Game.Server.Rooms;

/// <summary>Reads what the server tells about a user. Without a user, or a variable, each value has its default.</summary>
public sealed class UserParser(SFSUser? user)
{
    string name = "";
    int dbId = -1;

    public SFSUser? User => user;

    // These two never change: what was read once stays, also after the user has left.
    public string Name => name = name != "" ? name : Read(UserVariableNames.NAME, "") ?? "";
    public int DbId => dbId = dbId != -1 ? dbId : Read(UserVariableNames.DB_ID, -1);
    public string DbIdAsString => user?.Name ?? DbId.ToString();

    /// <summary>The seat, -1 for a spectator.</summary>
    public int PlayerId => user is { IsSpectator: false } ? user.PlayerId : -1;

    public string ProfilePhoto => Read(UserVariableNames.PROFILE_PHOTO, "") ?? "";
    public int Level => Read(UserVariableNames.LEVEL, 1);
    public ExperienceModel Experience => new(Read(UserVariableNames.EXPERIENCE, new SFSObject()) ?? new());
    public long Chip => Read(UserVariableNames.COIN, 0L);
    public long TarvoMoney => Read(UserVariableNames.TARVO_MONEY, 0L);

    public int DisplayBadgeId => Read(UserVariableNames.DISPLAY_BADGE_ID, -1);

    public int TeamId => Team.Int(UserVariableNames.TEAM_ID, 0);
    public string TeamName => Team.Text(UserVariableNames.TEAM_NAME, "");
    public string TeamLogo => Team.Text(UserVariableNames.TEAM_LOGO, "");
    public int TeamBadgeId => Team.Int(UserVariableNames.TEAM_BADGE_ID, -1);

    /// <summary>Games won of a hundred.</summary>
    public int WinRate
    {
        get
        {
            var played = Read(UserVariableNames.GAMES_PLAYED, 0);
            return played == 0 ? 0 : (int)(Read(UserVariableNames.GAME_WON, 0) * 100L / played);
        }
    }

    SFSObject? Team => Read<SFSObject?>(UserVariableNames.TEAM_OBJECT, null);

    /// <summary>Whether the user has a seat in the room; the default where there are no seats.</summary>
    public static bool IsPlayer(SFSRoom? room, SFSUser? user, bool orElse) =>
        room is { IsGame: true } && user != null ? room.IsPlayer(user) : orElse;
    public static bool IsPlayerInMyRoom(SFSUser? user, bool orElse) => IsPlayer(ConnectionManager.LastJoinedRoom, user, orElse);

    T Read<T>(string variable, T orElse) => (user?.Variable(variable)).TryToGetOrDefault(orElse);
}
