namespace Tarvo.Game.Shell;

partial class AreYouSureBox
{
    Label message = null!;
    RowLayout checkBoxRow = null!;
    Toggle toggle = null!;
    Button yes = null!;

    protected override Part[] Build() => Dialog("", 860,
        message = Label("", 30, align: TextAlign.Center).Wrapped(),
        checkBoxRow = Row(toggle = CheckBox("").Named("CheckBox")).Centered(),
        Row(Button(Plates.Red, T("ARE_YOU_SURE.NO")).Sized(280, 84).OnClick(ReturnPreviousMenu),
            yes = Button(Plates.Green, T("ARE_YOU_SURE.YES")).Sized(280, 84).OnClick(OnClickYes)).Gaps(24).Centered());

    void Fill(Args args)
    {
        (TitleLabel.Words, message.Words) = (args.Title, args.Message);
        toggle.Object.InChildren<Label>(withInactive: true)!.Words = args.CheckBoxMsg;
        toggle.IsOn = false;
        checkBoxRow.Object.SetActive(args.ShowCheckBox);
    }
}
