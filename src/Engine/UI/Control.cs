using Tarvo.Engine.Tweens;

namespace Tarvo.Engine.UI;

/// <summary>A widget that can be pressed. How it looks is up to the graphics beside it, which follow <see cref="StateChanged"/>.</summary>
public abstract class Control : Component, IPointerDown, IPointerUp, IPointerHover
{
    const float HoverLightness = 0.1f;
    const double HoverSeconds = 0.08;

    bool isUsable = true, isUnderPointer;
    float lightness;
    Tween? lighting;

    /// <summary>
    /// Told when it is hovered or left, pressed or let go, can or can't be used, or has another value: the moment to start a transition.
    /// </summary>
    public event Action? StateChanged;

    /// <summary>Whether it reacts, as far as it decides itself.</summary>
    public bool Interactable
    {
        get;
        set
        {
            field = value;
            CheckUse();
        }
    } = true;

    /// <summary>Whether it reacts, all groups above included.</summary>
    public bool IsUsable => Enabled && Interactable && (Object == null || OpacityGroup.Above(Object).Interactable);

    /// <summary>Whether all clicks of a quick series count, as on a plus. Elsewhere a double click is one click.</summary>
    public bool Repeats { get; set; }

    /// <summary>
    /// Whether it also hears a series of quick clicks that began on something else and goes on: a player who hammers a button
    /// that has become "stop" means to stop.
    /// </summary>
    public bool IsUrgent { get; set; }

    /// <summary>Whether the pointer holds it down.</summary>
    public bool IsPressed { get; private set; }

    /// <summary>Whether the pointer is over it while it can be used.</summary>
    public bool IsHovered => isUnderPointer && isUsable;

    /// <summary>Whether it and all on it get lighter under the pointer, until it is pressed.</summary>
    public bool Lightens { get; set; } = true;

    /// <summary>The other half of what a player takes for one thing, as a photo beside a name. It gets lighter with this one.</summary>
    public Control? Twin { get; set; }

    /// <summary>How much lighter it is now.</summary>
    internal float Lightness => lightness;

    /// <summary>When it came on screen or became what it is, by <see cref="EngineTime.Now"/>.</summary>
    internal double NewSince { get; set; } = double.MinValue;

    /// <summary>A shade that fills the window closes something when it is pressed, but nobody takes it for a button.</summary>
    internal bool IsBackdrop => Rect.Width * Rect.Height > 0.5f * Engine.Screen.Size.X * Engine.Screen.Size.Y;

    bool IsLit => IsHovered && !IsPressed && Lightens && !IsBackdrop;

    void IPointerHover.OnPointerEnter() => Hover(true);

    void IPointerHover.OnPointerExit() => Hover(false);

    public virtual void OnPointerDown(PointerEvent e) => Press(IsUsable);

    public virtual void OnPointerUp(PointerEvent e) => Press(false);

    protected override void OnEnable()
    {
        NewSince = Engine.Time.Now;
        CheckUse();
    }

    protected override void OnDisable()
    {
        Press(false);
        CheckUse();
    }

    protected void TellState()
    {
        if (Object.IsAlive()) LooksDifferent();
        StateChanged?.Invoke();
    }

    internal void CheckUse()
    {
        if (isUsable == IsUsable) return;
        isUsable = !isUsable;
        if (!isUsable) IsPressed = false;
        if (isUnderPointer) Light();
        TellState();
    }

    void Hover(bool isOver)
    {
        isUnderPointer = isOver;
        if (!isUsable) return;
        Light();
        TellState();
    }

    void Light()
    {
        Light(IsLit);
        Twin?.Light(IsLit);
    }

    void Light(bool isLit)
    {
        lighting?.Kill();
        var goal = isLit ? HoverLightness : 0;
        if (goal != lightness) lighting = Tween.To(() => lightness, value => Change(ref lightness, value), goal, HoverSeconds);
    }

    void Press(bool isPressed)
    {
        if (IsPressed == isPressed) return;
        IsPressed = isPressed;
        if (isUnderPointer) Light();
        TellState();
    }
}
