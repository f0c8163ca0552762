/*
 * Lays out the window shown after a lesson, keeping the label that OnBeforeShow fills and the
 * button that MainButton returns; both fields are null until Build has run.
 */
namespace Tarvo.Game.Tutorials.Screens;

partial class TutorialFinishMenu
{
    Label bodyText = null!;
    Button goOnline = null!;

    protected override Part[] Build() =>
        Window(T("TUTORIAL.FINISH.TITLE"), 1180, 660, GuideCard.Parts(GuideArt.HandUp,
            Panel(Awards.Star).Sized(190, 190).Arrives(0.15),
            bodyText = Label("", 32, align: TextAlign.Center).Wrapped(),
            Button(Plates.Blue, Icons.Replay, T("TUTORIAL.FINISH.RESTART"), 30).OnClick(OnRestartBtnClicked),
            goOnline = Button(Plates.Green, Icons.Play, T("TUTORIAL.FINISH.GO_ONLINE"), 30).OnClick(OnGoOnlineBtnClicked)));
}
