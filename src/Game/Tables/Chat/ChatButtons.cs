/*
 * Both buttons open the same PublicChat menu and differ only in the tab that they pass to it, so
 * one menu serves text and emoji.
 */
using Tarvo.Game.Tables.Messages;

namespace Tarvo.Game.Tables.Chat;

/// <summary>The two ways into the chat of a room.</summary>
public static class ChatButtons
{
    public static Button Chat() => IconButton(Icons.MessageTextOutline).Named("TableChat").OnClick(() => Open(CHAT_TABS.TEXT));

    public static Button Emoji() => IconButton(Icons.EmoticonHappyOutline).Named("TableEmoji").OnClick(() => Open(CHAT_TABS.EMOJI));

    static void Open(CHAT_TABS tab) => MenuManager.NavigateTo(Menus.PublicChat, tab);
}
