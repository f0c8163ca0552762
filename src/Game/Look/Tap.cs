/*
 * Passes the engine's pointer click on as a plain event, which may have no listeners.
 */
using Tarvo.Engine;
using Tarvo.Engine.UI;

namespace Tarvo.Game.Look;

/// <summary>What can be pressed.</summary>
public sealed class Tap : Component, IPointerClick
{
    public event Action? Clicked;

    void IPointerClick.OnPointerClick(PointerEvent e) => Clicked?.Invoke();
}
