namespace Tarvo.Game.Social;

/// <summary>The pictures of a badge in the profile and in chats.</summary>
public readonly record struct BadgeData(int ID, string ProfileBadgeUrl, string MyChatBadgeUrl, string OtherChatBadgeUrl)
{
    public BadgeData(SFSObject o) : this(o.Int("i", -1), o.Text("u", ""), o.Text("m", ""), o.Text("o", "")) { }
}
