/*
 * Lays out the lesson offer, with a picture and an empty label that OnBeforeShow replaces for the
 * game in question, and keeps the play button for MainButton.
 */
namespace Tarvo.Game.Tutorials.Screens;

partial class TutorialOnboardPopup
{
    Image gameIcon = null!;
    Label bodyText = null!;
    Button play = null!;

    protected override Part[] Build() => Window(T("TUTORIAL.ONBOARDING.TITLE"), 1180, 660, GuideCard.Parts(GuideArt.Presenting,
        gameIcon = Panel(Things.Tea).Sized(190, 190),
        bodyText = Label("", 32, align: TextAlign.Center).Wrapped(),
        Button(Plates.Blue, T("TUTORIAL.ONBOARDING.SKIP"), 30).OnClick(OnSkipBtnClicked),
        play = Button(Plates.Green, Icons.School, T("TUTORIAL.ONBOARDING.PLAY_BTN_NO_REWARD"), 30).OnClick(OnPlayBtnClicked)));
}
