namespace Tarvo.Game.Shell;

/// <summary>
/// The dialog that tells the player something and may ask for a choice. It is closed by its buttons; Escape presses a Cancel that only
/// closes, or is harmless.
/// </summary>
[Menu(Menus.InfoBox)]
public sealed partial class InfoBox : BaseOfMenu
{
    Args args = new();

    /// <summary>The dialog that waits for an answer, if one does.</summary>
    public static Args? Current => MenuManager.GetMenu(Menus.InfoBox) is InfoBox { IsMenuOnScreen: true } box ? box.args : null;

    /// <summary>Asks an open question anew when its message has changed.</summary>
    public static void Reword(ref Args? question, string message)
    {
        if (question == null || !ReferenceEquals(Current, question) || question.Message == message) return;
        MenuManager.Close(Menus.InfoBox);
        MenuManager.ShowInfoBox(question = question with { Message = message });
    }

    public override MenuLayer Layer => MenuLayer.Dialogs;
    protected internal override Button? MainButton => args.IsOkIrreversible ? cancel : ok;

    public override void ReturnPreviousMenu()
    {
        if (args.IsCancelBtnEnable && (args.CancelBtnClickAction == null || args.IsCancelHarmless)) Answer(args.CancelBtnClickAction);
    }

    protected override void OnBeforeShow(object? param)
    {
        args = Expect<Args>(param, "param must be InfoBox.Args");
        Fill();
    }

    protected override void OnAfterShow(object? param)
    {
        AudioManager.Play(SOUNDS.LIGHT_BOX);
        if (string.IsNullOrEmpty(args.Title)) Engine.Log.Warning("Title is null or empty");
        if (string.IsNullOrEmpty(args.Message)) Engine.Log.Warning("Message is null or empty");
    }

    void Answer(Action? action)
    {
        Hide();
        EventUtils.FireEventInTryCatch(action);
    }
}
