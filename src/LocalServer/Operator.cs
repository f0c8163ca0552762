using System.Globalization;

namespace Tarvo.LocalServer;

/// <summary>What an operator, a test or a curious person can do to the players. <see cref="Run(string)"/> takes it as typed text.</summary>
public sealed partial class Operator : Feature
{
    const string Help = """
        players                 who is here, and who of them is in a game
        letters                 what players have written to you, with their ratings too and when they left
        kick|idle|drop ID       ends a player's connection, with that reason or without a word
        ban ID MINUTES          ends it too, and keeps the player out; 0 ends the ban
        refuse CODE             refuses the next sign-in: 4 banned, 5 or 7 full, 106 busy, 100 new version needed, ...
        maintenance MINUTES     ends all games, returns their stakes, and lets nobody in; 0 ends it early, or calls off an announced one
        name ID NAME            gives a player that name
        level|chips|money ID N  sets a player's level, chips or premium money
        mute ID MINUTES         keeps a player from the public chats; 0 ends it
        warn ID                 asks a player to mind the language
        say TEXT                shows a message to everybody who is here
        news KIND SUBJECT: TEXT tells everybody; KIND is feed, toast, popup, rating or review
        downtime IN MINUTES     begins a maintenance in so many minutes, and tells of it in the news
        gift ID CHIPS           sends a letter of the support with chips to collect
        date YYYY-MM-DD         ends all games, returns their stakes, and moves the clock on to that later day
        quit                    ends the server; the stakes of open games come back at its next start
        """;

    /// <summary>The commands that take a player and an amount.</summary>
    readonly Dictionary<string, Action<Player, long>> changes;
    DateTimeOffset? maintenanceEnd;
    Refusal? refusal;

    /// <summary>What was announced, which still holds after a restart of the server.</summary>
    sealed class Maintenance
    {
        public List<Downtime> Planned { get; set; } = [];
    }

    /// <summary>In milliseconds since 1970.</summary>
    sealed record Downtime(long Start, long Finish);

    public Operator() => changes = new()
    {
        ["level"] = (player, level) => Set(player, level: int.CreateSaturating(level)),
        ["chips"] = (player, chips) => Set(player, chips: chips),
        ["money"] = (player, money) => Set(player, money: money),
        ["gift"] = (player, chips) => Server.Get<News>().Gift(player, new(PRODUCT_TYPES.CHIP, Math.Min(chips, Profile.MostOwned))),
        ["mute"] = (player, minutes) => Mute(player, TimeSpan.FromMinutes(int.CreateSaturating(minutes))),
        ["ban"] = (player, minutes) => Ban(player, TimeSpan.FromMinutes(int.CreateSaturating(minutes))),
    };

    public bool IsMaintenance => maintenanceEnd > Clock.UtcNow;

    /// <summary>The server's status as HTTP clients ask for it.</summary>
    internal object? MaintenanceStatus => IsMaintenance
        ? new Dictionary<string, object> { ["planned_finish_at"] = AnnouncedEnd, ["IsRefundedBet"] = true }
        : null;

    /// <summary>Players read it without its seconds, and shouldn't come too early.</summary>
    string AnnouncedEnd => Text(maintenanceEnd!.Value.AddSeconds(59));

    List<Downtime> Planned => Server.State<Maintenance>().Planned;

    protected internal override void Start()
    {
        Planned.RemoveAll(downtime => Clock.Until(downtime.Finish) == 0);
        Planned.ForEach(Await);
    }

    public void RefuseNext(Refusal reason) => refusal = reason;

    /// <summary>Sends everybody out, and lets nobody in until it is over.</summary>
    public void StartMaintenance(TimeSpan length)
    {
        maintenanceEnd = Clock.UtcNow + length;
        foreach (var player in Server.Players.People)
        {
            player.Send(MAINTENANCE_MODE,
                new SFSObject().PutText("plannedEndTime", AnnouncedEnd).PutBool("isRefundedBet", true));
        }
        SendAllOut();
    }

    public void EndMaintenance()
    {
        maintenanceEnd = null;
        Planned.RemoveAll(downtime => Clock.Until(downtime.Start) == 0);
    }

    /// <summary>Changes what is given and tells the player.</summary>
    public void Set(Player player, int? level = null, long? chips = null, long? money = null)
    {
        var profile = player.Profile;
        (profile.Level, profile.Chips, profile.Money) = (level ?? profile.Level, chips ?? profile.Chips, money ?? profile.Money);
        Server.Get<Account>().Push(player);
        Server.Get<Rewards>().Push(player); // the daily bonus grows with the level
    }

    public void Mute(Player player, TimeSpan length)
    {
        player.Profile.MutedUntil = Clock.EpochMs + length.Ms();
        Server.Get<Account>().TellMute(player);
    }

    public void Ban(Player player, TimeSpan length)
    {
        player.Profile.BannedUntil = Clock.EpochMs + length.Ms();
        if (length > TimeSpan.Zero) player.Disconnect(WireDisconnect.Ban);
    }

    /// <summary>For tests: moves the clock on, with all that was planned until then.</summary>
    public void AdvanceTo(DateTimeOffset date) => Clock.Advance(Math.Max(0, (date - Clock.UtcNow).TotalSeconds), Server.Guard);

    /// <summary>Does what an operator has typed, and answers.</summary>
    public string Run(string line)
    {
        var words = line.Split(' ', StringSplitOptions.RemoveEmptyEntries);
        int? number =
            int.TryParse(words.ElementAtOrDefault(1), NumberStyles.None, CultureInfo.InvariantCulture, out var value) ? value : null;
        var player = Server.Players.Find(value) ?? Server.Players.Find(UserUtils.DatabaseId(value)); // players see a longer number too
        var guest = player is { IsOnline: true, IsComputer: false } ? player : null;
        switch (words.FirstOrDefault())
        {
            case "players" when !Server.Players.People.Any():
                return "Nobody is here";
            case "players":
                return string.Join('\n', Server.Players.People.Select(Describe));
            case "letters":
                string[] letters =
                    [.. Server.Get<Support>().Letters(), .. Server.Get<Ratings>().Letters(), .. Server.Get<Deletion>().Letters()];
                return letters.Length > 0 ? string.Join('\n', letters) : "Nobody has written";
            case "kick" or "idle" or "drop" or "warn" when number != null && guest == null:
                return $"No guest with the ID {number} is here";
            case "kick" or "idle" or "drop" when guest != null:
                guest.Disconnect(Enum.TryParse<WireDisconnect>(words[0], ignoreCase: true, out var reason) ? reason : null);
                return $"{guest.Profile.Name} is out";
            case "warn" when guest != null:
                Show([guest], WireMessageKind.Moderator, ModeratorMessages.WORD_FILTER_WARNING);
                return $"{guest.Profile.Name} is warned";
            case "name" when number != null && words.Length > 2:
                if (player == null) return $"Nobody has the ID {number}";
                return Server.Get<Account>().Rename(player, string.Join(' ', words[2..]))
                    ? $"Player {number} is {player.Profile.Name} now"
                    : $"A name has up to {Account.LongestName} letters";
            case { } what when changes.TryGetValue(what, out var change)
                && long.TryParse(words.ElementAtOrDefault(2), NumberStyles.None, CultureInfo.InvariantCulture, out var amount):
                if (player == null) return $"Nobody has the ID {words[1]}";
                change(player, amount);
                return $"Done for {player.Profile.Name}";
            case "date" when DateOnly.TryParseExact(
                words.ElementAtOrDefault(1), "yyyy-MM-dd", CultureInfo.InvariantCulture, DateTimeStyles.None, out var date)
                && date > DateOnly.FromDateTime(Clock.LocalNow.DateTime):
                SkipTo(date);
                return $"It is {Text(Clock.LocalNow)}";
            case "say" when words.Length > 1:
                Show(Server.Players.People, WireMessageKind.Administrator, string.Join(' ', words[1..]));
                return "Said";
            case "news" when words is [_, var kind, _, ..] && postKinds.TryGetValue(kind, out var look):
                PostNews(look, string.Join(' ', words[2..]));
                return "Posted";
            case "downtime" when number is { } delay
                && int.TryParse(words.ElementAtOrDefault(2), NumberStyles.None, CultureInfo.InvariantCulture, out var length):
                AnnounceDowntime(TimeSpan.FromMinutes(delay), TimeSpan.FromMinutes(length));
                return "Posted";
            case "refuse" when number is { } code:
                RefuseNext(RefusalOf(code));
                return "The next sign-in will be refused";
            case "maintenance" when number is > 0 and var minutes:
                StartMaintenance(TimeSpan.FromMinutes(minutes));
                return "Announced";
            case "maintenance" when number == 0:
                var wasClosed = IsMaintenance;
                EndMaintenance();
                if (Planned.Count == 0) return "Open again";
                if (wasClosed) return "Open again. Another maintenance is announced: the same once more calls it off";
                CallOffDowntimes();
                return "Called off";
            case var other:
                // A known command that lacks something is answered with its own line of the help.
                return Help.Split('\n').FirstOrDefault(known => known.Split(' ')[0].Split('|').Contains(other)) ?? Help;
        }
    }

    static string Describe(Player player) =>
        $"{player.Id} {player.Profile.Name}{(player.Room is { IsPlaying: true } ? ", in a game" : "")}";

    void SkipTo(DateOnly date)
    {
        SendAllOut(); // clients learn of a new time only when they sign in
        // The clock counts in fractions, and could stop just before midnight.
        var left = TimeSpan.FromMilliseconds(Clock.Until(Clock.StartOf(date) + 1000));
        Clock.Lead += left;
        Clock.Skip(left);
    }

    static Refusal RefusalOf(int number) => (SFS_ERROR_CODES)number switch
    {
        SFS_ERROR_CODES.USER_IS_BANNED => Refusal.Banned(TimeSpan.FromHours(1)),
        < SFS_ERROR_CODES.GENERIC_ERROR and var code => new(code),
        _ => Refusal.Generic((LOGIN_ERRORS)number),
    };

    internal Refusal? TakeRefusal()
    {
        var wanted = refusal;
        refusal = null;
        return wanted;
    }

    /// <summary>Clients sign in again by themselves, if they may.</summary>
    void SendAllOut()
    {
        foreach (var player in Server.Players.People.ToList()) player.Disconnect(null);
        Server.Get<GameTables>().CloseAll();
    }

    static string Text(DateTimeOffset time) => time.ToString("yyyy-MM-ddTHH:mm:sszzz", CultureInfo.InvariantCulture);
}
