namespace Tarvo.Game.Widgets.Unused;

/// <summary>An effect that is not kept for later: its object is destroyed as soon as it is disabled.</summary>
public class BaseOfDestroyable : Component
{
    protected override void OnDisable()
    {
        if (!Engine.IsQuitting) Object.Destroy();
    }
}
