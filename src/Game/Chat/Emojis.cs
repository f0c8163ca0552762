using Tarvo.Game.Tables.Messages;

namespace Tarvo.Game.Chat;

/// <summary>An animated picture that players send at the table.</summary>
public sealed class EmojiViewModel(SFSObject o)
{
    public readonly int Order = o.Int("order", 0);
    public readonly int Category = o.Int("category", 0);
    public readonly int SubCategory = o.Int("subCategoryId", 1);

    public readonly string? BundleName = o.BundleName("bundleName");
    public readonly int Id = o.Int("id", 0);
}

public sealed class SendEmojiRequest(string bundleName, int categoryId, int id) : BaseOfChatRequest(ServerGameCmds.SEND_EMOJI)
{
    public override SFSRoom? Room => ConnectionManager.LastJoinedRoom;
    public override string Message => bundleName;
    public override CHAT_TYPE_STATE MessageType => CHAT_TYPE_STATE.EMOJI;
    public override SFSObject Params => new SFSObject().PutText("bundleName", bundleName).PutInt("id", id).PutInt("categoryId", categoryId);
}

public sealed class SendEmojiResponse(SFSObject o) : ServerResponse, IChatMessageResponse
{
    public readonly string BundleName = o.Text("bundleName", "");
    public int SenderDbId { get; } = o.Int("senderDbId", -1);
    public int SenderPlayerId => -1;
    public CHAT_TYPE_STATE MessageType => CHAT_TYPE_STATE.EMOJI;
    public CHAT_SOURCE_TYPE SourceType => CHAT_SOURCE_TYPE.SERVER;

    /// <summary>The name comes from another player: only what the server offers is shown.</summary>
    public override bool IsResponseBlocked => GameManager.OnlineGameSettings?.Emojis.Any(emoji => emoji.BundleName == BundleName) != true;
}
