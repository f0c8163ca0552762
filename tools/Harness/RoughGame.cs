using Tarvo.LocalServer.Tables;

namespace Tarvo.Harness;

/// <summary>
/// A whole game with the pointer alone, on a bad network and perhaps a slow computer. The seed decides its kind, and repeats it.
/// </summary>
public sealed class RoughGame : IDisposable
{
    const int StepsBetweenStrikes = 240;
    const double Longest = 4 * 3600;

    /// <summary>Seconds after signing in again in which the turn that was running may still run out.</summary>
    const double TurnAndGrace = 60;

    /// <summary>Seconds that a frame takes on the slow computers, and now and then between two moves.</summary>
    const double SlowFrame = 0.2, Hitch = 2.5;

    readonly World world;
    readonly TestPlayer player;
    readonly Random random;
    readonly BadNetwork network;
    readonly bool isSlow;
    double lastAway = double.NegativeInfinity;

    public RoughGame(int seed)
    {
        (Kind, random, world) = (TableGames.All[seed % TableGames.All.Count], new(seed), new(seed: seed, options: new() { HasTableCompany = true }));
        (player, network) = (world.Player, new(world, random));
        isSlow = seed / TableGames.All.Count % 2 == 1;
    }

    public GAME_TYPES Kind { get; }

    bool IsSeated => world.Network.Links.Count > 0 && player.IsAtTable && player.Sees(Menus.GameTable) && !player.Sees(Menus.Reconnect);

    /// <returns>Why the game got stuck; none when it was played to its end.</returns>
    public string? Play()
    {
        try
        {
            var isOver = false;
            world.Server.Get<GameTables>().Of(player.JoinsTable(Kind).OnServer)!.GameFinished += _ => isOver = true;
            while (!isOver && player.Errors.Count == 0)
            {
                if (world.Network.Now > Longest) return $"It never ended. {player}";
                if (player.Sees(Menus.SitBack) && world.Network.Now > lastAway + TurnAndGrace) return $"The server had to move. {player}";
                Step();
            }
            return player.Errors.FirstOrDefault() ?? Leave();
        }
        catch (Exception e)
        {
            return $"{e}\n{player}";
        }
    }

    public void Dispose() => world.Dispose();

    void Step()
    {
        if (!IsSeated) lastAway = world.Network.Now;
        if (isSlow) player.ShortestFrame = !player.HasMove && random.Next(20) == 0 ? Hitch : SlowFrame;
        if (player.Dialog != null) Try(() => player.Presses("InfoBox/Ok"));
        else if (player.Sees(Menus.SitBack)) Try(() => player.Presses("SIT_BACK.BUTTON").Waits(1 + player.LongestAnswer));
        else if (IsSeated && player.HasMove) Try(() => player.MakesMove());
        else world.Wait(0.2, frame: 0.1);
        // Also between moves, so that trouble meets the deal, the others' turns and the results.
        if (random.Next(StepsBetweenStrikes) == 0) network.Strike();
    }

    /// <summary>Makes a move, which may fail when the connection breaks: the control that is pressed can disappear.</summary>
    void Try(Action move)
    {
        var link = world.Network.Links.LastOrDefault();
        try
        {
            move();
        }
        catch (Exception) when (!IsSeated || world.Network.Links.LastOrDefault() != link)
        {
            lastAway = world.Network.Now;
        }
        catch (TimeoutException) when (player.Sees(Menus.SitBack))
        {
            // The turn ran out in mid-move. The next step judges whether the player had too little time.
        }
    }

    string? Leave()
    {
        network.Heal();
        if (player.Waits(1).IsSignedIn && IsSeated && lastAway < world.Network.Now - 5) player.WaitsFor(Menus.GameResult, most: 10);
        return player.FindsLobby() ? player.Errors.FirstOrDefault() ?? player.WrongBalance() : $"No way back to the lobby. {player}";
    }
}
