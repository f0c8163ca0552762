using Tarvo.Game.Tutorials.Dialogues;

namespace Tarvo.Game.Tutorials.Guides;

/// <summary>One blue bubble at a button of the lobby, without the figure. A press on that button follows it, any other ends it.</summary>
public abstract class BaseOfButtonTutorial(TUTORIAL_TYPES type, Component button, string key, ARROW_DIRECTION arrowDirection)
    : BaseOfMainLobbyTutorial(type, Menus.MainLobby)
{
    protected override DIALOGUE_BUBBLE_TYPE BubbleType => DIALOGUE_BUBBLE_TYPE.BLUE;

    protected override TutorialDialogueController.Args DialogueControllerSettings =>
        base.DialogueControllerSettings with { ArrowDirection = arrowDirection, IsExitButtonVisible = false };

    protected override void SetSequences() =>
        Sequences.Add(new SequenceItemAction(() => Show(button, Line(key, 0, 0, 285) with { DeactivateGirl = true }))
        {
            ExpectedCheck = Is(button),
            ActionIfExpectedCheckFails = () => FinishTutorial(isExitClicked: true),
        });
}

public sealed class MissionsTutorial(Component button)
    : BaseOfButtonTutorial(TUTORIAL_TYPES.MISSIONS, button, "TUTORIAL.ONBOARDING.MISSION", ARROW_DIRECTION.LEFT);

public sealed class TeamMenuTutorial(Component button)
    : BaseOfButtonTutorial(TUTORIAL_TYPES.TEAM_MENU, button, "TUTORIAL.TEAM_MENU.TXT", ARROW_DIRECTION.LEFT);

public sealed class TeamBattleTutorial(Component button)
    : BaseOfButtonTutorial(TUTORIAL_TYPES.TEAM_BATTLE, button, "TUTORIAL.TEAM_BATTLE.TXT", ARROW_DIRECTION.UP);

public sealed class TeamChestTutorial(Component button)
    : BaseOfButtonTutorial(TUTORIAL_TYPES.TEAM_CHEST, button, "TUTORIAL.TEAM_CHEST.TXT", ARROW_DIRECTION.UP);
