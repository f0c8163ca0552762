namespace Tarvo.Game.Widgets;

/// <summary>Ties the toggle beside it to a page. Derived classes restyle the tab in <see cref="State"/>.</summary>
public class UITabArg : Component
{
    public Toggle TabToggle => field ??= Object.Get<Toggle>() ?? throw new InvalidOperationException($"{Object} has no toggle");

    /// <summary>None for a tab whose screen fills one view anew.</summary>
    public SceneObject? Page { get; init; }

    /// <summary>Shown only while this tab is chosen.</summary>
    public List<SceneObject> RelatedItems { get; } = [];

    /// <summary>How much is new on the page.</summary>
    public UIBadge Badge => field ??= AddBadge();

    public virtual void State(bool state)
    {
        foreach (var item in RelatedItems) item.SetActive(state);
    }

    internal void ShowPage(bool isShown)
    {
        if (Page?.Get<ITabPage>() is { } page) page.SetStatus(isShown);
        else Page?.SetActive(isShown);
    }

    UIBadge AddBadge()
    {
        var badge = Kit.Badge();
        this.With(badge);
        return badge;
    }
}

/// <summary>A tab that calls the bar's light to itself when it is chosen.</summary>
public sealed class UITabArgBackgroundMover : UITabArg
{
    const double Duration = 0.5;

    public SlidingMarker? Background { get; set; }

    public override void State(bool state)
    {
        base.State(state);
        if (state) Background?.MoveTo(Rect, Duration);
        else if (TabToggle.Group?.Selected == null) Background?.MoveTo(null, 0);
    }
}
