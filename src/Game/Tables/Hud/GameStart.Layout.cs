using Tarvo.Game.Tables.Seats;

namespace Tarvo.Game.Tables.Hud;

partial class GameStart
{
    const float OperationsHeight = 102, LongestMessage = 780;

    Label infoMessageText = null!;
    OpacityGroup operations = null!;
    Button startBtn = null!, inviteBtn = null!;
    AnswerWait starting = null!;

    protected override Part[] Build()
    {
        starting = Object.Add(new AnswerWait(isOn => startBtn.Interactable = !isOn));
        return
        [
            Column(
                Column(infoMessageText = Title("", 38, align: TextAlign.Center).Wrapped(2).Cuttable().AtMost(LongestMessage), new SeatedPlayers(),
                    Column(new CompanyNote(), new StakeNote()).Gaps(2)).Gaps(14),
                operations = Group(Row(
                    inviteBtn = Button(Plates.Blue, Icons.AccountPlus, T("GAME_START.INVITE")).AtLeast(260, 84).OnClick(OpenChallenge),
                    startBtn = Button(Plates.Green, Icons.Play, T("GAME_START.START")).AtLeast(260, 84).OnClick(OnStartBtnClicked)
                ).Gaps(24).Centered().AtHead(0, 60, 0, 84).Wide()).Sized(height: OperationsHeight)
            ).Gaps(0, new Padding(48, 20, 48, 28)).AtLeast(620).On(Plates.Glass),
        ];
    }

    /// <summary>The panel closes up behind the buttons.</summary>
    void ShowOperations(bool areShown)
    {
        Tween.KillAll(operations);
        if (areShown) operations.Object.SetActive(true);
        new Sequence(operations)
            .Append(operations.Rect.HeightTo(areShown ? OperationsHeight : 0, Motion.Screen))
            .Join(operations.FadeTo(areShown ? 1 : 0, Motion.Screen))
            .OnComplete(() => operations.Object.SetActive(areShown));
    }

    /// <summary>A face in its colour for each seat, partners side by side.</summary>
    sealed class SeatedPlayers : View
    {
        const float FaceSize = 92;

        RowLayout row = null!;

        protected override Part[] Build() => [row = Row().Gaps(20).Centered()];

        protected override void OnEnable()
        {
            if (GameManager.CurrentGame is not { } game) return;
            Listen<Action>(refill => game.OnPlayersUpdate += refill, refill => game.OnPlayersUpdate -= refill, SetProfiles);
            SetProfiles();
        }

        void SetProfiles() => row.Refill(GameManager.CurrentGame!.Sides().SelectMany(side => side).Select(Badge));

        static ColumnLayout Badge(PlayerActor seat) => Column(
            Row(new SideFaces([seat], FaceSize) { OpensProfiles = false }).Centered(),
            Label(seat.ShownName, 24, color: seat.IsRealPlayer ? null : Palette.SecondText, align: TextAlign.Center).Cuttable())
            .Gaps(8).Sized(150);
    }
}
