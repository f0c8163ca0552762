namespace Tarvo.Game.Server.Bus;

/// <summary>
/// What the bus delivers for a message of the server. A model takes the message's parameters in its constructor
/// and reads them there, one line a key:
/// <code>
/// public sealed class MovePotViewModel(SFSObject o) : ServerResponse
/// {
///     public readonly int PlayerId = o.Int("pid");
/// }
/// </code>
/// A constructor that throws costs only this message: it is logged, and nobody hears of it.
/// </summary>
public class ServerResponse
{
    /// <summary>The connection that brought the message.</summary>
    public SFS_TYPE SfsType { get; internal set; }

    /// <summary>True keeps the model from every listener.</summary>
    public virtual bool IsResponseBlocked => false;
}
