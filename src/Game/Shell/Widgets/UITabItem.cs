namespace Tarvo.Game.Shell.Widgets;

/// <summary>The page of a tab. It is active before <see cref="OnShow"/>, and inactive before <see cref="OnHide"/>.</summary>
public abstract class UITabItem : BaseTarvoMonoBehaviour, ITabPage
{
    public bool IsOnScreen { get; private set; }

    public void SetStatus(bool isShow)
    {
        Object.SetActive(isShow);
        if (IsOnScreen == isShow) return;
        IsOnScreen = isShow;
        if (isShow) OnShow();
        else OnHide();
    }

    protected virtual void OnShow() { }

    protected virtual void OnHide() { }

    // A page may still have something to tell the server, and the connection ends before the page is disabled.
    protected override void OnQuit() => SetStatus(false);
}
