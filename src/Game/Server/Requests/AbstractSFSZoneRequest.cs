namespace Tarvo.Game.Server.Requests;

/// <summary>
/// Something that the client asks of the server. <see cref="Send"/> is the only way out; an answer comes back on the bus.
/// A refusal on the way (too soon after the last one, no connection) is silent.
/// <code>
/// public sealed class GetUserProfileRequest(int dbId) : AbstractSFSZoneRequest(ServerZoneCmds.GET_USER_PROFILE)
/// {
///     public override SFSObject Params => new SFSObject().PutInt("dbId", dbId);
/// }
/// </code>
/// </summary>
public abstract class AbstractSFSZoneRequest(string cmd)
{
    long sendId;

    public string CMD => cmd;

    /// <summary>Made anew on each call: a request may wait for a connection.</summary>
    public virtual SFSObject Params => new();

    /// <summary>The room that it is about; none for the whole zone.</summary>
    public virtual SFSRoom? Room => null;

    /// <summary>What goes out.</summary>
    public virtual SFSRequest ToBaseRequest() =>
        new SFSRequest.Extension(CMD, MustArrive ? Params.PutLong(RequestTracking.ID, sendId) : Params, Room);

    public virtual SFS_TYPE SfsType => SFS_TYPE.LOBBY;

    /// <summary>What the server takes for it, if anything. Once it is sent, the player can't spend that again.</summary>
    public ProductItem? Price { get; init; }

    /// <summary>What it collects. The player has seen it go into the balances, and there it stays until the server has paid.</summary>
    public IReadOnlyList<ProductItem> Reward { get; init; } = [];

    /// <summary>Both together, with the price below zero.</summary>
    public IReadOnlyList<ProductItem> Payment => Price is { Value: > 0 } ? [Price * -1, .. Reward] : Reward;

    /// <summary>
    /// Names what a player means only once, also after coming back to the screen before the answer. Until the server has dealt with
    /// it, another request of this name isn't sent, and the first one's answer counts for both.
    /// </summary>
    public virtual string? Once => null;

    /// <summary>Least seconds between two requests of the same command.</summary>
    public virtual float SendInterval => 0;

    /// <summary>Waits for the next sign-in when there is no connection.</summary>
    public virtual bool IsCacheable => IsPersonal;

    /// <summary>Waits for the next sign-in of the same player, whoever else comes before.</summary>
    public virtual bool IsPersonal => false;

    /// <summary>
    /// Sent again after the next sign-in when the connection breaks before the server has dealt with it. The server may get it twice,
    /// and knows it then by its id.
    /// </summary>
    public virtual bool MustArrive => false;

    /// <summary>
    /// Whether a server may act on it twice without harm, whatever the player has done in between. Only then is it also sent again to
    /// a server that doesn't recognise requests by their ids.
    /// </summary>
    public virtual bool IsHarmlessTwice => false;

    /// <summary>The command of the server's answer, if it gives one.</summary>
    public virtual string AnswerCMD => CMD;

    /// <summary>Only told to those who follow it, never sent.</summary>
    public virtual bool IsOfflineRequest => false;

    public virtual void Send()
    {
        sendId = Random.Shared.NextInt64();
        if (IsOfflineRequest) SFSObserver.OnRequestSend(this);
        else ConnectionManager.Instance.Send(this);
    }
}
