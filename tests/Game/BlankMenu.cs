using Tarvo.Engine.UI;
using Tarvo.Game.Shell;

namespace Tarvo.Tests.Game;

/// <summary>Stands in for screens where a test only asks which one opens.</summary>
public sealed class BlankMenu : BaseOfMenu
{
    public override bool IsPopup => true;

    /// <summary>From now on the current client makes blank screens, but real dialogs.</summary>
    public static void Use() => MenuManager.Instance.Factory = menu => menu == Menus.InfoBox ? new InfoBox() : new BlankMenu();

    protected override Part[] Build() => [];
}
