namespace Tarvo.Game.Shell;

/// <summary>Covers the screen while the client waits. After a moment the player may give up; in the end it goes by itself.</summary>
[Menu(Menus.Loading)]
public sealed partial class Loading : BaseOfMenu
{
    const float CancelDelay = 3, DefaultTimeOut = 15;

    /// <param name="TimeOut">Seconds; below 0 for the usual time.</param>
    public sealed record Args(Action? OnCancelCallBack, float TimeOut, Action? OnTimeOut)
    {
        /// <summary>Called when it is closed before the answer, in whatever way.</summary>
        public Action? OnGivenUp { get; init; }
    }

    Args args = null!;
    bool isAnswered;

    public override MenuLayer Layer => MenuLayer.Overlays;

    public override void ReturnPreviousMenu()
    {
        if (!cover.Interactable) return;
        var onCancel = args.OnCancelCallBack;
        Hide();
        onCancel?.Invoke();
    }

    /// <summary>What the game has waited for has come, or won't.</summary>
    internal void End()
    {
        isAnswered = true;
        Hide();
    }

    protected override void OnBeforeShow(object? param) => (args, isAnswered) = (Expect<Args>(param), false);

    protected override void OnAfterShow(object? param)
    {
        StartRoutine(AllowCancelLater());
        this.StartAfter(Wait.Seconds(args.TimeOut >= 0 ? args.TimeOut : DefaultTimeOut), GiveUp);
    }

    protected override void OnAfterHide()
    {
        if (!isAnswered) args.OnGivenUp?.Invoke();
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
