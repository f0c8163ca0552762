using Tarvo.Game.Lobby;
using Tarvo.Game.Tables.Messages;

namespace Tarvo.Game.MiniGames.HorseRace;

// Horses are numbered from 1, and every array by horse starts with number 1. Times are milliseconds.

public enum HorseRaceTypes { HORSE_RACE_6, HORSE_RACE_8 }

public sealed class JoinHorseRaceRequest(HorseRaceTypes type) : BaseOfGameRequest(ServerZoneCmds.HORSE_RACE_JOIN_ROOM)
{
    public override SFSObject Params => new SFSObject().PutInt("i", (int)type);
}

public sealed class HorseRaceMakeBet(int betAmountIndex, int horseId) : AbstractSFSGameRequest(ServerZoneCmds.HORSE_RACE_MAKE_BET)
{
    public override SFSObject Params => new SFSObject().PutInt("betAmountIndex", betAmountIndex).PutInt("horseId", horseId);
}

/// <summary>A variable of the room.</summary>
public sealed class HorseRaceConfigViewModel(SFSObject o)
{
    public readonly long[] BetAmounts = o.Longs("betAmounts", []);
    public readonly int RaceTime = o.Int("raceTime", 10000);
    public readonly int BetTime = o.Int("betCountdown", 15000);
    public readonly int LastWinnerHorseSize = o.Int("lastWinnerHorseSize", 0);
    public readonly float BetPercentage = o.Float("betPercentage", 0.2f);
}

public sealed class HorseRaceBetsOpenedViewModel(SFSObject o) : ServerResponse
{
    public readonly int Countdown = o.Int("countdown", 0);
    public readonly float[]? HorseOdds = o.Floats("horseOdds", null);
    public readonly long SendTime = o.SendTime();
}

/// <summary>A race, which the server has already decided.</summary>
public sealed class HorseRaceStartingViewModel(SFSObject o) : ServerResponse
{
    public readonly int WinnerHorseID = o.Int("winnerHorseId", 0);
    public readonly UserReward[] UserRewards = o.Objects("playersReward", reward => new UserReward(reward));

    /// <summary>By horse: how far it has come, at equal steps of the race's time.</summary>
    public readonly float[][] RunPaths = [.. o.NeededArray("runPath").Select(path => path.Copy<float>(SFSType.Floats) ?? [])];
    public readonly long SendTime = o.SendTime();
}

public sealed class UserReward(SFSObject o)
{
    public readonly string? DbId = o.Text("dbId", null);
    public readonly long Reward = o.Long("reward", 0);
}

/// <summary>How the room stands, for somebody who comes in.</summary>
public sealed class HorseRaceSyncViewModel(SFSObject o) : ServerResponse
{
    public readonly bool IsBetsOpen = o.Bool("isBetsOpen", false);

    /// <summary>For betting while that is open, else of the race.</summary>
    public readonly long RemainingTime = o.Long("remainingTime", 0);
    public readonly float[] HorseOdds = o.Floats("horseOdds", []);
    public readonly long[] AllBets = o.Longs("allBets", []);
    public readonly long[] MyBets = o.Longs("myBets", []);

    /// <summary>The newest first.</summary>
    public readonly int[] LatestWinners = [.. Enumerable.Reverse(o.Ints("latestWinners", []))];

    /// <summary>The running race, or the last one.</summary>
    public readonly HorseRaceStartingViewModel Race = new(o);
    public readonly PlayedHorseByUser[] PlayedHorseByUsers = o.Objects("userPlayedHorses", user => new PlayedHorseByUser(user));
}

public sealed class PlayedHorseByUser(SFSObject o)
{
    public readonly string? DbId = o.Text("dbId", null);
    public readonly int[] HorseIds = o.Ints("horseIds", []);
}

/// <summary>Everybody in the room hears of a bet that was taken; only the bettor hears of a refusal.</summary>
public sealed class HorseRaceMakeBetViewModel(SFSObject o) : ServerResponse
{
    public readonly string? UserID = o.Text("playerDbId", null);
    public readonly long BetAmount = o.Long("betAmount", 0);
    public readonly int HorseID = o.Int("horseId", 0);

    public readonly HORSERACE_RESULTCODE ResultCode =
        (HORSERACE_RESULTCODE)(o.TypeOf("resultCode") == SFSType.Short ? o.Short("resultCode") : o.Int("resultCode", 0));
}
