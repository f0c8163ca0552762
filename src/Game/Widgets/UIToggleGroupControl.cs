namespace Tarvo.Game.Widgets;

/// <summary>One choice out of the toggles below its object, by index. It never switches one on by itself.</summary>
public sealed class UIToggleGroupControl : ToggleGroup
{
    Toggle[]? toggles;
    int selectedIndex = -1;

    public UIToggleGroupControl() => StartsEmpty = true;

    /// <summary>Raised when another toggle is on; not when none is left on.</summary>
    public event Action<int>? OnValueChangeEvent;

    /// <summary>Raised for the look whenever the index is new, also to -1 or by a new list.</summary>
    internal event Action? Selecting;

    /// <summary>If given, these are used in place of all toggles below the object.</summary>
    public IReadOnlyList<Toggle>? ManualToggles { get; init; }

    /// <summary>Whether toggles on inactive objects count too, unless they were given.</summary>
    public bool AddDeactiveObjectsOnAuto { get; init; } = true;

    public IReadOnlyList<Toggle> Toggles
    {
        get
        {
            if (toggles == null) UpdateToggleList();
            return toggles!;
        }
    }

    public Toggle? SelectedToggle => Toggles.ElementAtOrDefault(selectedIndex);

    /// <summary>-1 for none.</summary>
    public int SelectedIndex
    {
        get => selectedIndex;
        set
        {
            if (value == -1) SetTogglesOff();
            else Current()[value].IsOn = true;
        }
    }

    public void SetTogglesOff()
    {
        Current();
        ClearAll();
    }

    public int GetActiveToggleIndex() => Array.FindIndex(toggles ?? [], toggle => toggle.IsOn);

    public void UpdateToggleList()
    {
        foreach (var toggle in toggles ?? []) toggle.Changed -= OnToggled;
        toggles = [.. ManualToggles ?? Object.AllInChildren<Toggle>(AddDeactiveObjectsOnAuto)];
        foreach (var toggle in toggles) toggle.Group = this;
        foreach (var toggle in toggles) toggle.Changed += OnToggled;
        selectedIndex = GetActiveToggleIndex();
        Selecting?.Invoke();
    }

    protected override void OnEnable()
    {
        base.OnEnable();
        UpdateToggleList();
    }

    protected override void OnChildrenChanged() => UpdateToggleList();

    /// <summary>A hidden object doesn't hear of new children.</summary>
    IReadOnlyList<Toggle> Current()
    {
        if (!Object.ActiveInHierarchy) UpdateToggleList();
        return Toggles;
    }

    void OnToggled(bool _)
    {
        var index = GetActiveToggleIndex();
        if (index == selectedIndex) return;
        selectedIndex = index;
        Selecting?.Invoke();
        if (index >= 0) OnValueChangeEvent?.Invoke(index);
    }
}
