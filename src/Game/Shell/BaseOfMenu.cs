namespace Tarvo.Game.Shell;

/// <summary>
/// A screen or pop-up. <see cref="MenuManager"/> makes it on first use, keeps it, and shows and hides it through four hooks.
/// Each hook has a short form, and a long one for a screen that refuses or answers later: that must complete exactly once.
/// A navigation asked for while the hooks of another run is dropped.
/// </summary>
public abstract partial class BaseOfMenu : BaseTarvoMonoBehaviour
{
    /// <summary>What waits for the running hide; none while no hide is running.</summary>
    Action<bool>? hideWaiters;

    /// <summary>Counts shows and hides, so that a hook that completes after another has taken over is ignored.</summary>
    int transition;

    public Menus Menu { get; internal set; }
    public bool IsMenuOnScreen => Object.ActiveSelf;

    /// <summary>Whether it opens over the current screen instead of closing it. A window or a side sheet does.</summary>
    public virtual bool IsPopup => Frame != null;

    public virtual MenuLayer Layer => IsPopup ? MenuLayer.Popups : MenuLayer.Screens;

    /// <summary>Whether news waits until this screen is closed: true for a question, a wait or a celebration.</summary>
    public virtual bool HoldsAttention => Layer > MenuLayer.Tutorial;

    /// <summary>The screen with which this one is hidden, if it belongs to one.</summary>
    public virtual Menus? ParentMenu => null;

    /// <summary>Where the back action of a full screen leads. That screen is opened without an argument.</summary>
    public Menus BackMenu { get; set; } = Menus.MainLobby;

    /// <summary>Whether a forward navigation replaces <see cref="BackMenu"/> with the screen that it came from.</summary>
    public virtual bool IsBackMenuSetable => false;

    /// <summary>Whom or what a pop-up shows, if it can show several, and the argument that would show the same again.</summary>
    protected internal virtual (int Id, object Args)? Subject => null;

    /// <summary>What Enter presses while this screen is on top.</summary>
    protected internal virtual Button? MainButton => null;

    /// <summary>The back action, of Escape and of the close button.</summary>
    public virtual void ReturnPreviousMenu()
    {
        if (IsPopup) MenuManager.GoBackFrom(this);
        else MenuManager.NavigateTo(BackMenu, null, isCloseCurrentMenu: true, setBackMenu: false);
    }

    /// <summary>A screen that is open already only runs <see cref="OnShowAgain"/>.</summary>
    public void Show(Action<bool>? onShowComplete = null, object? param = null)
    {
        CancelTransition();
        var started = transition;
        var isReported = false;
        if (!IsMenuOnScreen) Guard(() => OnBeforeShow(Activate, param), Report);
        else
        {
            Guard(() => OnShowAgain(param), Report);
            Report();
        }

        void Activate(bool isAllowed)
        {
            if (!isAllowed || started != transition)
            {
                Report();
                return;
            }
            Appear();
            Guard(() => OnAfterShow(Report, param), Report);
        }

        void Report()
        {
            if (isReported) return;
            isReported = true;
            var isShown = IsMenuOnScreen && started == transition;
            if (isShown) MenuManager.Instance.OnShow(Menu);
            onShowComplete?.Invoke(isShown);
        }
    }

    /// <param name="onHideComplete">Told whether the screen is hidden, also when another hide was running already.</param>
    public void Hide(Action<bool>? onHideComplete = null)
    {
        if (!IsMenuOnScreen)
        {
            onHideComplete?.Invoke(true);
            return;
        }
        var isRunning = hideWaiters != null;
        hideWaiters += onHideComplete ?? (_ => { });
        if (isRunning) return;
        var started = ++transition;
        Guard(() => OnBeforeHide(Deactivate), () => Deactivate(true));

        void Deactivate(bool isAllowed)
        {
            if (started != transition || hideWaiters is not { } waiters) return;
            hideWaiters = null;
            if (isAllowed) FinishHide(waiters);
            else waiters(false);
        }
    }

    /// <summary>Fills the screen, which is built but not yet active.</summary>
    protected virtual void OnBeforeShow(object? param) { }
    protected virtual void OnAfterShow(object? param) { }
    /// <summary>The screen was asked for while it is open. Most drop the argument.</summary>
    protected virtual void OnShowAgain(object? param) { }

    protected virtual void OnBeforeHide() { }
    protected virtual void OnAfterHide() { }

    /// <param name="onComplete">False refuses the show.</param>
    protected virtual void OnBeforeShow(Action<bool> onComplete, object? param)
    {
        OnBeforeShow(param);
        onComplete(true);
    }

    protected virtual void OnAfterShow(Action onComplete, object? param)
    {
        OnAfterShow(param);
        onComplete();
    }

    /// <param name="onComplete">False refuses the hide.</param>
    protected virtual void OnBeforeHide(Action<bool> onComplete)
    {
        OnBeforeHide();
        onComplete(true);
    }

    protected virtual void OnAfterHide(Action onComplete)
    {
        OnAfterHide();
        onComplete();
    }

    /// <summary>The argument of a screen that can't do without it.</summary>
    protected static TArgs Expect<TArgs>(object? param, string? error = null) =>
        param is TArgs args ? args : throw new ArgumentException(error ?? $"param must be {typeof(TArgs).Name}");

    /// <summary>Gives up a show or hide whose hook hasn't completed yet.</summary>
    internal void CancelTransition()
    {
        transition++;
        var waiters = hideWaiters;
        hideWaiters = null;
        waiters?.Invoke(false);
    }

    void FinishHide(Action<bool> waiters)
    {
        var isReported = false;
        Disappear();
        Guard(() => OnAfterHide(Report), Report);

        void Report()
        {
            if (isReported) return;
            isReported = true;
            // The hook may have opened the screen again.
            if (!IsMenuOnScreen) MenuManager.Instance.OnHide(this);
            waiters(true);
        }
    }

    /// <summary>A hook that throws must not leave the navigation waiting for it.</summary>
    void Guard(Action hook, Action onFailure)
    {
        try
        {
            hook();
        }
        catch (Exception e)
        {
            Engine.Log.Exception(e);
            onFailure();
        }
    }
}
