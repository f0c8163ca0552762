namespace Tarvo.Game.Shell;

partial class Loading
{
    /// <summary>Seconds before the sign is seen: at a quick answer it would only flash.</summary>
    const double SignDelay = 0.15;

    Button cover = null!;
    Label cancelHint = null!;

    protected override Part[] Build() => [cover = New<Button>("Cover", Popup(Sign())).Fill().OnClick(ReturnPreviousMenu)];

    ColumnLayout Sign() => Column(new WaitingSuits()).Gaps(0, padding: 32).On(Plates.Panel).AtCenter().Animated(new FadeIn { Delay = SignDelay })
        .With((cancelHint = Note(T("LOADING.CANCEL_HINT"), 26).Arrives(0)).AtFoot(0, 32));
}
