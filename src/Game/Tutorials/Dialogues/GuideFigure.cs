namespace Tarvo.Game.Tutorials.Dialogues;

/// <summary>The guide. At the lower edge she stands from the hips up; in an upper corner she looks out of a round frame.</summary>
public sealed class GuideFigure : Graphic
{
    const float Margin = 28, BelowExitButton = 104, WidestStage = 2200;
    const double EnterSeconds = 0.28;

    static readonly Vector2 standing = new(375, 500), framed = new(270, 270);
    static readonly Gradient ground = Gradient.Down(Color.Hex("#6FC2FF", "#2A6FC4"));

    TUTORIAL_GIRL_PLACING corner;

    /// <summary>Where she stands, or is on her way to.</summary>
    Area place;

    public GuideFigure() => TakesHits = false;

    public TUTORIAL_GIRL_POSE Pose { get; set => Change(ref field, value); }

    public static VectorSprite PictureOf(TUTORIAL_GIRL_POSE pose) => pose switch
    {
        TUTORIAL_GIRL_POSE.HANDS_TIED_FRONT => GuideArt.HandsTogether,
        TUTORIAL_GIRL_POSE.SERVING_WITH_ONE_HAND => GuideArt.Presenting,
        _ => GuideArt.HandUp,
    };

    /// <summary>In a very wide window she stays near the middle, where the screens are.</summary>
    internal static Area AreaAt(TUTORIAL_GIRL_PLACING corner, Vector2 room, float scale)
    {
        var size = scale * (corner.IsTop ? framed : standing);
        var x = (Math.Min(room.X, WidestStage) - size.X) / 2 - Margin;
        var y = (room.Y - size.Y) / 2;
        return Areas.Around(new(corner.IsLeft ? -x : x, corner.IsTop ? y - (corner.IsLeft ? Margin : BelowExitButton) : -y), size);
    }

    /// <summary>Without the air around her.</summary>
    internal static Area BodyIn(Area figure) => figure.Grown(-0.06f * figure.Size.Y);

    internal static Vector2 MouthIn(Area figure, TUTORIAL_GIRL_PLACING corner) =>
        figure.Middle + new Vector2(0, corner.IsTop ? 0 : 0.14f * figure.Size.Y);

    /// <param name="isNew">Whether she wasn't to be seen until now.</param>
    internal void Stand(TUTORIAL_GIRL_PLACING at, Area area, bool isNew)
    {
        var enters = Change(ref corner, at) || isNew;
        if (!enters && place == area) return;
        place = area;
        Tween.KillAll(Rect);
        (Rect.Size, Rect.Position, Rect.Scale) = (area.Size, area.Middle, new(at.IsLeft ? 1 : -1, 1, 1));
        if (!enters) return;
        Rect.Position += new Vector2(0, (at.IsTop ? 0.4f : -0.4f) * area.Size.Y);
        Rect.MoveYTo(area.Middle.Y, EnterSeconds).Ease(Ease.OutQuad);
    }

    protected override void Draw(Painter painter)
    {
        var (size, picture) = (Rect.Size, PictureOf(Pose));
        if (!corner.IsTop)
        {
            painter.Sprite(picture, size.ToArea());
            return;
        }
        painter.Shadow(size.ToArea(), Plate.Raised, size.X / 2);
        painter.Circle(size / 2, size.X / 2, ground);
        var saved = painter.Save();
        painter.Clip(size.ToArea(), size.X / 2);
        painter.Sprite(picture, new(0, 0.03f * size.X, size.X, (0.03f + 4 / 3f) * size.X));
        painter.RestoreTo(saved);
        painter.Outline(size.ToArea(), Palette.Gold, 7, size.X / 2);
    }
}
