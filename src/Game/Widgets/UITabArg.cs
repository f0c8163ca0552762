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
    /// <summary>What the light changes of its size: nothing, only the height, or only the width.</summary>
    public enum SizeOption { None, SetWidth, SetHeight }

    const double Duration = 0.5;

    public SlidingMarker? Background { get; set; }

    /// <summary>Unless one is chosen, the light becomes as large as the tab.</summary>
    public SizeOption? BackgroundSize { get; init; }

    /// <summary>Where the light goes, if not to the tab itself.</summary>
    public UIRect? TargetRect { get; init; }

    /// <summary>Fades in on the chosen tab.</summary>
    public Graphic? Overlay { get; init; }

    /// <summary>Changes between the two colours, where nothing else tints it.</summary>
    public Label? Label { get; init; }

    public Color SelectedColor { get; init; } = Color.Black;

    public Color UnselectedColor { get; init; } = Color.White;

    public override void State(bool state)
    {
        base.State(state);
        Tween.KillAll(this);
        Label?.TintTo(state ? SelectedColor : UnselectedColor, Duration).For(this);
        Overlay?.FadeTo(state ? 1 : 0, Duration).For(this);
        if (state) CallLight();
        else if (TabToggle.Group?.Selected == null) Background?.MoveTo(null, 0);
    }

    void CallLight()
    {
        Background?.TakesWidth = BackgroundSize is null or SizeOption.SetHeight;
        Background?.TakesHeight = BackgroundSize is null or SizeOption.SetWidth;
        Background?.MoveTo(TargetRect ?? Rect, Duration);
    }
}
