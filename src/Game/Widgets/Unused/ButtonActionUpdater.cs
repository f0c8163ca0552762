namespace Tarvo.Game.Widgets.Unused;

/// <summary>Locks a group of buttons from a click until the server's answer, or for ten seconds if none comes.</summary>
public sealed class ButtonActionUpdater(OpacityGroup buttons, params ButtonActionUpdater.Args[] entries) : Component
{
    /// <param name="Looks">Ready, and after the click.</param>
    public sealed record Args(Button Button, UIUpdaterByState Looks, bool WaitResponse = true);

    public double AutoActiveTime { get; init; } = 10;

    public void SetBtnsStatusReady()
    {
        StopAllRoutines();
        buttons.Interactable = true;
        foreach (var entry in entries) entry.Looks.State = 0;
    }

    protected override void OnWake()
    {
        foreach (var entry in entries) entry.Button.Clicked += () => OnClicked(entry);
    }

    protected override void OnEnable() => SetBtnsStatusReady();

    void OnClicked(Args entry)
    {
        entry.Looks.State = 1;
        if (!entry.WaitResponse) return;
        buttons.Interactable = false;
        if (Object.ActiveInHierarchy) this.StartAfter(Wait.Seconds(AutoActiveTime), SetBtnsStatusReady);
    }
}
