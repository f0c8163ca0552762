/*
 * Hosts the rating form in a titled dialog, opened as Menus.Rateus.
 */
namespace Tarvo.Game.Shell.Rating;

[Menu(Menus.Rateus)]
public sealed class RateUsMenu : BaseOfMenu
{
    protected override Part[] Build() => Dialog(T("RATE_US.TITLE"), 860, new RateUsComponent("standalone"));
}
