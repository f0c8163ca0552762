namespace Tarvo.LocalServer.Economy;

/// <summary>Tasks with a reward: some for the beginning, and some new ones each day.</summary>
public sealed class Missions : Feature<MissionNumbers>
{
    const int IdsOfDay = 100;

    sealed class Progress
    {
        public Dictionary<int, long> ById { get; set; } = [];
    }

    /// <summary>Can't be done here: nothing is sold, the server doesn't learn of other apps, and no feature reports the rest.</summary>
    readonly HashSet<MissionType> impossible =
    [
        MissionType.Purchase, MissionType.InstallApp, MissionType.JoinTable, MissionType.LoginStreak, MissionType.SendGlobalMessage,
    ];

    /// <summary>Keeps missions that can't be done on this server from being offered.</summary>
    public void Withhold(MissionType kind) => impossible.Add(kind);

    protected override void Check()
    {
        CheckIds("beginner", Numbers.Beginner);
        CheckIds("daily", Numbers.Daily);
    }

    protected internal override IEnumerable<SFSVariable> OwnVariables(Player player)
    {
        var progress = Of(player);
        yield return new(UserVariableNames.MISSIONS, Open.Select(mission => new SFSObject()
            .PutInt("i", mission.Id).PutLong("pl", progress.GetValueOrDefault(mission.Id))).ToSFSArray());
    }

    // A completed mission comes with its reward while that waits. Without one the client would offer to collect it for ever.
    protected internal override void AddAccountData(Player player, SFSObject account)
    {
        var progress = Of(player);
        var unfinished = Open.Where(open => progress.GetValueOrDefault(open.Id) < open.Mission.Target);
        account.PutArray("achievements", unfinished.Select(Write).ToSFSArray());
    }

    protected internal override void NewDay(Player player)
    {
        foreach (var mission in Open.Where(mission => IsDaily(mission.Id))) player.Send(ADD_MISSION_RESPONSE, Write(mission));
        Push(player);
    }

    /// <summary>Something was done that missions may be about.</summary>
    /// <param name="amount">The chips that it was about, for missions that count them or demand a least stake.</param>
    public void Report(Player player, MissionType kind, long amount = 0, GAME_TYPES? game = null)
    {
        if (player.IsComputer) return;
        var progress = Of(player);
        var advanced = false;
        foreach (var (id, mission) in Open)
        {
            var done = progress.GetValueOrDefault(id);
            if (mission.Kind != kind || done >= mission.Target || amount < mission.Least) continue;
            if (mission.Game is { } wanted && wanted != game) continue;
            progress[id] = Math.Min(mission.Target, done + (mission.Counts == MissionProgressType.Amount ? amount : 1));
            advanced = true;
            if (progress[id] < mission.Target) continue;
            var details = new SFSObject().PutObject("mission", Write((id, mission)));
            Server.Get<Rewards>().Add(player, REWARD_CLAIM_TYPES.MISSION, mission.Rewards, details);
        }
        if (advanced) Push(player);
    }

    /// <summary>The missions on offer. A daily one has another id on each day.</summary>
    IEnumerable<(int Id, Mission Mission)> Open
    {
        get
        {
            foreach (var beginner in Possible(Numbers.Beginner, first: 1)) yield return beginner;
            var daily = Possible(Numbers.Daily, first: 0);
            var perDay = Math.Min(Numbers.PerDay, daily.Length);
            for (var i = 0; i < perDay; i++)
            {
                var (id, mission) = daily[(Clock.Day * perDay + i) % daily.Length];
                yield return (Clock.Day * IdsOfDay + id, mission);
            }
        }
    }

    /// <param name="first">The id of the first line in files without ids, where the place counts.</param>
    (int Id, Mission Mission)[] Possible(Mission[] missions, int first) =>
    [
        .. from it in missions.Index()
           where !impossible.Contains(it.Item.Kind)
           select (it.Item.Id ?? first + it.Index, it.Item),
    ];

    static bool IsDaily(int id) => id >= IdsOfDay;

    static void CheckIds(string list, Mission[] missions)
    {
        Demand(missions.Length < IdsOfDay, list, $"must have less than {IdsOfDay} lines");
        if (missions.All(mission => mission.Id == null)) return;
        foreach (var (place, mission) in missions.Index())
        {
            Demand(mission.Id < IdsOfDay, $"{list}[{place}]", $"needs an \"id\" below {IdsOfDay} that no other mission has had");
            var first = Array.FindIndex(missions, other => other.Id == mission.Id);
            Demand(first == place, $"{list}[{place}]", $"({mission.Kind}) has the id {mission.Id} of {list}[{first}] "
                + $"({missions[first].Kind}): give the new one a number that none has had");
        }
    }

    /// <summary>Daily ones of yesterday and tomorrow are kept: the computer's clock may be put back over midnight.</summary>
    Dictionary<int, long> Of(Player player)
    {
        var progress = player.State<Progress>().ById;
        foreach (var id in progress.Keys.Where(id => IsDaily(id) && Math.Abs(id / IdsOfDay - Clock.Day) > 1).ToList())
            progress.Remove(id);
        return progress;
    }

    SFSObject Write((int Id, Mission Mission) open)
    {
        var (id, mission) = open;
        var isDaily = IsDaily(id);
        var place = Array.IndexOf(isDaily ? Numbers.Daily : Numbers.Beginner, mission);
        var o = new SFSObject()
            .PutInt("type", (int)mission.Kind)
            .PutInt("id", id)
            .PutInt("timeType", (int)(isDaily ? MissionCategory.TimeLimited : MissionCategory.OneTime))
            .PutInt("progressType", (int)mission.Counts)
            .PutLong("target", mission.Target)
            // After a restart clients get completed missions in the order of the rewards. The priority keeps their list as it was.
            .PutInt("priority", -(id - id % IdsOfDay + place))
            .PutArray("rewards", mission.Rewards.ToSFSArray());
        if (isDaily)
        {
            o.PutLong("startDateTime", Clock.EndOf(Clock.Day - 1, days: 1))
                .PutLong("finishDateTime", Clock.EndOf(Clock.Day, days: 1));
        }
        if (mission.Game is { } game) o.PutInt("gameType", (int)game);
        if (mission.Least > 0) o.PutObject("expectedProductItem", new Product(PRODUCT_TYPES.CHIP, mission.Least).ToSFSObject());
        return o;
    }
}

/// <param name="Daily">The days take turns with these, so many at a time as <paramref name="PerDay"/> says.</param>
public sealed record MissionNumbers(Mission[] Beginner, Mission[] Daily, int PerDay);

/// <param name="Target">How often, or how many chips.</param>
/// <param name="Least">The smallest stake, gift or win that counts.</param>
/// <param name="Id">What players have done is stored under it. None in files from before there were ids.</param>
public sealed record Mission(
    MissionType Kind, long Target, Product[] Rewards,
    MissionProgressType Counts = MissionProgressType.Count, long Least = 0, GAME_TYPES? Game = null, int? Id = null);
