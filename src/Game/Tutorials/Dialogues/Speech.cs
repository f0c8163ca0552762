namespace Tarvo.Game.Tutorials.Dialogues;

/// <summary>The guide and the bubble with her words. Both stay off all that is spoken of.</summary>
sealed class Speech(Action goOn) : View
{
    const float SmallBubble = 0.85f;

    /// <summary>A script names what a bubble is about in the steps right after it, so the bubble waits that long to be seen.</summary>
    const double SettleSeconds = 0.12;

    const double GlideSeconds = 0.22;

    /// <summary>The bubble doesn't move for an obstacle that is gone sooner, such as a card that flies to the table.</summary>
    const double PassingSeconds = 0.3;

    OpacityGroup fader = null!;
    Label text = null!;
    RowLayout pictureRow = null!, pictureBeside = null!, goOnHint = null!;
    (Vector2 Room, Vector2 Bubble, int Obstacles) placedFor;
    Area bubbleArea, figureArea;
    double begunAt, clearAt, figureLeftAt = double.MinValue;
    bool isFigureSeen;

    public SpeechBubble Bubble { get; } = new();
    public GuideFigure Figure { get; } = new();
    public Button NextButton { get; private set; } = null!;

    /// <summary>The bubble with what stands on its right.</summary>
    Vector2 WholeSize => pictureBeside.Object.ActiveSelf
        ? new(Bubble.Rect.Width + SpeakerPlacement.Gap + pictureBeside.Rect.Width, Math.Max(Bubble.Rect.Height, pictureBeside.Rect.Height))
        : Bubble.Rect.Size;

    /// <summary>A press so soon is the second of a double click, and was meant for the text before.</summary>
    public bool HasJustBegun => Engine.Time.Now < begunAt + Pointer.RepeatTime;

    /// <param name="hasHint">Whether the bubble says that a press goes on, where it has no button for that.</param>
    public void Say(Dialogue next, bool hasHint)
    {
        Object.SetActive(true);
        Figure.Object.SetActive(!next.DeactivateGirl);
        NextButton.Object.SetActive(Bubble.TakesHits = next.IsNextButtonActive);
        goOnHint.Object.SetActive(!next.IsNextButtonActive && hasHint);
        (text.Words, text.Tint) = (T(next.TextKey), Bubble.TextColor);
        Bubble.Rect.Width = ScriptCanvas.WidthOf(next);
        Show(next.IsImageOutsideBox ? null : next.Picture, pictureRow);
        Show(next.IsImageOutsideBox ? next.Picture : null, pictureBeside);

        (begunAt, placedFor) = (Engine.Time.Now, default);
        Tween.KillAll(fader);
        (fader.Alpha, Bubble.Rect.Scale) = (0, new(SmallBubble));
        new Sequence(fader).Interval(SettleSeconds).Call(() => AudioManager.Play(SOUNDS.BUBBLE))
            .Append(fader.FadeTo(1, 0.12)).Join(Bubble.Rect.ScaleTo(1, GlideSeconds).Ease(Ease.OutBack));
    }

    public void End()
    {
        Tween.KillAll(fader);
        if (isFigureSeen) (isFigureSeen, figureLeftAt) = (false, Engine.Time.Now);
        Object.SetActive(false);
    }

    /// <summary>Has the next <see cref="Place"/> look for the best places again, whatever is being read.</summary>
    public void PlaceAnew() => placedFor = default;

    /// <summary>To be called in each frame. Once the bubble is being read, it moves only when it has to.</summary>
    /// <param name="subjects">What is spoken of, the main thing first.</param>
    /// <param name="obstacles">All that the bubble stays off.</param>
    public void Place(Dialogue said, ARROW_DIRECTION arrow, List<Area> subjects, List<Area> obstacles)
    {
        var now = (Rect.Size, WholeSize, NumberOf(obstacles));
        var isSeen = Engine.Time.Now - begunAt > SettleSeconds && (placedFor.Room, placedFor.Bubble) == (Rect.Size, WholeSize);
        if (now == placedFor || (isSeen && bubbleArea.Shared(obstacles) + GuideFigure.BodyIn(figureArea).Shared(subjects) == 0))
        {
            (placedFor, clearAt) = (now, Engine.Time.Now);
            return;
        }
        if (isSeen && (Engine.Pointer.IsHeld || Engine.Time.Now - clearAt < PassingSeconds)) return;
        placedFor = now;

        var aim = FindPlaces(said, arrow, subjects.FirstOrDefault(), obstacles);
        var middle = bubbleArea.Middle with { X = bubbleArea.Min.X + Bubble.Rect.Width / 2 };
        Tween.KillAll(Bubble);
        Bubble.Rect.MoveTo(middle, isSeen ? GlideSeconds : 0).For(Bubble).Ease(Ease.OutQuad);
        Bubble.Aim = aim - middle;
    }

    protected override Part[] Build() => [Figure.AtCenter(), Box()];

    RowLayout Box()
    {
        var hint = Note(T("TUTORIAL.GO_ON"));
        hint.Tint = Color.Hex("#5B77A6");
        var box = Row(
            Column(
                text = Label("", 32).Wrapped(),
                pictureRow = Row().Centered().Hidden(),
                goOnHint = Row(Space(), hint, Icon(Icons.ChevronRight, hint.Tint).Sized(30, 30))).Gaps(12).Grow(),
            NextButton = Button(Plates.Green, Icons.ArrowRightThick).Sized(88, 88).Named("TutorialNext").OnClick(goOn).Repeating(),
            pictureBeside = Row().Hidden()
        ).Gaps(24, new Padding(36, 26, 30, 26)).AtLeast(height: 112).AtCenter().Named("TutorialBubble");
        box.Object.AddBehind(Bubble);
        fader = box.Object.Add<OpacityGroup>();
        pictureBeside.Object.GetOrAdd<LayoutItem>().IsFree = true;
        var beside = pictureBeside.Rect;
        (beside.AnchorMin, beside.AnchorMax, beside.Pivot) = (new(1, 0.5f), new(1, 0.5f), new(0, 0.5f));
        beside.Position = new(SpeakerPlacement.Gap, 0);
        return box;
    }

    /// <returns>What the bubble's tail points at.</returns>
    Vector2 FindPlaces(Dialogue said, ARROW_DIRECTION arrow, Area subject, List<Area> obstacles)
    {
        var placement = new SpeakerPlacement(Rect.Size, WholeSize, obstacles);
        if (said.DeactivateGirl)
        {
            (figureArea, bubbleArea) = (default, placement.At(subject, arrow));
            return subject.Middle;
        }
        (var corner, bubbleArea) = placement.WithFigure(said);
        figureArea = GuideFigure.AreaAt(corner, Rect.Size, said.HaleScale);
        Figure.Stand(corner, figureArea, isNew: !isFigureSeen && Engine.Time.Now - figureLeftAt > GlideSeconds);
        isFigureSeen = true;
        return GuideFigure.MouthIn(figureArea, corner);
    }

    /// <summary>A number that changes when one of the areas does.</summary>
    static int NumberOf(List<Area> areas)
    {
        var hash = new HashCode();
        foreach (var area in areas) hash.Add(area);
        return hash.ToHashCode();
    }

    static void Show(Component? picture, RowLayout row)
    {
        row.Refill(picture == null ? [] : [picture]);
        row.Object.SetActive(picture != null);
    }
}
