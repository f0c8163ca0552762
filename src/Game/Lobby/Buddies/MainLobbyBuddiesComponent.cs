using Tarvo.Game.Social;
using Tarvo.Game.Social.Rows;

namespace Tarvo.Game.Lobby.Buddies;

/// <summary>The lobby's panel with the first few buddies: those at a table, then who is online, then who was here last.</summary>
sealed partial class MainLobbyBuddiesComponent : BaseTarvoMonoBehaviour
{
    protected override void OnEnable()
    {
        Listen(SocialChannels.OnPeopleChanged, UpdateState);
        this.StartEvery(TimeAgo.Moment, UpdateState);
        network.Object.SetActive(BuddyNetworkButton.IsOffered);
        share.Object.SetActive(OnlineSettings.InviteCode.IsActive);
        UpdateState();
    }

    void UpdateState()
    {
        icon.Tint = Account.OnlineBuddyCount > 0 ? Palette.Online : Palette.Offline;
        if (Account.IsBuddiesInitialized && GameManager.Notifications is { IsNotificationsLoaded: true }) UpdateBuddiesList();
        else status.ShowLoading();
    }

    void UpdateBuddiesList()
    {
        Account.SortBuddies(GetBuddySorter);
        foreach (var (index, row) in buddyItems.Index()) row.BuddyData = Account.Buddies.ElementAtOrDefault(index);
        onlyBotsNote.Object.SetActive(Account.Buddies.All(buddy => buddy.IsNpc));
        status.ShowContent(Account.Buddies.Count);
    }

    // Equal buddies are ordered by id, or they would keep the places that they had while one of them was at a table.
    static int GetBuddySorter(TarvoBuddy first, TarvoBuddy second) => (second.IsInGame, second.IsOnline, second.LastSeenUtc, first.DbId)
        .CompareTo((first.IsInGame, first.IsOnline, first.LastSeenUtc, second.DbId));
}
