using Tarvo.Engine.UI;
using Tarvo.Game.Shell;

namespace Tarvo.Tests.Game.Platform;

/// <summary>Stands in for a screen, and tells the test which argument it was opened with.</summary>
sealed class WitnessMenu(Action<object?> onShown) : BaseOfMenu
{
    protected override Part[] Build() => [];
    protected override void OnBeforeShow(object? param) => onShown(param);
}
