/*
 * Lays out the dialog and fills it from args. Build makes the frame with an empty body; Fill,
 * which OnBeforeShow calls once args is set, replaces the body's children with picture, message
 * and buttons. The buttons end in Answer, which hides the dialog before it runs the chosen action,
 * so that action may open another screen.
 */
namespace Tarvo.Game.Shell;

partial class InfoBox
{
    const float NormalWidth = 920, SmallWidth = 760, MessageHeight = 420;

    /// <summary>By <see cref="BTN_COLORS"/>.</summary>
    static readonly Plate[] plates = [Plates.Green, Plates.Red, Plates.Quiet, Plates.Blue];

    ColumnLayout body = null!;
    Button ok = null!;
    Button? cancel;

    protected override Part[] Build()
    {
        var parts = Dialog("", NormalWidth, body = Column().Gaps(40));
        // Reads args at the click, not now, so this one subscription serves whichever dialog is
        // showing.
        CloseButton.Clicked += () => Answer(args.CloseBtnClickAction);
        return parts;
    }

    void Fill()
    {
        var width = args.PanelType == PANEL_TYPE.SMALL ? SmallWidth : NormalWidth;
        Frame!.Width = width;
        TitleLabel.Text = UtilHelper.GetFilteredInput(args.Title);
        CloseButton.Object.SetActive(args.IsCloseBtnEnable);
        foreach (var old in body.Object.Children) old.Destroy();
        body.Object.Adopt(
            args.Image is { } picture ? Row(Panel(picture).Sized(180, 180)).Centered() : null,
            Message(width - 2 * DialogMargin),
            Buttons());
    }

    ScrollView Message(float width)
    {
        var message = Label(UtilHelper.GetFilteredInput(args.Message), 30, align: args.MessageTextAligment).Wrapped();
        // A message 300 high gets a view of 300 and no side room; one of 600 gets 420, scrolls,
        // and has BarRoom on both sides to stay centred.
        var height = message.PreferredHeight(width);
        // Only a message that scrolls has a bar beside it.
        var sides = height > MessageHeight ? BarRoom : 0;
        return Scroll(Column(message).Gaps(0, new Padding(sides, 0, sides, 0))).Sized(height: Math.Min(height, MessageHeight));
    }

    RowLayout Buttons()
    {
        ok = AnswerButton(args.OkBtnColor, args.OkBtnText, "OKAY_BTN", args.OkBtnClickAction).Named("Ok");
        if (!args.IsCancelBtnEnable) return Row(ok).Centered();
        cancel = AnswerButton(args.CancelBtnColor, args.CancelBtnText, "CANCEL", args.CancelBtnClickAction).Named("Cancel");
        return (args.ReverseButtonPositions ? Row(ok, cancel) : Row(cancel, ok)).Gaps(24).Centered();
    }

    /// <summary>
    /// The colour's number is the index into plates, so their order must match.
    /// </summary>
    Button AnswerButton(BTN_COLORS color, string text, string usualKey, Action? action) =>
        Button(plates[(int)color], string.IsNullOrEmpty(text) ? T(usualKey) : UtilHelper.GetFilteredInput(text))
            .AtLeast(280, 84).OnClick(() => Answer(action));
}
