/*
 * Counts a player's plays per game within a timed cycle held in the player's state: Use spends
 * one, ToSFSObject reports what is left.
 */
namespace Tarvo.LocalServer.Economy.MiniGames;

/// <summary>Plays that cost a video: so many in each cycle.</summary>
sealed class FreePlays : Feature
{
    sealed class Cycles
    {
        public Dictionary<string, Cycle> ByGame { get; set; } = [];
    }

    sealed record Cycle(long End, int Used);

    public SFSObject ToSFSObject(Player player, string game, FreePlayNumbers numbers)
    {
        var cycle = Of(player, game, numbers);
        return new SFSObject().PutInt("sc", numbers.Count).PutInt("rsc", numbers.Count - cycle.Used)
            .PutLong("fd", cycle.End).PutLong("ti", numbers.Every.Ms());
    }

    public bool Use(Player player, string game, FreePlayNumbers numbers)
    {
        var cycle = Of(player, game, numbers);
        // The count is checked first, so no video is asked for once the cycle's plays are used up.
        if (cycle.Used >= numbers.Count || !Server.Get<Videos>().Accept(player)) return false;
        player.State<Cycles>().ByGame[game] = cycle with { Used = cycle.Used + 1 };
        return true;
    }

    /// <summary>
    /// A new cycle is stored only by Use, so until the first play its end moves on with each call.
    /// </summary>
    Cycle Of(Player player, string game, FreePlayNumbers numbers) =>
        player.State<Cycles>().ByGame.GetValueOrDefault(game) is { } cycle && Clock.Until(cycle.End, numbers.Every) > 0
            ? cycle : new Cycle(Clock.EpochMs + numbers.Every.Ms(), 0);
}
