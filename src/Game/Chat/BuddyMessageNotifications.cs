using Tarvo.Game.Notifications;
using Tarvo.Game.Social;

namespace Tarvo.Game.Chat;

/// <summary>What is known of the conversation with one other player.</summary>
public sealed class ChatDataViewModel(int sender)
{
    public ChatDataViewModel(long lastMessageDate, int sender, bool isLastMessageSeen) : this(sender) =>
        (LastMessageDateLong, IsLastMessageSeen) = (lastMessageDate, isLastMessageSeen);

    public ChatDataViewModel(SFSObject o) : this(o.Long("message_date"), o.Int("sender_id"), o.Bool("is_last_message_seen")) { }

    public int Sender => sender;

    public long UnreadMessageCount
    {
        get;
        set => field = Math.Max(0, value);
    }

    public long LastMessageDateLong { get; set; } // epoch ms
    public DateTime LastMessageDate => DateUtils.MillisecondToLocalTime(LastMessageDateLong);
    public bool IsLastMessageSeen { get; init; }

    public bool HasUnreadMessage => UnreadMessageCount > 0;
}

/// <summary>The player's private conversations: who has written, and the messages of those that were opened.</summary>
public sealed class BuddyMessageNotifications : INotification
{
    readonly Listening listening = new();
    readonly List<ChatDataViewModel> datas = [];

    /// <summary>The messages by the other player's id, the newest first.</summary>
    public Dictionary<int, List<BuddyMessageViewModel>> CachedMessages { get; } = [];

    /// <summary>Who has written and isn't muted or blocked.</summary>
    public IEnumerable<int> NotSeenDbIds => datas
        .Where(chat => chat.HasUnreadMessage && KnownPlayers.BlockStatusOf(chat.Sender) == BLOCK_STATUS.UNBLOCK)
        .Select(chat => chat.Sender);

    public int NotSeenCount => NotSeenDbIds.Count();

    /// <summary>Never, while the player doesn't want to see messages.</summary>
    public bool HasUnreadMessage(int dbId) => UserAppSettings.BuddyMessage && NotSeenDbIds.Contains(dbId);
    public ChatDataViewModel? GetMessageDataByDbId(int dbId) => datas.Find(chat => chat.Sender == dbId);

    // Listens only from now on: messages that came before the server's list are on it already.
    public void Parse(SFSObject o)
    {
        listening.First(ChatChannels.OnBuddyMessage, OnBuddyMessage);
        listening.First(ChatChannels.OnReadBuddyMessages, OnReadBuddyMessages);
        listening.First(ServerChannels.OnBuddyRemove, OnBuddyRemove);
        listening.First(ChatChannels.OnFirstBuddyMessageSend, OnFirstBuddyMessageSend);
        listening.First(ChatChannels.OnSetBuddyMessages, answer => CachedMessages[answer.UserDbId] = answer.Messages);
        listening.First(ChatChannels.OnBuddyMessageSend, OnBuddyMessageSend);
        datas.AddRange(o.NeededLongs("chatData").Distinct()
            .Select(sender => new ChatDataViewModel((int)sender) { UnreadMessageCount = 1 }));
        foreach (var (buddy, date) in o.ReadableObjects("talks", talk => (talk.Int("i"), talk.Long("d"))))
            TalkWith(buddy).LastMessageDateLong = date;
    }

    public void Dispose() => listening.Dispose();

    /// <summary>What is known of a conversation, from now on if nothing was.</summary>
    ChatDataViewModel TalkWith(int dbId)
    {
        if (GetMessageDataByDbId(dbId) is { } known) return known;
        datas.Add(new(dbId));
        return datas[^1];
    }

    void OnBuddyMessage(BuddyMessageViewModel message)
    {
        var chat = TalkWith(message.Sender);
        chat.LastMessageDateLong = message.Date;
        chat.UnreadMessageCount++;
        CachedMessages.GetValueOrDefault(message.Sender)?.Insert(0, message);
    }

    void OnBuddyMessageSend(BuddyMessageRequest sent)
    {
        if (GetMessageDataByDbId(sent.Receiver) is { } chat) chat.LastMessageDateLong = sent.Date;
        CachedMessages.GetValueOrDefault(sent.Receiver)?
            .Insert(0, new(sent.Receiver, sent.Message, GameManager.ServerTime, sent.Sender, Id: -1));
    }

    void OnFirstBuddyMessageSend(BuddyMessageRequest sent)
    {
        if (GetMessageDataByDbId(sent.Receiver) == null)
            datas.Add(new(sent.Date, sent.Receiver, isLastMessageSeen: true));
    }

    void OnReadBuddyMessages(ReadBuddyMessagesRequest request)
    {
        if (GetMessageDataByDbId(request.DbId) is { } chat) chat.UnreadMessageCount = 0;
    }

    void OnBuddyRemove(BuddyAddRemoveViewModel e)
    {
        var dbId = e.Buddy.DbId();
        datas.RemoveAll(chat => chat.Sender == dbId);
        CachedMessages.Remove(dbId);
    }
}
