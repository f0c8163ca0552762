/*
 * Carries the offered lesson and the action behind each button.
 */
namespace Tarvo.Game.Tutorials.Screens;

public sealed partial class TutorialOnboardPopup
{
    public sealed record Args(TUTORIAL_TYPES TutorialType, Action SkipAction, Action PlayAction);
}
