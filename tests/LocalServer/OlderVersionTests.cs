using System.Reflection;
using System.Reflection.Metadata;
using System.Reflection.Metadata.Ecma335;
using System.Reflection.PortableExecutable;
using System.Text.Json;
using System.Text.Json.Nodes;
using Microsoft.Data.Sqlite;
using Tarvo.Game.Shell;
using Tarvo.LocalServer;

namespace Tarvo.Tests.LocalServer;

/// <summary>
/// Players open with every later version what an older one has stored. When a case fails, a class, a property or a value has another
/// name or meaning than there, and they would lose it.
/// </summary>
public class OlderVersionTests
{
    const string Empty = ": nothing";

    static readonly Type[] stored = [.. StoredTypes()];

    [Theory]
    [InlineData("AppSettings.Chosen", """{ "Switches": { "gameChatSetting": false } }""")]
    [InlineData("Avatars.Wardrobe", """{ "Own": "RESOURCE_Avatars/a19" }""")]
    [InlineData("Belongings.Owned", """
        { "Features": { "WHO_VIEW": 9 }, "Avatars": { "30": 9 }, "CardPacks": { "1": 9 }, "Pieces": { "MEGAPHONE": 2 },
          "HasWelcomeGift": true }
        """)]
    [InlineData("Blocks.Unwanted", """{ "Status": { "1002": 2 } }""")]
    [InlineData("Buddies.BuddyIds", """{ "Ids": [1002] }""")]
    [InlineData("Challenges.Missed", """{ "CallerIds": [1002] }""")]
    [InlineData("Chests.NextTimes", """{ "Lucky": 9, "Hidden": 9 }""")]
    [InlineData("ChipGifts.Sent", """{ "Dates": { "1002": 9 } }""")]
    [InlineData("Codes.Used", """{ "Codes": ["WELCOME"], "IsInvited": true }""")]
    [InlineData("DailyReward.Visits", """{ "LastDay": 9, "InRow": 2, "DayTold": 8 }""")]
    [InlineData("Deletion.Farewells", """{ "All": [{ "Reasons": "00001", "Comment": "Bye" }] }""")]
    [InlineData("Football.Season", """
        { "Matches": [{ "Id": 5, "HomeClub": "Doruk", "AwayClub": "Yelken", "Start": 9, "Chances": [0.25], "BetCounts": [21],
          "BetChips": [50], "Bets": { "1049": [10000] }, "HomeGoals": 1, "AwayGoals": 2, "IsFinished": true, "Trouble": 3,
          "TroubleAt": 9, "HeldBy": 4, "HeldUntil": 9 }] }
        """)]
    [InlineData("FortuneWheel.Spins", """{ "Next": 9, "Won": 3 }""")]
    [InlineData("FreePlays.Cycles", """{ "ByGame": { "SlotMachine": { "End": 9, "Used": 2 } } }""")]
    [InlineData("FriendRequests.Asked", """
        { "Requests": [{ "Id": 21, "SenderId": 1002, "Date": 9 }], "NewFriends": [1002], "Befriended": [1003], "Declined": [1004] }
        """)]
    [InlineData("GameServer.LastNumber", """{ "Value": 79 }""")]
    [InlineData("GameServer.Requests", """{ "Ids": [5] }""")]
    [InlineData("HorseRaces.RunningRaces", """{ "Results": [{ "PlayerId": 1049, "Stake": 100, "Win": 600 }] }""")]
    [InlineData("Invitations.Sent", """{ "Day": 9, "Names": ["Elif"], "Unpaid": 1 }""")]
    [InlineData("Knockout.Ticket", """{ "Tournament": 3130, "Bet": 1, "Stage": 2, "Lives": 3, "End": 9 }""")]
    [InlineData("Leaderboards.Winnings", """{ "Chips": { "PLINKO": { "3130": 165000 } }, "Paid": { "WEEKLY": 3129 } }""")]
    [InlineData("Lessons.Finished", """{ "Lessons": [2], "Skipped": [13] }""")]
    [InlineData("Letters.Mailbox", """{ "Unread": [1002], "LastDates": { "1002": 9 } }""")]
    [InlineData("Letters.Talk", """{ "Letters": [{ "Id": 40, "SenderId": 1002, "Text": "Selam!", "Date": 9 }] }""")]
    [InlineData("Levels.Running", """{ "Need": 100 }""")]
    [InlineData("Linking.Logins", """{ "Ids": { "FACEBOOK": "elif" } }""")]
    [InlineData("Missions.Progress", """{ "ById": { "1": 3 } }""")]
    [InlineData("News.Known", """
        { "Read": [1], "Clicked": [2], "Posts": [{ "Id": 61, "Date": 9, "NewestReader": 1049, "TextName": "gift", "About": "7", "AboutId": 8,
          "Code": "MERHABA", "Text": { "Subject": "Hi", "Message": "You", "ShortSubject": "H", "ActionText": "Go" },
          "Place": 3, "Reason": 1, "Priority": 2, "ShowsAutomatically": true,
          "Bundle": "b", "Link": "l", "RewardId": 60, "Start": 8, "Finish": 9 }] }
        """)]
    [InlineData("Operator.Maintenance", """{ "Planned": [{ "Start": 8, "Finish": 9 }] }""")]
    [InlineData("OpportunityChain.Progress", """{ "Chain": 3130, "Step": 2 }""")]
    [InlineData("Players.Deleted", """{ "Ids": [1050] }""")]
    [InlineData("Profile", """
        { "Name": "Ada", "Photo": "RESOURCE_Avatars/a19", "Level": 30, "Experience": 97, "Chips": 415300, "Money": 360, "Joined": 7,
          "LastSeen": 8, "MutedUntil": 9, "BannedUntil": 9 }
        """)]
    [InlineData("Ratings.Opinion", """{ "Stars": 3, "Message": "Nice" }""")]
    [InlineData("Rewards.Waiting", """
        { "Rewards": [{ "Id": 77, "Kind": 14, "Products": ["5 TARVO_MONEY", "604800000 WHO_VIEW"], "Details": "EgABAAN1aWQEAAAEGg==" }] }
        """)]
    [InlineData("Saving.Restored", """{ "Date": 9 }""")]
    [InlineData("Stakes.Ledger", """{ "Open": [{ "PlayerId": 1049, "Chips": 100, "Refund": 10 }] }""")]
    [InlineData("Statistics.Games", """
        { "Played": 3, "Won": 2, "GivenUp": 1, "Pots": 1, "MiniGames": 4, "Latest": [true], "ByType": { "OKEY_101": 1 }, "MostChips": 499900, "Day": 9,
          "OfDay": 3, "Met": [{ "PlayerId": 1002, "Game": 13, "Date": 9 }] }
        """)]
    [InlineData("Support.Tickets", """
        { "All": [{ "Id": 59, "Subject": 11, "Mail": "ada@example.org", "Message": "Hello!", "AnswerDate": 9, "IsAnswerRead": true,
          "HasPriority": true }] }
        """)]
    [InlineData("TeamChat.Reader", """{ "Unread": 2, "Given": 1, "Aid": { "End": 9, "Givers": [1002] } }""")]
    [InlineData("TeamChat.Talk", """{ "Rows": [{ "Id": 46, "PlayerId": 1002, "Text": "Selam!", "Date": 9, "AboutId": 1049 }] }""")]
    [InlineData("TeamEvents.Cups", """{ "Week": 3130, "Count": 24, "LastCount": 5, "Chests": [1] }""")]
    [InlineData("TeamEvents.LastWeek", """{ "Week": 3130, "Cups": { "43": 24 } }""")]
    [InlineData("TeamEvents.Legacy", """{ "Week": 3130, "Cups": { "43": 24 } }""")]
    [InlineData("TeamRegister.AllTeams", """
        { "Teams": [{ "Id": 43, "Name": "Aces", "Description": "Hi", "Logo": 6, "IsPrivate": true, "LeastLevel": 2, "NameDate": 9,
          "Members": { "1049": 0, "1002": 2 }, "Requests": [{ "Id": 47, "PlayerId": 1003, "Date": 9 }], "KickedUntil": { "1004": 9 },
          "WantsNoComputers": true }] }
        """)]
    [InlineData("TeamRegister.Invited", """{ "Invitations": [{ "Id": 48, "TeamId": 43, "SenderId": 1002 }], "Left": 9, "Declined": 2 }""")]
    [InlineData("VideoSeries.Progress", """{ "Step": 2, "End": 9 }""")]
    [InlineData("Videos.Watched", """{ "Day": 9, "Count": 2, "Last": 9 }""")]
    [InlineData("Visitors.Guestbook", """{ "Visits": [{ "Id": 70, "VisitorId": 1002, "Date": 9, "Count": 2, "Seen": 1 }] }""")]
    public void What_a_player_has_is_read_whole(string kind, string json)
    {
        using var store = new Storage(new() { Log = Assert.Fail });
        store.Database.Run("INSERT INTO state (owner, kind, json) VALUES (1049, $1, $2)", kind, json);
        var type = stored.SingleOrDefault(type => KindOf(type) == kind);
        Assert.True(type != null, $"Every player would lose what is stored as {kind}: no class has this name any more.");

        var state = typeof(Storage).GetMethod("Get")!.MakeGenericMethod(type).Invoke(store, [1049, 0]);

        var known = Values(JsonNode.Parse(json)).Where(value => !value.EndsWith(Empty)).ToHashSet();
        var now = Values(JsonSerializer.SerializeToNode(state)).ToHashSet();
        Assert.True(known.IsSubsetOf(now), $"""
            Every player would lose this of {kind}:
            {string.Join('\n', known.Except(now))}
            It is stored under this name, so it has to be read under it.
            """);
        Assert.True(now.IsSubsetOf(known), $"""
            Nobody would notice if these were renamed, and every player would lose them. Give them a value in the case of {kind}:
            {string.Join('\n', now.Except(known))}
            """);
    }

    [Fact]
    public void Everything_that_is_stored_has_a_case()
    {
        var cases = typeof(OlderVersionTests).GetMethod(nameof(What_a_player_has_is_read_whole))!
            .GetCustomAttributes<InlineDataAttribute>().SelectMany(data => data.GetData(null)).Select(data => data[0]);
        var missing = stored.Select(KindOf).Except(cases).ToList();
        Assert.True(missing.Count == 0, $"""
            Nobody would notice if these classes were renamed, and every player would lose what is stored in them:
            {string.Join('\n', missing)}
            Add a case for each, with a value for every property.
            """);
    }

    static string KindOf(Type type) => $"{type.DeclaringType?.Name}.{type.Name}".TrimStart('.');

    /// <summary>The classes with which the server's code calls the storage or what stands before it.</summary>
    static IEnumerable<Type> StoredTypes()
    {
        using var file = new PEReader(File.OpenRead(typeof(Storage).Assembly.Location));
        var calls = file.GetMetadataReader().GetTableRowCount(TableIndex.MethodSpec);
        return Enumerable.Range(1, calls).Select(Called).OfType<MethodBase>()
            .Where(method => method.DeclaringType == typeof(Storage) || method.Name == nameof(Player.State))
            .Select(method => method.GetGenericArguments()[0]).Distinct().ToList();

        static MethodBase? Called(int row)
        {
            try
            {
                return typeof(Storage).Module.ResolveMethod(MetadataTokens.GetToken(MetadataTokens.MethodSpecificationHandle(row)));
            }
            catch (ArgumentException) // a call from a generic method, with the type that that one gets
            {
                return null;
            }
        }
    }

    /// <summary>The path and value of each property and element.</summary>
    static IEnumerable<string> Values(JsonNode? node, string path = "") => node switch
    {
        JsonObject { Count: > 0 } o => o.SelectMany(member => Values(member.Value, $"{path}.{member.Key}")),
        JsonArray { Count: > 0 } array => array.SelectMany((element, index) => Values(element, $"{path}[{index}]")),
        null or JsonObject or JsonArray => [$"{path}{Empty}"],
        _ => [$"{path}: {node.ToJsonString()}"],
    };

    [Fact]
    public void A_guest_returns_to_the_account()
    {
        using var folder = new TempFolder();
        var (players, client) = (folder.File("server.db"), folder.File("client.store"));
        File.WriteAllText(client, """
            ["device_id","{\"d\":\"7fd39b1a1dde1ce3f9acf3352a1b12d5\"}"]
            ["user_agreement_accepted","{\"d\":true}"]
            ["lastLoginType","{\"d\":1}"]
            """);
        using (var file = new SqliteConnection($"Data Source={players};Pooling=False"))
        {
            file.Open();
            file.Run("""
                CREATE TABLE players (id INTEGER PRIMARY KEY, is_computer INTEGER NOT NULL);
                CREATE TABLE logins (login TEXT PRIMARY KEY, player INTEGER NOT NULL REFERENCES players) WITHOUT ROWID;
                CREATE TABLE state (owner INTEGER, kind TEXT, json TEXT NOT NULL, PRIMARY KEY (owner, kind)) WITHOUT ROWID;
                INSERT INTO players VALUES (1049, 0);
                INSERT INTO logins VALUES ('74041c0e0e7ca9a11f97022717d08a689b6d35ad4d14420984049dc1e9681324', 1049);
                INSERT INTO state VALUES (1049, 'Profile', '{"Name":"Ada","Chips":415300}');
                """);
        }

        using var world = new World(options: new() { DataFile = players }, client: new() { StoreFile = client });

        world.Player.WaitsFor(Menus.MainLobby);
        Assert.Equal(("Ada", 415_300), (world.Player.Name, world.Player.OnServer.Profile.Chips));
    }
}
