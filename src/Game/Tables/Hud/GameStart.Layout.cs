using Tarvo.Game.Tables.Seats;

namespace Tarvo.Game.Tables.Hud;

partial class GameStart
{
    Label infoMessageText = null!;
    RowLayout operations = null!;
    Button startBtn = null!, inviteBtn = null!;

    protected override Part[] Build() =>
    [
        Column(
            infoMessageText = Title("", 38, align: TextAlign.Center),
            new SeatedPlayers(),
            new StakeNote(),
            operations = Row(
                inviteBtn = Button(Plates.Blue, Icons.AccountPlus, T("GAME_START.INVITE")).AtLeast(260, 80).OnClick(OpenChallenge),
                startBtn = Button(Plates.Green, Icons.Play, T("GAME_START.START")).AtLeast(260, 80).OnClick(OnStartBtnClicked)
            ).Gaps(24).Centered()
        ).Gaps(18, new Padding(48, 26, 48, 32)).AtLeast(620).On(Plates.Glass),
    ];

    /// <summary>A face in its colour for each seat, partners side by side.</summary>
    sealed class SeatedPlayers : View
    {
        const float FaceSize = 92;

        RowLayout row = null!;

        protected override Part[] Build() => [row = Row().Gaps(20).Centered()];

        protected override void OnEnable()
        {
            if (GameManager.CurrentGame is not { } game) return;
            Listen<Action>(refill => game.OnPlayersUpdate += refill, refill => game.OnPlayersUpdate -= refill, Fill);
            Fill();
        }

        void Fill() => row.Refill(GameManager.CurrentGame!.Sides().SelectMany(side => side).Select(Badge));

        static ColumnLayout Badge(PlayerActor seat) => Column(
            Row(new SideFaces([seat], FaceSize) { OpensProfiles = false }).Centered(),
            Label(seat.ShownName, 24, color: seat.IsRealPlayer ? null : Palette.SecondText, align: TextAlign.Center).Cuttable())
            .Gaps(8).Sized(150);
    }
}
