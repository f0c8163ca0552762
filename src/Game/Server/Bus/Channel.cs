namespace Tarvo.Game.Server.Bus;

/// <summary>
/// One kind of message on the bus: its command, its model and who listens. The field is the same for the whole
/// program, its listeners belong to the engine in which it is used. See <see cref="SFSObserver"/>.
/// </summary>
public class Channel<T> : IListenable<T>
{
    readonly EngineLocal<Line> line;

    /// <param name="build">Makes the model from the message's parameters. None for what only the client itself raises,
    /// and where each game has a model of its own (<see cref="AddCustomController"/>).</param>
    public Channel(string cmd, Func<SFSObject, T>? build = null) : this(cmd, FromParameters(build)) { }

    /// <param name="build">Makes the model from an event of the connection.</param>
    protected Channel(string cmd, Func<SFSEvent, T>? build)
    {
        SFSObserver.Declare(cmd);
        line = new(() =>
        {
            var line = new Line { Build = build };
            SFSObserver.Instance.Open(cmd, line);
            return line;
        });
    }

    public void AddListener(Action<T> listener) => line.Value.AddListener(listener);

    /// <summary>The listener hears only what this connection brought.</summary>
    public void AddListener(Action<T> listener, SFS_TYPE sfsType) => line.Value.AddListener(listener, sfsType);

    public void AddListenerToFirst(Action<T> listener) => line.Value.AddListenerToFirst(listener);
    public void RemoveListener(Action<T> listener) => line.Value.RemoveListener(listener);

    /// <summary>Tells every listener, as if the server had said it.</summary>
    public void Execute(T model) => line.Value.Execute(model);

    /// <summary>From now on messages of this kind become another model, until the next call.</summary>
    public void AddCustomController(Func<SFSObject, T> build) => line.Value.Build = FromParameters(build);

    static Func<SFSEvent, T>? FromParameters(Func<SFSObject, T>? build) =>
        build == null ? null : message => build(message.Get<SFSObject>("params") ?? new SFSObject());

    sealed class Line : SFSCmdAttribute<T>, ILine
    {
        public Func<SFSEvent, T>? Build { get; set; }

        public void Receive(SFSEvent message, SFS_TYPE sfsType)
        {
            if (Build == null) throw new InvalidOperationException($"No game has named its model of {typeof(T).Name} yet");
            var model = Build(message);
            if (model is ServerResponse response)
            {
                response.SfsType = sfsType;
                if (response.IsResponseBlocked) return;
            }
            Execute(model);
        }
    }
}

/// <summary>The end of a channel at which messages of the server arrive.</summary>
interface ILine : ICommand
{
    void Receive(SFSEvent message, SFS_TYPE sfsType);
}

/// <summary>A channel for an event of the connection itself.</summary>
public sealed class EventChannel<T>(string type, Func<SFSEvent, T> build) : Channel<T>(type, build) where T : ServerResponse;
