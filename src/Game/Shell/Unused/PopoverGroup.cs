/*
 * While enabled, it listens to each popover's show event, and the one that opens makes the group
 * hide the others.
 */
namespace Tarvo.Game.Shell.Unused;

/// <summary>Keeps at most one of its popovers open.</summary>
public sealed class PopoverGroup(params BaseOfPopover[] popovers) : Component
{
    protected override void OnEnable()
    {
        foreach (var popover in popovers) popover.OnPopoverShowEvent += HideOthers;
    }

    protected override void OnDisable()
    {
        foreach (var popover in popovers) popover.OnPopoverShowEvent -= HideOthers;
    }

    void HideOthers(object? shown, EventArgs _)
    {
        // A popover that is already closed returns from Hide at once, without a click sound.
        foreach (var popover in popovers)
            if (popover != shown) popover.Hide();
    }
}
