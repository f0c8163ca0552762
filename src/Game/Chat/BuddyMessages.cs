namespace Tarvo.Game.Chat;

/// <summary>A private message from one buddy to another.</summary>
/// <param name="Date">Epoch milliseconds.</param>
/// <param name="Id">-1 for the client's copy of what the player has just sent.</param>
public sealed record BuddyMessageViewModel(int Receiver, string Message, long Date, int Sender, int Id)
{
    public BuddyMessageViewModel(SFSObject o)
        : this(o.Int("receiver", 0), o.Text("message", ""), o.Long("messageDate", 0), o.Int("sender", 0), o.Int("id", 0))
    {
        if (Sender == -1 && Date == 0) Date = GameManager.ServerTime;
    }

    /// <summary>An empty one, of now.</summary>
    public BuddyMessageViewModel(int sender) : this(0, "", GameManager.ServerTime, sender, 0) { }

    public DateTime DateAsDateTime => DateUtils.MillisecondToUtcTime(Date);
}

/// <param name="isFirstMessage">The player sees nothing of an earlier conversation.</param>
public sealed class BuddyMessageRequest(int receiver, string message, DateTime utcDate, int sender, bool isFirstMessage)
    : AbstractSFSZoneRequest(ServerZoneCmds.SEND_BUDDY_MESSAGE)
{
    public int Receiver => receiver;
    public string Message => message;
    public int Sender => sender;
    public long Date { get; } = DateUtils.UtcDateTimeToMillisecond(utcDate);
    public DateTime DateToDateTime => DateUtils.MillisecondToUtcTime(Date);

    /// <summary>The player sees it in the conversation.</summary>
    public override bool MustArrive => true;

    public override SFSObject Params => new SFSObject().PutInt("receiver", receiver).PutText("message", message);

    public override void Send()
    {
        base.Send();
        if (isFirstMessage) ChatChannels.OnFirstBuddyMessageSend.Execute(this);
    }
}

/// <param name="beginMessageId">Only what is older than this message; 0 for the newest.</param>
public sealed class GetBuddyMessagesRequest(int dbId, int beginMessageId = 0) : AbstractSFSZoneRequest(ServerZoneCmds.GET_BUDDY_MESSAGES)
{
    public override SFSObject Params => new SFSObject().PutInt("userDbId", dbId).PutInt("beginMessageId", beginMessageId);
}

public sealed class SetMessagesViewModel(SFSObject o) : ServerResponse
{
    /// <summary>The newest first.</summary>
    public readonly List<BuddyMessageViewModel> Messages = o.ReadableObjects("messages", message => new BuddyMessageViewModel(message));

    /// <summary>With whom the player talks.</summary>
    public readonly int UserDbId = o.Int("userDbId", 0);
}

public sealed class ReadBuddyMessagesRequest(int dbId) : AbstractSFSZoneRequest(ServerZoneCmds.READ_BUDDY_MESSAGES)
{
    public int DbId => dbId;
    public override SFSObject Params => new SFSObject().PutInt("dbId", dbId);
}
