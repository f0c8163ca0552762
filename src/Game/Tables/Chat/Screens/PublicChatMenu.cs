using Tarvo.Game.Tables.Messages;
using Tarvo.Game.Tables.Screens;

namespace Tarvo.Game.Tables.Chat.Screens;

/// <summary>The chat of a table or room. Its argument, a <see cref="CHAT_TABS"/>, asks for words or for pictures.</summary>
[Menu(Menus.PublicChat)]
public sealed class PublicChatMenu : TableSheet
{
    UITabManager tabManager = null!;
    Button chatOff = null!, emojiOff = null!;

    /// <summary>In screen coordinates. The chat may cover what lies to the right of this edge.</summary>
    public float LeftEdge => tabManager.Rect.WorldCorners.Min.X;

    public void OnClickUseEmoji() => tabManager.CurrentTabIndex = (int)CHAT_TABS.EMOJI;

    protected override Part[] Build()
    {
        tabManager = Tabs(
            Tab(T("TABLE_CHAT.TEXT"), new PublicChatMessagingTabItem()),
            Tab(T("TABLE_CHAT.STICKER"), new PublicChatEmojiTabItem(CHAT_TABS.STICKER)),
            Tab(T("TABLE_CHAT.EMOJI"), new PublicChatEmojiTabItem(CHAT_TABS.EMOJI)),
            Tab(T("TABLE_CHAT.GIF"), new PublicChatEmojiTabItem(CHAT_TABS.GIF))).Remembered("public_chat_tab");
        tabManager.OnTabChangeEvent += _ => ShowSwitch();
        return SideSheet(T("TABLE_CHAT.TITLE"), SheetSide.Right, 780,
            Column(tabManager, tabManager.Pages().Grow()).Gaps(16).BelowHeader(),
            InHeader(
                chatOff = Off(Icons.MessageOffOutline, "TABLE_CHAT.TURN_CHAT_OFF", USER_APP_SETTINGS.showChat),
                emojiOff = Off(Icons.EmoticonRemoveOutline, "TABLE_CHAT.TURN_EMOJI_OFF", USER_APP_SETTINGS.showEmoji)));
    }

    protected override void OnBeforeShow(object? param)
    {
        var isAtTable = GameManager.RoomController.RoomType is not (ROOM_TYPE.HORSE_RACE or ROOM_TYPE.PLINKO_ONLINE);
        TitleLabel.Words = T(isAtTable ? "TABLE_CHAT.TITLE" : "TABLE_CHAT.ROOM_TITLE");
        var last = (CHAT_TABS)tabManager.LastPlayerPrefIndex;
        tabManager.CurrentTabIndex = (int)(param switch
        {
            _ when GameManager.RoomController.RoomType == ROOM_TYPE.KNOCKOUT => CHAT_TABS.STICKER,
            CHAT_TABS.TEXT => CHAT_TABS.TEXT,
            CHAT_TABS pictures when last == CHAT_TABS.TEXT => pictures,
            _ => last,
        });
        this.ListenToSetting(USER_APP_SETTINGS.showChat, ShowSwitch);
        this.ListenToSetting(USER_APP_SETTINGS.showEmoji, ShowSwitch);
    }

    static Button Off(Icons icon, string key, USER_APP_SETTINGS setting) => Button(Plates.Quiet, icon).Sized(72, 72).Named(key)
        .Hinted(T(key)).OnClick(() => UserAppSettings.SetAppSettings(setting, false, sendToServer: true));

    /// <summary>Shows the button that turns off texts or emoji. The page itself has the button that turns them on again.</summary>
    void ShowSwitch()
    {
        var isText = tabManager.CurrentTabIndex == (int)CHAT_TABS.TEXT;
        chatOff.Object.SetActive(isText && UserAppSettings.Chat);
        emojiOff.Object.SetActive(!isText && UserAppSettings.Emoji);
    }
}
