using Tarvo.Game.Tutorials.Dialogues;

namespace Tarvo.Game.Tutorials;

/// <summary>A list of steps, and the routine that runs them. A lesson or guide only writes its steps.</summary>
public abstract class TutorialBase
{
    Routine? routine;
    InfoBox.Args? exitQuestion;

    /// <summary>Not cleared when a step begins to wait: a card may be played in the frame between its offer and the wait.</summary>
    bool userInteracted;

    /// <summary>Raised after it has closed, however it ended.</summary>
    public event Action? OnTutorialCompleteEvent;

    public abstract TUTORIAL_TYPES TutorialType { get; }
    public bool IsTutorialShowing { get; private set; }

    /// <summary>The index of the running step, which is the number of finished ones.</summary>
    public int Step { get; private set; }

    public SequenceItem? CurrentSequenceItem { get; private set; }

    /// <summary>Of several that are available, the highest is shown. -1 when the server doesn't offer it.</summary>
    public int Priority => TutorialController.OfferOf(TutorialType)?.Priority ?? -1;

    protected static TutorialDialogueController DialogueController => TutorialController.Instance.DialogController;

    protected abstract bool IsTutorialFinishMenuAvailable { get; }
    protected virtual DIALOGUE_BUBBLE_TYPE BubbleType => DIALOGUE_BUBBLE_TYPE.BLUE_ARROWED;
    protected abstract TutorialDialogueController.Args DialogueControllerSettings { get; }

    protected List<SequenceItem> Sequences { get; } = [];

    /// <summary>What is raised during which step. A step's action may add its own; it starts empty at each load.</summary>
    protected Dictionary<int, SequenceHighlight> AllSequenceHighlights { get; } = [];

    /// <summary>What leaving means for the player.</summary>
    protected virtual Words ExitMessage => T("TUTORIAL.INFOBOX.EXIT.QUESTION_MESSAGE");

    /// <summary>Whether the thing that the tutorial explains has gone. A waiting step then closes the tutorial.</summary>
    protected virtual bool IsInterrupted => false;

    /// <summary>The player has pressed something or made a move.</summary>
    public void UserInteracted()
    {
        if (!IsTutorialShowing) return;
        if (DialogueController.IsConstraintsPass(CurrentSequenceItem)) userInteracted = true;
        else CurrentSequenceItem!.ActionIfExpectedCheckFails?.Invoke();
    }

    /// <summary>Ends the tutorial as completed, because the player has already done what it leads to.</summary>
    public void FinishEarly()
    {
        Step = Sequences.Count;
        FinishTutorial();
    }

    public void ExitButtonOnClick() => MenuManager.ShowInfoBox(exitQuestion ??= ExitQuestion());

    /// <summary>Ends it for good: one that is left early isn't offered again either.</summary>
    public virtual void FinishTutorial(bool isExitClicked = false)
    {
        var isCompleted = Step == Sequences.Count;
        TutorialController.MarkDone(TutorialType, isCompleted ? "tutorial_completed" : $"tutorial_exit_{Step}", isCompleted);
        CloseTutorial();
        if (IsTutorialFinishMenuAvailable) MenuManager.NavigateTo(Menus.TutorialFinish);
    }

    /// <summary>Stops and hides it without telling the server, so it is offered again.</summary>
    public void CloseTutorial()
    {
        if (!IsTutorialShowing) return;
        IsTutorialShowing = false;
        routine?.Stop();
        if (exitQuestion != null && ReferenceEquals(InfoBox.Current, exitQuestion)) MenuManager.Close(Menus.InfoBox);
        foreach (var highlight in AllSequenceHighlights.Values) highlight.RemoveHighlightObjects();
        DialogueController.Close();
        // Both may load the next tutorial, so nothing touches the overlay from here on.
        OnCloseTutorial();
        OnTutorialCompleteEvent?.Invoke();
    }

    internal void LoadTutorial()
    {
        AllSequenceHighlights.Clear();
        Sequences.Clear();
        (IsTutorialShowing, userInteracted, CurrentSequenceItem, Step, exitQuestion) = (true, false, null, 0, null);
        DialogueController.Open(this, BubbleType, DialogueControllerSettings);
        SetSequences();
        routine = TutorialController.Instance.StartRoutine(ExecOrder());
    }

    /// <summary>Adds the steps to <see cref="Sequences"/>.</summary>
    protected abstract void SetSequences();

    protected virtual void OnCloseTutorial() { }

    InfoBox.Args ExitQuestion() => new()
    {
        Title = Localization.GetText("TUTORIAL.INFOBOX.QUESTION.TITLE"),
        Message = $"{ExitMessage}",
        PanelType = InfoBox.PANEL_TYPE.SMALL,
        OkBtnText = Localization.GetText("TUTORIAL.INFOBOX.EXIT.LEAVE"),
        OkBtnColor = InfoBox.BTN_COLORS.RED,
        OkBtnClickAction = () => FinishTutorial(isExitClicked: true),
        IsOkIrreversible = true,
        IsCancelBtnEnable = true,
        CancelBtnText = Localization.GetText("TUTORIAL.INFOBOX.EXIT.STAY"),
        CancelBtnColor = InfoBox.BTN_COLORS.GREEN,
    };

    IEnumerator<Wait> ExecOrder()
    {
        for (; Step < Sequences.Count; Step++)
        {
            var item = CurrentSequenceItem = Sequences[Step];
            yield return Wait.Seconds(item.WaitTimeBefore);
            if (item.WaitTillTrue != null) yield return WaitUntil(() => !IsInterrupted && item.WaitTillTrue());
            Execute(item);
            AllSequenceHighlights.GetValueOrDefault(Step - 1)?.RemoveHighlightObjects();
            Raise(AllSequenceHighlights.GetValueOrDefault(Step));
            yield return Wait.Frame;
            if (item.NeedUserInteraction)
            {
                DialogueController.AcceptTouch = true;
                yield return WaitUntil(() => userInteracted || item.IsDone?.Invoke() == true);
                DialogueController.AcceptTouch = userInteracted = false;
            }
            // The last press may ask for a table, which must not find the tutorial still showing when the answer comes a frame later.
            if (item.WaitTimeAfter > 0 || Step < Sequences.Count - 1) yield return Wait.Seconds(item.WaitTimeAfter);
        }
        FinishTutorial();
    }

    Wait WaitUntil(Func<bool> condition) => Wait.Until(() =>
    {
        if (condition()) return true;
        if (IsInterrupted) CloseTutorial();
        return false;
    });

    void Execute(SequenceItem item)
    {
        try
        {
            item.Execute();
        }
        catch (Exception e)
        {
            Logger.LogError($"Tutorial exception step {Step}", LOG_TAGS.GAME);
            GameEngine.Current.Log.Exception(e);
        }
    }

    static void Raise(SequenceHighlight? highlight)
    {
        highlight?.SetHighlightObjects();
        DialogueController.Raised = highlight?.HighlightObjects ?? [];
    }
}
