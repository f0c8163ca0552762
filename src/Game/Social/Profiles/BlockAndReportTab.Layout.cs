/*
 * Lays out three rows, for muting, blocking and reporting, each with an icon, a title, a detail
 * text and its control. The toggles and texts exist from construction, while reportBtn and
 * parentOfReport are null until Build has run.
 */
namespace Tarvo.Game.Social.Profiles;

partial class BlockAndReportTab
{
    const string Keys = "MINI_PROFILE.REPORT.";

    readonly Toggle muteToggle = Switch().Named("MuteSwitch"), blockToggle = Switch().Named("BlockSwitch");
    readonly Label muteText = Note("", 24), blockText = Note("", 24), reportText = Note("", 24);
    RowLayout parentOfReport = null!;
    Button reportBtn = null!;

    protected override Part[] Build()
    {
        muteToggle.Changed += OnValueChangeMute;
        blockToggle.Changed += OnValueChangeBlock;
        reportBtn = Button(Plates.Red, T(Keys + "BTN"), 26).OnClick(OnReportButtonClicked);
        return
        [
            Column(
                Option(Icons.VolumeOff, "MUTE", muteText, muteToggle),
                Option(Icons.AccountCancel, "BLOCK", blockText, blockToggle),
                parentOfReport = Option(Icons.Flag, "TITLE", reportText, reportBtn).Arrives(0)).Gaps(20),
        ];
    }

    /// <summary>
    /// The title is only the end of a key: "MUTE" is looked up as "MINI_PROFILE.REPORT.MUTE".
    /// </summary>
    static RowLayout Option(Icons icon, string title, Label detail, Part control) =>
        Row(Icon(icon, Palette.SoftBlue).Sized(56, 56), Column(Title(T(Keys + title), 32), detail.Wrapped(2)).Gaps(6).Grow(), control)
            .Gaps(28, new Padding(32, 0, 32, 0)).Sized(height: 164).On(Plates.Row);
}
