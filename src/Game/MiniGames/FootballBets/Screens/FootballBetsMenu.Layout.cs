/*
 * Builds the football screen and holds the parts of it that move. At the left are the tabs,
 * yesterday's winnings and the stake; at the right is the list, or a note when it is empty.
 * ShowRows is the way from the menu's data to the list, which asks Reload for the contents of each
 * row. Celebrate needs the rows of the latest ShowRows, since it looks up the button on which the
 * ball lands.
 */
using Tarvo.Game.MiniGames.Bets;
using Tarvo.Game.Rewards;
using Tarvo.Game.Store;

namespace Tarvo.Game.MiniGames.FootballBets.Screens;

partial class FootballBetsMenu
{
    const float Width = 1856, SideWidth = 440;
    /// <summary>
    /// Positions in the stack below: the empty note comes first, the list second.
    /// </summary>
    const int NO_MATCH = 0, READY = 1;

    readonly BetController betController = new();
    UITabManager uiTabManager = null!;
    InfinityScrollView<FootballBetItem> list = null!;
    UIUpdaterByState footballMatchesState = null!;
    EmptyState emptyNotice = null!;
    Label yesterdayGivenRewardText = null!;
    Button askAgain = null!;
    Image ball = null!;
    Particles chips = null!;

    protected override Part[] Build()
    {
        // Each row gets Rebuild for the end of its betting time, because a match that closes may
        // also change its place in the list.
        list = ScrollList(() => new FootballBetItem(OnClickBet, Rebuild), FootballBetItem.Height);
        footballMatchesState = new(emptyNotice = EmptyNote(Things.Football, "").Fill(), list.Fill(18, 14, 18, 14));
        var matches = footballMatchesState.Stack();

        // The chips and the ball come after the columns so that they are drawn over them, and the
        // ball lets touches through.
        var game = Group(
            Row(Side().Sized(SideWidth), Panel(FootballArt.Board, matches.Fill()).Grow())
                .Gaps(20).Stretched().AtCenter(0, -6, Width, -48).High(),
            chips = Splendor.Fountain(Showers.Chips),
            Splendor.Untouchable(ball = Panel(Things.Football).AtCenter(0, 0, 72, 72).Hidden()));
        var balances = new MenuHeader(STORE_PATHS.FOOTBALL_BETS_CHIP_BTN, STORE_PATHS.FOOTBALL_BETS_TARVO_MONEY_BTN);
        return Framed(machine, new(T("LOBBY.MINI.FOOTBALL_BETS"), FootballArt.Pitch, balances, game)
        {
            Leaderboard = LEADERBOARD_TYPES.FOOTBALL_BETS_YESTERDAY,
        });
    }

    ColumnLayout Side()
    {
        // The tabs must stand in the order of FootballBetsTab, since CurrentTab casts the index to
        // it.
        uiTabManager = TabRail(
            Tab(T("FOOTBALL_BETS.TOP_MATCHES"), Icons.Fire, default),
            Tab(T("FOOTBALL_BETS.TOP_BETS"), Icons.TrendingUp, default),
            Tab(T("FOOTBALL_BETS.BY_TIME"), Icons.ClockOutline, default),
            Tab(T("FOOTBALL_BETS.MY_BETS"), Icons.TicketConfirmation, default)).Remembered("football_bets_tab");
        uiTabManager.OnTabChangeEvent += OnTabChange;
        return Column(
            uiTabManager.Sized(SideWidth - 28),
            Column(
                Panel(Awards.Cup(1)).Sized(height: 150),
                Note(T("FOOTBALL_BETS.YESTERDAY"), 24, TextAlign.Center),
                yesterdayGivenRewardText = Title("", 44, Palette.Gold, TextAlign.Center),
                askAgain = Link(T("FOOTBALL_BETS.ASK_AGAIN"), 24).OnClick(() => AsksFirst = true)).Gaps(4).Centered().Grow(),
            betController.Sized(height: 120)).Gaps(14, 14).On(FootballArt.Board);
    }

    void ShowRows(int count)
    {
        footballMatchesState.State = count > 0 ? READY : NO_MATCH;
        emptyNotice.Text = T(CurrentTab == FootballBetsTab.MyBets ? "FOOTBALL_BETS.NO_BET" : "FOOTBALL_BETS.NO_MATCH");
        // The list starts from the top only after a change of tab; a refresh keeps the player's
        // place.
        list.Setup(count, Reload, restart: isTabChanged);
    }

    /// <summary>Kicks a ball from the stake to the outcome that was backed.</summary>
    void Celebrate(FootballBetDataModel match, FOOTBALL_BET_TYPE betType)
    {
        const double seconds = 0.45;
        AudioManager.PlayOneShootAudio(MiniGameSounds.Kick);
        // Finds the match by reference, so it must come from the config that filled the list.
        // Settled bets stand first: with 3 of them, the match at index 2 is in row 5. There is no
        // flight if the tab leaves the match out or its row is not there.
        var index = Array.IndexOf(footballBets, match);
        if (index < 0 || list.RowOf(settledBets.Count + index)?.OptionOf(betType).Rect is not { } option) return;
        // Ends a flight still under way, so that its completion does not hide the ball in the
        // middle of the new one.
        Tween.CompleteAll(ball);
        // The ball is put on the option for a moment only to read the goal in its own coordinates,
        // which the jump needs. Then it goes back to the stake.
        ball.Rect.WorldPosition = option.WorldPosition;
        var goal = ball.Rect.Position;
        (ball.Rect.WorldPosition, ball.Rect.Rotation) = (betController.Rect.WorldPosition, default);
        ball.Object.SetActive(true);
        // The jump and the two full turns run side by side for the same 0.45 seconds.
        new Sequence(ball)
            .Append(ball.Rect.JumpTo(goal, height: 220, hops: 1, seconds).Ease(Ease.Linear))
            .Join(ball.Rect.SpinTo(-720, seconds))
            .OnComplete(() =>
            {
                ball.Object.SetActive(false);
                chips.Burst(ball.Rect.WorldPosition, 12);
                AudioManager.Play(SOUNDS.MG_HR_MY_BEY);
            });
        // If the ball is disabled in flight, the tweens are finished and not left halfway.
        EndOnDisable(ball, () => Tween.CompleteAll(ball));
    }
}
