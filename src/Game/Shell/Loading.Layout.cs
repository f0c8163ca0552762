namespace Tarvo.Game.Shell;

partial class Loading
{
    Button cover = null!;
    Label cancelHint = null!;

    protected override Part[] Build() => [cover = New<Button>("Cover", Popup(Sign())).Fill().OnClick(ReturnPreviousMenu)];

    ColumnLayout Sign() => Column(new WaitingSuits()).Gaps(0, padding: 32).On(Plates.Panel).AtCenter()
        .With((cancelHint = Note(T("LOADING.CANCEL_HINT"), 26).Arrives(0)).AtFoot(0, 32));
}
