namespace Tarvo.Game.MiniGames.HorseRace.Track;

/// <summary>One race as the server has sent it, and as a player sees it who may have come late.</summary>
/// <param name="Winner">The index of a horse.</param>
/// <param name="Seconds">Of the whole race.</param>
/// <param name="Left">Seconds of it that this player sees.</param>
sealed record Race(RunCurve[] Curves, int Winner, float Seconds, float Left)
{
    public static readonly Race None = new([], 0, 0, 0);

    /// <summary>The share that was over when this player began to see it.</summary>
    float Missed => Seconds > 0 ? 1 - Left / Seconds : 1;

    /// <summary>The share of the race that is over.</summary>
    /// <param name="seen">The share of what this player sees, as in all that follows.</param>
    public float MomentAt(float seen) => float.Lerp(Missed, 1, seen);

    /// <summary>The share of the track that a horse has covered. If the player came late, it runs its whole curve over the rest of its way.</summary>
    public float ShareOf(int horse, float seen) =>
        float.Lerp(Curves[horse].At(Missed), 1, Left > 0 ? Curves[horse].At(seen) : 0);

    public int LeaderAt(float seen)
    {
        var (leader, moment) = (0, MomentAt(seen));
        for (var i = 1; i < Curves.Length; i++)
            if (Curves[i].At(moment) > Curves[leader].At(moment)) leader = i;
        return leader;
    }
}
