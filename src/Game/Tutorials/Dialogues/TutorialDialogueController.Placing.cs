namespace Tarvo.Game.Tutorials.Dialogues;

// Keeps the hole on its parts, and bubble, figure and exit button off all that is spoken of.
partial class TutorialDialogueController
{
    const float HoleMargin = 14, SpotlightMargin = 14, SmallBubble = 0.85f;

    /// <summary>A script names what a bubble is about in the steps right after it, so the bubble waits that long to be seen.</summary>
    const double SettleSeconds = 0.12;

    const double GlideSeconds = 0.22;

    /// <summary>What is in the way for no longer only passes by, such as a card that flies to the table.</summary>
    const double PassingSeconds = 0.3;

    readonly List<Area> subjects = [], obstacles = [];
    (Vector2 Room, Vector2 Bubble, int Obstacles) placedFor;
    Area bubbleArea, figureArea;
    double spokeAt, clearAt, figureLeftAt = double.MinValue;
    bool isFigureSeen;

    /// <summary>As the last frame ended: the Enter that answers a dialog must not also turn the page.</summary>
    bool isInFront;

    /// <summary>All that the bubble stays off, counted from the overlay's middle.</summary>
    public IReadOnlyList<Area> Subjects => subjects;

    protected override void OnLateUpdate()
    {
        isInFront = MenuManager.MenuOverTutorial == null;
        Engine.Stage.Settle();
        FollowSubjects();
        PlaceExitButton();
        if (dialogue != null) PlaceSpeech(dialogue);
    }

    void BeginSpeech()
    {
        (spokeAt, placedFor) = (Engine.Time.Unscaled, default);
        Tween.KillAll(bubbleFader);
        (bubbleFader.Alpha, Bubble.Rect.Scale) = (0, new(SmallBubble));
        new Sequence(bubbleFader).Interval(SettleSeconds).Call(() => AudioManager.Play(SOUNDS.BUBBLE))
            .Append(bubbleFader.FadeTo(1, 0.12)).Join(Bubble.Rect.ScaleTo(1, GlideSeconds).Ease(Ease.OutBack)).Unscaled();
    }

    void EndSpeech()
    {
        Tween.KillAll(bubbleFader);
        if (isFigureSeen) (isFigureSeen, figureLeftAt) = (false, Engine.Time.Unscaled);
    }

    void FollowSubjects()
    {
        subjects.Clear();
        dim.Hole = dim.Object.ActiveSelf ? Rect.AreaOf(cutout)?.Grown(HoleMargin) : null;
        Add(dim.Hole);
        Add(LightRaised());
        Add(frame.Follow());
        foreach (var part in keptClear) Add(Rect.AreaOf([part]));
        if (handTarget != null && handTarget != nextButton.Rect) Add(Rect.AreaOf([handTarget]));

        void Add(Area? subject)
        {
            if (subject != null) subjects.Add(subject.Value);
        }
    }

    Area? LightRaised()
    {
        var lit = Rect.AreaOf(Raised)?.Grown(SpotlightMargin);
        spotlight.Object.SetActive(lit != null);
        if (lit is { } area) (spotlight.Rect.Size, spotlight.Rect.Position) = (area.Size, area.Middle);
        return lit;
    }

    void PlaceExitButton()
    {
        var right = (Rect.Size - exitButton.Rect.Size) / 2 - new Vector2(ExitMargin);
        var left = right with { X = -right.X };
        exitButton.Rect.Position = Covered(right) <= Covered(left) ? right : left;

        float Covered(Vector2 place) => Areas.Around(place, exitButton.Rect.Size).Shared(subjects);
    }

    void PlaceSpeech(Dialogue said)
    {
        var now = (Rect.Size, Bubble.Rect.Size, ListObstacles());
        // Once it is being read, it moves only when it has to.
        var isSeen = Engine.Time.Unscaled - spokeAt > SettleSeconds && (placedFor.Room, placedFor.Bubble) == (Rect.Size, Bubble.Rect.Size);
        if (now == placedFor || (isSeen && bubbleArea.Shared(obstacles) + GuideFigure.BodyIn(figureArea).Shared(subjects) == 0))
        {
            (placedFor, clearAt) = (now, Engine.Time.Unscaled);
            return;
        }
        if (isSeen && (Engine.Pointer.IsHeld || Engine.Time.Unscaled - clearAt < PassingSeconds)) return;
        placedFor = now;

        var aim = FindPlaces(said);
        Tween.KillAll(Bubble);
        Bubble.Rect.MoveTo(bubbleArea.Middle, isSeen ? GlideSeconds : 0).For(Bubble).Unscaled().Ease(Ease.OutQuad);
        Bubble.Aim = aim - bubbleArea.Middle;
    }

    /// <returns>What the bubble's tail points at.</returns>
    Vector2 FindPlaces(Dialogue said)
    {
        var placement = new SpeakerPlacement(Rect.Size, Bubble.Rect.Size, obstacles);
        if (said.DeactivateGirl)
        {
            var subject = subjects.FirstOrDefault();
            (figureArea, bubbleArea) = (default, placement.At(subject, arrow));
            return subject.Middle;
        }
        (var corner, bubbleArea) = placement.WithFigure(said);
        figureArea = GuideFigure.AreaAt(corner, Rect.Size, said.HaleScale);
        figure.Stand(corner, figureArea, isNew: !isFigureSeen && Engine.Time.Unscaled - figureLeftAt > GlideSeconds);
        isFigureSeen = true;
        return GuideFigure.MouthIn(figureArea, corner);
    }

    /// <returns>A number that changes when they do.</returns>
    int ListObstacles()
    {
        obstacles.Clear();
        obstacles.AddRange(subjects);
        if (handTarget != nextButton.Rect && Hand.Reach is { } hand) obstacles.Add(hand);
        if (exitButton.Object.ActiveSelf) obstacles.Add(Areas.Around(exitButton.Rect.Position, exitButton.Rect.Size));
        var hash = new HashCode();
        foreach (var obstacle in obstacles) hash.Add(obstacle);
        return hash.ToHashCode();
    }
}
