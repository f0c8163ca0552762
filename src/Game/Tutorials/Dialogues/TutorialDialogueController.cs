namespace Tarvo.Game.Tutorials.Dialogues;

/// <summary>
/// The overlay of all tutorials. From back to front: the dim with its hole, the raised parts of the screen, and the sheet that
/// catches presses, with figure, bubble and hand. Everything on it follows what it is about when that moves or the window changes.
/// </summary>
public sealed partial class TutorialDialogueController : View, IPointerClick
{
    /// <summary>How the overlay starts.</summary>
    /// <param name="CanSetCutoutObjectDefault">Whether the screen is dimmed from the first moment.</param>
    public sealed record Args(
        TUTORIAL_GIRL_POSE GirlPose, ARROW_DIRECTION ArrowDirection, bool IsExitButtonVisible, bool CanSetCutoutObjectDefault);

    const float BackgroundAlpha = 0.25f;
    const double NextHintSeconds = 2;

    readonly List<SceneObject> hits = [];
    Dialogue? dialogue;
    ARROW_DIRECTION arrow;
    UIRect[] cutout = [], keptClear = [];
    Area? freeCutout;
    UIRect? handTarget;

    public TutorialBase? CurrentTutorial { get; private set; }

    /// <summary>Whether a step waits for the player. Only then does a press on the overlay count.</summary>
    public bool AcceptTouch { get; internal set; }

    /// <summary>The key of the text in the bubble; none while no bubble is seen.</summary>
    public string? TextKey => dialogue?.TextKey;

    /// <inheritdoc cref="Speech.HasJustBegun"/>
    public bool HasJustBegun => speech.HasJustBegun;

    /// <summary>The raised parts of the screen. The light behind them comes and goes in the same frame.</summary>
    internal UIRect[] Raised
    {
        get;
        set
        {
            field = value;
            LightRaised();
        }
    } = [];

    /// <summary>Whether a press anywhere would end the step.</summary>
    bool GoesOnAtAnyPress =>
        CurrentTutorial?.CurrentSequenceItem is { NeedUserInteraction: true, ExpectedCheck: null }
        && dialogue is { EnableBackground: true };

    public void SetDialogue(Dialogue next)
    {
        dialogue = next;
        speech.Say(next, hasHint: GoesOnAtAnyPress);
        background.Enabled = next.EnableBackground;
        SetBackgroundAlpha(next.IsBackgroundVisible ? BackgroundAlpha : 0);
        if (next.IsNextButtonActive) SetHand(speech.NextButton.Rect, HandPosition.BOTTOM, delaySeconds: NextHintSeconds);
        else if (handTarget == speech.NextButton.Rect) HideHand();
    }

    /// <summary>Hides all but the exit button and what marks the seats.</summary>
    public void CloseDialogue(bool disableCutOut = true)
    {
        speech.End();
        (dialogue, keptClear, background.Enabled) = (null, [], false);
        HideHand();
        frame.Hide();
        if (disableCutOut) dim.Object.SetActive(false);
    }

    /// <summary>Until the dialogue closes, bubble and figure also stay off these: the cards that a text speaks of.</summary>
    public void KeepClear(params IEnumerable<UIRect> parts) => keptClear = [.. parts];

    /// <summary>Where a bubble without the guide would like to point from now on.</summary>
    public void ChangeDialogueBubbleArrow(ARROW_DIRECTION direction)
    {
        arrow = direction;
        speech.PlaceAnew();
    }

    public void SetTutorialGirlPose(TUTORIAL_GIRL_POSE pose) => speech.Figure.Pose = pose;

    public void SetExitBtn(bool isShown) => exitButton.Object.SetActive(isShown);

    /// <param name="clickable">Whether the overlay's own sheet catches presses.</param>
    /// <param name="enableBackground">Whether the sheet behind the bubble catches them.</param>
    public void SetDialogueControllerClickableStatus(bool clickable, bool enableBackground = false) =>
        (catcher.TakesHits, background.Enabled) = (clickable, enableBackground && dialogue != null);

    /// <summary>Dims the screen but for one hole around all these parts.</summary>
    /// <param name="isRaycastable">False lets the pointer through, in the hole and beside it.</param>
    /// <param name="shape">A picture in whose shape the hole is cut.</param>
    public void SetCutoutObjToRect(IEnumerable<UIRect> parts, bool isRaycastable = true, VectorSprite? shape = null)
    {
        (cutout, freeCutout, dim.TakesHits, dim.Shape) = ([.. parts], null, isRaycastable, shape);
        dim.Object.SetActive(true);
    }

    /// <summary>The same with a hole at any place, counted from the window's middle.</summary>
    public void SetCutoutObjToRect(Area place, bool isRaycastable = true, VectorSprite? shape = null)
    {
        SetCutoutObjToRect([], isRaycastable, shape);
        freeCutout = place;
    }

    /// <param name="offset">From the target's middle, in tenths of the window's height. The fingertip stays on the target.</param>
    public void SetHand(UIRect target, HandPosition handPosition, Vector2 offset = default, double delaySeconds = 0)
    {
        handTarget = target;
        Hand.Point(() => ScriptCanvas.PointOn(target, offset), handPosition, delaySeconds);
    }

    /// <summary>Shows a drag from one part to the next, again and again.</summary>
    /// <param name="stepAction">Called each time that the hand reaches a part, but for the first.</param>
    /// <param name="offset">From the parts' middles.</param>
    public void HandMove(
        UIRect[] parts, HandPosition handPosition, double idleDuration, double movingTime,
        Action? stepAction = null, Vector2 offset = default, float scale = 1)
    {
        handTarget = null;
        var way = Array.ConvertAll<UIRect, Func<Vector2>>(parts, part => () => part.WorldCorners.Middle + offset);
        Hand.Move(way, handPosition, idleDuration, movingTime, gripTime: movingTime, stepAction, scale);
    }

    /// <summary>Glides between two points of the window, which are asked for in each frame.</summary>
    public void HandMoveByScreen(Func<Vector2> from, Func<Vector2> to, HandPosition handPosition, double idleDuration, double movingTime)
    {
        handTarget = null;
        Hand.Move([from, to], handPosition, idleDuration, movingTime, gripTime: 0);
    }

    /// <summary>Shows the cards of a trick at a seat for a while, the first letter in another colour.</summary>
    /// <param name="playerNum">The index of the seat's view; 0 is the player's own.</param>
    /// <param name="pileInfoText">Markup, after its first letter.</param>
    public void SetPileInfo(int playerNum, string pileInfoText, Color? firstLetterColor = null, double waitSeconds = 3) =>
        seatMarks.ShowPile(playerNum, pileInfoText, waitSeconds, firstLetterColor ?? SeatMarks.FirstLetter);

    /// <summary>Shows who plays with whom.</summary>
    public void SetFlags(IReadOnlyDictionary<int, bool> playerNumAndIsRed)
    {
        foreach (var (playerNum, isRed) in playerNumAndIsRed) seatMarks.ShowFlag(playerNum, isRed);
        background.Enabled = true;
        SetBackgroundAlpha(2 * BackgroundAlpha);
    }

    public void CloseFlags()
    {
        seatMarks.CloseFlags();
        SetBackgroundAlpha(BackgroundAlpha);
    }

    /// <summary>Frames parts of the result screen. A frame that is there already glides to them.</summary>
    public void SetTutorialFinishFrame(IEnumerable<UIRect> parts, Color color, double animationDuration = 0)
    {
        frame.GlideTo(parts, color, animationDuration);
        SetBackgroundAlpha(0);
    }

    /// <summary>The same at any place, counted from the window's middle.</summary>
    public void SetTutorialFinishFrame(Area place, Color color, double animationDuration = 0)
    {
        SetTutorialFinishFrame([], color, animationDuration);
        frame.Place = place;
    }

    /// <summary>Whether the step goes on with a press where the pointer is. What it expects there gets the press.</summary>
    public bool IsConstraintsPass(SequenceItem? step) => step?.ExpectedCheck is not { } isExpected || PassPress(isExpected);

    public void OnPointerClick(PointerEvent e)
    {
        if (!AcceptTouch) return;
        var step = CurrentTutorial!.CurrentSequenceItem!;
        if (step.Shortcut is { } isShortcut && PassPress(isShortcut)) CurrentTutorial.FinishEarly();
        else if (step.ExpectedCheck != null) CurrentTutorial.UserInteracted();
        else if (!HasJustBegun) TurnPage();
    }

    /// <summary>Whether the pointer is on such an object. If so, the topmost thing there that takes clicks gets one.</summary>
    bool PassPress(Func<SceneObject, bool> isExpected)
    {
        if (dialogue != null && Bubble.Rect.Contains(Engine.Pointer.Position)) return false; // nobody means what it covers
        Engine.Stage.FindHits(Engine.Pointer.Position, hits);
        var below = hits.FindAll(hit => !hit.IsIn(Object));
        return below.Exists(IsInExpected) && below.Exists(Engine.Pointer.Click);

        bool IsInExpected(SceneObject? hit) => hit != null && (isExpected(hit) || IsInExpected(hit.Parent));
    }

    internal void Open(TutorialBase tutorial, DIALOGUE_BUBBLE_TYPE bubbleType, Args settings)
    {
        (CurrentTutorial, arrow, Bubble.Type, catcher.TakesHits) = (tutorial, settings.ArrowDirection, bubbleType, true);
        Engine.Keyboard.Focus = null;
        Object.SetActive(true);
        SetTutorialGirlPose(settings.GirlPose);
        SetExitBtn(settings.IsExitButtonVisible);
        if (settings.CanSetCutoutObjectDefault) SetCutoutObjToRect([]);
        // This frame may be drawn before the overlay's first update, which puts the exit button into its corner.
        OnLateUpdate();
    }

    internal void Close()
    {
        // What was lit stays so while the dim fades away.
        dim.Hole ??= Rect.AreaOf(Raised)?.Grown(SpotlightMargin);
        CloseDialogue();
        seatMarks.Clear();
        (CurrentTutorial, AcceptTouch, Raised) = (null, false, []);
        Object.SetActive(false);
    }

    protected override void OnEnable() =>
        Listen<Action>(back => Engine.Keyboard.WentBack += back, back => Engine.Keyboard.WentBack -= back, OnBack);

    protected override void OnUpdate()
    {
        if (!Engine.Keyboard.WasPressed(Key.Enter) || Engine.Keyboard.IsHeld(Key.Alt) || !isInFront || !AcceptTouch) return;
        if (dialogue is { IsNextButtonActive: true } || GoesOnAtAnyPress) TurnPage();
    }

    /// <summary>Sounds like the button that does the same.</summary>
    void TurnPage()
    {
        AudioManager.Play(SOUNDS.BUTTON_CLICK);
        CurrentTutorial!.UserInteracted();
    }

    /// <summary>The second click of a double click must not count for the next step, which may be a move at the table.</summary>
    void GoOn()
    {
        if (AcceptTouch) CurrentTutorial!.UserInteracted();
    }

    void OnBack()
    {
        if (MenuManager.MenuOverTutorial is { } above) above.ReturnPreviousMenu();
        else CurrentTutorial!.ExitButtonOnClick();
    }

    void SetBackgroundAlpha(float alpha) => background.Tint = Palette.Night.WithAlpha(alpha);

    void HideHand()
    {
        handTarget = null;
        Hand.Hide();
    }
}
