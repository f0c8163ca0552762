using Tarvo.Game.Social.Profiles;
using Tarvo.Game.Social.Statistics;
using Tarvo.Game.Store;
using Tarvo.Game.Store.Screens;

namespace Tarvo.Game.Social.Screens;

partial class StatisticsMenu
{
    readonly StatisticItem[] statisticItems = [.. Enum.GetValues<StatisticItem.FIELDS>().Select(field => new StatisticItem(field))];
    readonly ProfileBuddyHelper profileBuddyOperations = new();
    readonly ProfileInfoHelper
        myProfile = new(STORE_PATHS.STATISTICS_CHIP_BTN, STORE_PATHS.STATISTICS_TARVO_MONEY_BTN),
        otherProfile = new(STORE_PATHS.STATISTICS_CHIP_BTN, STORE_PATHS.STATISTICS_TARVO_MONEY_BTN);
    StatusView status = null!;
    UIUpdaterByState otherProfileUIUpdater = null!;
    Button otherUserHeaderBtn = null!;

    protected override Part[] Build()
    {
        var heads = Row(OwnHead().Grow(), Group(profileBuddyOperations.Fill()).Sized(340, 72), OtherHead().Grow())
            .Gaps(20).Sized(height: 164);
        var rows = Column([.. statisticItems.Select(Part (item) => item.Grow())]).Gaps(4).Grow();
        status = WithStatus(Column(heads, rows).Gaps(16), EmptyNote(Icons.AccountQuestion, T("MINI_PROFILE.NOT_EXIST_ERROR")));
        status.Retried += () => GetComparison(otherDbId);
        return Window(T("STATISTICS.TITLE"), 1840, 1020, status.Fill(36, 130, 36, 32));
    }

    static RowLayout Head(params ReadOnlySpan<Part> parts) => Row(parts).Gaps(12, padding: 16).Sized(height: 164).On(Plates.Well);

    RowLayout OwnHead() => Head(myProfile.Grow(), Button(Plates.Orange, Icons.Cart).Hinted(T("LOBBY.STORE"))
        .OnClick(() => StoreMenu.OpenStore(STORE_PATHS.STATISTICS_PROFILE_STORE_BTN, StoreMenu.TABS.CHIP)));

    RowLayout OtherHead()
    {
        var buddySelection = new BuddySelectionPopover(buddy => GetComparison(buddy.DbId));
        otherUserHeaderBtn = Button(Plates.Blue, Icons.ChevronDown).Named("ChooseBuddy").With(buddySelection)
            .OnClick(buddySelection.Toggle);
        Part[] views = [Invitation("STATISTICS.TAP_TO_CHOOSE"), otherProfile.Grow(), Invitation("STATISTICS.NEEDS_BUDDIES")];
        otherProfileUIUpdater = new(views);
        return Head([.. views, otherUserHeaderBtn]);
    }

    static RowLayout Invitation(string key) =>
        Row(Panel(Things.Friends).Sized(110, 110), Label(T(key), 26, color: Palette.SecondText).Wrapped().Grow()).Gaps(18).Grow();
}
