/*
 * Feeds messages straight into SFSObserver, without a network, and notes what the listeners of a
 * channel hear. Receive plays the server, the channel builds a Greeting from the message, and Hear
 * writes its text into a list. Errors from the log go into the same list, so a test can also check
 * their order. The channels are static, but their listeners belong to the engine in which they
 * were added, which keeps the tests apart.
 */
using Tarvo.Engine;
using Tarvo.Game.Server.Bus;
using Tarvo.Game.Server.Connection;
using Tarvo.Game.Server.Requests;
using Tarvo.Protocol;

namespace Tarvo.Tests.Game.Server;

public sealed class SFSObserverTests : EngineTest
{
    static readonly Channel<Greeting> OnGreeting = new("greeting", o => new(o));
    static readonly Echo<GreetRequest> OnGreet = new("greet");

    readonly List<string> heard = [];

    public SFSObserverTests() => engine.Log.Written += entry => { if (entry.Level == LogLevel.Error) heard.Add("error"); };

    [Fact]
    public void A_message_that_cannot_be_read_is_logged_and_the_next_one_is_heard()
    {
        OnGreeting.AddListener(Hear);

        // A number where a text is expected. Hear would have added "" for it, as Text turns null
        // into that; the list holds errors in its place, both before "hello".
        Receive(new SFSObject().PutInt("text", 5));
        Receive(new SFSObject().PutText("text", "hello"));

        Assert.Equal(["error", "error", "hello"], heard);
    }

    [Fact]
    public void A_blocked_model_reaches_nobody()
    {
        // Even a listener at the head of the queue isn't reached, since the model itself says that
        // it is blocked.
        OnGreeting.AddListenerToFirst(Hear);

        Receive(new SFSObject().PutText("text", "spam"));

        Assert.Empty(heard);
    }

    [Fact]
    public void A_table_game_replaces_the_model_of_a_message_for_the_same_listeners()
    {
        OnGreeting.AddListener(Hear);
        // The listener stays as it was added. It takes a Greeting, and the override of Text in
        // LoudGreeting changes what it reads.
        OnGreeting.AddCustomController(o => new LoudGreeting(o));

        Receive(new SFSObject().PutText("text", "hello"));

        Assert.Equal(["HELLO"], heard);
    }

    [Fact]
    public void A_listener_can_be_bound_to_one_connection()
    {
        OnGreeting.AddListener(Hear, SFS_TYPE.GAME);

        // The same command on the lobby connection passes by a listener bound to GAME.
        Receive(new SFSObject().PutText("text", "lobby"));
        Receive(new SFSObject().PutText("text", "game"), SFS_TYPE.GAME);

        Assert.Equal(["game"], heard);
    }

    [Fact]
    public void Two_engines_in_one_process_hear_nothing_of_each_other()
    {
        OnGreeting.AddListener(Hear);
        using var other = new GameEngine();
        // Enter makes the other engine the current one until the end of the using, so the message
        // is delivered there, where nobody listens.
        using (other.Enter()) Receive(new SFSObject().PutText("text", "hello"));

        Assert.Empty(heard);
    }

    [Fact]
    public void A_request_that_never_leaves_the_client_is_still_echoed()
    {
        // There is no connection here at all. The echo comes from sending, not from an answer.
        OnGreet.AddListener(request => heard.Add(request.CMD));

        new GreetRequest().Send();

        Assert.Equal(["greet"], heard);
    }

    void Hear(Greeting greeting) => heard.Add(greeting.Text);

    /// <summary>
    /// The command is given twice: as the argument that picks the channel and inside the event, as
    /// in an answer from the server.
    /// </summary>
    static void Receive(SFSObject o, SFS_TYPE from = SFS_TYPE.LOBBY) =>
        SFSObserver.ExecuteCmd("greeting", new SFSEvent(SFSEventType.ExtensionResponse, ("cmd", "greeting"), ("params", o)), from);

    class Greeting(SFSObject o) : ServerResponse
    {
        protected readonly string? text = o.Text("text");
        public virtual string Text => text ?? "";
        public override bool IsResponseBlocked => text == "spam";
    }

    sealed class LoudGreeting(SFSObject o) : Greeting(o)
    {
        public override string Text => base.Text.ToUpperInvariant();
    }

    sealed class GreetRequest() : AbstractSFSZoneRequest("greet")
    {
        public override bool IsOfflineRequest => true;
    }
}
