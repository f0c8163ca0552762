/*
 * Draws the series as a road of prizes and gilds the part already travelled. Build lays two lines
 * along the whole road and a gold one over them, which RefreshItems cuts to the progress.
 * RefreshItems also destroys and remakes the stops, so it can be called again after a claim, but
 * not before Build has set the gold line.
 */
namespace Tarvo.Game.Store.Screens;

/// <summary>A winding road with the small prizes at equal distances, and the big one behind its end.</summary>
sealed class RoadVideoSeries : View
{
    const int Strokes = 60, MostInFullSize = 4;

    /// <summary>From the middle of the view, with y upward.</summary>
    static readonly TweenPath road = new([new(-630, -140), new(-375, 140), new(-120, -140), new(135, 140)]);

    static readonly Vector2 goal = new(545, 0);

    readonly List<OpacityGroup> stops = [];

    UILineRenderer travelled = null!;

    public void RefreshItems(VideoSeriesResponse series)
    {
        foreach (var stop in stops) stop.Object.Destroy();
        stops.Clear();
        var last = series.SeriesSteps.Count - 1;
        foreach (var (step, rewards) in series.SeriesSteps.Index())
        {
            var state = step < series.Index ? VideoSeriesPrize.RewardedStatus.ALREADY_REWARDED
                : step == series.Index ? VideoSeriesPrize.RewardedStatus.NEXT_IN_LINE
                : VideoSeriesPrize.RewardedStatus.AVAILABLE;
            var prize = step == last ? VideoSeriesPrize.Big(rewards, state) : VideoSeriesPrize.Small(rewards, state);
            var stop = Group(prize.AtCenter().Arrives(step * Motion.NextRow)).AtCenter();
            Object.Adopt(stop);
            stop.Rect.Position = step == last ? goal : road.At(ShareOf(step, last));
            // More than four small prizes shrink to fit: eight give 4 / 8 = 0.5, three stay at 1.
            // A lone step is itself the last one, so the division by zero is never reached.
            if (step != last) stop.Rect.Scale = new(Math.Min(1, (float)MostInFullSize / last));
            stops.Add(stop);
        }
        // Five steps make last 4, so at index 2 the gold reaches ShareOf(2, 4) = 2/3 of the curve,
        // where the next prize stands. From the last index on, it runs to the goal.
        travelled.SetPoints(series.Index == 0 ? null : series.Index >= last ? WholeRoad() : Stretch(ShareOf(series.Index, last)));
    }

    protected override Part[] Build() =>
        [Road(64, Palette.Ink.WithAlpha(0.45f)), Road(8, Palette.SoftBlue.WithAlpha(0.3f)), travelled = Road(22, Palette.Gold)];

    /// <summary>
    /// Four small prizes lie at 0, 1/3, 2/3 and 1. A single one would divide by zero, so it takes
    /// the start.
    /// </summary>
    static float ShareOf(int step, int smallPrizes) => smallPrizes > 1 ? (float)step / (smallPrizes - 1) : 0;

    static Vector2[] Stretch(float share) => [.. Enumerable.Range(0, Strokes + 1).Select(stroke => road.At(share * stroke / Strokes))];

    /// <summary>
    /// The goal is not on the curve, so two more points lead from the curve's end to it.
    /// </summary>
    static Vector2[] WholeRoad() => [.. Stretch(1), new(300, 110), goal];

    static UILineRenderer Road(float thickness, Color color)
    {
        var line = New<UILineRenderer>("Road").Fill();
        (line.LineThickness, line.Tint) = (thickness, color);
        line.SetPoints(WholeRoad());
        return line;
    }
}
