namespace Tarvo.Game.Server.Bus;

/// <summary>A channel whose listeners can each be bound to one connection.</summary>
public class SFSCmdAttribute<T> : CmdAttribute<T>
{
    readonly Dictionary<Action<T>, SFS_TYPE> listenersByType = [];

    /// <summary>The listener hears only what this connection brought.</summary>
    public void AddListener(Action<T> listener, SFS_TYPE sfsType)
    {
        if (IsListenerRegistered(listener)) return;
        listenersByType[listener] = sfsType;
        AddListener(listener);
    }

    public override void RemoveListener(Action<T>? listener)
    {
        base.RemoveListener(listener);
        if (listener != null) listenersByType.Remove(listener);
    }

    protected override void TriggerListener(Action<T> listener, T data)
    {
        if (data is ServerResponse response && listenersByType.TryGetValue(listener, out var type) && type != response.SfsType) return;
        base.TriggerListener(listener, data);
    }
}
