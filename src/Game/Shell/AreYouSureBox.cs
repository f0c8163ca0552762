namespace Tarvo.Game.Shell;

/// <summary>A question of yes or no. However it is closed, the asker hears of it afterwards; all but yes counts as no.</summary>
[Menu(Menus.AreYouSureBox)]
public sealed partial class AreYouSureBox : BaseOfMenu
{
    /// <param name="OnCloseAction">Told whether yes was clicked and whether the check box is ticked.</param>
    public sealed record Args(Words Title, Words Message, Words CheckBoxMsg, Action<bool, bool>? OnCloseAction)
    {
        public bool ShowCheckBox { get; init; }
    }

    Args? currentArg;
    bool clickedYes;

    public override MenuLayer Layer => MenuLayer.Dialogs;
    protected internal override Button MainButton => yes;

    protected override void OnBeforeShow(object? param)
    {
        currentArg = Expect<Args>(param);
        clickedYes = false;
        Fill(currentArg);
    }

    protected override void OnAfterHide(Action onComplete)
    {
        var (asked, isYes, isTicked) = (currentArg, clickedYes, toggle.IsOn);
        onComplete();
        asked?.OnCloseAction?.Invoke(isYes, isTicked);
    }

    void OnClickYes()
    {
        clickedYes = true;
        Hide();
    }
}
