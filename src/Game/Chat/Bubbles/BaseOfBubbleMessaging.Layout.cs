using Tarvo.Game.Account.Screens;

namespace Tarvo.Game.Chat.Bubbles;

partial class BaseOfBubbleMessaging
{
    /// <summary>The height of the input bar, and of what a host shows in its place.</summary>
    public const float FooterHeight = 72;

    readonly TextInput messageInputField = ChatField();
    ScrollView scrollRect = null!;
    ColumnLayout rows = null!;
    EmptyState emptyNote = null!;

    /// <summary>A field for messages. It takes only characters that all other players can read.</summary>
    public static TextInput ChatField()
    {
        var field = TextField(T("CHAT.WRITE"), limit: 200);
        field.Filter = OnlyReadable;
        return field;
    }

    /// <summary>The usual heart and smile are symbols, which no chat sends. They become the emoji that look the same.</summary>
    public static string OnlyReadable(string text) => UtilHelper.GetFilteredInput(
        text.Replace("❤", "💗", StringComparison.Ordinal).Replace("☺", "🙂", StringComparison.Ordinal), removeOtherSymbols: true);

    /// <summary>A line that says why the player can't write, and perhaps a button that helps it.</summary>
    public static RowLayout Footer(Icons icon, Label text, Part action = default) =>
        Row(Icon(icon, Palette.SoftBlue).Sized(36, 36), text.Wrapped(2).Grow(), action).Gaps(16, new Padding(16, 0, 0, 0));

    /// <summary>Stands in place of the field for a guest, who may only read.</summary>
    public static RowLayout LinkFirstFooter() => Footer(Icons.LinkVariant, Label(T("GLOBAL_CHAT.LINK_FIRST"), 24), LinkButton());

    /// <summary>Stands in place of the field while the player plays with others.</summary>
    public static RowLayout InGameFooter() => Footer(Icons.CardsPlaying, Label(T("CHAT.IN_GAME"), 24));

    public static Button LinkButton() => Button(Plates.Blue, T("SETTINGS.LINK_ACCOUNT"), 24).OnClick(AccountLinkingMenu.Open);

    /// <summary>The field and the send button, for the host to place once.</summary>
    /// <param name="leading">A button of the host's before the field.</param>
    public RowLayout InputBar(Part leading = default)
    {
        messageInputField.Submitted += _ => SendAndGoOn();
        var send = messageInputField.Sender = Button(Plates.Green, Icons.Send).Sized(88).Named("Send").OnClick(SendAndGoOn);
        return Row(leading, messageInputField.Grow(), send).Gaps(12);
    }

    protected override Part[] Build() =>
    [
        Panel(Plates.Well).Fill(),
        emptyNote = EmptyNote(Things.Speech, T("CHAT.EMPTY")).Fill(),
        scrollRect = Scroll(rows = Column().Gaps(10, new Padding(20, 14, 20, 14))).Named("Bubbles").Fill(0, 6, 4, 6),
    ];

    void SendAndGoOn()
    {
        SendMessageBtnClicked();
        messageInputField.Focus();
    }
}
