/*
 * Damages, blocks or removes the server's data file and checks what is kept, what comes back from
 * the copy and what the player is told. Most tests run one world to fill the file, harm it after
 * that world is disposed, and start another on the same options to see the outcome. BreakDisk and
 * MendDisk instead make saves fail and work again while a server runs, and Damage changes the
 * bytes of a closed file. The trouble reaches a player as a DATA_TROUBLE message or as a box in
 * the game's window.
 */
using System.Net.Sockets;
using Microsoft.Data.Sqlite;
using Tarvo.Game.Shell;
using Tarvo.LocalServer;
using Tarvo.LocalServer.Social;
using Tarvo.Protocol;
using static Tarvo.Protocol.Names.ServerZoneCmds;

namespace Tarvo.Tests.LocalServer;

/// <summary>The disk fails, or the players' file is damaged or taken.</summary>
public sealed class DataFileTests : IDisposable
{
    /// <summary>Seconds after which the server has a copy of its file.</summary>
    const double UntilCopied = 6;

    readonly TempFolder folder = new();
    /// <summary>
    /// RunsWithoutDataFile lets a server start even when it can't use the file, so that a player
    /// can be told. With false the constructor throws an IOException instead.
    /// </summary>
    readonly ServerOptions options;

    public DataFileTests() => options = new() { DataFile = folder.File("server.db"), RunsWithoutDataFile = true };

    public void Dispose() => folder.Dispose();

    /// <summary>A save fails at its very end, after all of it seemed to be written.</summary>
    static void BreakDisk(GameServer server) => server.Storage.Database.Run("""
        CREATE TEMP TABLE IF NOT EXISTS parent (id INTEGER PRIMARY KEY);
        CREATE TEMP TABLE IF NOT EXISTS orphan (parent REFERENCES parent DEFERRABLE INITIALLY DEFERRED);
        CREATE TEMP TRIGGER fail AFTER INSERT ON state BEGIN INSERT INTO orphan VALUES (1); END;
        """);

    /// <summary>
    /// The trigger of BreakDisk adds a row whose parent doesn't exist, and its deferred foreign key
    /// is checked only at the commit. Dropping the trigger is enough to mend that. The temporary
    /// tables stay, and IF NOT EXISTS lets BreakDisk run again on the same connection.
    /// </summary>
    static void MendDisk(GameServer server) => server.Storage.Database.Run("DROP TRIGGER fail");

    [Fact]
    public void A_reward_is_confirmed_only_when_it_is_saved_and_then_stays_claimed()
    {
        long chips;
        using (var world = new ServerWorld(options: options))
        {
            var ada = world.SignIn();
            ada.Heard.Clear();
            BreakDisk(world.Server);
            ada.Ask(CLAIM_DAILY_REWARD);
            world.Step(1);
            // While the save fails, the player must hear nothing: a reward shown now could be lost
            // with the next start.
            Assert.Empty(ada.Heard);

            MendDisk(world.Server);
            world.Step();
            // Read from the client and not from the server, so it proves that the confirmation has
            // arrived once a save succeeded.
            chips = (long)ada.Client.MySelf.Variable("coin").Value.AsDouble;
            Assert.True(chips > 500_000);
        }

        using var later = new ServerWorld(options: options);
        var back = later.SignIn();
        Assert.Equal(chips, back.Player.Profile.Chips);
        // The claim was saved along with the chips, so a second one on the same day pays nothing.
        back.Ask(CLAIM_DAILY_REWARD);
        Assert.Equal(chips, back.Player.Profile.Chips);
    }

    [Fact]
    public void An_account_that_could_not_be_saved_leaves_nothing_behind()
    {
        using (var world = new ServerWorld(options: options))
        {
            world.Step();
            BreakDisk(world.Server);
            // The sign-in isn't completed for the client as long as the new account can't be
            // saved.
            Assert.Null(world.SignIn().Client.MySelf);
        }

        using var later = new ServerWorld(options: options);
        Assert.All(later.Server.Players.All, player => Assert.True(player.IsComputer));
        // The same visitor gets a new account with the 500,000 chips everybody starts with.
        Assert.Equal(500_000, later.SignIn().Player.Profile.Chips);
    }

    [Fact]
    public void An_answer_that_comes_after_the_account_was_deleted_is_not_kept()
    {
        using var world = new ServerWorld(options: options);
        var ada = world.SignIn();
        var id = ada.Player.Id;
        ada.Ask(SEND_BUDDY_MESSAGE, new SFSObject().PutInt("receiver", ChatBot.Id).PutText("message", "How do I play Okey?"));
        // Sent right after the question, so the bot's answer is still to come. The five seconds
        // below give it time to arrive for an owner who is gone.
        ada.Ask(DELETE_USER, new SFSObject().PutText("r", "00001"));
        world.Step(5);

        Assert.Equal(0L, world.Server.Storage.Database.Ask("SELECT count(*) FROM state WHERE owner = $1", id));
    }

    [Fact]
    public void A_disk_that_stays_full_is_told_once_each_time_and_the_game_goes_on()
    {
        using var world = new World(options: options);
        var ada = world.Player.InLobby();
        BreakDisk(world.Server);

        ada.Has(chips: 7);

        ada.WaitsToRead("DATA_TROUBLE.CANNOT_WRITE").Presses("Ok");
        // Saves go on failing during these ten seconds, but the box must not open again.
        world.Wait(10);
        Assert.False(ada.Sees(Menus.InfoBox));

        MendDisk(world.Server);
        // Time for one save to succeed. Only that ends the first trouble, so the next failure is
        // news and is told again.
        world.Wait(1);
        BreakDisk(world.Server);
        ada.Has(chips: 8);
        ada.WaitsToRead("DATA_TROUBLE.CANNOT_WRITE");
    }

    [Fact]
    public void A_file_that_could_not_be_begun_leaves_nothing_that_would_seem_damaged_later()
    {
        // The journal beside it would have too long a name. On a full disk it fails in the same way.
        using var world = new ServerWorld(options: options with { DataFile = folder.File(new string('x', 250)) });

        Assert.Equal((int)DataTrouble.FileUnavailable, world.SignIn().Last(DATA_TROUBLE).Int("trouble"));
        Assert.Empty(Directory.GetFiles(Path.GetDirectoryName(options.DataFile)!));
    }

    [Theory]
    [InlineData("no database")]
    [InlineData("cut off")]
    [InlineData("emptied")]
    [InlineData("a page of noise")]
    [InlineData("a renamed column")]
    [InlineData("gone")]
    public void Who_has_lost_the_file_goes_on_from_the_last_good_start_and_is_told(string damage)
    {
        var client = new ClientSetup { StoreFile = folder.File("client.store") };
        using (var before = new World(options: options, client: client))
        {
            // The copy is made while there are 7 chips, and the 8 reach only the file itself.
            // Finding 7 later proves that the copy was used.
            before.Player.InLobby().Has(chips: 7).Waits(UntilCopied).Has(chips: 8);
        }
        if (damage == "gone") File.Delete(options.DataFile!);
        else File.WriteAllBytes(options.DataFile!, Damage(File.ReadAllBytes(options.DataFile!), damage));

        using var world = new World(options: options, client: client);

        world.Player.WaitsToRead("DATA_TROUBLE.WENT_BACK").Presses("Ok").WaitsFor(Menus.MainLobby);
        Assert.Equal(7, world.Player.OnServer.Profile.Chips);
    }

    [Theory]
    [InlineData(2)]
    [InlineData(500)] // so long that a gift waits
    public void Who_comes_only_after_another_start_is_told_too_and_once(int hoursAway)
    {
        using (var before = new ServerWorld(options: options)) before.SignIn();
        // A second start, long enough for a copy that already contains the account of the first.
        using (var before = new ServerWorld(options: options)) before.Wait(UntilCopied);
        File.Delete(options.DataFile!);
        // This start finds the file gone and goes back to the copy, but nobody signs in. The news
        // has to be kept until the player comes.
        using (Later(hours: 1)) { }

        // The first visit brings the message and uses it up; the one an hour later must be without
        // it.
        foreach (var (hours, trouble) in new (int, DataTrouble?)[] { (hoursAway, DataTrouble.WentBack), (hoursAway + 1, null) })
        {
            using var world = Later(hours);
            Assert.Equal(trouble, (DataTrouble?)world.SignIn().Last(DATA_TROUBLE)?.Int("trouble"));
        }

        ServerWorld Later(int hours) => new(options: options, start: World.Start.AddHours(hours));
    }

    [Fact]
    public void The_copy_is_renewed_daily_but_never_with_a_damaged_one()
    {
        const int page = 4096;
        List<string> log = [];
        using (var world = new ServerWorld(options: options))
        {
            world.SignIn();
            // More than SQLite keeps in memory.
            world.Server.Storage.Database.Run("""
                WITH RECURSIVE number(id) AS (SELECT 1 UNION ALL SELECT id + 1 FROM number LIMIT 10000)
                INSERT INTO state SELECT -id, 'ballast', hex(zeroblob(400)) FROM number
                """);
        }
        using (var world = new ServerWorld(options: options with { Log = log.Add }))
        {
            var ada = world.SignIn();
            NextDay(chips: 7);
            // The server still has the file open, so writing has to be shared with it.
            using (var disk = new FileStream(options.DataFile!, FileMode.Open, FileAccess.Write, FileShare.ReadWrite))
            {
                // Rounds down to the start of a page, so that exactly one whole page is
                // overwritten with zeros.
                disk.Position = disk.Length / 2 / page * page;
                disk.Write(new byte[page]);
            }
            NextDay(chips: 8);
            // Deleting an account changes the copy as well. That must not be a way for the damaged
            // file to replace the good copy.
            world.SignIn("eve").Ask(DELETE_USER, new SFSObject().PutText("r", "00001"));
            world.Wait(1);

            void NextDay(int chips)
            {
                ada.Player.Profile.Chips = chips;
                // A whole day makes a new copy due. It is written under a name ending in ".new",
                // so once that file is gone the attempt is over, whether it succeeded or not.
                world.Step(ServerClock.DayMs / 1000);
                world.Until(() => !File.Exists(DataCopy.NameFor(options.DataFile!) + ".new"), []);
            }
        }
        Assert.All(log, line => Assert.Contains("damaged", line));

        using var later = new ServerWorld(options: options);
        var back = later.SignIn();
        // 7 chips are from the first day's copy. With 8, the copy would have been taken from the
        // file after it was damaged.
        Assert.Equal((7, (int)DataTrouble.WentBack), (back.Player.Profile.Chips, back.Last(DATA_TROUBLE)?.Int("trouble")));
    }

    [Fact]
    public void On_a_full_disk_the_copy_makes_room_for_what_players_do()
    {
        using var world = new ServerWorld(options: options);
        world.Wait(UntilCopied);
        Assert.Single(Directory.GetFiles(folder.File(""), "*.last-good*"));

        // SQLite doesn't go below the present number of pages, so this only keeps the file from
        // growing, as a full disk would.
        world.Server.Storage.Database.Run("PRAGMA max_page_count = 1"); // no more than there are
        // So many new accounts need more than the free space inside the existing pages.
        for (var i = 0; i < 100; i++) world.Connect($"guest {i}").SignIn();

        Assert.Empty(Directory.GetFiles(folder.File(""), "*.last-good*"));
    }

    [Theory]
    [InlineData(UntilCopied)]
    [InlineData(5)] // while the copy is being written
    public void The_copy_of_the_file_forgets_a_deleted_account_at_once(double secondsBefore)
    {
        using (var world = new ServerWorld(options: options))
        {
            var (ada, bob) = (world.SignIn("ada"), world.SignIn("bob"));
            (ada.Player.Profile.Name, bob.Player.Profile.Name) = ("Ada Yelken", "Bob Yelken");
            // Ten million characters of ballast keep the copying busy for a while, so that after
            // five seconds it is still under way.
            world.Server.Storage.Database.Run("INSERT INTO state VALUES (-1, 'ballast', hex(zeroblob(5000000)))"); // more than one part
            world.Wait(secondsBefore);
            Assert.Contains("Ada", Copies());
            ada.Ask(DELETE_USER, new SFSObject().PutText("r", "00001"));
            // Checked without any time passing, and once more a second later, because a copy that
            // goes on being written could bring the name back.
            Assert.DoesNotContain("Ada", Copies());
            world.Wait(1);
            Assert.DoesNotContain("Ada", Copies());
            // Shows that a copy still exists and holds the others; without it the missing name
            // would prove nothing.
            Assert.Contains("Bob", Copies());
        }

        // The star at the end takes in unfinished copies too.
        string Copies() => string.Concat(Directory.GetFiles(folder.File(""), "*.last-good*").Select(File.ReadAllText));
    }

    [Theory]
    [InlineData("a letter")]
    [InlineData("another program's database")]
    [InlineData("a socket")]
    public void A_file_that_is_not_ours_stays_as_it_is(string content)
    {
        var file = options.DataFile!;
        using var socket = new Socket(AddressFamily.Unix, SocketType.Stream, ProtocolType.Unspecified);
        // Binding the socket creates an entry in the folder under the name of the data file.
        if (content == "a letter") File.WriteAllText(file, content);
        else if (content == "a socket") socket.Bind(new UnixDomainSocketEndPoint(file));
        else
        {
            // Without pooling the connection lets go of the file when it is disposed, before the
            // server tries to open it.
            using var other = new SqliteConnection($"Data Source={file};Pooling=False");
            other.Open();
            other.Run("CREATE TABLE players (name TEXT); PRAGMA user_version = 7");
        }
        var before = Content();

        using (var world = new ServerWorld(options: options))
        {
            Assert.Equal((int)DataTrouble.FileUnavailable, world.SignIn().Last(DATA_TROUBLE).Int("trouble"));
            // Long enough for a copy to be made, which must not happen for a file that belongs to
            // somebody else.
            world.Wait(UntilCopied);
        }

        Assert.Equal(before, Content());
        Assert.Equal([file], Directory.GetFiles(folder.File("")));
        Assert.Throws<IOException>(() => new GameServer(options with { RunsWithoutDataFile = false }));

        // A socket can't be read like a file, so for it only the list of the folder shows that it
        // is still there.
        byte[] Content() => content == "a socket" ? [] : File.ReadAllBytes(file);
    }

    [Theory]
    [InlineData("cut off")]
    [InlineData("emptied")]
    [InlineData("a page of noise")]
    [InlineData("a renamed column")]
    public void A_damaged_file_without_a_copy_is_set_aside_and_the_player_is_told_once(string damage)
    {
        var aside = FormattableString.Invariant($"{options.DataFile}.damaged-{World.Start:yyyy-MM-dd}");
        using (var before = new ServerWorld(options: options)) before.SignIn();
        // The name for today's damaged file is already taken. The server must not overwrite it and
        // has to choose the one ending in "-2".
        File.WriteAllText(aside, "an older one");
        var damaged = Damage(File.ReadAllBytes(options.DataFile), damage);
        File.WriteAllBytes(options.DataFile, damaged);

        using (var world = new ServerWorld(options: options))
        {
            Assert.Equal((int)DataTrouble.StartedAfresh, world.SignIn().Last(DATA_TROUBLE).Int("trouble"));
            var again = world.SignIn();
            Assert.Null(again.Last(DATA_TROUBLE));
            // One chip more than at the start shows below that the new file is really saved and
            // used by the next server.
            again.Player.Earn(chips: 1);
        }

        using var later = new ServerWorld(options: options);
        var back = later.SignIn();
        Assert.Equal((500_001, null), (back.Player.Profile.Chips, back.Last(DATA_TROUBLE)));
        Assert.Equal("an older one", File.ReadAllText(aside));
        Assert.Equal(damaged, File.ReadAllBytes(aside + "-2"));
    }

    /// <summary>
    /// Works on the bytes of a closed file and may change the given array. "no database" spoils the
    /// first page with SQLite's header, "a page of noise" the last one. A renamed column leaves a
    /// sound database with the wrong schema: the first letter goes up by one, so "is_computer"
    /// becomes "js_computer". The fixed seed gives the same noise in each run.
    /// </summary>
    static byte[] Damage(byte[] bytes, string how)
    {
        const int page = 4096;
        if (how == "cut off") return bytes[..(bytes.Length / 2)];
        if (how == "emptied") return [];
        if (how == "a renamed column") bytes[bytes.AsSpan().IndexOf("is_computer"u8)]++;
        else new Random(1).NextBytes(bytes.AsSpan(how == "no database" ? 0 : bytes.Length - page, page));
        return bytes;
    }

    [Fact]
    public void A_second_window_tells_its_player_that_nothing_is_saved_and_leaves_the_file_alone()
    {
        // Keeps the file in use for the whole test. A file that is merely taken must not be
        // treated as damaged and set aside.
        using var first = new ServerWorld(options: options);
        using var second = new World(options: options);

        second.Player.SignIn();

        second.Player.WaitsToRead("DATA_TROUBLE.FILE_UNAVAILABLE").Presses("Ok").WaitsFor(Menus.MainLobby);
        Assert.Empty(Directory.GetFiles(folder.File(""), "*damaged*"));
    }

    [Fact]
    public void A_file_of_a_newer_version_stays_as_it_is_and_the_player_is_told_to_update()
    {
        using (var newer = new ServerWorld(options: options))
        {
            newer.SignIn();
            newer.Step();
            // Far above the version this server knows. It is set last, after the account was
            // saved, and the bytes are compared once both servers are closed.
            newer.Server.Storage.Database.Run("PRAGMA user_version = 1000");
        }
        var saved = File.ReadAllBytes(options.DataFile);

        using (var world = new World(options: options))
        {
            world.Player.SignIn();
            world.Player.WaitsToRead("DATA_TROUBLE.NEWER_VERSION").Presses("Ok").WaitsFor(Menus.MainLobby);
        }

        Assert.Equal(saved, File.ReadAllBytes(options.DataFile));
    }

    [Fact]
    public void Who_has_lost_the_key_of_the_account_is_told()
    {
        // Both are spoiled, since the client could otherwise take the key from the copy.
        foreach (var name in (string[])["store", "store.copy"]) File.WriteAllText(folder.File(name), "noise");
        using var world = new World(client: new() { StoreFile = folder.File("store") });

        world.Player.SignIn();

        world.Player.WaitsToRead("DATA_TROUBLE.STARTED_AFRESH").Presses("Ok").WaitsFor(Menus.MainLobby);
    }

    [Fact]
    public void Who_could_not_return_to_an_account_on_another_computer_is_told_once()
    {
        // A plain file stands where the store needs a folder, so the client can never write its
        // key there.
        File.WriteAllText(folder.File("file"), "no folder");
        using var world = new World(client: new() { StoreFile = folder.File("file/store") });

        world.Player.SignIn();

        world.Player.WaitsToRead("DATA_TROUBLE.FILE_UNAVAILABLE").Presses("Ok").WaitsFor(Menus.MainLobby);
        // Gives the message time to come a second time, which it must not.
        world.Wait(5);
        Assert.False(world.Player.Sees(Menus.InfoBox));
    }
}
