using Tarvo.Game.Notifications;
using Tarvo.Game.Social;

namespace Tarvo.Game.Account;

// Whom the player knows.
partial class AccountViewModel
{
    List<TarvoBuddy> buddies = [];
    readonly Dictionary<int, SEND_CHIP_STATES> sendChipUsers = [];
    Dictionary<int, BLOCK_STATUS> blockedUsers = [];
    int unansweredBlocks, unansweredGifts;
    CountdownTimer muted;

    /// <summary>With the chat bot, when there is one.</summary>
    public IReadOnlyList<TarvoBuddy> Buddies => buddies;
    public bool IsBuddiesInitialized { get; private set; }
    public int OnlineBuddyCount => buddies.Count(buddy => buddy.IsOnline);
    public int OfflineBuddyCount => buddies.Count - OnlineBuddyCount;
    public bool IsBuddyListFull => ConnectionManager.BuddyManager?.BuddyList.Count >= GameManager.OnlineGameSettings?.MaxBuddyLimit;

    /// <summary>The buddies who came from the linked network, by their database ids.</summary>
    public string[] FBBuddiesIDs { get; private set; } = [];

    /// <summary>Whom the player has met at tables of late. None when the server has to be asked.</summary>
    public RecentPlayedViewModel? RecentPlayedPlayers { get; set; }

    /// <summary>Lines of the global chat that the player doesn't want to see any more.</summary>
    public List<int> ReportedGlobalMessages { get; } = [];

    /// <summary>Milliseconds for which the player can't write.</summary>
    public long UserMutedTime => muted.RemainingTime;
    public bool IsMuted => muted.IsBiggerThenZero;

    /// <summary>The milliseconds of the mute as the server last told them; it doesn't count down.</summary>
    public long Muted => Variable(UserVariableNames.MUTED, 0L);

    public TarvoBuddy? GetBuddy(int dbId) => buddies.Find(buddy => buddy.DbId == dbId);
    public IReadOnlyList<TarvoBuddy> GetBuddies(bool botIncluded) => botIncluded ? buddies : buddies.FindAll(buddy => !buddy.IsNpc);

    /// <summary>Equals keep their order, or rows would trade places at any news of a buddy.</summary>
    public void SortBuddies(Comparison<TarvoBuddy> order) => buddies = [.. buddies.Order(Comparer<TarvoBuddy>.Create(order))];

    public BLOCK_STATUS GetUserBlockStatus(int dbId) => blockedUsers.GetValueOrDefault(dbId);
    public bool IsUserBlocked(int dbId) => GetUserBlockStatus(dbId).IsBlocked();
    public bool IsUserMuted(int dbId) => GetUserBlockStatus(dbId) != BLOCK_STATUS.UNBLOCK;

    /// <summary>Whether this player can be sent chips now, or why not.</summary>
    public SEND_CHIP_STATES GetSendChipUserState(int dbId) => sendChipUsers.GetValueOrDefault(dbId, SEND_CHIP_STATES.NONE);

    // Whoever was sent chips can't be sent any again until the server answers with the new states.
    void NoteSentChips(SendChipRequest request)
    {
        foreach (var dbId in sendChipUsers.Keys.Where(request.IsFor).ToList())
            if (sendChipUsers[dbId] == SEND_CHIP_STATES.AVAILABLE) sendChipUsers[dbId] = SEND_CHIP_STATES.TIME_INTERVAL;
        unansweredGifts++;
    }

    void RemoveBuddy(int dbId)
    {
        buddies.RemoveAll(buddy => buddy.DbId == dbId);
        NoteRequest(dbId, isSent: false);
    }

    // The recent players also show a friend request that was made in a profile, and offer a refused one again.
    void OnInfoNotification(InfoNotificationViewModel info)
    {
        if (info.Message is InfoNotificationViewModel.RequestSent or InfoNotificationViewModel.RequestRejected)
            NoteRequest(info.UserDbId, info.Message == InfoNotificationViewModel.RequestSent);
    }

    void NoteRequest(int dbId, bool isSent) =>
        RecentPlayedPlayers?.Players.Find(player => player.UserId == dbId)?.IsBuddyRequestAlreadySend = isSent;

    // Passes over answers that are out of date, as UpdateBlockedUsers does.
    void UpdateSendChipUsers()
    {
        if (unansweredGifts > 0 && --unansweredGifts > 0) return;
        sendChipUsers.Clear();
        foreach (var state in Object(UserVariableNames.SEND_CHIP_USERS).Array(UserVariableNames.SEND_CHIP_USERS, new()).Objects)
            sendChipUsers[state.Int("i", -1)] = state.Known("s", SEND_CHIP_STATES.NONE);
    }

    void Block(BlockUnblockUserRequest request)
    {
        blockedUsers[request.DbId] = request.Status;
        unansweredBlocks++;
    }

    // The server answers each change with the whole list. All answers but the last lack what the player has chosen since.
    void UpdateBlockedUsers()
    {
        if (unansweredBlocks > 0 && --unansweredBlocks > 0) return;
        var statuses = Object(UserVariableNames.BLOCKED_USERS);
        blockedUsers =
            statuses.Keys.Where(key => int.TryParse(key, out _)).ToDictionary(int.Parse, key => (BLOCK_STATUS)statuses.Int(key, 0));
    }

    // The list may come after the account, and buddies before the list.
    void InitBuddyModel()
    {
        if (IsBuddiesInitialized || ConnectionManager.BuddyManager is not { Inited: true } manager) return;
        foreach (var buddy in manager.BuddyList) AddBuddy(buddy);
        if (GameManager.OnlineGameSettings?.ChatBotConfig is { IsActive: true } bot) buddies.Add(new(bot.Name, bot.ProfilePhoto));
        IsBuddiesInitialized = true;
    }

    void AddBuddy(SFSBuddy buddy)
    {
        if (GetBuddy(buddy.DbId()) is { } known) known.Refresh(buddy);
        else buddies.Add(new(buddy));
    }

    void RefreshBuddy(SFSBuddy? buddy, bool isItMe)
    {
        if (!isItMe) GetBuddy(buddy.DbId())?.Refresh(buddy);
    }
}
