using System.Runtime.CompilerServices;
using Tarvo.Game.Chat;
using Tarvo.Game.Tables.Messages;
using Tarvo.Game.Tables.Messages.Batak;
using Tarvo.Game.Tables.Pisti;
using Tarvo.Game.Tables.Screens;

namespace Tarvo.Game.Tables.Chat;

/// <summary>The chat of a room: what may be sent, what is shown, and when it is locked. Each screen with a chat has its own.</summary>
public sealed partial class PublicChatController : Component
{
    const double SendIntervalSecond = 2;
    const int RejectSpamCount = 3, SearchLastMessageCountForSpam = 10, SearchLastEmojiCountForSpam = 6;

    /// <summary>The colours of information lines: somebody left or was refused, somebody came.</summary>
    public const string Red = "FF3131FF", Green = "31FF32FF";

    /// <summary>Raised for the chat in use, with the new value of its lock.</summary>
    public static readonly Channel<bool> OnChatLockStatusChange = new("internal-chatlockstatuschange");

    /// <summary>A text or an information line was accepted. Emoji show in bubbles only.</summary>
    public static readonly Channel<PublicChatViewModel> OnPublicMessageHandle = new("internal-publicmessagehandle");

    /// <summary>With the key of the reason.</summary>
    public static readonly Channel<string> OnSendMessageFailed = new("internal-sendmessagefailed");

    static readonly EngineLocal<StrongBox<PublicChatController?>> current = new(() => new());

    readonly List<PublicChatViewModel> messages = [];
    readonly List<string> myMessages = [];
    double lastSendTime;

    /// <summary>The id of the room in which the messages were written.</summary>
    int? room;

    /// <summary>The games in which the chat is locked from the deal until trump is chosen.</summary>
    public IReadOnlyList<GAME_TYPES> LockedForCheatGameTypes { get; init; } = [];

    /// <summary>While it holds, nobody can tell the others about a hand: no text, emoji, gift or voice.</summary>
    public bool IsChatLockedForCheat
    {
        get;
        set
        {
            if (field == value) return;
            field = value;
            OnChatLockStatusChange.Execute(value);
        }
    }

    public IEnumerable<PublicChatViewModel> TextMessages => messages.Where(line => !IsMuted(line));

    internal static PublicChatController? Current => current.Value.Value;

    bool IsLockedGame => GameManager.CurrentGame is { } game && LockedForCheatGameTypes.Contains(game.GameMode);
    static bool IsHorseRace => RoomParser.MyCurrentRoomParser.RoomType == ROOM_TYPE.HORSE_RACE;

    /// <summary>Whether it was sent.</summary>
    public bool SendPublicMessage(BaseOfChatRequest request, bool checkMuted)
    {
        if (!ConnectionManager.IsConnectedGame || ConnectionManager.LastJoinedRoom == null) return false;
        if (checkMuted && GameManager.Account is { IsMuted: true }) return SendMessageFailed("MY_MUTED");
        if (Engine.Time.Now < lastSendTime + SendIntervalSecond) return SendMessageFailed("CHAT_DO_NOT_FEED");
        var window = request.MessageType == CHAT_TYPE_STATE.TEXT ? SearchLastMessageCountForSpam : SearchLastEmojiCountForSpam;
        var repeats = myMessages.TakeLast(window).Count(sent => sent == request.Message);
        if (repeats >= RejectSpamCount) return SendMessageFailed("CHAT_DO_NOT_SPAM");

        request.Send();
        myMessages.Add(request.Message);
        lastSendTime = Engine.Time.Now;
        return true;
    }

    /// <summary>Has a seat say the text of a key.</summary>
    public void ShowUserGameInfo(int playerId, string localizationKey)
    {
        if (GameManager.CurrentGame?.GetPlayerByPlayerId(playerId) is { } seat)
            OnPublicMessage(new(playerId, seat.PlayerName, Localization.GetText(localizationKey)));
    }

    protected override void OnEnable()
    {
        current.Value.Value = this;
        IsChatLockedForCheat = false;
        ForgetOtherRoom();
        // The screen stays open when the player goes straight from one room of a mini-game to another.
        this.Listen(ServerChannels.OnJoinRoom, ForgetOtherRoom);
        this.Listen(TableChannels.OnPublicMessage, OnPublicMessage);
        this.Listen(ChatChannels.OnSendEmoji, OnSendEmoji);
        this.Listen(ServerChannels.OnUserEnterRoom, OnUserEnterRoom);
        this.Listen(ServerChannels.OnUserExitRoom, OnUserExitRoom);
        this.Listen(TableChannels.OnDealCards, () => IsChatLockedForCheat = IsLockedGame);
        // A player who comes in mid-round has missed the deal, which locks the chat.
        this.Listen(TableChannels.OnSyncGameState,
            e => IsChatLockedForCheat = IsLockedGame && e is SyncGameStateViewModel { HasTrumpSuit: false });
        this.Listen(BatakChannels.OnSelectTrumpSuit, () => IsChatLockedForCheat = false);
        // A game can end in the middle of its bidding.
        this.Listen(TableChannels.OnFinishGame, () => IsChatLockedForCheat = false);
        this.Listen(PistiGame.OnRemark, remark => ShowUserGameInfo(remark.PlayerId, remark.Key));
    }

    static bool IsMuted(IChatMessageResponse line) => GameManager.Account?.IsUserMuted(line.SenderDbId) == true;

    static bool IsWelcome(IChatMessageResponse line)
    {
        if (IsMuted(line)) return false;
        var isSwitchedOn = line.MessageType == CHAT_TYPE_STATE.TEXT ? UserAppSettings.Chat : UserAppSettings.Emoji;
        return isSwitchedOn || line.SourceType != CHAT_SOURCE_TYPE.SERVER;
    }

    static string GetInfoStyleMessage(string color, Words text) => $"<color=#{color}><b><i>{text.ToMarkup()}</i></b></color>";

    /// <summary>Clears the chat, unless the player has only come back to the same room after a lost connection.</summary>
    void ForgetOtherRoom()
    {
        var next = ConnectionManager.LastJoinedRoom?.Id;
        if (next == room) return;
        room = next;
        messages.Clear();
        myMessages.Clear();
    }

    bool SendMessageFailed(string key)
    {
        OnSendMessageFailed.Execute(key);
        OnPublicMessage(new(() => GetInfoStyleMessage(Red, T(key))));
        return false;
    }

    void OnPublicMessage(PublicChatViewModel line)
    {
        if (!IsWelcome(line)) return;
        messages.Add(line);
        ShowMessageOnBubble(line);
        OnPublicMessageHandle.Execute(line);
    }

    void OnSendEmoji(SendEmojiResponse emoji)
    {
        if (IsWelcome(emoji)) BubbleOf(emoji)?.ShowEmoji(emoji.BundleName, EmojiSeconds);
    }

    void OnUserEnterRoom(UserEnterExitRoomViewModel e)
    {
        var isRunning = !IsHorseRace && GameHUD.CurrentGameStatus == GameHUD.GAME_STATES.IN_GAME;
        var key = !UserParser.IsPlayerInMyRoom(e.User, true) ? "USER_JOINED_AS_SPECTATOR"
            : isRunning ? "USER_RECONNECT_GAME" : "USER_JOIN_GAME";
        ShowUserAction(e.User, key, Green);
    }

    void OnUserExitRoom(UserEnterExitRoomViewModel e)
    {
        if (e.User.IsItMe) room = null;
        else ShowUserAction(e.User, "USER_LEAVE_GAME", Red);
    }

    void ShowUserAction(SFSUser user, string key, string color)
    {
        var who = new UserParser(user);
        if (who.DbId == GameManager.Account?.DbId || GameHUD.IsBlurActiveOnMatching) return;
        OnPublicMessage(new(() => GetInfoStyleMessage(color, T(key, who.Name))));
    }
}

public static class GameManagerChat
{
    extension(GameManager)
    {
        /// <summary>The chat of the table or room that was opened last; none before the first.</summary>
        public static PublicChatController? PublicChatController => Chat.PublicChatController.Current;

        public static bool IsChatLockedForCheat =>
            Chat.PublicChatController.Current is { IsChatLockedForCheat: true, Object.ActiveInHierarchy: true };

        /// <summary>Whether the player is a guest on a server where guests may not talk.</summary>
        public static bool MustLinkToChat => GameManager.OnlineGameSettings is { GameTableSettings.GuestUsePublicChat: false }
            && GameManager.Account is { IsLinkedAnySocialPlatform: false };
    }
}
