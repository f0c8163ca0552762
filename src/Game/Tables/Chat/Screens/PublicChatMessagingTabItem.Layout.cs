using Tarvo.Game.Chat.Bubbles;
using Tarvo.Game.Tables.Messages;
using static Tarvo.Game.Chat.Bubbles.BaseOfBubbleMessaging;

namespace Tarvo.Game.Tables.Chat.Screens;

partial class PublicChatMessagingTabItem
{
    static readonly VectorSprite
        speechGround = Plates.Flat(Color.Hex("#243E6B"), 22),
        infoGround = Plates.Flat(Palette.Ink.WithAlpha(0.35f), Plate.Round);

    TextInput messageInputField = null!;
    ColumnLayout log = null!;
    ScrollView scrollRect = null!;
    EmptyState emptyNote = null!;
    UIUpdaterByState footerUpdater = null!;

    protected override Part[] Build() => [Column(new Spectators(), Log().Grow(), Footers().Sized(height: FooterHeight)).Gaps(14)];

    static RowLayout Notice(Icons icon, string key, Part action = default) => Footer(icon, Label(T(key), 24), action);

    Image Log()
    {
        scrollRect = Scroll(log = Column().Gaps(8, new Padding(18, 12, 18, 12)).Named("Log")).Fill(0, 6, 4, 6);
        scrollRect.Moved += () => isAtEnd = scrollRect.ShowsEnd;
        return Panel(Plates.Well, emptyNote = EmptyNote(Things.Speech, T("CHAT.EMPTY")).Fill(), scrollRect);
    }

    /// <summary>The player's own lines stand at the right, those of others at the left.</summary>
    static RowLayout Line(PublicChatViewModel line)
    {
        if (line.SourceType == CHAT_SOURCE_TYPE.IN_GAME_INFO) return Bubble(Muted(line.Message), 22, infoGround, margin: 3).Centered();
        var speech = $"<color=#{NameColor(line)}>{Markup.Escape(line.SenderName)}</color>: {Markup.Escape(line.Message)}";
        return Bubble(speech, 26, speechGround, margin: 8).Aligned(line.SenderDbId == Account.DbId ? 1 : 0, 0.5f);
    }

    static RowLayout Bubble(string markup, float size, VectorSprite ground, float margin)
    {
        var text = Label("", size, FontWeight.Regular).Wrapped();
        text.Markup = markup;
        return Row(Row(text).Gaps(0, new Padding(18, margin, 18, margin)).On(ground));
    }

    /// <summary>The colours of information lines would outshine what the players say.</summary>
    static string Muted(string markup) => markup
        .Replace(PublicChatController.Red, Palette.Loss.ToHex()).Replace(PublicChatController.Green, Palette.Gain.ToHex());

    OpacityGroup Footers()
    {
        messageInputField = ChatField();
        messageInputField.Submitted += _ => OnSendBtnClicked();
        var send = messageInputField.Sender = Button(Plates.Green, Icons.Send).Sized(88).OnClick(OnSendBtnClicked);
        footerUpdater = new(
            Row(messageInputField.Grow(), send).Gaps(12),
            new MutedFooter(UpdateState),
            Notice(Icons.Lock, "TABLE_CHAT.LOCKED_FOR_CHEAT"),
            Notice(Icons.ChatRemove, "TABLE_CHAT.CLOSED"),
            Notice(Icons.ChatRemove, "TABLE_CHAT.CLOSED_THIS_GAME",
                Button(Plates.Blue, T("TABLE_CHAT.USE_EMOJI"), 24).OnClick(OnClickUseEmoji)),
            Notice(Icons.MessageOffOutline, "TABLE_CHAT.CHAT_OFF", ActivateButton().OnClick(FocusInput)),
            Notice(Icons.LinkVariant, "TABLE_CHAT.LINK_FIRST", LinkButton()),
            Notice(Icons.Lock, "TABLE_CHAT.LOCKED_FOR_MATCHING"),
            Notice(Icons.MessageOffOutline, "TABLE_CHAT.CHAT_OFF_AT_RACE", ActivateButton().OnClick(FocusInput)));
        return footerUpdater.Stack();
    }

    void OnClickUseEmoji() => Object.InParents<PublicChatMenu>()!.OnClickUseEmoji();
}
