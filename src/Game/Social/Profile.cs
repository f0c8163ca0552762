/*
 * Requests a player's profile from the server and reads the answer. Both requests send only the
 * id. The SetUserProfileViewModel constructor turns the server's object into properties, with a
 * fallback for each key that is absent, and a comparison holds two such models. Values such as
 * IsBuddy and IsBlocked aren't stored but looked up at each access, so they follow later changes.
 */
namespace Tarvo.Game.Social;

public sealed class GetUserProfileRequest(int dbId) : AbstractSFSZoneRequest(ServerZoneCmds.GET_USER_PROFILE)
{
    public override SFSObject Params => new SFSObject().PutInt("dbId", dbId);
}

/// <summary>Asks for the player's own profile beside another one.</summary>
public sealed class GetProfileComparisonRequest(int dbId) : AbstractSFSZoneRequest(ServerZoneCmds.PROFILE_COMPARISON)
{
    public override SFSObject Params => new SFSObject().PutInt("dbId", dbId);
}

/// <summary>What any player shows of themselves. Of one who doesn't exist there is at most the id.</summary>
public sealed class SetUserProfileViewModel : ServerResponse
{
    readonly long todayLeadeboardRank;

    public SetUserProfileViewModel(SFSObject o)
    {
        // An answer without a status counts as NOT_EXIST, so an empty object gives a valid model
        // whose Exists is false.
        Status = (USER_PROFILE_RESPONSE_STATUS)o.Int("status", (int)USER_PROFILE_RESPONSE_STATUS.NOT_EXIST);
        DbId = o.Int("dbId", 0);
        // After this return the properties keep their initial values: Name is "", TeamRole is
        // NOT_MEMBER and IsFriendRequestSent is false, not the fallback of true below.
        if (Status != USER_PROFILE_RESPONSE_STATUS.SUCCESS) return;
        GamesWon = o.Int("victory", 0);
        DailyCoin = o.Long("dailyChip", 0);
        Chip = o.Long("chip", 0);
        IsFriendRequestSent = o.Bool("isFriendRequestSent", true);
        GamesPlayed = o.Int("totalPlayed", 0);
        PhotoUrl = o.Text("profilePhoto", "");
        Name = o.Text("name", "N/A");
        Level = o.Int("level", 1);
        BuddyRequestId = o.Int("friendRequestNotificationId", -1);
        IsGuest = o.Bool("isGuest", false);
        IsComputer = o.Bool("isComputer", false);
        Horoscope = o.Int("horoscope", 1);
        Age = o.Int("age", 30);
        TotalJackpot = o.Int("totalJackpot", 0);
        Location = o.Text("location", "");
        FavoriteGame = (GAME_TYPES)o.Int("favoriteGame", (int)GAME_TYPES.SOLO);
        GamesCompleted = o.Int("gamesCompleted", 0);
        // Falls back on Chip, which therefore has to be read first.
        BiggestAmount = o.Long("maxChipAmount", Chip);
        EntranceDate = DateUtils.MillisecondToUtcTime(o.Long("entranceDate", 0));
        LastGames = o.Bools("lastGames", []);
        TarvoMoney = o.Long("tarvoMoney", 0);
        todayLeadeboardRank = o.Long("dailyRank", 0);
        Muted = o.Long("muted", 0);
        IsTeamInviteSent = o.Bool("tis", false);
        DisplayBadge = o.ProfileBadge("f", -1);
        // Team keys count only together with "tid". Without it TeamId stays 0 and HasTeam is
        // false.
        if (!o.Has("tid")) return;
        TeamId = o.Int("tid", 0);
        TeamRole = (TEAM_ROLE)o.Int("r", (int)TEAM_ROLE.NOT_MEMBER);
        TeamName = o.Text("t", "");
        TeamLogo = o.Text("tl", "");
        CollectedCup = o.Int("c", 0);
    }

    public USER_PROFILE_RESPONSE_STATUS Status { get; }
    public bool Exists => Status == USER_PROFILE_RESPONSE_STATUS.SUCCESS;
    public int DbId { get; }
    public string Name { get; } = "";
    /// <summary>
    /// AvatarTab writes the chosen picture here before the server has been told of it.
    /// </summary>
    public string PhotoUrl { get; set; } = "";
    public string? DisplayBadge { get; }
    public int Level { get; }
    public long Chip { get; }
    public long TarvoMoney { get; }
    public bool IsGuest { get; }

    /// <summary>Whether it is one of the computer's players.</summary>
    public bool IsComputer { get; }

    public string Location { get; } = "";
    public int Horoscope { get; }
    public int Age { get; }
    public DateTime EntranceDate { get; }

    /// <summary>Milliseconds until the player may chat again.</summary>
    public long Muted { get; }

    public GAME_TYPES FavoriteGame { get; }
    public int GamesPlayed { get; }
    public int GamesWon { get; }
    public int GamesCompleted { get; }
    public int TotalJackpot { get; }
    public long DailyCoin { get; }
    public long BiggestAmount { get; }

    /// <summary>Whether the player won each of the latest games.</summary>
    public bool[] LastGames { get; } = [];

    public int TeamId { get; }
    public string TeamName { get; } = "";
    public string TeamLogo { get; } = "";
    public TEAM_ROLE TeamRole { get; } = TEAM_ROLE.NOT_MEMBER;
    public int CollectedCup { get; }
    public bool HasTeam => TeamId > 0;
    public bool IsTeamInviteSent { get; set; }

    // The screen keeps these two current while it shows the profile.
    public bool IsFriendRequestSent { get; set; }

    /// <summary>The request of this player to become a buddy; below 1 for none.</summary>
    public int BuddyRequestId { get; set; }
    public bool IsFriendRequestReceived => BuddyRequestId > 0;

    /// <summary>
    /// False while nobody is signed in, as an int never equals a null id.
    /// </summary>
    public bool IsItMe => DbId == GameManager.Account?.DbId;
    public bool IsBuddy => BuddyVariableUtils.IsBuddy(DbId);
    public bool IsBlocked => KnownPlayers.BlockStatusOf(DbId).IsBlocked();
    /// <summary>
    /// Null stands for no rank, which is so for guests and for a rank of 0 or none from the server.
    /// </summary>
    public long? TodayLeadeboardRank => IsGuest || todayLeadeboardRank == 0 ? null : todayLeadeboardRank;
    /// <summary>
    /// The long factor prevents overflow: 30,000,000 wins times 100 exceeds an int. The cast cuts
    /// off decimals, so 2 wins in 3 games give 66.
    /// </summary>
    public int WinRatePercentage => GamesPlayed == 0 ? 0 : (int)(GamesWon * 100L / GamesPlayed);
}

public sealed class GetProfileComparisonResponse(SFSObject o) : ServerResponse
{
    /// <summary>
    /// A missing half becomes an empty object, so neither field is null; check Exists before using
    /// it.
    /// </summary>
    public readonly SetUserProfileViewModel My = new(o.Object("my") ?? new());
    public readonly SetUserProfileViewModel Other = new(o.Object("other") ?? new());
}
