namespace Tarvo.Game.Chat.Bubbles;

partial class MessageItem
{
    const int LettersInLine = 26;
    const float TextSize = 26;

    static readonly TextStyle style = new(TextSize, FontWeight.Regular, Color.White);
    static readonly VectorSprite mine = Plates.Flat(Color.Hex("#2770C4"), 22), theirs = Plates.Flat(Color.Hex("#2A4677"), 22);

    RowLayout line = null!;
    Image background = null!;
    Label messageText = null!, dateText = null!;
    AdaptiveIcon chatBadge = null!;
    Button reportBtn = null!;

    protected override Part[] Build()
    {
        messageText = Label("", TextSize, FontWeight.Regular).Wrapped();
        var bubble = Row(messageText, dateText = Note("", 20)).Gaps(16, new Padding(20, 12, 20, 12)).Aligned(0, 1);
        dateText.LineHeight = 1.37f; // so that its letters stand on the line of the larger ones
        background = bubble.Object.Add<Image>();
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
        messageText.Tint = message.Background == null ? Palette.Text : Palette.MedalText;
        dateText.Tint = messageText.Tint.WithAlpha(0.85f);
    }
}
