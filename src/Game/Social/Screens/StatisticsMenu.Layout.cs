/*
 * Builds the comparison window: two heads with a versus column between them, and rows of statistic
 * cards below. Build creates status, otherProfileUIUpdater, otherUserHeaderBtn and
 * otherUserDropDown, which GetComparison and SetProfile use without a null check, so it must run
 * before either of them. Control comes back from the layout through GetComparison, when a buddy is
 * picked in the popover or the player retries.
 */
using Tarvo.Game.Social.Profiles;
using Tarvo.Game.Social.Statistics;
using Tarvo.Game.Store;
using Tarvo.Game.Store.Screens;
using static Tarvo.Game.Social.Statistics.StatisticItem.FIELDS;

namespace Tarvo.Game.Social.Screens;

partial class StatisticsMenu
{
    const float CardGap = 16;

    static readonly VectorSprite ownGround = Plates.Banner("#3C78D8"), otherGround = Plates.Banner("#D8407A");

    /// <summary>
    /// Cards uses the number of a field as its index here. That works because Enum.GetValues sorts
    /// by value and FIELDS counts from 0 without gaps: LAST_GAMES is 8 and finds statisticItems[8].
    /// </summary>
    readonly StatisticItem[] statisticItems = [.. Enum.GetValues<StatisticItem.FIELDS>().Select(field => new StatisticItem(field))];
    readonly ProfileBuddyHelper profileBuddyOperations = new();
    readonly ProfileInfoHelper
        myProfile = new(STORE_PATHS.STATISTICS_CHIP_BTN, STORE_PATHS.STATISTICS_TARVO_MONEY_BTN),
        otherProfile = new(STORE_PATHS.STATISTICS_CHIP_BTN, STORE_PATHS.STATISTICS_TARVO_MONEY_BTN);
    StatusView status = null!;
    UIUpdaterByState otherProfileUIUpdater = null!;
    Button otherUserHeaderBtn = null!, otherUserDropDown = null!;

    protected override Part[] Build()
    {
        var versus = Title(T("KNOCKOUT.MATCHING.VERSUS"), 60, Palette.Orange, TextAlign.Center).Over(DeepShadow);
        var middle = Column(versus, profileBuddyOperations.Sized(height: 72)).Gaps(8).Sized(310);
        var page = Column(
            Row(OwnHead().Grow(), middle, OtherHead().Grow()).Gaps(CardGap),
            Cards(GAMES_PLAYED, GAMES_WON, WIN_RATE, TOTAL_JACKPOT),
            Cards(BIGGEST_AMOUNT, DAILY_CHIP_BALANCE, TODAYS_RANK, CUP),
            Row(Cards(LAST_GAMES), Cards(FAVORITE_GAME, TEAM)).Gaps(CardGap).Stretched().Grow()).Gaps(CardGap);
        status = WithStatus(page, EmptyNote(Things.Magnifier, T("MINI_PROFILE.NOT_EXIST_ERROR")));
        // otherDbId is read at the moment of the retry, so the request goes to the player who was
        // asked for last.
        status.Retried += () => GetComparison(otherDbId);
        return LargeWindow(T("STATISTICS.TITLE"), status);
    }

    RowLayout Cards(params StatisticItem.FIELDS[] fields) =>
        Row([.. fields.Select(Part (field) => statisticItems[(int)field].Grow())]).Gaps(CardGap).Stretched().Grow();

    static RowLayout Head(VectorSprite ground, params ReadOnlySpan<Part> parts) =>
        Row(parts).Gaps(12, new Padding(24, 16, 20, 16)).Sized(height: 176).On(ground);

    RowLayout OwnHead() => Head(ownGround, myProfile.Grow(), Button(Plates.Orange, Icons.Cart).Hinted(T("LOBBY.STORE"))
        .OnClick(() => StoreMenu.OpenStore(STORE_PATHS.STATISTICS_PROFILE_STORE_BTN, StoreMenu.TABS.CHIP)));

    RowLayout OtherHead()
    {
        var buddySelection = new BuddySelectionPopover(buddy => GetComparison(buddy.DbId));
        otherUserDropDown = Button(Plates.Blue, Icons.ChevronDown).Named("ChooseBuddy").With(buddySelection)
            .OnClick(buddySelection.Toggle);
        // The order must follow PROFILE_STATE, whose values SetProfile passes to the updater: 0
        // invites to choose, 1 is the profile, 2 tells that buddies are needed.
        Part[] views =
        [
            Invitation("STATISTICS.TAP_TO_CHOOSE"),
            otherProfile.Grow(),
            Invitation("STATISTICS.NEEDS_BUDDIES"),
        ];
        otherProfileUIUpdater = new(views);
        var head = Head(otherGround, [.. views, otherUserDropDown]);
        // The whole head toggles the same popover as the small button. SetProfile therefore
        // switches both by Account.CanAddBuddy.
        otherUserHeaderBtn = head.AsButton(buddySelection.Toggle);
        return head;
    }

    static RowLayout Invitation(string key) =>
        Row(Panel(Things.Friends).Sized(110, 110), Label(T(key), 28).Wrapped().Grow()).Gaps(18).Grow();
}
