namespace Tarvo.Game.Shell;

/// <summary>Covers the screen while the client waits. After a moment the player may give up; in the end it goes by itself.</summary>
[Menu(Menus.Loading)]
public sealed partial class Loading : BaseOfMenu
{
    const float CancelDelay = 3, DefaultTimeOut = 15;

    /// <param name="TimeOut">Seconds; below 0 for the usual time.</param>
    public sealed record Args(Action? OnCancelCallBack, float TimeOut, Action? OnTimeOut);

    Args args = null!;

    public override MenuLayer Layer => MenuLayer.Overlays;

    public override void ReturnPreviousMenu()
    {
        if (!cover.Interactable) return;
        var onCancel = args.OnCancelCallBack;
        Hide();
        onCancel?.Invoke();
    }

    protected override void OnBeforeShow(object? param) => args = Expect<Args>(param);

    protected override void OnAfterShow(object? param)
    {
        StartRoutine(AllowCancelLater());
        this.StartAfter(Wait.Seconds(args.TimeOut >= 0 ? args.TimeOut : DefaultTimeOut), GiveUp);
    }

    void GiveUp()
    {
        Hide();
        args.OnTimeOut?.Invoke();
    }

    IEnumerator<Wait> AllowCancelLater()
    {
        AllowCancel(false);
        yield return Wait.Seconds(CancelDelay);
        AllowCancel(true);
    }

    void AllowCancel(bool isAllowed)
    {
        cover.Interactable = isAllowed;
        cancelHint.Object.SetActive(isAllowed);
    }
}
