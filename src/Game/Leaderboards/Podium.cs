namespace Tarvo.Game.Leaderboards;

/// <summary>The first three of any ranking, the winner in the middle.</summary>
public static class Podium
{
    public const float Width = 580;

    public static Color MetalOf(int place) => place switch { 1 => Palette.Gold, 2 => Palette.Silver, _ => Palette.Bronze };

    public static RowLayout Of(PodiumPlace first, PodiumPlace second, PodiumPlace third) =>
        Row(Slot(second), Slot(first), Slot(third)).Gaps(6).Stretched().Named("Podium");

    /// <summary>A ground with a coloured light behind the winner.</summary>
    public static VectorSprite Stage(string light)
    {
        var color = Color.Hex(light);
        var glow = Gradient.Radial(new(0.5f, 0.42f), new(0.9f, 0.65f), (0, color.WithAlpha(0.85f)), (1, color.WithAlpha(0.05f)));
        return new((painter, size) =>
        {
            painter.Sprite(Plates.Well, size.ToArea());
            painter.Rect(size.ToArea(), glow, 28);
        });
    }

    /// <summary>A place keeps its room while it is hidden.</summary>
    static OpacityGroup Slot(PodiumPlace place) => Group(place.Fill().Arrives(0).Hidden()).Sized(0).Grow();
}

/// <summary>Who stands on one step of a podium. A derived place puts its prize and buttons on the step in <see cref="Extras"/>.</summary>
/// <param name="place">From 1 to 3.</param>
public class PodiumPlace(int place) : View
{
    static readonly VectorSprite otherStep = Step(Color.Clear), ownStep = Step(Palette.Gold);

    Label name = null!;
    Image step = null!;

    public Photo Photo { get; private set; } = null!;

    /// <summary>Chips, unless it is given another picture.</summary>
    public AmountLabel Score { get; private set; } = null!;

    public string PlayerName { set => name.Text = value; }

    /// <summary>Frames the step in gold, as for the player's own.</summary>
    public bool IsHighlighted { set => step.Sprite = value ? ownStep : otherStep; }

    protected virtual Part Extras() => default;

    protected override Part[] Build()
    {
        var size = place == 1 ? 140 : 112;
        step = Panel(otherStep,
            Column(Panel(Awards.Medal(place)).Sized(84, 84), Extras()).Gaps(8, new Padding(4, 14, 4, 0)).Aligned(0.5f, 0).Fill());
        return
        [
            Column(
                place == 1 ? Panel(Awards.Crown).Sized(72, 60) : null,
                Photo = Avatar(ring: Podium.MetalOf(place)).Sized(size, size),
                name = Title("", 26, align: TextAlign.Center).Cuttable(),
                Row(Score = Chips(0, 24).Short()).Centered(),
                Space(6),
                step.Sized(176, 400 - 45 * place)).Gaps(2).Aligned(0.5f, 1).Fill(),
        ];
    }

    protected override void OnEnable() => AudioManager.Play(SOUNDS.LEADERBOARD_PODIUM);

    static VectorSprite Step(Color frame) => new((painter, size) =>
    {
        var area = size.ToArea();
        painter.Rect(area, Gradient.Down(Color.White.WithAlpha(0.26f), Color.White.WithAlpha(0.03f)), Corners.Upper(18));
        painter.Rim(area, 18, 4, Color.White.WithAlpha(0.45f));
        painter.Outline(area, frame, 3, Corners.Upper(18));
    });
}
