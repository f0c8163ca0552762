using Tarvo.Game.MiniGames.Bets;
using Tarvo.Game.MiniGames.HorseRace.Track;
using Tarvo.Game.Shell.Ads;
using Tarvo.Game.Store;

namespace Tarvo.Game.MiniGames.HorseRace.Screens;

partial class HorseRaceGameplay
{
    const float DeckHeight = 368, SeatHeight = 148;

    static readonly VectorSprite
        sky = Plates.Flat(Gradient.Linear(Vector2.Zero, Vector2.UnitY, (0, Color.Hex("#2670C4")), (0.24f, Color.Hex("#A5DEF8"))), 0),
        deck = new((painter, size) =>
        {
            painter.Rect(size.ToArea(), Gradient.Down(Color.Hex("#12553F", "#082B26")));
            painter.Rect(size.ToArea() with { Bottom = 6 }, Gradient.Down(Color.White, Hues.Silver));
        });

    readonly HorseRaceManager horseRaceManager = new();
    readonly RaceBoard board = new();
    readonly BetController betController = new();
    readonly HorseRaceBet[] betButtons = [.. HorseData.All.Select((_, i) => new HorseRaceBet(i + 1))];
    MiniGameFrame frame = null!;
    RowLayout horses = null!;

    protected override Part[] Build()
    {
        var balances = new MenuHeader(STORE_PATHS.HORSE_RACE_HEADER_CHIP_BTN, STORE_PATHS.HORSE_RACE_HEADER_TARVO_MONEY_BTN)
        {
            MayOpenStore = MayLeave,
        };
        frame = new MiniGameFrame(T("LOBBY.MINI.HORSE_RACE"), sky, balances, Course())
        {
            Leaderboard = LEADERBOARD_TYPES.HORSE_RACE,
            Keys = Row(TalkButtons(), new VideoButton(MayLeave).Sized(84, 84)).Gaps(16),
        }.Fill();
        frame.Show(MachineState.Ready);
        frame.BackWanted += ReturnPreviousMenu;
        horseRaceManager.OnRaceStateChangedEvent += OnRaceStateChanged;
        horseRaceManager.OnWinnerChangedEvent += ShowLeader;
        startTimer = new(0, 0, OnCountdown, _ => CloseBets(), board.CountdownBar, parent: null, board.CountdownText);
        return [frame, RoomServices()];
    }

    OpacityGroup Course() => Group(
        horseRaceManager.Fill(0, 0, 0, DeckHeight),
        Column(
            horses = Row([.. betButtons.Select(button => (Part)button.Sized(height: HorseRaceBet.Height).Grow())])
                .Gaps(16).Named("Horses"),
            Row([.. Seats(0), betController.Sized(440, 120).Named("Bet"), .. Seats(4)]).Gaps(16)
        ).Gaps(20, new Padding(32, 24, 32, 14)).On(deck).AtBottom(0, 0, 0, DeckHeight).Wide(),
        board.Fill(0, CourseArt.StandHeight, 0, DeckHeight));

    IEnumerable<Part> Seats(int first) => Players.Skip(first).Take(4).Select(seat => (Part)seat.Sized(height: SeatHeight).Grow());

    sealed class VideoButton(Func<bool> mayWatch) : RewardedVideoBtn(AD_PLACES.mini_game_header_rewarded_video)
    {
        public override void OnWatchRewardClicked()
        {
            if (mayWatch()) base.OnWatchRewardClicked();
        }

        protected override Button Body(Part content) => base.Body(content).Hinted(T("VIDEO_SERIES.TITLE"), Side.Below);

        protected override Part Face() => Icon(Icons.MoviePlay).Over(SharpShadow).Share(0.56f);
    }
}
