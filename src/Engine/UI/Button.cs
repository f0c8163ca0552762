namespace Tarvo.Engine.UI;

/// <summary>Something to click.</summary>
public sealed class Button : Control, IPointerClick
{
    /// <summary>Told only while the button can be used.</summary>
    public event Action? Clicked;

    public void OnPointerClick(PointerEvent e) => Click();

    /// <summary>Does what a click does, if the button can be used.</summary>
    public void Click()
    {
        if (IsUsable) Clicked?.Invoke();
    }
}
