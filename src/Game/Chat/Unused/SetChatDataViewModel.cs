namespace Tarvo.Game.Chat.Unused;

/// <summary>What is known of all conversations.</summary>
public sealed class SetChatDataViewModel(SFSObject o) : ServerResponse
{
    public readonly IReadOnlyList<ChatDataViewModel> ChatDatas = o.Objects("people", chat => new ChatDataViewModel(chat));
}
