namespace Tarvo.Game.Tutorials.Screens;

/// <summary>Offers a game's lesson before the first game of it. Closing it decides nothing: it is offered again.</summary>
[Menu(Menus.TutorialOnboarding)]
public sealed partial class TutorialOnboardPopup : BaseOfMenu
{
    public sealed record Args(TUTORIAL_TYPES TutorialType, Action SkipAction, Action PlayAction);

    Args args = null!;

    protected internal override Button MainButton => play;

    protected override void OnBeforeShow(object? param)
    {
        args = Expect<Args>(param, "param is not args");
        var game = (GAME_TYPES)args.TutorialType;
        gameIcon.Sprite = GameArt.Of(game);
        bodyText.Words = T("TUTORIAL.ONBOARDING.BODY", T(game));
    }

    void OnSkipBtnClicked()
    {
        // First, or a full screen that the action opens would close this pop-up in place of the lobby.
        ReturnPreviousMenu();
        args.SkipAction();
    }

    void OnPlayBtnClicked() => args.PlayAction();
}
