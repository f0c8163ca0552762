/*
 * Checks that a store of texts in a file keeps its values through damage, torn writes, locked
 * files and other writers. There is no call to save or close: Set and Remove write before they
 * return, and the tests open further stores on the same path to see what has reached the disk.
 * Beside the file lies a copy with the suffix .copy, from which lost values come back; content
 * that cannot be used at all is kept under .damaged names. Each test works in its own temporary
 * folder.
 */
using Tarvo.Engine;

namespace Tarvo.Tests.Engine;

public sealed class KeyValueStoreTests : IDisposable
{
    readonly TempFolder folder = new();

    /// <summary>
    /// Hides System.IO.File within this class, which is why that one is written with its full name.
    /// The folder saved does not exist at first; the store creates it.
    /// </summary>
    string File => folder.File("saved/values");

    public void Dispose() => folder.Dispose();

    [Fact]
    public void Values_are_on_the_disk_when_the_call_returns()
    {
        var store = new KeyValueStore(File);
        store.Set("token", "secret");
        store.Set("name", "Ayşe\n\"♥\"");
        store.Set("name", "Işıl\n\"♠\"");
        store.Remove("token");

        var next = new KeyValueStore(File);

        Assert.Equal(["name"], next.Keys);
        Assert.Equal("Işıl\n\"♠\"", next.Get("name"));
        // A removed value must be gone from the copy as well, so the whole folder is searched.
        Assert.All(Directory.GetFiles(Path.GetDirectoryName(File)), file => Assert.DoesNotContain("secret", System.IO.File.ReadAllText(file)));
    }

    [Theory]
    [InlineData(0)]
    [InlineData(4096)]
    public void What_a_damaged_file_has_lost_comes_from_its_copy(int noise)
    {
        var store = new KeyValueStore(File);
        store.Set("account", "ada");
        store.Set("chips", "100");
        var bytes = new byte[noise];
        // The fixed seed gives the same noise in each run; with a length of 0 the file is simply
        // empty.
        new Random(1).NextBytes(bytes);
        System.IO.File.WriteAllBytes(File, bytes);

        var next = new KeyValueStore(File);
        Assert.Equal("ada", next.Get("account"));
        next.Set("chips", "250");

        Assert.Equal(("ada", "250"), (new KeyValueStore(File).Get("account"), new KeyValueStore(File).Get("chips")));
    }

    [Fact]
    public void Files_of_which_nothing_can_be_read_are_set_aside()
    {
        for (var time = 0; time < 2; time++)
        {
            new KeyValueStore(File).Set("account", "ada");
            System.IO.File.WriteAllText(File, $"noise {time}");
            // With a usable copy the values would come back from there, so the copy is spoiled
            // too.
            System.IO.File.WriteAllText(File + ".copy", "");

            var store = new KeyValueStore(File);
            store.Set("account", "eve");

            Assert.True(store.IsLost);
            Assert.Equal((false, "eve"), (new KeyValueStore(File).IsLost, new KeyValueStore(File).Get("account")));
        }
        // The second round finds .damaged taken and uses .damaged-2 instead of writing over the
        // first.
        Assert.Equal(("noise 0", "noise 1"), (System.IO.File.ReadAllText(File + ".damaged"), System.IO.File.ReadAllText(File + ".damaged-2")));
    }

    [Fact]
    public void A_file_that_cannot_be_read_now_is_left_as_it_is()
    {
        new KeyValueStore(File).Set("account", "ada");
        KeyValueStore store;
        // The lock is held only while the store is opened. The Set below could reach the file
        // again, but must not write, because the store does not know what it would replace.
        using (new FileStream(File, FileMode.Open, FileAccess.ReadWrite, FileShare.None)) store = new KeyValueStore(File);
        store.Set("account", "eve");

        Assert.True(store.IsUnreadable);
        Assert.Equal("ada", new KeyValueStore(File).Get("account"));
    }

    [Theory]
    [InlineData("[null,\"eve\"]")]
    [InlineData("[\"account\",null]")]
    [InlineData("[\"account\",{\"name\":\"eve\"}]")]
    [InlineData("{\"account\":\"eve\"}")]
    [InlineData("7")]
    public void A_line_of_another_form_costs_only_itself(string line)
    {
        new KeyValueStore(File).Set("account", "ada");
        // The line break puts the text on a line of its own, behind the good one. A null value
        // must not count as a removal of ada either.
        System.IO.File.AppendAllText(File, $"\n{line}");

        Assert.Equal("ada", new KeyValueStore(File).Get("account"));
    }

    [Fact]
    public void Without_a_folder_values_live_in_memory()
    {
        // A file with the folder's name keeps the store from creating the folder.
        System.IO.File.WriteAllText(Path.GetDirectoryName(File)!, "a file has its place");

        var store = new KeyValueStore(File);
        store.Set("account", "ada");

        Assert.Equal((true, "ada"), (store.IsUnreadable, store.Get("account")));
    }

    [Fact]
    public void A_write_that_is_cut_short_anywhere_harms_no_other()
    {
        var store = new KeyValueStore(File);
        store.Set("chips", "100");
        var before = new FileInfo(File).Length;
        store.Set("chips", "250");
        var whole = System.IO.File.ReadAllBytes(File);

        // The second Set adds to the end of the file, so these cuts are what an interrupted write
        // can leave: from none of its bytes to all but the last. Even then the old value counts,
        // and the survivor's next write must not run into the torn rest.
        for (var cut = (int)before; cut < whole.Length; cut++)
        {
            System.IO.File.WriteAllBytes(File, whole[..cut]);
            var survivor = new KeyValueStore(File);
            Assert.Equal("100", survivor.Get("chips"));
            survivor.Set("level", "7");
            Assert.Equal(("100", "7"), (new KeyValueStore(File).Get("chips"), new KeyValueStore(File).Get("level")));
        }
    }

    [Fact]
    public void What_another_program_has_written_stays_when_the_file_is_written_anew()
    {
        var store = new KeyValueStore(File);
        store.Set("token", "secret");
        new KeyValueStore(File).Set("language", "turkish");
        // This store was opened before language was written by another one. Remove writes the file
        // anew and has to take over what it finds there, not just what it knows itself.
        store.Remove("token");

        Assert.Equal(["language"], new KeyValueStore(File).Keys);
    }

    [Fact]
    public void A_disk_that_refuses_costs_nothing_but_a_later_write()
    {
        var failures = new List<Exception>();
        var store = new KeyValueStore(File);
        store.Failed += failures.Add;
        // A folder in the file's place makes the write fail, while the value stays readable in
        // memory.
        Directory.CreateDirectory(File);
        store.Set("language", "turkish");
        Assert.Equal(("turkish", 1, false), (store.Get("language"), failures.Count, store.IsSaved("language")));

        Directory.Delete(File);
        // One write that succeeds also brings the value refused earlier to the disk.
        store.Set("level", "7");

        Assert.True(store.IsSaved("language"));
        Assert.Equal(["language", "level"], new KeyValueStore(File).Keys.Order());
    }

    [Fact]
    public void The_file_does_not_grow_with_the_number_of_writes()
    {
        var store = new KeyValueStore(File);
        store.Set("first", "kept");
        for (var i = 0; i < 5000; i++) store.Set("counter", $"{i}");

        // If each write stayed in the file, the counter's keys and numbers alone would take 53,890
        // bytes. Outdated values therefore have to be dropped along the way, without losing first,
        // which is written just once.
        Assert.InRange(new FileInfo(File).Length, 1, 30_000);
        Assert.Equal(("kept", "4999"), (new KeyValueStore(File).Get("first"), new KeyValueStore(File).Get("counter")));
    }
}
