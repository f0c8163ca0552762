/*
 * Lays out the knockout map's screen and ties its controls to their handlers. Build and its
 * helpers fill the fields while they create the controls, so nothing may use those fields earlier.
 * Presses, fee choices and the end of the countdown go out through callbacks, and UpdateView
 * brings the results back into the labels, the game's icon and the road.
 */
using Tarvo.Game.Shell.Theme;
using Tarvo.Game.Store;

namespace Tarvo.Game.Knockout.Screens;

partial class KnockoutMapMenu
{
    readonly KnockoutRoad road = new();
    readonly KnockoutInsufficientLivePopover insufficientLivePopover = new();
    UIUpdaterByState buttonUpdater = null!;
    UIToggleGroupControl toggleGroupControl = null!;
    TimedEventItem timer = null!;
    ColumnLayout feePanel = null!;
    OpacityGroup startButtons = null!;
    RowLayout fees = null!;
    Button playBtn = null!;
    Label rewardTxt = null!, infoText = null!;
    Image gameIcon = null!;

    protected override Part[] Build()
    {
        // Subscribed with the layout and not in OnAfterShow, which would add the handler once more
        // at each showing.
        insufficientLivePopover.TimeRanOut += OnTooLateForLife;
        buying = Object.Add(new AnswerWait(ShowBuying));
        return
        [
            Panel(KnockoutArt.Land).Themed(ThemeElement.ObjectType.KnockoutMap).Fill(),
            Decoration(ThemeElement.ObjectType.KnockoutBottomDecorations).AtFoot(0, 100, 0, 200).Wide(),
            Group(Decoration(ThemeElement.ObjectType.KnockoutMapInsideDecoration).Fill(), road.Fill(), Prize().AtRight(32, 548))
                .AtFoot(0, KnockoutArt.Height / 2, KnockoutArt.Width, KnockoutArt.Height),
            ScreenHeader(BackKey(ReturnPreviousMenu).Named("Close"), ScreenTitle(T("KNOCKOUT_MAP.TITLE")), Space(),
                new MenuHeader(STORE_PATHS.KNOCKOUT_MAP_HEADER_CHIP_BTN, STORE_PATHS.KNOCKOUT_MAP_HEADER_TARVO_MONEY_BTN),
                HelpKey(OnRulesBtnClicked).Sized(84, 84).Named("Rules")).At(0, 0, 0).Wide(),
            Info().At(32, 136, 660).Arrives(0.1),
            FeePanel().AtCorner(456, 38), (startButtons = StartButtons()).AtCorner(32, 38, 400, 112),
            insufficientLivePopover,
        ];
    }

    /// <summary>
    /// The tiles follow the order of KnockoutBets, so the index that OnToggleChange gets from the
    /// toggle group also finds the bet.
    /// </summary>
    static Component FeeItem(KnockoutConfigViewModel.KnockoutBet bet, int index) =>
        ChoiceTile($"Fee{index}", Row(Pair(Treasures.Chip, Title(StringUtils.ToDotNumber(bet.BetAmount, true), 30))).Centered().Fill())
            .Sized(240, 84);

    RowLayout Info()
    {
        timer = Countdown(28);
        // Only the wording is set here. The countdown starts in OnAfterShow, with the time that
        // remains then.
        timer.Format = time => T("KNOCKOUT_MAP.ENDS_IN", time);
        timer.OnTimeOver += OnTimerComplete;
        return Row(gameIcon = New<Image>("Game").Sized(124, 124), Column(infoText = Label("", 26).Wrapped(), timer).Gaps(10).Grow())
            .Gaps(20, padding: 22).On(Plates.Glass);
    }

    RowLayout Prize() => Row(
        Panel(GameArt.Knockout).Themed(ThemeElement.ObjectType.KnockoutMapAmulet).Sized(104, 104),
        Column(Label(T("KNOCKOUT_MAP.PRIZE"), 24), rewardTxt = Title("", 44, Palette.Gold).Named("Prize")).AtMost(250)
    ).Gaps(12, new Padding(16, 12, 28, 12)).On(Plates.DeepGlass).Arrives(0.2);

    ColumnLayout FeePanel()
    {
        // The row starts empty and OnStartBtnClicked fills it, so the group has to look for its
        // toggles again after each refill.
        toggleGroupControl = (fees = Row().Gaps(14)).AsToggleGroup();
        toggleGroupControl.OnValueChangeEvent += OnToggleChange;
        feePanel = Column(Title(T("KNOCKOUT_MAP.CHOOSE_FEE"), 26), fees).Gaps(10, new Padding(22, 14, 22, 20)).On(Plates.Panel)
            .Arrives(0).Hidden();
        // Escape goes through CloseFees instead of just hiding the panel, so that the start button
        // and the prize are drawn again without the choice.
        feePanel.Object.Add(new EscapeCloses(CloseFees));
        return feePanel;
    }

    OpacityGroup StartButtons()
    {
        // The order has to match BUTTON_STATES, as the state is used as an index: 0 is Play, 1 is
        // Start and 2 is NoLives. Only Play is kept in a field, because OfferPlay changes its
        // words.
        buttonUpdater = new(
            playBtn = Button(Plates.Green, Icons.Play, T("PLAY"), 42).Named("Play").Fill().OnClick(OnPlayBtnClicked),
            Button(Plates.Orange, Things.Ticket, T("KNOCKOUT_MAP.START"), 42).Named("Start").Fill().OnClick(OnStartBtnClicked),
            Button(Plates.Idle, Icons.HeartBroken, T("KNOCKOUT_MAP.NO_LIVES"), 36).Named("NoLives").Fill().OnClick(OnNoLivesBtnClicked));
        return buttonUpdater.Stack();
    }
}
