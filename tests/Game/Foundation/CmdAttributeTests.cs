/*
 * Checks how a command channel keeps and calls its listeners: their order, duplicates, changes
 * made during an event, exceptions and the untyped entrance. The listeners A, B and C write their
 * letter and the data into the shared `heard`, so its content shows who was called, in which order
 * and with what.
 */
using Tarvo.Game.Foundation;

namespace Tarvo.Tests.Game.Foundation;

public class CmdAttributeTests : EngineTest
{
    readonly CmdAttribute<string> channel = new();
    readonly List<string> heard = [];

    void A(string data) => heard.Add("A" + data);
    void B(string data) => heard.Add("B" + data);
    void C(string data) => heard.Add("C" + data);

    [Fact]
    public void Listeners_are_called_in_order_and_once()
    {
        // The second A is ignored, C goes to the front, and B, which is already in the list, keeps
        // its place: C, A, B.
        channel.AddListeners([A, B, A]);
        channel.AddListenerToFirst(C);
        channel.AddListenerToFirst(B);

        channel.Execute("1");

        Assert.Equal(["C1", "A1", "B1"], heard);
    }

    [Fact]
    public void A_listener_removed_during_an_event_is_not_called_and_one_added_waits_for_the_next()
    {
        // Change stands before A and removes it while the event is running, so A isn't heard even
        // once. C is added during "1" and first hears "2".
        void Change(string data)
        {
            channel.RemoveListener(Change);
            channel.RemoveListener(A);
            channel.AddListener(C);
        }
        channel.AddListeners([Change, A, B]);

        channel.Execute("1");
        channel.Execute("2");

        Assert.Equal(["B1", "B2", "C2"], heard);
    }

    [Fact]
    public void A_listener_that_throws_is_logged_and_the_others_still_run()
    {
        channel.AddListeners([A, _ => throw new FormatException("broken"), B]);

        channel.Execute("1");

        Assert.Equal(["A1", "B1"], heard);
        Assert.IsType<FormatException>(Assert.Single(log).Exception);
    }

    [Fact]
    public void The_untyped_interface_accepts_only_the_right_type()
    {
        channel.AddListener(A);
        ICommand face = channel;

        face.Execute("1");
        // Null is a valid string and A appends nothing for it. A bool can't be null, so there the
        // same call throws.
        face.Execute(null);

        Assert.Equal(["A1", "A"], heard);
        Assert.Equal("data must be System.String", Assert.Throws<ArgumentException>(() => face.Execute(5)).Message);
        Assert.Throws<ArgumentException>(() => ((ICommand)new CmdAttribute<bool>()).Execute(null));
    }
}
