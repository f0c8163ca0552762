namespace Tarvo.Game.Widgets.Unused;

/// <summary>Shows a tooltip by itself the first few times that it is enabled on this computer.</summary>
public sealed class AutoShowUITooltip(UITooltip tooltip, string tooltipKey, int showCount) : Component
{
    public int CurrentShowCount
    {
        get => PlayerPrefsUtils.GetValue(tooltipKey, 0);
        set => PlayerPrefsUtils.SetValue(tooltipKey, value);
    }

    protected override void OnEnable()
    {
        if (CurrentShowCount >= showCount) return;
        CurrentShowCount++;
        tooltip.Show();
    }
}
