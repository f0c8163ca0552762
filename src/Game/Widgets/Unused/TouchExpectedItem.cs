namespace Tarvo.Game.Widgets.Unused;

/// <summary>Tells when the player presses anywhere but on some objects. Only what draws something can be pressed.</summary>
public sealed class TouchExpectedItem(Action onUnexpectedTouch, params SceneObject[] expected) : Component
{
    readonly List<SceneObject> hits = [];

    protected override void OnUpdate()
    {
        if (!Engine.Pointer.WasPressed || expected.Length == 0) return;
        Engine.Stage.FindHits(Engine.Pointer.Position, hits);
        if (!hits.Intersect(expected).Any()) onUnexpectedTouch();
    }
}
