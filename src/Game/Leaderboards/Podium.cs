namespace Tarvo.Game.Leaderboards;

/// <summary>The first three of any ranking, the winner in the middle.</summary>
public static class Podium
{
    public const float Width = 580;

    public static Color MetalOf(int place) => place switch { 1 => Palette.Gold, 2 => Palette.Silver, _ => Palette.Bronze };

    public static RowLayout Of(PodiumPlace first, PodiumPlace second, PodiumPlace third) =>
        Row(Slot(second), Slot(first), Slot(third)).Gaps(6).Stretched().Named("Podium");

    /// <summary>A place keeps its room while it is hidden.</summary>
    static OpacityGroup Slot(PodiumPlace place) => Group(place.Fill().Arrives(0).Hidden()).Sized(0).Grow();
}

/// <summary>Who stands on one step of a podium: a player or a team.</summary>
/// <param name="place">From 1 to 3.</param>
public abstract class PodiumPlace(int place) : View
{
    static readonly VectorSprite otherStep = Step(Color.Clear), ownStep = Step(Palette.Gold);

    readonly Image medal = Panel(Awards.Medal(place));
    Label name = null!;
    Image step = null!;

    public string ShownName { set => name.Text = value; }

    /// <summary>Equals share a place, and so a medal.</summary>
    public int Rank { set => medal.Sprite = Awards.Medal(value); }

    /// <summary>Frames the step in gold, as for the player's own.</summary>
    public bool IsHighlighted { set => step.Sprite = value ? ownStep : otherStep; }

    protected abstract Component Picture();

    protected abstract Part Score();

    /// <summary>What stands on the step below the medal: the prize, buttons.</summary>
    protected abstract Part Extras();

    protected override Part[] Build()
    {
        var size = place == 1 ? 140 : 112;
        step = Panel(otherStep,
            Column(medal.Sized(84, 84), Extras()).Gaps(8, new Padding(4, 14, 4, 0)).Aligned(0.5f, 0).Fill());
        return
        [
            Column(
                place == 1 ? Panel(Awards.Crown).Sized(64, 52) : null,
                Picture().Sized(size, size),
                name = Title("", 26, align: TextAlign.Center).Cuttable(),
                Row(Score()).Centered(),
                Space(6),
                step.Sized(176, 350 - 30 * place)).Gaps(2).Aligned(0.5f, 1).Fill(),
        ];
    }

    static VectorSprite Step(Color frame) => new((painter, size) =>
    {
        var area = size.ToArea();
        painter.Rect(area, Gradient.Down(Color.White.WithAlpha(0.26f), Color.White.WithAlpha(0.03f)), Corners.Upper(18));
        painter.Rim(area, 18, 4, Color.White.WithAlpha(0.45f));
        painter.Outline(area, frame, 3, Corners.Upper(18));
    });
}
