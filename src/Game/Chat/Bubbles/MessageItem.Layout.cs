namespace Tarvo.Game.Chat.Bubbles;

partial class MessageItem
{
    const int LettersInLine = 26;
    const float TextSize = 26;

    static readonly Color theirsColor = Color.Hex("#2A4677");
    static readonly TextStyle style = new(TextSize, FontWeight.Regular, Color.White);
    static readonly VectorSprite mine = Plates.Flat(Color.Hex("#2770C4"), 22), theirs = Plates.Flat(theirsColor, 22), tail = Tail(theirsColor);

    RowLayout line = null!;
    Image background = null!, pointer = null!;
    Label messageText = null!, dateText = null!;
    AdaptiveIcon chatBadge = null!;
    Button reportBtn = null!;

    /// <summary>Points from a bubble to the photo of who speaks.</summary>
    public static VectorSprite Tail(Color color) => new((painter, size) =>
        painter.Shape(Paths.Polygon([(size.X, 0), (size.X, size.Y), (0, size.Y / 2)]), color));

    protected override Part[] Build()
    {
        messageText = Label("", TextSize, FontWeight.Regular).Wrapped();
        var bubble = Row(messageText, dateText = Note("", 20)).Gaps(16, new Padding(20, 12, 20, 12)).Aligned(0, 1);
        dateText.LineHeight = 1.37f; // so that its letters stand on the line of the larger ones
        background = bubble.Object.Add<Image>();
        bubble.With(pointer = Panel(tail).At(-12, 15, 14, 22));
        bubble.With(chatBadge = OptionalImage().AtRight(-12, -12, 36, 36));
        reportBtn = New<Button>("ReportLine", Icon(Icons.FlagOutline, Palette.Offline).Share(0.6f)).Sized(48, 48).Reach(8)
            .Hinted(T("MINI_PROFILE.REPORT.BTN")).OnClick(OnReportBtnClicked);
        return [FromSender(line = Row(bubble, reportBtn).Gaps(6))];
    }

    static string Wrap(string text) => StringUtils.WrapTextStr(text, StringUtils.HorizontalAdvance("A", style, LettersInLine), style);

    void UpdateLayout(BubbleMessage message)
    {
        line.Aligned(message.IsSenderMe ? 1 : 0, 0.5f);
        background.Sprite = message.Background ?? (message.IsSenderMe ? mine : theirs);
        // A badge of the chat makes its bearer's bubbles speak from the photo.
        pointer.Object.SetActive(!message.IsSenderMe && !string.IsNullOrEmpty(message.ChatBadgeUrl));
        pointer.Sprite = message.Pointer ?? tail;
        messageText.Tint = message.Background == null ? Palette.Text : Palette.MedalText;
        dateText.Tint = messageText.Tint.WithAlpha(0.85f);
    }
}
