namespace Tarvo.Game.Shell;

partial class Loading
{
    Button cover = null!;
    Label cancelHint = null!;

    protected override Part[] Build() =>
    [
        cover = New<Button>("Cover", Popup(Group(
            new WaitingSuits().AtCenter(),
            cancelHint = Label(T("LOADING.CANCEL_HINT"), 26).Over(SoftShadow).AtCenter(0, 110).Arrives(0)).Fill())
        ).Fill().OnClick(ReturnPreviousMenu),
    ];
}
