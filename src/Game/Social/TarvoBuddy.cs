namespace Tarvo.Game.Social;

public enum BUDDY_STATES { NONE, ONLINE, OFFLINE }

/// <summary>Where a buddy came from.</summary>
public enum BUDDY_SOURCES { NONE, FACEBOOK, GAME, MATCHES }

/// <summary>Somebody on the player's buddy list. The database id alone tells buddies apart.</summary>
public sealed class TarvoBuddy : IEquatable<TarvoBuddy>
{
    int displayBadgeId;

    public TarvoBuddy(SFSBuddy? buddy) => Refresh(buddy);

    /// <summary>The chat bot, which the server doesn't have on the list.</summary>
    public TarvoBuddy(string name, string profilePhoto)
    {
        Name = name;
        ProfilePhoto = profilePhoto;
        IsOnline = IsNpc = true;
        LastSeenUtc = DateTime.MaxValue;
        TarvoAppId = (int)GameConfigs.Instance.TarvoApp;
    }

    public int DbId { get; private set; }
    public string Name { get; private set; } = "";
    public string ProfilePhoto { get; private set; } = "";
    public int Level { get; private set; }

    /// <summary>The table at which the buddy sits; below 1 for none.</summary>
    public int GameRoomId { get; private set; }
    public long Chip { get; private set; }
    public DateTime LastSeenUtc { get; private set; }
    public bool IsOnline { get; private set; }
    public bool IsNpc { get; }

    /// <summary>The <see cref="TARVO_APP"/> that the buddy plays, -1 when unknown.</summary>
    public int TarvoAppId { get; private set; }

    public bool IsInThisApp => TarvoAppId == (int)GameConfigs.Instance.TarvoApp;
    public Words AppName => T(Enum.IsDefined((TARVO_APP)TarvoAppId) ? $"TARVO_APP_{TarvoAppId}" : "TARVO_APP_OTHER");
    public bool IsInGame => GameRoomId > 0;
    public bool CanJoinGame => IsInGame && ConnectionManager.LastJoinedRoom is not { IsGame: true };
    public BUDDY_SOURCES Source =>
        GameManager.Account?.FBBuddiesIDs.Contains($"{DbId}") == true ? BUDDY_SOURCES.FACEBOOK : BUDDY_SOURCES.GAME;
    public string? DisplayBadge => GameManager.OnlineGameSettings?.GetProfileBadge(displayBadgeId);

    /// <summary>Takes over what the server tells now. Whoever shows this buddy sees it.</summary>
    public void Refresh(SFSBuddy? buddy)
    {
        DbId = buddy.DbId();
        Name = buddy.TryToGetOrDefault(BuddyVariableNames.NAME, "");
        ProfilePhoto = buddy.TryToGetOrDefault(BuddyVariableNames.PROFILE_PHOTO, "");
        Level = buddy.TryToGetOrDefault(BuddyVariableNames.LEVEL, 1);
        GameRoomId = buddy.TryToGetOrDefault(BuddyVariableNames.GAME_ROOM_ID, -1);
        Chip = buddy.TryToGetOrDefault(BuddyVariableNames.COIN, 0L);
        LastSeenUtc =
            DateUtils.MillisecondToUtcTime(buddy.TryToGetOrDefault(BuddyVariableNames.LAST_SEEN, DateUtils.CurrentUTCTimeToMillisecond));
        IsOnline = buddy?.IsOnline ?? false;
        TarvoAppId = buddy.TryToGetOrDefault(BuddyVariableNames.IN_GAME_APP, -1);
        displayBadgeId = buddy.TryToGetOrDefault(BuddyVariableNames.DISPLAY_BADGE_ID, -1);
    }

    /// <summary>Whether the buddy stays on a list that shows this source only.</summary>
    public bool IsBuddySourceMatch(BUDDY_SOURCES withSource) => withSource switch
    {
        BUDDY_SOURCES.FACEBOOK => Source == BUDDY_SOURCES.FACEBOOK,
        BUDDY_SOURCES.GAME => Source != BUDDY_SOURCES.FACEBOOK,
        BUDDY_SOURCES.MATCHES => false,
        _ => true,
    };

    public bool Equals(TarvoBuddy? other) => other is not null && other.DbId == DbId;
    public override bool Equals(object? obj) => Equals(obj as TarvoBuddy);
    public override int GetHashCode() => DbId;
    public static bool operator ==(TarvoBuddy? left, TarvoBuddy? right) => left is null ? right is null : left.Equals(right);
    public static bool operator !=(TarvoBuddy? left, TarvoBuddy? right) => !(left == right);
}

/// <summary>A buddy who is a program.</summary>
public sealed class ChatBotConfig(SFSObject o)
{
    public readonly bool IsActive = o.Bool("i", false);
    public readonly string Name = o.Text("n", "TarvoBot");
    public readonly string ProfilePhoto = o.Text("a", "");
}

public static class BuddyVariableUtils
{
    /// <summary>A variable of the buddy, also when the server keeps it for the time when the buddy is offline.</summary>
    public static M TryToGetOrDefault<M>(this SFSBuddy? buddy, string key, M defaultVal) =>
        (buddy?.Variable(key) ?? buddy?.Variable("$" + key)).TryToGetOrDefault(defaultVal);

    /// <summary>-1 when the server doesn't tell.</summary>
    public static int DbId(this SFSBuddy? buddy) => buddy.TryToGetOrDefault(BuddyVariableNames.DB_ID, -1);

    public static bool IsBuddy(int dbId) => GameManager.Account?.GetBuddy(dbId) != null;
}
