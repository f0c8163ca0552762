/*
 * Lays out a leaderboard, with a podium for the first three on a coloured stage and the scrolling
 * ranking beside it. The loader gets the list together with the podium's places, so one load can
 * serve both. A status view wraps them along with the notes for an empty ranking, and both its
 * retry and the end of the countdown lead to UpdateList.
 */
using Tarvo.Game.Shell.Theme;

namespace Tarvo.Game.Leaderboards;

partial class LeaderBoardComponent
{
    static readonly VectorSprite
        blueStage = Plates.Stage("#3C78D8"), greenStage = Plates.Stage("#1FA578"),
        rubyStage = Plates.Stage("#D8407A"), violetStage = Plates.Stage("#9250E0");

    readonly PeriodCountdown countdown = new(28);
    LeaderboardLoader<LeaderboardItem, SetLeaderBoardViewModel, LeaderboardPerson> loader = null!;
    StatusView status = null!;
    UIUpdaterByState gaps = null!;
    Image stage = null!;
    OpacityGroup specialDecoration = null!;
    Label about = null!, dateText = null!;

    protected override Part[] Build()
    {
        // Made ahead of the layout, since the loader and the podium have to share the same three
        // items.
        LeaderboardPodiumItem first = new(1), second = new(2), third = new(3);
        var list = ScrollList(() => new LeaderboardItem(), PersonRow.Height).Named("Ranking");
        loader = new(list, first, second, third) { SecondsBeforeRows = 0 };
        stage = Panel(blueStage, specialDecoration = Group(
            Decoration(ThemeElement.ObjectType.SpecialLeaderboardBackground).Fill(),
            Decoration(ThemeElement.ObjectType.SpecialLeaderboardDecorationBack).Fill(),
            Decoration(ThemeElement.ObjectType.SpecialLeaderboardDecorationFore).Fill()).Fill(), Column(
            about = Label("", 26, align: TextAlign.Center).Wrapped(2),
            Row(countdown, dateText = Title("", 28, Palette.Gold)).Centered(),
            Podium.Of(first, second, third).Grow()).Gaps(10, new Padding(20, 26, 20, 0)).Fill());
        // The order gives each note its state number: 0 for an empty ranking, 1 for no friends, 2
        // for an account to link.
        gaps = new(
            EmptyNote(Awards.Cup(1), T("LEADERBOARD.EMPTY")).Fill(),
            EmptyNote(Things.Friends, T("LEADERBOARD.NO_FRIENDS")).Fill(),
            EmptyNote(Things.Key, T("LEADERBOARD.LINK_ACCOUNT"), LinkAccountButton()).Fill());
        status = WithStatus(Row(stage.Sized(Podium.Width), list.Grow()).Gaps(20).Stretched(), gaps.Stack()).Fill();
        status.Retried += UpdateList;
        countdown.OnTimeOver += UpdateList;
        return [status];
    }

    /// <summary>
    /// Types without an arm of their own get the violet stage, so a new one works here unchanged.
    /// </summary>
    static VectorSprite StageOf(LEADERBOARD_TYPES type) => type switch
    {
        LEADERBOARD_TYPES.DAILY or LEADERBOARD_TYPES.WEEKLY => blueStage,
        LEADERBOARD_TYPES.FRIENDLY => greenStage,
        LEADERBOARD_TYPES.RICHY => rubyStage,
        _ => violetStage,
    };
}
