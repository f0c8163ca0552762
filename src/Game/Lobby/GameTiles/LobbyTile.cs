namespace Tarvo.Game.Lobby.GameTiles;

/// <summary>The look that the lobby's tiles and buttons share.</summary>
public static class LobbyTile
{
    public const float ButtonHeight = 74;

    static readonly Color faint = Color.White.WithAlpha(0.88f);

    /// <summary>Behind a large tile's picture.</summary>
    static readonly VectorSprite light = Plates.Flat(
        Gradient.Radial(new(0.5f), new(0.5f), (0, Color.White.WithAlpha(0.4f)), (1, Color.White.WithAlpha(0))), 0);

    public static VectorSprite Ground(string top, string bottom) => Plates.Slanted(150, top, bottom);

    /// <summary>A large tile: a picture that takes the room that is left, a name, and what stands below it.</summary>
    public static ColumnLayout Big(VectorSprite ground, VectorSprite picture, Words name, Part line, Part actions)
    {
        var glow = Panel(light).Share(1.25f);
        glow.TakesHits = false; // in a high window it reaches over the tabs
        return Column(
            Group(glow, Panel(picture).Fill()).Grow(),
            // One height for all lines, so that the names of neighbours are level.
            Column(Title(name, 46).Over(SoftShadow), Column(line).Sized(height: 32)).Gaps(2, new Padding(4, 0, 0, 8)),
            actions
        ).Gaps(6, new Padding(24, 36, 24, 24)).On(ground);
    }

    public static Label Line(Words text, float size = 24) => Label(text, size, color: faint).Over(SharpShadow);

    /// <summary>A small picture with a word under it, for the row of offers above the lobby.</summary>
    public static Button Offer(string name, VectorSprite picture, Label caption)
    {
        caption.Align = TextAlign.Center;
        var button = New<Button>(name, Panel(picture).AtHead(0, 38, 72, 72), caption.AtFoot(0, 13, 100, 26)).Sized(82, 104);
        button.Object.Add<HitArea>();
        return button.Animated(new ButtonAnimationScale()).Animated(new SoundInteractable());
    }
}
