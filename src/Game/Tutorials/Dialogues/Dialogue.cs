namespace Tarvo.Game.Tutorials.Dialogues;

/// <summary>
/// What the guide says. The place is a wish, on the <see cref="ScriptCanvas"/>: bubble and figure give way to what is spoken of,
/// and the bubble is as high as its text.
/// </summary>
public sealed record Dialogue(string TextKey, float X, float Y, float Width)
{
    public bool IsNextButtonActive { get; init; } = true;

    /// <summary>Whether a sheet behind the bubble keeps the pointer from the screen and takes a press for "go on".</summary>
    public bool EnableBackground { get; init; } = true;

    /// <summary>Whether that sheet darkens the screen.</summary>
    public bool IsBackgroundVisible { get; init; } = true;

    /// <summary>Where in the window the place counts from: (0, 0) is the lower left corner, (1, 1) the upper right.</summary>
    public Vector2 Anchor { get; init; } = new(0.5f);

    /// <summary>Any part with a size, shown under the text. The next text destroys it.</summary>
    public Component? Picture { get; init; }

    /// <summary>Shows the picture beside the bubble and not in it.</summary>
    public bool IsImageOutsideBox { get; init; }

    public TUTORIAL_GIRL_PLACING HalePos { get; init; } = TUTORIAL_GIRL_PLACING.BOTTOM_LEFT;
    public float HaleScale { get; init; } = 1;

    /// <summary>Without the figure, the bubble stands at what is raised and points at it.</summary>
    public bool DeactivateGirl { get; init; }
}

/// <summary>The measures that scripts are written in: a canvas of 800 x 480 with its origin in the middle and y upward.</summary>
static class ScriptCanvas
{
    const float Height = 480, DesignHeight = 1080, NarrowestBubble = 600, WidestBubble = 900;

    public static Vector2 PlaceOf(Dialogue dialogue, Vector2 room) =>
        (dialogue.Anchor - new Vector2(0.5f)) * room + new Vector2(dialogue.X * DesignHeight, dialogue.Y * room.Y) / Height;

    public static float WidthOf(Dialogue dialogue) => Math.Clamp(dialogue.Width * DesignHeight / Height, NarrowestBubble, WidestBubble);

    /// <summary>The point of a target that a hand's offset means. Offsets count tenths of the height, and never leave the target.</summary>
    public static Vector2 PointOn(UIRect target, Vector2 offset)
    {
        var reach = target.Size / 2 - Vector2.Min(target.Size * 0.22f, new(30));
        return target.ToWorld((target.Min + target.Max) / 2 + Vector2.Clamp(offset * DesignHeight / 10, -reach, reach));
    }
}
