namespace Tarvo.Game.Shell.Ads;

partial class BaseRewardedVideoBtn
{
    Button button = null!;
    OpacityGroup face = null!;
    SpinnerGraphic spinner = null!;
    RowLayout flag = null!;
    Label flagText = null!;
    Label? caption;

    public Plate Plate { get; init; } = Plates.Orange;
    public float TextSize { get; init; } = 30;

    /// <summary>The words on the usual face. Set them after the button was placed.</summary>
    public Words RewardText
    {
        set
        {
            if (caption != null) caption.Words = value;
        }
    }

    protected override Part[] Build()
    {
        spinner = Spinner(Palette.Text).AtCenter(0, 0, 44, 44).Hidden();
        spinner.Object.Add(new EscapeCloses(Cancel));
        return
        [
            button = Body(Group(face = Group(Face()).Fill(), spinner).Fill()).OnClick(OnWatchRewardClicked),
            flag = Tag(flagText = Title("", 20).Over(SharpShadow), Palette.Alert).AtRight(-10, -18).Hidden(),
        ];
    }

    /// <summary>What is pressed, around the face and the spinner.</summary>
    protected virtual Button Body(Part content) => Button(Plate, "WatchVideo", content).Fill();

    /// <summary>What stands on the button.</summary>
    protected virtual Part Face() =>
        Pair(Icons.PlayCircle, caption = Title(T("REWARD.WATCH_VIDEO"), TextSize).Over(SharpShadow)).Centered().Fill(24, 14, 24, 14);

    void ShowFlag(Words text)
    {
        flagText.Words = text;
        flag.Object.SetActive(true);
    }

    void ShowWaiting(bool isWaiting)
    {
        button.Interactable = !isWaiting;
        face.Alpha = isWaiting ? 0 : 1;
        spinner.Object.SetActive(isWaiting);
    }
}
