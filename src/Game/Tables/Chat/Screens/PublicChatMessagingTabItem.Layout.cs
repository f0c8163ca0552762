using static Tarvo.Game.Chat.Bubbles.BaseOfBubbleMessaging;

namespace Tarvo.Game.Tables.Chat.Screens;

partial class PublicChatMessagingTabItem
{
    const int LongestInput = 200;

    TextInput messageInputField = null!;
    Label messageText = null!;
    ScrollView scrollRect = null!;
    EmptyState emptyNote = null!;
    UIUpdaterByState footerUpdater = null!;
    TimedEventItem muteTimer = null!;

    protected override Part[] Build() => [Column(new Spectators(), Log().Grow(), Footers().Sized(height: FooterHeight)).Gaps(14)];

    static RowLayout Notice(Icons icon, string key, Part action = default) => Footer(icon, Label(T(key), 24), action);

    Image Log() => Panel(Plates.Well,
        emptyNote = EmptyNote(Things.Speech, T("CHAT.EMPTY")).Fill(),
        scrollRect = Scroll(Column(messageText = Label("", 28).Wrapped().Named("Log")).Gaps(0, new Padding(22, 12, 22, 12)))
            .Fill(0, 6, 4, 6));

    OpacityGroup Footers()
    {
        messageInputField = TextField(T("CHAT.WRITE"), LongestInput);
        messageInputField.Submitted += _ => OnSendBtnClicked();
        var myMutedText = Label("", 24);
        muteTimer = Countdown(myMutedText);
        muteTimer.Format = time => T("TABLE_CHAT.MUTED_FOR", T("CHAT_MUTED"), time);
        muteTimer.OnTimeOver += UpdateState;
        footerUpdater = new(
            Row(messageInputField.Grow(), Button(Plates.Green, Icons.Send).Sized(88).OnClick(OnSendBtnClicked)).Gaps(12),
            Footer(Icons.VolumeOff, myMutedText),
            Notice(Icons.Lock, "TABLE_CHAT.LOCKED_FOR_CHEAT"),
            Notice(Icons.ChatRemove, "TABLE_CHAT.CLOSED"),
            Notice(Icons.ChatRemove, "TABLE_CHAT.CLOSED_THIS_GAME",
                Button(Plates.Blue, T("TABLE_CHAT.USE_EMOJI"), 24).OnClick(OnClickUseEmoji)),
            Notice(Icons.MessageOffOutline, "TABLE_CHAT.CHAT_OFF", ActivateButton()),
            Notice(Icons.LinkVariant, "TABLE_CHAT.LINK_FIRST", LinkButton()),
            Notice(Icons.Lock, "TABLE_CHAT.LOCKED_FOR_MATCHING"),
            Notice(Icons.MessageOffOutline, "TABLE_CHAT.CHAT_OFF_AT_RACE", ActivateButton()));
        return footerUpdater.Stack();
    }

    void OnClickUseEmoji() => Object.InParents<PublicChatMenu>()!.OnClickUseEmoji();
}
