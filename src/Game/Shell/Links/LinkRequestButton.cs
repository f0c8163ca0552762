/*
 * Shows a button that sends a server request and stays locked until the wait ends. Ask starts the
 * AnswerWait, which gets ShowWaiting as its callback; the owner listens for the response and calls
 * TakeAnswer, going on only if that returns true.
 */
namespace Tarvo.Game.Shell.Links;

/// <summary>A button that asks the server for a link, and spins meanwhile.</summary>
sealed class LinkRequestButton(Icons icon, Words caption, Action onClick) : View
{
    const string FailureKey = "FB_INVITE_ERROR";

    Button button = null!;
    SpinnerGraphic spinner = null!;
    AnswerWait answer = null!;

    public static void SayFailure() => InGameNotification.Tell(FailureKey);

    public void Ask(AbstractSFSZoneRequest request)
    {
        // Begun before sending, so that even an immediate answer finds the wait on.
        answer.Begin();
        request.Send();
    }

    /// <summary>Ends the waiting. False when this button wasn't waiting.</summary>
    public bool TakeAnswer()
    {
        if (!answer.IsOn) return false;
        answer.End();
        return true;
    }

    protected override Part[] Build()
    {
        answer = Object.Add(new AnswerWait(ShowWaiting) { FailureKey = FailureKey });
        return
        [
            button = Button(Plates.Blue, icon, caption, 26).Fill().OnClick(onClick),
            spinner = Spinner(Palette.Text).AtRight(14, 16, 32, 32).Hidden(),
        ];
    }

    void ShowWaiting(bool isWaiting)
    {
        button.Interactable = !isWaiting;
        spinner.Object.SetActive(isWaiting);
    }
}
