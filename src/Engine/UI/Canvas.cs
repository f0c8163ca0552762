namespace Tarvo.Engine.UI;

/// <summary>
/// A part of the interface with a drawing order of its own. It is touched only with a <see cref="HitTester"/> beside it.
/// </summary>
public sealed class Canvas : Component
{
    /// <summary>Whether layer and order count, instead of the place in the tree. It then leaves all clips above it.</summary>
    public bool OverridesOrder { get; set => Change(ref field, value); }

    /// <summary>One of <see cref="Stage.Layers"/>.</summary>
    public string Layer { get; set => Change(ref field, value); } = Stage.DefaultLayer;

    /// <summary>Among the canvases of a layer, higher ones are drawn later. The root has 0.</summary>
    public int Order { get; set => Change(ref field, value); }

    internal int LayerPlace => Engine.Stage.PlaceOf(Layer);

    // It stays listed while it is hidden, since it may linger on the screen.
    protected override void OnWake() => Engine.Stage.Canvases.Add(this);

    protected override void OnDestroy() => Engine.Stage.Canvases.Remove(this);
}

/// <summary>Lets the pointer touch what is on the <see cref="Canvas"/> of the same object.</summary>
public sealed class HitTester : Component;
