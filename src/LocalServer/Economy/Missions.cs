using Tarvo.Protocol;
using Tarvo.Rules;

namespace Tarvo.LocalServer.Economy;

/// <summary>What missions are about. The numbers are those of the wire.</summary>
public enum MissionKind
{
    PlayGame = 1, WinGame = 2, PlayHorseRace = 3, WinHorseRace = 4, PlaySlot = 5, WinSlot = 6, PlayScratch = 7, WinScratch = 8,
    SendAid = 9, SendGift = 10, SpinWheel = 11, SpinSpecialWheel = 12, PlayKnockout = 13, JoinTeam = 15, EarnTeamCup = 16,
    PlayFootball = 17, LookAtVisitors = 18, LookAtRecentPlayers = 19, OpenChest = 20, WatchVideo = 21, BuyFeature = 24,
    MakeFriend = 26, SendMessage = 28, PlayPlinko = 30, WinPlinko = 31, PlayAviator = 32, WinAviator = 33,
}

/// <summary>Tasks with a reward: some for the beginning, and some new ones each day.</summary>
public sealed class Missions : Feature<MissionNumbers>
{
    sealed class Progress
    {
        public Dictionary<int, long> ById { get; set; } = [];
    }

    protected internal override IEnumerable<SFSVariable> OwnVariables(Player player)
    {
        var progress = Of(player);
        yield return new("achievements", Open.Select(mission => new SFSObject()
            .PutInt("i", mission.Id).PutLong("pl", progress.GetValueOrDefault(mission.Id))).ToSFSArray());
    }

    protected internal override void AddAccountData(Player player, SFSObject account) =>
        account.PutArray("achievements", Open.Select(mission => Write(mission)).ToSFSArray());

    protected internal override void NewDay(Player player)
    {
        foreach (var mission in Open.Where(mission => IsDaily(mission.Id))) player.Send("amr", Write(mission));
        Push(player);
    }

    /// <summary>Something was done that missions may be about.</summary>
    /// <param name="amount">The chips that it was about, for missions that count them or demand a least stake.</param>
    public void Report(Player player, MissionKind kind, long amount = 0, GAME_TYPES? game = null)
    {
        if (player.IsComputer) return;
        var progress = Of(player);
        var advanced = false;
        foreach (var (id, mission) in Open)
        {
            var done = progress.GetValueOrDefault(id);
            if (mission.Kind != kind || done >= mission.Target || amount < mission.Least || (mission.Game is { } wanted && wanted != game)) continue;
            progress[id] = Math.Min(mission.Target, done + (mission.CountsChips ? amount : 1));
            advanced = true;
            if (progress[id] < mission.Target) continue;
            Server.Get<Rewards>().Add(player, RewardKind.Mission, mission.Rewards, new SFSObject().PutObject("mission", Write((id, mission))));
        }
        if (advanced) Push(player);
    }

    /// <summary>Those of today have other ids than those of yesterday.</summary>
    IEnumerable<(int Id, Mission Mission)> Open
    {
        get
        {
            const int idsOfDay = 100;
            for (var i = 0; i < Numbers.Beginner.Length; i++) yield return (i + 1, Numbers.Beginner[i]);
            for (var i = 0; i < Numbers.PerDay; i++)
            {
                var place = (Clock.Day * Numbers.PerDay + i) % Numbers.Daily.Length;
                yield return (Clock.Day * idsOfDay + place, Numbers.Daily[place]);
            }
        }
    }

    bool IsDaily(int id) => id > Numbers.Beginner.Length;

    Dictionary<int, long> Of(Player player)
    {
        var progress = player.State<Progress>().ById;
        var open = Open.Select(mission => mission.Id).ToHashSet();
        foreach (var id in progress.Keys.Where(id => !open.Contains(id)).ToList()) progress.Remove(id);
        return progress;
    }

    SFSObject Write((int Id, Mission Mission) open)
    {
        var (id, mission) = open;
        var isDaily = IsDaily(id);
        var o = new SFSObject()
            .PutInt("type", (int)mission.Kind).PutInt("id", id).PutInt("timeType", isDaily ? 1 : 0).PutInt("progressType", mission.CountsChips ? 1 : 0)
            .PutLong("target", mission.Target).PutInt("priority", 0).PutArray("rewards", mission.Rewards.ToSFSArray());
        if (isDaily) o.PutLong("startDateTime", Clock.Day * ServerClock.DayMs).PutLong("finishDateTime", (Clock.Day + 1) * ServerClock.DayMs);
        if (mission.Game is { } game) o.PutInt("gameType", (int)game);
        if (mission.Least > 0) o.PutObject("expectedProductItem", new Product(Goods.Chips, mission.Least).ToSFSObject());
        return o;
    }
}

/// <param name="Daily">The days take turns with these, so many at a time as <paramref name="PerDay"/> says.</param>
public sealed record MissionNumbers(Mission[] Beginner, Mission[] Daily, int PerDay);

/// <param name="Target">How often, or how many chips.</param>
/// <param name="Least">The smallest stake, gift or win that counts.</param>
public sealed record Mission(MissionKind Kind, long Target, Product[] Rewards, bool CountsChips = false, long Least = 0, GAME_TYPES? Game = null);
