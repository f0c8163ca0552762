/*
 * Checks the typed reads of a message: what a missing, null or wrongly typed key gives, and that
 * an array read from it can be changed freely.
 */
using Tarvo.Protocol;

namespace Tarvo.Tests.Protocol;

public class SFSObjectTests
{
    [Fact]
    public void A_plain_read_forgives_a_missing_key_but_no_other_type()
    {
        var message = new SFSObject().PutLong("chips", 5).PutNull("team");

        Assert.Equal(0, message.Int("level"));
        Assert.Null(message.Object("team"));
        Assert.Throws<InvalidCastException>(() => message.Int("chips"));
    }

    [Fact]
    public void Sorting_what_was_read_leaves_the_message_as_it_was()
    {
        var message = new SFSObject().PutInts("cards", [3, 1, 2]);

        // Sorts in place, so a shared array would read 1, 2, 3 below.
        Array.Sort(message.Ints("cards"));

        Assert.Equal([3, 1, 2], message.Ints("cards"));
    }
}
