namespace Tarvo.Engine.UI;

/// <summary>
/// Gives its object, with all below it, a place of its own in the drawing order in place of that in the tree. It then leaves all clips
/// above it.
/// </summary>
public sealed class Canvas : Component
{
    /// <summary>Higher ones are drawn later. What is on no canvas has 0.</summary>
    public int Order { get; set => Change(ref field, value); }

    // It stays listed while it is hidden, since it may linger on the screen.
    protected override void OnWake() => Engine.Stage.Canvases.Add(this);

    protected override void OnDestroy() => Engine.Stage.Canvases.Remove(this);
}
