namespace Tarvo.Game.Platform.Ads;

partial class StandInVideo
{
    static readonly VectorSprite stage = Plates.Stage("#4F97E8");

    Button close = null!, finish = null!;
    ColumnLayout waiting = null!;
    Image progress = null!;
    Label countdown = null!;

    protected override Part[] Build()
    {
        close = CloseKey(Dismiss).Named("CloseVideo").AtRight(32, 32, 72, 72);
        // A rewarded video can be given up from the start; an interstitial gets its close key only
        // when the countdown ends.
        close.Object.SetActive(isRewarded);
        return
        [
            Panel(Grounds.Lobby).Fill(),
            Row(Icon(Icons.PlayCircle, Palette.SoftBlue), Note(T("STAND_IN_VIDEO.NOTICE"), 26)).Gaps(16).At(32, 32, 1600, 72),
            Column(Tip().Arrives(0.1), Footer()).Gaps(56).Centered().Fill(),
            close,
        ];
    }

    /// <summary>
    /// The tip's key names two texts: OKEY_101 needs STAND_IN_VIDEO.OKEY_101.TITLE and
    /// STAND_IN_VIDEO.OKEY_101, so a new tip needs both.
    /// </summary>
    RowLayout Tip() => Row(
        Panel(stage, Panel(GameArt.Of(tip.Game)).Share(0.84f)).Sized(484, 484),
        Column(
            Pair(Icons.LightbulbOn, Title(T("STAND_IN_VIDEO.TIP"), 28, Palette.Gold)),
            Title(T($"STAND_IN_VIDEO.{tip.Key}.TITLE"), 54).Wrapped(),
            Label(T($"STAND_IN_VIDEO.{tip.Key}"), 34, color: Palette.SecondText).Wrapped()).Gaps(18).Grow()
    ).Gaps(56, new Padding(28, 28, 56, 28)).On(Plates.Panel).Sized(1380, 540);

    Image Bar()
    {
        progress = Panel(Plates.Progress).Fill();
        progress.Fill = 0;
        return Panel(Plates.Track, progress).Sized(height: 18);
    }

    ColumnLayout Footer() => Column(
        waiting = Column(countdown = Title("", 32, align: TextAlign.Center).Steady(), Bar()).Gaps(20).Sized(720),
        finish = FinishButton().Named("FinishVideo").Sized(480, 96).OnClick(Dismiss).Arrives(0).Hidden()
    ).Centered().Sized(720, 100);

    Button FinishButton() => isRewarded
        ? Button(Plates.Green, Things.GiftBox, T("STAND_IN_VIDEO.COLLECT"), 36)
        : Button(Plates.Green, T("STAND_IN_VIDEO.CONTINUE"), 36);
}
