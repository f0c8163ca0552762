/*
 * Builds the code entry tab and draws its changing parts: the button with its countdown, the line
 * of output and the list of invite conditions. Build wires the input and the buttons to the
 * handlers in the tab's logic, which calls back into ShowOutput and ShowInfos. OnUpdate reads the
 * countdown that Fail starts and ends the lock on screen.
 */
namespace Tarvo.Game.Rewards.Screens;

partial class CashoutTab
{
    const double NextInfo = 0.05;

    AnswerWait redeeming = null!;
    TextInput inputField = null!;
    Button cashoutBtn = null!, clearBtn = null!;
    Label outputText = null!;
    ColumnLayout infoParent = null!;
    CashoutInfo[] activeInfoList = [];
    /// <summary>
    /// Differs from 0, so the first update sets the button's words even when nothing is locked.
    /// </summary>
    int shownSeconds = -1;

    protected override Part[] Build()
    {
        inputField = Input(T("CASH_OUT.HINT"), 36).Grow();
        inputField.Limit = 32;
        inputField.Changed += _ => OnInputChanged();
        inputField.Submitted += _ => cashoutBtn.Click();
        clearBtn = Button(Plates.Quiet, Icons.Backspace).Named("ClearCode").AtRight(13, 10, 64, 64).OnClick(OnClearBtnClicked);
        cashoutBtn = inputField.Sender = Button(Plates.Green, T("CASH_OUT.BTN"), 34).Sized(320, 90).OnClick(OnCashoutBtnClicked);
        redeeming = Object.Add(new AnswerWait(_ => UpdateButton()));
        var description = T(Config.IsActive ? "CASH_OUT.DESCRIPTION" : "CASH_OUT.DESCRIPTION_PROMO");
        var form = Column(
            Title(T("CASH_OUT.TITLE"), 44),
            Label(description, 28, FontWeight.Regular, Palette.SecondText).Wrapped(),
            Row(inputField.With(clearBtn), cashoutBtn).Gaps(20),
            outputText = Label("", 28, color: Palette.Loss).Wrapped().Arrives(0),
            infoParent = Column().Gaps(8)).Gaps(22, new Padding(0, 96, 0, 0));
        var picture = Group(Panel(Splendor.Rays).AtCenter(0, 0, 440, 440), Panel(Things.Ticket).AtCenter(0, 0, 280, 280)).Sized(420);
        return [Row(picture, form.Grow()).Gaps(32, new Padding(0, 0, 40, 0)).Stretched().On(Plates.Well)];
    }

    protected override void OnUpdate()
    {
        // Rounded up, so 2001 ms shows as 3, and 0 comes only when the time is over.
        var seconds = (int)Math.Ceiling(cashoutFailedCountdown.RemainingTime / 1000.0);
        // Without this the call below would hide the output line again on each update.
        if (seconds == shownSeconds) return;
        shownSeconds = seconds;
        cashoutBtn.Words = seconds > 0 ? T("CASH_OUT.BTN_LOCKED", T("CASH_OUT.BTN"), seconds) : T("CASH_OUT.BTN");
        // The lock is over: this frees the button and hides the failure message, unless typing has
        // already hidden it.
        if (seconds == 0) UpdateUIState();
    }

    void ShowOutput(string? key)
    {
        if (key != null) outputText.Words = T(key);
        outputText.Object.SetActive(key != null);
    }

    /// <summary>The same rows stay as they are: they would flicker with every letter.</summary>
    void ShowInfos(InfoArgs[] infos)
    {
        // InfoArgs is a record, so rows are compared by key, state and number, not by reference.
        if (infos.SequenceEqual(activeInfoList.Select(row => row.Info))) return;
        // Each row starts a little after the one before: the third gets 0.1 + 0.05 * 2 = 0.2.
        activeInfoList = [.. infos.Select((info, index) => new CashoutInfo(info).Arrives(0.1 + NextInfo * index))];
        infoParent.Refill(activeInfoList);
    }

    sealed class CashoutInfo(InfoArgs info) : View
    {
        public InfoArgs Info => info;

        protected override Part[] Build() =>
        [
            Row(info.IsMet ? Icon(Icons.CheckCircle, Palette.Gain) : Icon(Icons.CloseCircle, Palette.Loss),
                Label(T(info.LocalizationKey, info.Parameter), 26).Grow()).Gaps(16, new Padding(0, 4, 0, 4)),
        ];
    }
}
