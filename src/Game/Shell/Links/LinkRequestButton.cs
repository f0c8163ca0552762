namespace Tarvo.Game.Shell.Links;

/// <summary>A button that asks the server for a link. It spins until the answer comes, or says that none came.</summary>
sealed class LinkRequestButton(Icons icon, Words caption, Action onClick) : View
{
    const double LongestWait = 10;

    Button button = null!;
    SpinnerGraphic spinner = null!;
    Routine? waiting;

    public static void SayFailure() => InGameNotification.Tell("FB_INVITE_ERROR");

    public void Ask(AbstractSFSZoneRequest request)
    {
        ShowWaiting(true);
        waiting = this.StartAfter(Wait.RealSeconds(LongestWait), GiveUp);
        request.Send();
    }

    /// <summary>Ends the waiting. False when this button wasn't waiting.</summary>
    public bool TakeAnswer()
    {
        if (button.Interactable) return false;
        StopRoutine(waiting);
        ShowWaiting(false);
        return true;
    }

    protected override Part[] Build() =>
    [
        button = Button(Plates.Blue, icon, caption, 26).Fill().OnClick(onClick),
        spinner = Spinner(Palette.Text).AtRight(14, 16, 32, 32),
    ];

    protected override void OnEnable() => ShowWaiting(false);

    void GiveUp()
    {
        ShowWaiting(false);
        SayFailure();
    }

    void ShowWaiting(bool isWaiting)
    {
        button.Interactable = !isWaiting;
        spinner.Object.SetActive(isWaiting);
    }
}
