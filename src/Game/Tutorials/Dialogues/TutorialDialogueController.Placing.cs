namespace Tarvo.Game.Tutorials.Dialogues;

// Keeps the hole on its parts, and bubble, figure and exit button off all that is spoken of.
partial class TutorialDialogueController
{
    const float HoleMargin = 14, SpotlightMargin = 14;

    readonly List<Area> subjects = [], obstacles = [];

    /// <summary>Whether no dialog lay over the tutorial a frame ago: the Enter that answers a dialog must not turn the page too.</summary>
    bool isInFront;

    /// <summary>All that the bubble stays off, counted from the overlay's middle.</summary>
    public IReadOnlyList<Area> Subjects => subjects;

    protected override void OnLateUpdate()
    {
        isInFront = MenuManager.MenuOverTutorial == null;
        Engine.Stage.Settle();
        FollowSubjects();
        PlaceExitButton();
        if (dialogue == null) return;
        ListObstacles();
        speech.Place(dialogue, arrow, subjects, obstacles);
    }

    void FollowSubjects()
    {
        subjects.Clear();
        if (dim.Object.ActiveSelf) Add(dim.Hole = freeCutout ?? Rect.AreaOf(cutout)?.Grown(HoleMargin));
        Add(LightRaised());
        Add(frame.Follow());
        foreach (var part in keptClear) Add(Rect.AreaOf([part]));
        if (handTarget != null && handTarget != speech.NextButton.Rect) Add(Rect.AreaOf([handTarget]));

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
        // If the exit button half covered the screen's own close button, the two would look like one.
        if (MenuManager.FrontMenuUpTo(MenuLayer.Tutorial)?.CloseButton is { } close && Rect.AreaOf([close.Rect]) is { } closeArea
            && Areas.Around(right, exitButton.Rect.Size).Shared(closeArea) > 0)
            right.X = closeArea.Min.X - (ExitMargin + exitButton.Rect.Size.X / 2);
        exitButton.Rect.Position = Covered(right) <= Covered(left) ? right : left;

        float Covered(Vector2 place) => Areas.Around(place, exitButton.Rect.Size).Shared(subjects);
    }

    void ListObstacles()
    {
        obstacles.Clear();
        obstacles.AddRange(subjects);
        if (handTarget != speech.NextButton.Rect && Hand.Reach is { } hand) obstacles.Add(hand);
        if (exitButton.Object.ActiveSelf) obstacles.Add(Areas.Around(exitButton.Rect.Position, exitButton.Rect.Size));
    }
}
