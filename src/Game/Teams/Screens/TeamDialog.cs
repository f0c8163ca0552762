namespace Tarvo.Game.Teams.Screens;

/// <summary>
/// A small window of a team screen that leads on to other screens, as to the store or a profile.
/// A popover is drawn over all pop-ups, so it steps aside until its own screen is on top again.
/// </summary>
abstract class TeamDialog : BaseOfPopover
{
    Part window;

    public override bool AutoHide => true;

    protected Part[] Window(Words title, float width, params ReadOnlySpan<Part> content) => [window = Dialog(title, width, content)[0]];

    protected override void OnEnable()
    {
        window.Object!.SetActive(true);
        var screen = Object.InParents<BaseOfMenu>()?.Menu;
        Listen(MenuManager.OnMenuChangeEvent, change => window.Object.SetActive(change.CurrentMenu == screen));
    }
}
