namespace Tarvo.Game.Shell.Widgets;

/// <summary>While it is enabled, Escape closes a panel of the screen in place of the screen. Screens over the panel close first.</summary>
public sealed class EscapeCloses(Action close) : Component
{
    protected override void OnEnable() => Engine.Keyboard.WentBack += GoBack;

    protected override void OnDisable() => Engine.Keyboard.WentBack -= GoBack;

    void GoBack()
    {
        if (MenuManager.FrontMenu is { } front && !Object.IsIn(front.Object)) front.ReturnPreviousMenu();
        else close();
    }
}
