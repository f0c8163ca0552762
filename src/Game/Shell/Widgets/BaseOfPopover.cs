namespace Tarvo.Game.Shell.Widgets;

/// <summary>A small panel beside what the player pressed. It starts closed, and is open while its own object is active.</summary>
public abstract class BaseOfPopover : BaseTarvoMonoBehaviour
{
    bool isShowed;
    Label? heading;

    public event EventHandler? OnPopoverShowEvent, OnPopoverHideEvent;

    public bool IsOnScreen
    {
        get => Object.ActiveSelf;
        set
        {
            if (value) Show();
            else Hide();
        }
    }

    /// <summary>Whether it closes when its parent is hidden. Otherwise it comes back with it, without <see cref="OnShow"/>.</summary>
    public virtual bool AutoHide => false;

    /// <summary>The title of a <see cref="Dialog"/> that changes it.</summary>
    protected Words Heading { set => heading?.Words = value; }

    public virtual void Show()
    {
        if (IsOnScreen) return;
        Object.SetActive(true);
        if (isShowed) return;
        isShowed = true;
        OnShow();
        OnPopoverShowEvent?.Invoke(this, EventArgs.Empty);
    }

    public virtual void Hide()
    {
        if (!IsOnScreen) return;
        AudioManager.Play(SOUNDS.BUTTON_CLICK);
        Object.SetActive(false);
        // If the parent is hidden, SetActive doesn't call OnDisable, which would do this.
        EndShowing();
        OnPopoverHideEvent?.Invoke(this, EventArgs.Empty);
    }

    public void Toggle() => IsOnScreen = !IsOnScreen;

    protected virtual void OnShow() { }

    protected virtual void OnHide() { }

    protected override void OnAttach()
    {
        base.OnAttach();
        Object.Add<FadeIn>();
        Object.SetActive(false);
    }

    protected override void OnDisable()
    {
        if (GameManager.IsApplicationQuit) return;
        EndShowing();
        if (AutoHide && !IsDestroyed) Hide();
    }

    /// <summary>
    /// The usual look: a panel of this width around the content, beside the parent, to which it points, and over its screen.
    /// A press beside it, or Escape, closes it.
    /// </summary>
    protected Part[] Callout(Side side, float width, params ReadOnlySpan<Part> content)
    {
        this.Sized(0, 0).Beside(side, gap: 0);
        var panel = Column(content).Gaps(16, padding: 24).Sized(width).On(WidgetPlates.Callout).Beside(side, 18).Arrives(0);
        panel.Object.Add<UIScreenOverflowLimiter>();
        return [Raised(Backdrop(Hide), Group(Tail(WidgetPlates.CalloutTail, side, 30, distance: 22), panel).Fill())];
    }

    /// <summary>A small window with a title and a close button, in the middle of a shade over its screen.</summary>
    protected Part[] Dialog(Words title, float width, params ReadOnlySpan<Part> content)
    {
        var window = Column(WindowHeader(title, CloseKey(Hide), out heading), Column(content).Gaps(24, WindowMargin)).Sized(width);
        var shade = Backdrop(Hide);
        var darkness = shade.Object.Add<Image>();
        darkness.Sprite = Plates.Shade;
        shade.Object.Add(new PopoverShade(darkness));
        shade.With(window.On(Plates.Popup).AtCenter().Arrives(0)).Object.Add<FadeIn>();
        return [Raised(shade)];
    }

    /// <summary>Puts a backdrop, and what stands on it, over the popover's own screen and under those that open later.</summary>
    protected static OpacityGroup Raised(ScreenCover backdrop, Part content = default)
    {
        var raised = Group(backdrop, content).AboveScreen();
        raised.Object.Add(new GivesWay(raised, backdrop));
        return raised;
    }

    void EndShowing()
    {
        if (!isShowed) return;
        isShowed = false;
        OnHide();
    }
}

/// <summary>
/// Leaves Escape to a screen that has opened over a popover's own. One of the same layer would be drawn under the popover,
/// which therefore waits unseen.
/// </summary>
sealed class GivesWay(OpacityGroup raised, ScreenCover backdrop) : Component
{
    BaseOfMenu? screen;

    protected override void OnEnable() => screen = Object.InParents<BaseOfMenu>();

    protected override void OnLateUpdate()
    {
        if (screen == null) return;
        var isSeen = MenuManager.FrontMenuUpTo(screen.Layer) == screen;
        (raised.Alpha, raised.BlocksHits, backdrop.Enabled) = (isSeen ? 1 : 0, isSeen, MenuManager.FrontMenu == screen);
    }
}

/// <summary>Darkens a popover's screen, and what lies behind in place of the screen's own shade.</summary>
sealed class PopoverShade(Image darkness) : Component
{
    public bool IsShown
    {
        get;
        set
        {
            if (field == value) return;
            field = value;
            BaseOfMenu.FadeShade(darkness, value);
        }
    } = true;

    protected override void OnEnable() => MenuManager.ShadeOnce();

    protected override void OnDisable()
    {
        if (!GameManager.IsApplicationQuit) MenuManager.ShadeOnce();
    }
}

/// <summary>A popover that is nothing but its content.</summary>
sealed class PlainPopover(Side side, float width, Part[] content) : BaseOfPopover
{
    public override bool AutoHide => true;

    protected override Part[] Build() => Callout(side, width, content);
}
