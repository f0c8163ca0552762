using System.Net;
using System.Runtime.CompilerServices;
using System.Text;
using Microsoft.Data.Sqlite;
using Tarvo.LocalServer;
using Tarvo.LocalServer.Accounts;
using Tarvo.Protocol;
using static Tarvo.Protocol.Names.ServerZoneCmds;

namespace Tarvo.Tests.LocalServer;

public class SignInTests
{
    [Fact]
    public void A_guest_gets_everything_in_the_order_that_the_lobby_needs()
    {
        using var world = new ServerWorld();

        var guest = world.SignIn();

        Assert.Equal("connection login userVariablesUpdate buddyListInit setgamesettings setaccountdata setnotifications", guest.Story);
        var me = guest.Client.MySelf;
        Assert.Equal(me.Name, $"{me.Variable("dbId").Value.AsInt}");
        Assert.Equal(SFSVariableType.DOUBLE, me.Variable("coin").Type);
        foreach (var needed in new[] { "level_experience", "rewards", "avatar", "special_card_packs", "account_linking" })
        {
            Assert.Equal(SFSVariableType.OBJECT, me.Variable(needed)?.Type);
        }
        Assert.Equal(world.Server.Clock.EpochMs, guest.Last(SET_GAME_SETTINGS).Long("serverTime"));
    }

    [Theory]
    [InlineData("zone", 108)]
    [InlineData("key", 108)]
    [InlineData("facebook", 114)]
    [InlineData("google", 115)]
    [InlineData("busy", 106)]
    [InlineData("maintenance", 104)]
    public void Whoever_may_not_come_in_learns_why(string reason, int error)
    {
        using var world = new ServerWorld();
        if (reason == "busy") world.Server.Operator.RefuseNext(Refusal.Generic(LOGIN_ERRORS.SERVER_BUSY));
        if (reason == "maintenance") world.Server.Operator.StartMaintenance(TimeSpan.FromHours(1));
        var guest = world.Connect();
        guest.Client.SetErrorTemplate(28, "{0}");

        guest.SignIn(
            zone: reason == "zone" ? "other" : "local",
            loginKey: reason == "key" ? "guessed" : "local-only",
            accountType: reason switch { "facebook" => 0, "google" => 2, _ => 1 });

        Assert.Equal("connection loginError", guest.Story);
        Assert.Equal((short)28, guest.Heard[^1]["errorCode"]);
        Assert.Equal($$"""{"errorCode":{{error}}}""",
            Encoding.UTF8.GetString(Convert.FromBase64String((string)guest.Heard[^1]["errorMessage"])));
        Assert.All(world.Server.Players.All, player => Assert.True(player.IsComputer));
    }

    [Fact]
    public void Whoever_has_left_takes_no_memory_and_is_left_alone_by_the_computer_players()
    {
        using var world = new ServerWorld();
        var (session, profile) = SignInAndQuit();
        GC.Collect();
        Assert.False(session.IsAlive);

        for (var minute = 0; minute < 120; minute++) world.Step(60);
        GC.Collect();
        Assert.False(profile.IsAlive);
        var news = world.SignIn().Last(SET_NOTIFICATIONS);
        Assert.Equal((0, 0), (news.Array("friendRequestList").Size, news.Longs("profileViewedDbIds").Length));

        [MethodImpl(MethodImplOptions.NoInlining)]
        (WeakReference, WeakReference) SignInAndQuit()
        {
            var ada = world.SignIn();
            var (session, profile) = (new WeakReference(ada.Player.Session), new WeakReference(ada.Player.Profile));
            ada.Quit();
            return (session, profile);
        }
    }

    [Fact]
    public void New_guests_are_rate_limited_per_address()
    {
        using var world = new ServerWorld(options: new ServerOptions { GuestsPerHour = 2 });
        var number = 0;
        Assert.Equal(5, Guests("127.0.0.1"));
        Assert.Equal(2, Guests("2001:db8::1"));
        Assert.Equal(0, Guests("2001:db8::2")); // the same home
        Assert.Equal(2, Guests("192.0.2.1"));
        Assert.NotNull(world.SignIn("device 1").Client.MySelf); // who has been here before

        world.Step(3600);
        Assert.Equal(2, Guests("192.0.2.1"));

        int Guests(string address)
        {
            world.Address = IPAddress.Parse(address);
            return Enumerable.Range(0, 5).Count(_ => world.SignIn($"device {++number}").Client.MySelf != null);
        }
    }

    [Fact]
    public void A_device_finds_its_player_again_after_the_server_was_restarted()
    {
        const string device = "device-of-ada";
        using var folder = new TempFolder();
        var file = folder.File("server.db");
        var options = new ServerOptions { DataFile = file };
        string name;
        using (var world = new ServerWorld(options: options))
        {
            var ada = world.SignIn(device);
            ada.Player.Earn(chips: 123);
            name = ada.Client.MySelf.Name;
            Assert.NotEqual(name, world.SignIn("eve").Client.MySelf.Name);
            Assert.Throws<IOException>(() => new GameServer(options)); // two servers would overwrite each other's players
        }

        using (var world = new ServerWorld(options: options))
        {
            var ada = world.SignIn(device);
            Assert.Equal(name, ada.Client.MySelf.Name);
            Assert.Equal(500_123, ada.Client.MySelf.Variable("coin").Value.AsDouble);
        }
        if (!OperatingSystem.IsWindows()) Assert.Equal(UnixFileMode.UserRead | UnixFileMode.UserWrite, File.GetUnixFileMode(file));
        Assert.DoesNotContain(device, Encoding.Latin1.GetString(File.ReadAllBytes(file)));
    }

    [Fact]
    public void What_cannot_be_read_in_the_players_file_costs_only_itself()
    {
        using var folder = new TempFolder();
        var options = new ServerOptions { DataFile = folder.File("server.db") };
        using (var world = new ServerWorld(options: options)) world.SignIn().Player.Earn(chips: 123);
        const string strange = """{"Features":{"Wings":5}}""";
        Assert.Equal(1L, Query($"UPDATE state SET json = '{strange}' WHERE kind = 'Belongings.Owned'; SELECT changes()"));

        using (var world = new ServerWorld(options: options))
        {
            var me = world.SignIn().Client.MySelf;
            Assert.Equal((500_123, 3),
                (me.Variable(UserVariableNames.COIN).Value.AsDouble, me.Variable(UserVariableNames.MEGAPHONE).Value.AsInt));
        }
        Assert.Equal(1L, Query($"SELECT count(*) FROM state WHERE json = '{strange}'")); // for who can mend it

        object? Query(string sql)
        {
            using var database = new SqliteConnection($"Data Source={options.DataFile};Pooling=False");
            database.Open();
            using var command = database.CreateCommand();
            command.CommandText = sql;
            return command.ExecuteScalar();
        }
    }

    [Fact]
    public void The_newer_connection_of_a_player_wins()
    {
        using var world = new ServerWorld();
        var older = world.SignIn();

        var newer = world.SignIn();

        Assert.Equal(LossReason.Kick, older.Heard[^1]["reason"]);
        Assert.True(newer.Client.IsConnected);
        Assert.True(newer.Player.IsOnline);
    }

    [Fact]
    public void Whoever_logs_out_hears_from_which_zone_before_the_connection_ends()
    {
        using var world = new ServerWorld();
        using var stream = new MessageStream(world.Network.Dial("", 0));

        stream.Send(WireTarget.Platform, WireAction.Logout, new SFSObject());
        world.Step();

        Assert.True(stream.TryReceive(out var answer));
        Assert.Equal((WireAction.Logout, "local"), (answer.Action, answer.Parameters.Text("zn")));
        Assert.False(stream.TryReceive(out _));
        Assert.Equal(TransportState.Closed, stream.Transport.State);
    }

    [Fact]
    public void An_account_linked_to_a_service_opens_by_it_and_belongs_to_one_player()
    {
        using var world = new ServerWorld(options: new ServerOptions
        {
            Vouch = (type, token) => type == LOGIN_TYPES.GOOGLE && token == "good" ? new("user 5") : null,
        });
        var link = new SFSObject().PutInt("accountType", 2);

        Assert.Equal(2,
            world.SignIn("ada").Ask(LINK_ACCOUNT, link.PutText("accessToken", "forged"), LINK_ACCOUNT_RESPONSE).Int("linkResult"));
        var ada = world.SignIn("ada");
        Assert.Equal(0, ada.Ask(LINK_ACCOUNT, link.PutText("accessToken", "good"), LINK_ACCOUNT_RESPONSE).Int("linkResult"));
        Assert.Equal(1, world.SignIn("eve").Ask(LINK_ACCOUNT, link, LINK_ACCOUNT_RESPONSE).Int("linkResult"));

        var elsewhere = world.Connect("another device");
        elsewhere.SignIn(accountType: 2, accessToken: "good");
        Assert.Equal(ada.Client.MySelf.Name, elsewhere.Client.MySelf.Name);
        Assert.NotEqual(ada.Client.MySelf.Name, world.SignIn("user 5").Client.MySelf.Name); // a device that calls itself so
    }

    [Fact]
    public void Both_sides_encrypt_after_the_key_was_fetched()
    {
        using var world = new ServerWorld();
        var guest = world.Connect();

        guest.Client.StartEncryption(8888);
        world.Step();
        guest.SignIn();

        Assert.Equal(true, guest.Heard[1]["success"]);
        Assert.EndsWith(SET_NOTIFICATIONS, guest.Story);
    }

    [Fact]
    public void A_full_server_lets_in_only_whoever_has_a_place_already()
    {
        using var world = new ServerWorld(options: new ServerOptions { MaxPlayers = 1 });
        world.SignIn("ada");

        Assert.Null(world.SignIn("eve").Client.MySelf);
        Assert.NotNull(world.SignIn("ada").Client.MySelf);
    }
}
