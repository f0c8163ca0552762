using static Tarvo.Game.Tutorials.TUTORIAL_GIRL_PLACING;

namespace Tarvo.Game.Tutorials.Dialogues;

/// <summary>Finds room for the figure and the bubble: near to each other and to the script's wish, and off everything in the way.</summary>
/// <param name="Room">The size of the overlay.</param>
readonly record struct SpeakerPlacement(Vector2 Room, Vector2 BubbleSize, List<Area> Obstacles)
{
    /// <summary>The distance that a bubble keeps from everything else. Its tail lies in this gap.</summary>
    public const float Gap = 26;

    const float Grid = 20;

    // What counts against a place, as a distance from the one that the script wishes.
    const float AcrossWeight = 0.3f, UpWeight = 1.1f, OtherSide = 420, OtherHeight = 160;

    // For each square unit. Covering something is the last resort, coming near is not.
    const float CoverWeight = 5, NearWeight = 0.3f, FigureCoverWeight = 0.1f;

    /// <summary>How far a bubble may be from the guide's mouth and still be seen as her words.</summary>
    const float Earshot = 240;

    public (TUTORIAL_GIRL_PLACING Corner, Area Bubble) WithFigure(Dialogue dialogue)
    {
        var wish = ScriptCanvas.PlaceOf(dialogue, Room);
        var best = (Cost: float.MaxValue, Corner: dialogue.HalePos, Bubble: default(Area));
        foreach (var corner in (ReadOnlySpan<TUTORIAL_GIRL_PLACING>)[BOTTOM_LEFT, BOTTOM_RIGHT, TOP_LEFT, TOP_RIGHT])
        {
            var figure = GuideFigure.AreaAt(corner, Room, dialogue.HaleScale);
            var cost = FigureCoverWeight * GuideFigure.BodyIn(figure).Shared(Obstacles)
                + (corner.IsLeft == dialogue.HalePos.IsLeft ? 0 : OtherSide) + (corner.IsTop == dialogue.HalePos.IsTop ? 0 : OtherHeight);
            if (cost >= best.Cost) continue;
            var (bubbleCost, bubble) = Cheapest(wish, figure, GuideFigure.MouthIn(figure, corner));
            if (cost + bubbleCost < best.Cost) best = (cost + bubbleCost, corner, bubble);
        }
        return (best.Corner, best.Bubble);
    }

    /// <param name="arrow">Where the bubble would like to point.</param>
    public Area At(Area subject, ARROW_DIRECTION arrow)
    {
        var away = arrow switch
        {
            ARROW_DIRECTION.UP => -Vector2.UnitY,
            ARROW_DIRECTION.DOWN => Vector2.UnitY,
            ARROW_DIRECTION.LEFT => Vector2.UnitX,
            _ => -Vector2.UnitX,
        };
        return Cheapest(subject.Middle + away * (subject.Size + BubbleSize) / 2, subject, subject.Middle).Bubble;
    }

    static float Apart(float distance) => 0.9f * distance + 2 * Math.Max(0, distance - Earshot);

    (float Cost, Area Bubble) Cheapest(Vector2 wish, Area speaker, Vector2 mouth)
    {
        var limit = (Room - BubbleSize) / 2 - new Vector2(Gap);
        var best = (Cost: float.MaxValue, Bubble: Areas.Around(default, BubbleSize));
        for (var y = limit.Y; y >= -limit.Y; y -= Grid)
        {
            for (var x = -limit.X; x <= limit.X; x += Grid)
            {
                var bubble = Areas.Around(new(x, y), BubbleSize);
                var cost = AcrossWeight * Math.Abs(x - wish.X) + UpWeight * Math.Abs(y - wish.Y) + Apart(bubble.DistanceTo(mouth));
                if (cost >= best.Cost) continue;
                var around = bubble.Grown(Gap);
                cost += CoverWeight * bubble.Shared(Obstacles) + NearWeight * around.Shared(Obstacles) + around.Shared(speaker);
                if (cost < best.Cost) best = (cost, bubble);
            }
        }
        return best;
    }
}
