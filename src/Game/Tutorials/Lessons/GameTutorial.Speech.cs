using Tarvo.Game.Tutorials.Dialogues;

namespace Tarvo.Game.Tutorials.Lessons;

/// <summary>Parts of the table that a text is about. They are looked up when the step runs.</summary>
public delegate IEnumerable<UIRect> Subject();

// What the guide says. A text is named by its number in the lesson.
partial class GameTutorial
{
    const float PictureWidth = 370;

    bool isExplaining;

    /// <summary>How the guide stands from the next text on.</summary>
    protected TUTORIAL_GIRL_POSE Pose { get; set; }

    /// <summary>The lesson's word in the keys of its texts.</summary>
    protected abstract string TextWord { get; }

    /// <summary>What the player must see while reading, whatever the text is about.</summary>
    protected abstract IEnumerable<UIRect> TableInSight { get; }

    /// <summary>Where this table has room for the guide and her bubble, so that she stays in one place.</summary>
    protected abstract Dialogue Stage { get; }

    /// <summary>A bubble without a text yet, which leaves the table to the pointer.</summary>
    protected static Dialogue StageAt(TUTORIAL_GIRL_PLACING corner, float scale, float x, float y, float width) =>
        new("", x, y, width) { HalePos = corner, HaleScale = scale, EnableBackground = false };

    protected static Subject Seat(int playerId) => () => [Game.GetPlayerByPlayerId(playerId)!.Rect];

    /// <summary>Waits until the player has read the text.</summary>
    /// <param name="about">Is cut out of the dimmed table.</param>
    /// <param name="isShaded">Darkens the whole table a little, and any press goes on.</param>
    protected void Explain(
        int text, Subject? about = null, bool isShaded = false, Func<Component>? picture = null, float? width = null, double before = 0)
    {
        width ??= picture == null ? Stage.Width : PictureWidth;
        var say = Speech(text, Stage with { EnableBackground = isShaded, Width = width.Value }, picture);
        AddExplanation(before, () =>
        {
            DialogueController.CloseDialogue();
            if (about != null) DialogueController.SetCutoutObjToRect(about());
            say();
        });
    }

    /// <summary>Waits again under the same text, after something else was shown.</summary>
    protected void GoOnExplaining(Action show) => AddExplanation(0, show);

    /// <summary>Goes on to another part of the table.</summary>
    /// <param name="text">The number of the text that it belongs to, and a letter.</param>
    protected void PointOut(string text, Subject about)
    {
        var say = Speech(text, Stage);
        GoOnExplaining(() =>
        {
            DialogueController.SetCutoutObjToRect(about());
            say();
        });
    }

    /// <summary>A text that stays while the game goes on, without a button: mostly it asks for the next move.</summary>
    protected void Prompt(int text, double before = 0, double after = 0) =>
        Do(Speech(text, Stage with { IsNextButtonActive = false }), before, after);

    /// <summary>A prompt that dims all but a part of the table, and lets the pointer through.</summary>
    protected void Prompt(int text, Subject about)
    {
        var say = Speech(text, Stage with { IsNextButtonActive = false });
        // Like an explanation, it takes the place of one in the same frame.
        isExplaining = false;
        Do(() =>
        {
            DialogueController.SetCutoutObjToRect(about(), isRaycastable: false);
            say();
        });
    }

    /// <summary>A prompt for a table so full that only the bubble finds room.</summary>
    protected void PromptWithoutGuide(int text) => Do(Speech(text, Stage with { IsNextButtonActive = false, DeactivateGirl = true }));

    protected void Close()
    {
        isExplaining = false;
        Do(() => DialogueController.CloseDialogue());
    }

    protected Action Speech(int text, Dialogue stage, Func<Component>? picture = null) => Speech($"{text}", stage, picture);

    Action Speech(string text, Dialogue stage, Func<Component>? picture = null)
    {
        var pose = Pose;
        return () =>
        {
            DialogueController.SetTutorialGirlPose(pose);
            DialogueController.SetDialogue(stage with { TextKey = $"TUTORIAL.{TextWord}.{text}", Picture = picture?.Invoke() });
            DialogueController.KeepClear(TableInSight);
        };
    }

    /// <summary>An explanation that follows another at once replaces it in the same frame, so that the dimming doesn't flicker.</summary>
    void AddExplanation(double before, Action show)
    {
        if (isExplaining && before > 0) Close();
        Sequences.Add(new SequenceItemAction(show) { WaitTimeBefore = before });
        isExplaining = true;
    }
}
