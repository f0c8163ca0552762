namespace Tarvo.Game.Chat;

public static class ChatChannels
{
    public static readonly Channel<BuddyMessageViewModel> OnBuddyMessage = new(ServerZoneCmds.SEND_BUDDY_MESSAGE, o => new(o));
    public static readonly Channel<SetMessagesViewModel> OnSetBuddyMessages = new(ServerZoneCmds.SET_BUDDY_MESSAGES, o => new(o));
    public static readonly Echo<BuddyMessageRequest> OnBuddyMessageSend = new(ServerZoneCmds.SEND_BUDDY_MESSAGE);
    public static readonly Echo<ReadBuddyMessagesRequest> OnReadBuddyMessages = new(ServerZoneCmds.READ_BUDDY_MESSAGES);

    /// <summary>The player begins a conversation, whether or not the message gets out.</summary>
    public static readonly Channel<BuddyMessageRequest> OnFirstBuddyMessageSend = new(LocalEventsCmds.FIRST_BUDDY_MESSAGE);

    public static readonly Channel<BaseOfInformerResponse> OnInformerResponse = new(ServerZoneCmds.INFORMER_RESPONSE, o => new(o));
    public static readonly Echo<GlobalChatMessageRequest> OnGlobalMessageSend = new(ServerZoneCmds.SEND_GLOBAL_MESSAGE);
    public static readonly Echo<MessageReportRequest> OnMessageReport = new(ServerZoneCmds.MESSAGE_REPORT);
    public static readonly Channel<SendEmojiResponse> OnSendEmoji = new(ServerGameCmds.SEND_EMOJI, o => new(o));
}
