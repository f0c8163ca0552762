/*
 * Switches one spot of the interface between three faces as a flight goes on. A successful answer
 * to the play request shows the cash-out button; pressing it sends the exit time to the server and
 * shows the expected result until OnExit confirms or refuses it. The end of the game brings back
 * the play control, and so does each enabling.
 */
namespace Tarvo.Game.MiniGames.Aviator;

/// <summary>In turn what starts a flight, the button that cashes out, and what that has brought.</summary>
public sealed class AviatorPlayButton(AviatorMachine aviatorMachine, Component play) : View
{
    UIUpdaterByState playButtonUpdater = null!;
    Label resultHeading = null!, resultText = null!, rewardText = null!;
    AnswerWait exiting = null!;
    long startServerTime;

    public enum PlayButtonState { Play, Stop, Result }

    public Button ExitButton { get; private set; } = null!;

    protected override Part[] Build()
    {
        ExitButton = Button(Plates.Orange, T("AVIATOR.CASH_OUT"), 48).Fill().OnClick(OnExitAviatorBtnClicked).Urgent();
        // The player has to know before the plane is back for the next flight.
        exiting = Object.Add(new AnswerWait { FailureKey = "AVIATOR.SLOW_CASH_OUT", Longest = AviatorFlyingConfig.UsualCompletionDelay });
        var result = Column(
            resultHeading = Note("", align: TextAlign.Center),
            Row(resultText = Title("", 46), rewardText = Title("", 46, Palette.Gold)).Gaps(24).Centered());
        playButtonUpdater = new(Group(play.Fill()).Fill(), ExitButton, result.Centered().On(Plates.Flat(Palette.Glass, 34)).Fill());
        return [playButtonUpdater.Stack().Fill()];
    }

    protected override void OnEnable()
    {
        Listen<Action>(it => aviatorMachine.OnGameComplete += it, it => aviatorMachine.OnGameComplete -= it, ShowPlay);
        Listen<Action>(it => aviatorMachine.OnFlightComplete += it, it => aviatorMachine.OnFlightComplete -= it, LockExit);
        Listen(AviatorChannels.OnAviatorResponse, OnResponse);
        Listen(AviatorChannels.OnAviatorExit, OnExit);
        ShowPlay();
    }

    /// <summary>
    /// Also undoes LockExit, which otherwise lasts through the flight, so that a cash-out can be
    /// sent only once in each.
    /// </summary>
    void ShowPlay()
    {
        playButtonUpdater.SetState(PlayButtonState.Play);
        ExitButton.Interactable = true;
    }

    void LockExit() => ExitButton.Interactable = false;

    void OnResponse(AviatorResponseViewModel flight)
    {
        // After a refusal the play control stays, although the plane flies then too.
        if (flight.ResultCode != MinigameResultcode.Successful) return;
        startServerTime = flight.StartTimeMS;
        playButtonUpdater.SetState(PlayButtonState.Stop);
    }

    void OnExitAviatorBtnClicked()
    {
        LockExit();
        // The flight may have ended since the last frame, before OnFlightComplete could lock the
        // button; then nothing is sent.
        if (!aviatorMachine.IsUnderway) return;
        playButtonUpdater.SetState(PlayButtonState.Result);
        // Cut to whole milliseconds before the multiplier is computed, so that the text and the
        // request rest on the same moment: 2.3456 seconds become 2345 in both.
        var flightTime = (long)(aviatorMachine.FlightTime * 1000);
        resultText.Text = aviatorMachine.MultiplierTextAfter(flightTime / 1000f);
        rewardText.Object.SetActive(false);
        ShowResult("AVIATOR.CASHING_OUT", Color.White);
        exiting.Begin();
        new AviatorExitRequest(startServerTime + flightTime).Send();
    }

    void ShowResult(string heading, Color color) => (resultHeading.Words, resultText.Tint) = (T(heading), color);

    // Only the server knows whether the plane was still there when it heard of the cash-out.
    void OnExit(AviatorExitViewModel exit)
    {
        exiting.End();
        if (exit.ResultCode != MinigameResultcode.Successful) InGameNotification.Tell(AviatorMiniGameMachine.UnknownErrorKey);
        else if (exit.Reward == 0) InGameNotification.Tell("AVIATOR.LATE_CASH_OUT");
        else
        {
            ShowResult("AVIATOR.CASHED_OUT", Palette.Gain);
            rewardText.Words = ProductStringUtils.ChipToString(exit.Reward, true);
            rewardText.Object.SetActive(true);
            AudioManager.Play(SOUNDS.BALANCE_UPDATE);
            aviatorMachine.Celebrate();
            return;
        }
        // Back to the cash-out button, which stays locked until the next ShowPlay. If the plane
        // has landed, ShowPlay has already run and its state must not be replaced.
        if (aviatorMachine.IsFlying) playButtonUpdater.SetState(PlayButtonState.Stop);
    }
}
