namespace Tarvo.Game.MiniGames.HorseRace.Track;

/// <summary>One race as the server has sent it, and as a player sees it who may have come late.</summary>
/// <param name="Winner">The index of a horse.</param>
/// <param name="Seconds">Of the whole race.</param>
/// <param name="Left">Seconds of it that this player sees.</param>
sealed record Race(RunCurve[] Curves, int Winner, float Seconds, float Left)
{
    public static readonly Race None = new([], 0, 0, 0);

    /// <summary>The share of the race that is over.</summary>
    /// <param name="seen">Seconds for which this player has seen it.</param>
    public float MomentAt(float seen) => seen < Left ? 1 - (Left - seen) / Seconds : 1;

    public int LeaderAt(float moment)
    {
        var leader = 0;
        for (var i = 1; i < Curves.Length; i++)
            if (Curves[i].At(moment) > Curves[leader].At(moment)) leader = i;
        return leader;
    }
}
