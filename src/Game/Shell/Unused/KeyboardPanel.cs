namespace Tarvo.Game.Shell.Unused;

/// <summary>Asks for one line of text. The answer is empty when the player leaves without confirming.</summary>
public sealed class KeyboardPanel : BaseOfPopover
{
    static readonly EngineLocal<List<KeyboardPanel>> open = new(() => []);

    readonly Words placeHolder;
    readonly TextInput input;
    readonly Action<string> callBack;
    string answer = "";

    KeyboardPanel(Action<string> callBack, int maxLength, Words placeHolder) =>
        (this.callBack, this.placeHolder, input) = (callBack, placeHolder, TextField("", maxLength).Named("Text"));

    /// <param name="owner">The panel leaves with it, without an answer.</param>
    public static void Show(Component owner, Action<string> callBack, int maxLength, Words placeHolder)
    {
        Dismiss();
        var panel = new KeyboardPanel(callBack, maxLength, placeHolder);
        owner.With(panel);
        open.Value.Add(panel);
        panel.OnPopoverHideEvent += (_, _) => panel.callBack(panel.answer);
        panel.Show();
    }

    /// <summary>Closes it without an answer.</summary>
    public static void Dismiss() => open.Value.FirstOrDefault()?.Object.Destroy();

    protected override Part[] Build()
    {
        input.Submitted += _ => Confirm();
        return Dialog(placeHolder, 820, input, Button(Plates.Green, T("OKAY_BTN")).OnClick(Confirm));
    }

    protected override void OnShow() => input.Focus();

    protected override void OnHide()
    {
        open.Value.Remove(this);
        Object.Destroy();
    }

    void Confirm()
    {
        answer = input.Text;
        Hide();
    }
}
