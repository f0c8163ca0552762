namespace Tarvo.Game.Widgets;

/// <summary>Greys a button of the kit. It may stay pressable then, so that a press can say why it is locked.</summary>
public sealed class CustomButton(Button button, bool isClickableOnDisable = false, Graphic? glow = null) : Component
{
    public bool Interactable
    {
        get;
        set
        {
            field = value;
            glow?.Enabled = value;
            if (!isClickableOnDisable) button.Interactable = value;
            button.Object.Get<ButtonLook>()?.LooksIdle = !value;
        }
    } = true;
}
