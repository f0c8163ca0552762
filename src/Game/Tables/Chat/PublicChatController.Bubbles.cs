using Tarvo.Game.Tables.Chat.Screens;
using Tarvo.Game.Tables.Messages;
using Tarvo.Game.Tables.Seats;

namespace Tarvo.Game.Tables.Chat;

partial class PublicChatController
{
    const int MaxBubbleCharCount = 120;
    const float EmojiSeconds = 4, TextSeconds = 2, SecondsPerChar = 0.05f;

    /// <summary>The width of a bubble, as a share of the window's.</summary>
    const float BubbleShare = 0.17f;

    /// <summary>The bubble that all spectators share. It also shows the speaker's name.</summary>
    public PublicChatItem? SpectatorChatItem { get; init; }

    /// <summary>The bubble for everybody whose own one is out of sight. It also shows the speaker's name.</summary>
    public PublicChatItem? FadedChatItem { get; init; }

    /// <summary>For a room with seats of its own: the bubble of the player with this database id, if they have one.</summary>
    public Func<int, PublicChatItem?>? GetPlayerPublicChat { get; init; }

    /// <summary>What a seat says while it fades out, or a hand opens beside it, can be read to its end.</summary>
    public void KeepInSight(PlayerActor seat)
    {
        if (FadedChatItem != null && seat.PublicChatItem.IsOn) seat.PublicChatItem.MoveTo(FadedChatItem, seat.PlayerName.InSentence());
    }

    void ShowMessageOnBubble(PublicChatViewModel line)
    {
        var text = line.BubbleMessage;
        if (text == "") return;
        BubbleOf(line)?.ShowText(text.Length > MaxBubbleCharCount ? Cut(text) : text, TextSeconds + SecondsPerChar * text.Length);
    }

    static string Cut(string text) => text.Shortened(MaxBubbleCharCount - 2, "...");

    PublicChatItem? BubbleOf(IChatMessageResponse line)
    {
        var user = RoomParser.MyCurrentRoomUserList.Find(user => new UserParser(user).DbId == line.SenderDbId);
        var bubble = PlaceOf(line, user);
        if (bubble != null && FadedChatItem != null && !IsInSight(bubble)) bubble = FadedChatItem;
        if (bubble == FadedChatItem || bubble == SpectatorChatItem) bubble?.Speaker = new UserParser(user).Name.InSentence();
        return bubble;
    }

    /// <summary>False when the seat is faded out, or the bubble would lie over an open hand or under the open chat.</summary>
    static bool IsInSight(PublicChatItem bubble) => bubble.HasRoom && OpacityGroup.Above(bubble.Object).Alpha == 1
        && (MenuManager.GetMenu(Menus.PublicChat) is not PublicChatMenu { IsMenuOnScreen: true, LeftEdge: var edge }
            || bubble.Rect.WorldPosition.X + BubbleShare * bubble.Engine.Screen.Size.X < edge);

    PublicChatItem? PlaceOf(IChatMessageResponse line, SFSUser? user)
    {
        if (line.SenderDbId == -1) return null;
        if ((GetPlayerPublicChat is { } lookUp ? lookUp(line.SenderDbId) : BubbleAtTable(line)) is { } bubble) return bubble;
        return user != null && !ConnectionManager.LastJoinedRoom!.IsPlayer(user) ? SpectatorChatItem : null;
    }

    static PublicChatItem? BubbleAtTable(IChatMessageResponse line) => (line.SourceType == CHAT_SOURCE_TYPE.IN_GAME_ROLE
        ? GameManager.CurrentGame?.GetPlayerByPlayerId(line.SenderPlayerId)
        : GameManager.CurrentGame?.GetPlayerByDbId(line.SenderDbId))?.PublicChatItem;
}
