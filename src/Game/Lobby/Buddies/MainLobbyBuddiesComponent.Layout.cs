/*
 * Builds the friends panel: a header with two links into Socilazing, a scrolling list inside a
 * StatusView, and the network and share buttons. The rows are made once and reused:
 * UpdateBuddiesList gives each a buddy or null. OnEnable and UpdateState use the controls made
 * here, so Build has to run before them.
 */
using Tarvo.Game.Rewards.Screens;
using Tarvo.Game.Social;
using Tarvo.Game.Social.Screens;

namespace Tarvo.Game.Lobby.Buddies;

partial class MainLobbyBuddiesComponent
{
    /// <summary>
    /// UpdateBuddiesList sorts before it fills the rows, so these are the first six in that order.
    /// With four buddies the last two rows get null and hide.
    /// </summary>
    const int MaxBuddyCount = 6;

    readonly MainLobbyBuddiesItem[] buddyItems = [.. Enumerable.Range(0, MaxBuddyCount).Select(_ => new MainLobbyBuddiesItem())];
    IconGraphic icon = null!;
    ColumnLayout onlyBotsNote = null!;
    StatusView status = null!;
    BuddyNetworkButton network = null!;
    Button share = null!;

    protected override Part[] Build()
    {
        Object.Name = "Buddies";
        // Stands below the rows in the same scroll, for a list that holds only bots; the EmptyNote
        // with the same text is for a list without buddies.
        onlyBotsNote = Column(Note(T("LOBBY.NO_FRIENDS"), 22, TextAlign.Center).Wrapped()).Gaps(0, new Padding(20, 64, 20, 0));
        var rows = Scroll(Column([.. buddyItems.Select(Part (row) => row.Sized(height: 82)), onlyBotsNote])
            .Gaps(0, new Padding(0, 0, 14, 0)));
        status = WithStatus(rows, EmptyNote(Things.Friends, T("LOBBY.NO_FRIENDS"))).Grow();
        // A retry only checks again whether buddies and notifications have been loaded, and shows
        // the list or the loading state.
        status.Retried += UpdateState;
        // OnEnable decides whether this and the share button are visible.
        network = new BuddyNetworkButton().Sized(height: SmallestControl);
        share = Button(Plates.Blue, Icons.AccountPlus, T("LOBBY.INVITE"), 26).Named("InviteFriend").OnClick(OnShareBtnClicked);
        return [Column(Header(), status, Column(network, share).Gaps(12, new Padding(0, 4, 14, 0)))
            .Gaps(8, new Padding(22, 16, 8, 24)).On(Plates.Panel)];
    }

    RowLayout Header() => Row(
        icon = Icon(Icons.AccountGroup).Sized(34, 34),
        Title(T("LOBBY.FRIENDS"), 28).Grow(),
        Social("WhoViewed", Icons.Eye, T("LOBBY.WHO_VIEWED"), SocilazingMenu.TABS.WHOVIEW)
            .With(new SocializingBadge(SocializingBadge.Counter.Whoview)),
        Social("RecentPlayed", Icons.History, T("LOBBY.RECENT_PLAYED"), SocilazingMenu.TABS.RECENT_PLAYED)
    ).Gaps(10, new Padding(0, 0, 14, 0));

    static Button Social(string name, Icons icon, Words hint, SocilazingMenu.TABS tab) =>
        Button(Plates.Quiet, icon).Sized(64, 64).Named(name).Hinted(hint)
            .OnClick(() => MenuManager.NavigateTo(Menus.Socilazing, new SocilazingMenu.Args(tab)));

    static void OnShareBtnClicked() =>
        MenuManager.NavigateTo(Menus.GroupedReward, new GroupedRewardMenu.Args(GroupedRewardMenu.TABS.INVITE_CODE));
}
