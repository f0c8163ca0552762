using Tarvo.Game.Tutorials.Dialogues;

namespace Tarvo.Game.Tutorials.Guides;

/// <summary>Introduces a feature on its real screen: each step raises a part above the dim, points at it and explains it.</summary>
/// <param name="screens">Where it plays. When something else comes to the front it gives way, and is offered again another time.</param>
public abstract class BaseOfMainLobbyTutorial(TUTORIAL_TYPES type, params Menus[] screens) : TutorialBase
{
    const float RoomForHand = 130, ToTheEdge = 10;

    public sealed override TUTORIAL_TYPES TutorialType => type;

    protected sealed override bool IsTutorialFinishMenuAvailable => false;
    protected override DIALOGUE_BUBBLE_TYPE BubbleType => DIALOGUE_BUBBLE_TYPE.WHITE;
    protected override bool IsInterrupted => IsSubjectGone
        || MenuManager.MenuOverTutorial == null && !screens.Contains(MenuManager.CurrentMenu);

    /// <summary>A player who is muted meanwhile loses the chat's buttons.</summary>
    bool IsSubjectGone => AllSequenceHighlights.GetValueOrDefault(Step)?.HighlightObjects.Any(part => !part.Object.ActiveInHierarchy) == true;

    protected override TutorialDialogueController.Args DialogueControllerSettings =>
        new(TUTORIAL_GIRL_POSE.SERVING_WITH_ONE_HAND, ARROW_DIRECTION.LEFT, IsExitButtonVisible: true, CanSetCutoutObjectDefault: true);

    /// <summary>Starts it if it is due. Not over a table, where the player's turn would run out meanwhile.</summary>
    public void Offer()
    {
        if (!MenuManager.IsMenuShowing(Menus.GameTable)) TutorialController.LoadTutorial(this);
    }

    /// <summary>Words that any press ends, in a bubble that would like this place.</summary>
    protected static Dialogue Line(
        string key, float x, float y, float width, TUTORIAL_GIRL_PLACING corner = TUTORIAL_GIRL_PLACING.BOTTOM_LEFT) =>
        new(key, x, y, width) { IsNextButtonActive = false, IsBackgroundVisible = false, HalePos = corner };

    protected static void Pose(TUTORIAL_GIRL_POSE pose) => DialogueController.SetTutorialGirlPose(pose);

    /// <summary>Points at a right corner, where the hand hides the least: from below, or at the window's foot from above.</summary>
    protected static void SetHand(Part target)
    {
        var rect = target.Object!.Rect;
        if (rect.WorldCorners.Min.Y > RoomForHand) DialogueController.SetHand(rect, HandPosition.BOTTOM_RIGHT, new(ToTheEdge, -ToTheEdge));
        else DialogueController.SetHand(rect, HandPosition.TOP, new(ToTheEdge));
    }

    /// <summary>One of the parts that a screen offers to tutorials.</summary>
    protected static Part Offered(Menus screen, int index) =>
        MenuManager.GetMenu(screen)!.Object.Get<SequenceHighlightStack>()!.Parts[index];

    protected static Func<SceneObject, bool> Is(Part expected) => pressed => pressed == expected.Object;

    /// <summary>Adds a step that waits for the player.</summary>
    /// <param name="expected">What has to be pressed, and gets the press.</param>
    /// <param name="otherwise">Answers a press on anything else than what is expected.</param>
    /// <param name="shortcut">What may be pressed already, instead of reading on.</param>
    /// <param name="isDone">Whether the player has done what the step asks for.</param>
    protected void Add(
        Action action, Func<SceneObject, bool>? expected = null, Action? otherwise = null, Func<bool>? waitTillTrue = null,
        Func<SceneObject, bool>? shortcut = null, Func<bool>? isDone = null) =>
        Sequences.Add(new SequenceItemAction(action)
        {
            ExpectedCheck = expected,
            ActionIfExpectedCheckFails = otherwise,
            WaitTillTrue = waitTillTrue,
            Shortcut = shortcut,
            IsDone = isDone,
        });

    /// <summary>For a step's action: raises a part, points at it and speaks.</summary>
    /// <param name="usable">What of it the player can already use: the part itself, or something on it.</param>
    protected void Show(Part subject, Dialogue line, Part usable = default)
    {
        AllSequenceHighlights[Step] = new(subject) { Usable = usable };
        Say(line, subject, hole: []);
    }

    /// <summary>The same with a hole in the dim, for a tab: its bar draws the surface, which wouldn't be raised with it.</summary>
    protected static void ShowTab(Part tab, Dialogue line) => Say(line, tab, hole: [tab.Object!.Rect]);

    protected static void Say(Dialogue line, Part pointedAt, IEnumerable<UIRect> hole)
    {
        DialogueController.CloseDialogue(disableCutOut: false);
        DialogueController.SetCutoutObjToRect(hole);
        DialogueController.SetDialogue(line);
        SetHand(pointedAt);
    }
}
