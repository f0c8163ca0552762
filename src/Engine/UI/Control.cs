namespace Tarvo.Engine.UI;

/// <summary>A widget that can be pressed. How it looks is up to the graphics beside it, which follow <see cref="StateChanged"/>.</summary>
public abstract class Control : Component, IPointerDown, IPointerUp
{
    bool isUsable = true;

    /// <summary>
    /// Told when it is pressed or let go, can or can't be used, or has another value: the moment to start a transition or draw anew.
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

    /// <summary>Whether the pointer holds it down.</summary>
    public bool IsPressed { get; private set; }

    public virtual void OnPointerDown(PointerEvent e) => Press(IsUsable);

    public virtual void OnPointerUp(PointerEvent e) => Press(false);

    protected override void OnEnable() => CheckUse();

    protected override void OnDisable()
    {
        Press(false);
        CheckUse();
    }

    protected void TellState()
    {
        if (Object.IsAlive()) Engine.Redraw();
        StateChanged?.Invoke();
    }

    internal void CheckUse()
    {
        if (isUsable == IsUsable) return;
        isUsable = !isUsable;
        if (!isUsable) IsPressed = false;
        TellState();
    }

    void Press(bool isPressed)
    {
        if (IsPressed == isPressed) return;
        IsPressed = isPressed;
        TellState();
    }
}
