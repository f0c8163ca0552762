using Tarvo.Game.MiniGames.SlotMachine;

namespace Tarvo.Game.MiniGames.Unused;

/// <summary>What each combination pays, shared out among any number of lists that unfold together.</summary>
/// <param name="toggle">Can't be pressed while they move.</param>
/// <param name="size">Of an open list.</param>
public sealed class DynamicPayoffPopoverController(Button toggle, Vector2 size, params ColumnLayout[] payoffTablePopovers) : Component
{
    const double Seconds = 0.5;

    /// <summary>The last list takes what is left over.</summary>
    public void UpdatePopovers(SlotMachineConfigViewModel config)
    {
        var each = config.Combos.Length / payoffTablePopovers.Length;
        foreach (var (index, popover) in payoffTablePopovers.Index())
        {
            var last = index == payoffTablePopovers.Length - 1 ? config.Combos.Length : (index + 1) * each;
            popover.Refill(config.Combos[(index * each)..last].Select(combo => SlotMachinePayoffPopovers.InfoItem(combo, config)));
        }
    }

    public void ShowPayoffPopovers() => Array.ForEach(payoffTablePopovers, popover => popover.Object.SetActive(true));

    public void HidePayoffPopovers() => Array.ForEach(payoffTablePopovers, popover => popover.Object.SetActive(false));

    /// <summary>Opens the closed ones and closes the open ones.</summary>
    public void UpdateState()
    {
        toggle.Interactable = false;
        var all = new Sequence(this).OnComplete(() => toggle.Interactable = true);
        foreach (var popover in payoffTablePopovers)
        {
            var wasOpen = popover.Object.ActiveSelf;
            if (!wasOpen) popover.Rect.SizeDelta = Vector2.Zero;
            popover.Object.SetActive(true);
            all.Join(popover.Rect.ResizeTo(wasOpen ? Vector2.Zero : size, Seconds).Ease(Ease.OutCirc)
                .OnComplete(() => popover.Object.SetActive(!wasOpen)));
        }
    }
}
