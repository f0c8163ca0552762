using Tarvo.Game.Tutorials;

namespace Tarvo.Game.Shell;

// Escape and Enter. What lies over all screens (an ad, a lesson) takes Escape by subscribing to the keyboard itself meanwhile.
partial class MenuManager
{
    /// <summary>
    /// The screen whose main button Enter presses. It is the one that was in front when the last frame ended: the same Enter must not
    /// open a dialog and answer it.
    /// </summary>
    BaseOfMenu? enterTaker;

    /// <summary>The button that Enter pressed last, and when. None if there was no button for it, as in a lesson or a text field.</summary>
    (Button? Button, double At) lastEnter = (null, double.MinValue);

    /// <summary>The screen that the player sees in front. A dialog stays there when a screen opens under it.</summary>
    public static BaseOfMenu? FrontMenu => FrontMenuUpTo(MenuLayer.Toasts);

    /// <summary>The screen in front, not counting those on layers above this one.</summary>
    public static BaseOfMenu? FrontMenuUpTo(MenuLayer layer)
    {
        BaseOfMenu? front = null;
        foreach (var menu in Instance.showingScreens)
            if (GetMenu(menu) is { } screen && screen.Layer <= layer && (front == null || screen.Layer > front.Layer)) front = screen;
        return front;
    }

    /// <summary>The screen in front, if it covers a guide or a lesson.</summary>
    public static BaseOfMenu? MenuOverTutorial => FrontMenu is { Layer: > MenuLayer.Tutorial } front ? front : null;

    protected override void OnWake()
    {
        base.OnWake();
        layers = new(Object);
        Engine.Keyboard.WentBack += () => FrontMenu?.ReturnPreviousMenu();
    }

    protected override void OnUpdate()
    {
        var (keys, now) = (Engine.Keyboard, Engine.Time.Now);
        if (!keys.WasPressed(Key.Enter) || keys.IsHeld(Key.Alt)) return;
        var button = enterTaker == FrontMenu ? enterTaker?.MainButton : null;
        // A button that has only just appeared can't have been seen yet, so the player meant something else.
        if (button is not { Object.ActiveInHierarchy: true } || Engine.Pointer.IsNew(button.Object)) button = null;
        // Two quick hits are a double click. The second one only counts for a button like a plus, and never for another button that
        // the first hit has brought up, unless that one is urgent and has been there for a while.
        var mayRepeat = button == lastEnter.Button && button is not { Repeats: false };
        if (!mayRepeat && now < lastEnter.At + Pointer.RepeatTime && !Engine.Pointer.IsInsisted(button?.Object))
        {
            // Where there was nothing to press, each further hit prolongs the series.
            if (lastEnter.Button == null) lastEnter.At = now;
            return;
        }
        lastEnter = (button, now);
        button?.Click();
    }

    protected override void OnLateUpdate()
    {
        OpenWaiting();
        var front = TutorialController.IsTutorialShowing ? MenuOverTutorial : FrontMenu;
        enterTaker = IsTyping(front) || ServiceOverlay.IsAnyOpen ? null : front;
    }

    /// <summary>A dialog may come while the player writes. Enter then first sends the words that are begun.</summary>
    bool IsTyping(BaseOfMenu? front) =>
        Engine.Keyboard.Focus is TextInput field && (!field.IsEmpty || front == null || field.Object.IsIn(front.Object));
}
