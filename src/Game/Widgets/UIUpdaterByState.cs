namespace Tarvo.Game.Widgets;

/// <summary>Shows one of several views, by its position. None is shown until a state is set.</summary>
public sealed class UIUpdaterByState
{
    int state = -1;

    /// <param name="views">The view of each state. A state may have none, and two states the same.</param>
    public UIUpdaterByState(params Part[] views)
    {
        States = Array.ConvertAll(views, view => view.Object);
        Reset();
    }

    public IReadOnlyList<SceneObject?> States { get; }

    /// <summary>A state without a view hides all. Setting the present one again does nothing.</summary>
    public int State { get => state; set => UpdateObjects(value, isForce: false); }

    public bool IsActiveAndEnabled => States.ElementAtOrDefault(state) is { ActiveInHierarchy: true };

    public void UpdateObjects(int value, bool isForce)
    {
        if (!isForce && value == state) return;
        state = value;
        var shown = States.ElementAtOrDefault(value);
        foreach (var view in States)
            if (view != shown) view?.SetActive(false);
        shown?.SetActive(true);
    }

    public void Reset() => UpdateObjects(-1, isForce: true);

    public void SetState<M>(M value) where M : struct, Enum => UpdateObjects(Convert.ToInt32(value), isForce: false);

    public void SetForceState<M>(M value) where M : struct, Enum => UpdateObjects(Convert.ToInt32(value), isForce: true);

    /// <summary>The views on top of each other, for a layout. Each keeps its own place in the group.</summary>
    public OpacityGroup Stack() => Group([.. States.Distinct().Select(view => (Part)view)]);
}
