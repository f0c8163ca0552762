/*
 * Models the lines of a table's chat and the request that sends one. PublicChatViewModel has a
 * constructor for each source: a server event, a notice from the table, or words the table speaks
 * for a player. Its SourceType tells them apart, and only the first reads a sender from the
 * network.
 */
namespace Tarvo.Game.Tables.Messages;

/// <summary>Who wrote a chat line.</summary>
public enum CHAT_SOURCE_TYPE { SERVER, IN_GAME_INFO, IN_GAME_ROLE }

public enum CHAT_TABS { TEXT, STICKER, EMOJI, GIF }

public enum CHAT_TYPE_STATE { TEXT, EMOJI, CHIP_AID, TEAM_UPDATE }

/// <summary>A line of the table's chat.</summary>
public interface IChatMessageResponse
{
    CHAT_TYPE_STATE MessageType { get; }
    int SenderDbId { get; }

    /// <summary>The sender's seat, -1 for a spectator.</summary>
    int SenderPlayerId { get; }
    CHAT_SOURCE_TYPE SourceType { get; }
}

public abstract class BaseOfChatRequest(string cmd) : AbstractSFSZoneRequest(cmd)
{
    public abstract string Message { get; }
    public abstract CHAT_TYPE_STATE MessageType { get; }
}

public sealed class PublicChatViewModel : ServerResponse, IChatMessageResponse
{
    /// <summary>
    /// Set only for notices from the table. It is kept as a function and called at each read of
    /// Message, so the text follows a change of language.
    /// </summary>
    readonly Func<string>? information;

    public CHAT_TYPE_STATE MessageType => CHAT_TYPE_STATE.TEXT;
    public CHAT_SOURCE_TYPE SourceType { get; }
    public int SenderDbId { get; }
    public int SenderPlayerId { get; }
    public string SenderName { get; } = "";
    public bool IsSpectator { get; }
    /// <summary>
    /// Server and role lines have no function and fall back to the bubble's text. A notice leaves
    /// BubbleMessage empty, so its text is found only here.
    /// </summary>
    public string Message => information?.Invoke() ?? BubbleMessage;

    /// <summary>What the bubble at the sender's seat says.</summary>
    public string BubbleMessage { get; } = "";

    public PublicChatViewModel(SFSEvent e)
    {
        SourceType = CHAT_SOURCE_TYPE.SERVER;
        // Without a joined room the event isn't read: name and message stay empty and both ids 0.
        // With one, a missing sender throws.
        if (ConnectionManager.LastJoinedRoom == null) return;
        var sender = e.Get<SFSUser>("sender") ?? throw new KeyNotFoundException("The chat line has no sender");
        var user = new UserParser(sender);
        SenderDbId = user.DbId;
        SenderName = user.Name;
        SenderPlayerId = user.PlayerId;
        IsSpectator = sender.IsSpectator;
        BubbleMessage = e.Get<string>("message") ?? "";
    }

    /// <summary>The table informs the player, in the language of the moment.</summary>
    public PublicChatViewModel(Func<string> information)
    {
        SourceType = CHAT_SOURCE_TYPE.IN_GAME_INFO;
        SenderDbId = -1;
        this.information = information;
    }

    /// <summary>The table speaks for a player.</summary>
    public PublicChatViewModel(int playerId, string playerName, string message)
    {
        SourceType = CHAT_SOURCE_TYPE.IN_GAME_ROLE;
        SenderPlayerId = playerId;
        SenderName = playerName;
        BubbleMessage = message;
    }
}

/// <summary>To everybody at the table, the sender included.</summary>
public sealed class PublicChatRequest(string message) : BaseOfChatRequest("PublicMessage")
{
    public override string Message => message;
    public override CHAT_TYPE_STATE MessageType => CHAT_TYPE_STATE.TEXT;
    /// <summary>
    /// Goes out as SmartFox's own public message, which carries just the text.
    /// </summary>
    public override SFSRequest ToBaseRequest() => new SFSRequest.PublicMessage(message);
}
