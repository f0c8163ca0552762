using Tarvo.Game.Tables;
using Tarvo.Game.Tables.Messages;
using Tarvo.Game.Tutorials.Dialogues;

namespace Tarvo.Game.Tutorials.Lessons;

/// <summary>
/// One scripted deal at the real table. The lesson speaks in the server's place, and offers only the move that its script has next,
/// so it never needs to look at what the player sends. The methods that a script calls append steps; none of them acts at once.
/// </summary>
public abstract partial class GameTutorial : TutorialBase
{
    /// <summary>The player's seat.</summary>
    protected const int Me = 1;

    public abstract int PlayerCount { get; }

    protected static TurnBasedGame Game => GameManager.CurrentGame ?? throw new InvalidOperationException("No game is on the table");

    protected override bool IsTutorialFinishMenuAvailable => true;
    protected override DIALOGUE_BUBBLE_TYPE BubbleType => DIALOGUE_BUBBLE_TYPE.WHITE;

    protected override Words ExitMessage => T("TUTORIAL.INFOBOX.EXIT.LESSON_MESSAGE", T("ROOM_SELECTION.LEARN"));

    protected override TutorialDialogueController.Args DialogueControllerSettings =>
        new(TUTORIAL_GIRL_POSE.HANDS_TIED_FRONT, ARROW_DIRECTION.LEFT, IsExitButtonVisible: true, CanSetCutoutObjectDefault: false);

    /// <summary>Takes a move of the player.</summary>
    public void Send(BaseRequestByGameStatus request) => UserInteracted();

    public override void FinishTutorial(bool isExitClicked = false)
    {
        MenuManager.Close(Menus.GameResult);
        MenuManager.Close(Menus.GameTableMenu);
        base.FinishTutorial(isExitClicked);
        if (isExitClicked) GameManager.RoomController.LeaveGame();
    }

    protected override void SetSequences()
    {
        (Pose, isExplaining) = (DialogueControllerSettings.GirlPose, false);
        Command(TableChannels.OnStartNewGame, new StartGameViewModel());
        Do(() => SetTouch(isCaught: false));
    }

    protected static UIRect ViewOf(int cardId) => Game.GetCard(cardId).Rect;

    /// <summary>Whether the overlay takes all presses, or lets them through to the table.</summary>
    protected static void SetTouch(bool isCaught) => DialogueController.SetDialogueControllerClickableStatus(isCaught);

    /// <summary>The hand touches the button's edge, and so leaves its words in sight.</summary>
    protected static void PointAt(UIRect button, HandPosition side = HandPosition.BOTTOM) =>
        DialogueController.SetHand(button, side, side switch
        {
            HandPosition.LEFT => new(-2, 0),
            HandPosition.RIGHT => new(2, 0),
            _ => new(0, -1),
        });

    protected int NextSeat(int playerId) => playerId % PlayerCount + 1;

    /// <summary>Waits after the message too, so that the player sees whose turn it is before the seat plays.</summary>
    protected virtual void TurnStart(int playerId) =>
        Command(TableChannels.OnTurnStart, new TurnStartViewModel { PlayerId = playerId, CountDown = 0 }, before: 0.2, after: 0.3);

    /// <summary>Keeps the player's hand off all cards, or gives them back to it.</summary>
    protected void LockUnlockAllCardsInUse(bool isLock, bool needsUserInteraction = false, double after = 0) =>
        Add(new SequenceItemAction(() => LockAll(isLock), needsUserInteraction) { WaitTimeAfter = after });

    protected static void LockAll(bool isLock = true) => Game.LockUnlockCard([], effectAllCardsInUse: true, isLock);

    protected void Command<TModel>(Channel<TModel> channel, TModel model, double before = 0, double after = 0) =>
        Add(new SequenceItemCommand<TModel>(channel, model) { WaitTimeBefore = before, WaitTimeAfter = after });

    protected void Do(Action action, double before = 0, double after = 0) =>
        Add(new SequenceItemAction(action, NeedUserInteraction: false) { WaitTimeBefore = before, WaitTimeAfter = after });

    protected void DoAndWait(Action action) => Add(new SequenceItemAction(action));

    /// <summary>An explanation ends when the game goes on.</summary>
    protected void Add(SequenceItem step)
    {
        if (isExplaining) Close();
        Sequences.Add(step);
    }
}
