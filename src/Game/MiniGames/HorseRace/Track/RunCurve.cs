namespace Tarvo.Game.MiniGames.HorseRace.Track;

/// <summary>The share of the track that a horse has covered, by the share of the race's time. It is smooth through the samples.</summary>
public sealed class RunCurve
{
    readonly float[] keys;

    RunCurve(float[] keys) => this.keys = keys;

    /// <summary>The whole track is the furthest that any horse gets.</summary>
    public static RunCurve[] Of(IReadOnlyList<float[]> paths)
    {
        var furthest = paths.SelectMany(path => path).Where(float.IsFinite).Append(0).Max();
        return [.. paths.Select(path => new RunCurve([0, .. path.Select(Share)]))];

        float Share(float sample) => furthest > 0 && float.IsFinite(sample) ? sample / furthest : 0;
    }

    public float At(float moment)
    {
        var last = keys.Length - 1;
        var place = Math.Max(0, moment) * last;
        if (place >= last) return keys[last];
        var (key, t) = ((int)place, place % 1);
        var (from, rise) = (keys[key], keys[key + 1] - keys[key]);
        var (leaving, arriving) = (SlopeAt(key), SlopeAt(key + 1));
        return from + t * (leaving + t * (3 * rise - 2 * leaving - arriving + t * (leaving + arriving - 2 * rise)));
    }

    float SlopeAt(int key)
    {
        var (before, after) = (Math.Max(0, key - 1), Math.Min(keys.Length - 1, key + 1));
        return (keys[after] - keys[before]) / (after - before);
    }
}
