using Tarvo.Game.Social;

namespace Tarvo.Game.Chat;

/// <summary>Whether the global chat is open to the player, or why not.</summary>
public enum CHAT_STATE { AVAILABLE, MUTED, LEVEL, LOGIN_TYPE, CLOSED, IN_GAME }

/// <summary>
/// A chat room on one of the server's channels. It keeps the last lines for a screen that opens later, without those of
/// players whom the player doesn't want to hear, and shows the megaphone's lines one after the other.
/// </summary>
public abstract class BaseOfChatController : Component
{
    readonly Listening listening = new();
    readonly FixedSizedQueue<ChatMessage> messages = new(70);
    readonly Queue<ChatMessage> megaphoneMessages = [];
    Routine? megaphoneCycle;
    bool isConnected;

    /// <summary>The lines of each batch that the player may see; perhaps none.</summary>
    public event Action<IReadOnlyList<ChatMessage>>? OnMessageReceived;

    /// <summary>The megaphone's next line, and none after the last.</summary>
    public event Action<ChatMessage?>? OnMegaphoneMessageChanged;

    protected abstract InformerChannels InformerChannel { get; }
    protected abstract bool IsChatActive { get; }
    protected abstract bool IsLevelEnough { get; }

    /// <summary>The oldest first.</summary>
    public IReadOnlyList<ChatMessage> Messages => [.. messages];
    public ChatMessage? MegaponeMessage { get; private set; }

    /// <summary>Whether the player may write, or what is in the way.</summary>
    public CHAT_STATE State =>
        !IsChatActive ? CHAT_STATE.CLOSED :
        GameManager.Account is not { IsLinkedAnySocialPlatform: true } account ? CHAT_STATE.LOGIN_TYPE :
        !IsLevelEnough ? CHAT_STATE.LEVEL :
        account.IsMuted ? CHAT_STATE.MUTED :
        IsLockedByGame ? CHAT_STATE.IN_GAME : CHAT_STATE.AVAILABLE;

    /// <summary>Whether the player is in a game whose cards could be told to a partner here.</summary>
    public static bool IsLockedByGame => GameManager.Account is { IsMyselfPlayer: true } && RoomParser.MyCurrentRoomParser.LocksChats;

    static long MegaphoneMessageTimeMS => GameManager.OnlineGameSettings?.GlobalChatSettingsViewModel.MegaphoneShowTimeMS ?? 3000;

    /// <summary>Lets the server send the room's lines.</summary>
    public void Connect()
    {
        if (isConnected) return;
        isConnected = true;
        new InformerSubRequest(InformerChannel).Send();
    }

    /// <summary>Leaves the room and forgets its lines.</summary>
    public void Disconnect()
    {
        StopRoutine(megaphoneCycle);
        messages.Clear();
        megaphoneMessages.Clear();
        if (!isConnected) return;
        isConnected = false;
        new InformerUnsubRequest(InformerChannel).Send();
    }

    protected override void OnEnable()
    {
        listening.To(ChatChannels.OnInformerResponse, OnInformerResponse);
        listening.To(ServerChannels.OnConnectionLost, _ => isConnected = false);
    }

    protected override void OnDisable() => listening.Dispose();

    void OnInformerResponse(BaseOfInformerResponse batch)
    {
        if (batch.Channel != InformerChannel) return;
        var lines = batch.Details.OfType<ChatMessage>().ToList();
        var accepted = lines.FindAll(IsWelcome);
        foreach (var line in accepted) messages.Enqueue(line);
        // Paid for: everybody sees it.
        foreach (var line in lines.Where(line => line.IsMegaphoneMessage
            && GameManager.ServerTime - line.DateTimeMs <= MegaphoneMessageTimeMS))
            megaphoneMessages.Enqueue(line);
        var isShowing = megaphoneCycle is { IsDone: false };
        if (!isShowing && (megaphoneMessages.Count > 0 || MegaponeMessage != null)) megaphoneCycle = StartRoutine(ShowMegaphoneMessages());
        OnMessageReceived?.Invoke(accepted);
    }

    static bool IsWelcome(ChatMessage line) =>
        KnownPlayers.BlockStatusOf(line.DbId) == BLOCK_STATUS.UNBLOCK
        && !(line.HasId && GameManager.Account?.ReportedGlobalMessages.Contains(line.MessageId) == true);

    IEnumerator<Wait> ShowMegaphoneMessages()
    {
        while (megaphoneMessages.TryDequeue(out var line))
        {
            Show(line);
            yield return Wait.Seconds(MegaphoneMessageTimeMS / 1000.0);
        }
        Show(null);
    }

    void Show(ChatMessage? line)
    {
        MegaponeMessage = line;
        OnMegaphoneMessageChanged?.Invoke(line);
    }
}
