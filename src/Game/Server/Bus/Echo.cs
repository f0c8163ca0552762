namespace Tarvo.Game.Server.Bus;

/// <summary>Hears the requests of one command when they have been sent, so that a screen can follow what the player asked for.</summary>
public sealed class Echo<TRequest>(string cmd) : IListenable<TRequest> where TRequest : AbstractSFSZoneRequest
{
    readonly EngineLocal<CmdAttribute<TRequest>> listeners = new(() =>
    {
        var listeners = new CmdAttribute<TRequest>();
        SFSObserver.Instance.OpenEcho(cmd, listeners);
        return listeners;
    });

    public void AddListener(Action<TRequest> listener) => listeners.Value.AddListener(listener);
    public void AddListenerToFirst(Action<TRequest> listener) => listeners.Value.AddListenerToFirst(listener);
    public void RemoveListener(Action<TRequest> listener) => listeners.Value.RemoveListener(listener);
}
