using Tarvo.Game.Tutorials;

namespace Tarvo.Game.Shell;

// Escape and Enter. What lies over all screens (an ad, a lesson) takes Escape by subscribing to the keyboard itself meanwhile.
partial class MenuManager
{
    /// <summary>The screen that was on top when the last frame ended: the Enter that opens a dialog must not also answer it.</summary>
    BaseOfMenu? enterTaker;

    /// <summary>
    /// What Enter has pressed last, and when; none if a lesson or a text took it. Hit again at once, it isn't meant for the
    /// button that the first hit has brought, and on the same one it is a double click.
    /// </summary>
    (Button? Button, double At) entered = (null, double.MinValue);

    /// <summary>The screen that the player sees in front. A dialog stays there when a screen opens under it.</summary>
    public static BaseOfMenu? FrontMenu => FrontMenuUpTo(MenuLayer.Toasts);

    /// <summary>The one in front if the higher layers are left aside.</summary>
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
        // Nobody means a button that is still hidden, or has just come: the key was for what it covers.
        if (button is not { Object.ActiveInHierarchy: true } || Engine.Pointer.IsNew(button.Object)) button = null;
        var countsAgain = button == entered.Button && button is not { Repeats: false };
        if (!countsAgain && now < entered.At + Pointer.RepeatTime && !Engine.Pointer.IsInsisted(button?.Object))
        {
            // Whoever hits on and on after the last button has gone isn't waiting for this one.
            if (entered.Button == null) entered.At = now;
            return;
        }
        entered = (button, now);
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
