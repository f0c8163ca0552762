namespace Tarvo.Game.Widgets;

/// <summary>A page that wants to know when its tab is chosen and left.</summary>
public interface ITabPage
{
    void SetStatus(bool isShow);
}

/// <summary>A bar of tabs. The chosen tab's page is shown; while the bar is hidden, none is chosen.</summary>
public sealed class UITabManager : Component
{
    readonly ToggleGroup toggleGroup = new() { StartsEmpty = true };
    int currentTabIndex = -1;
    bool isShown, isOpenNow;

    /// <summary>Chosen while the bar was hidden. Pages only hear of it once they can be seen.</summary>
    int? waitingIndex;

    public UITabManager(SceneObject bar, IReadOnlyList<UITabArg> tabs)
    {
        Tabs = tabs;
        bar.Add(toggleGroup);
        foreach (var (index, tab) in tabs.Index())
        {
            tab.TabToggle.Group = toggleGroup;
            tab.TabToggle.Changed += isOn =>
            {
                if (isOn) ChangeActiveTab(index);
            };
            tab.State(false);
            tab.ShowPage(false);
        }
        bar.Add(this);
    }

    /// <summary>Raised with the index after each change to a chosen tab.</summary>
    public event Action<int>? OnTabChangeEvent;

    public IReadOnlyList<UITabArg> Tabs { get; }

    /// <summary>Under which key the last tab is remembered; empty for not at all.</summary>
    public string LastIndexPlayerPrefKey { get; set; } = "";

    public int DefaultPlayerPrefIndex { get; set; }

    /// <summary>Whether the bar opens the remembered tab when it appears and nobody has chosen another.</summary>
    public bool SetIndexOnEnable { get; set; } = true;

    /// <summary>-1 for none. Setting an index that has no tab chooses the first.</summary>
    public int CurrentTabIndex
    {
        get => waitingIndex ?? currentTabIndex;
        set
        {
            if (Tabs.Count == 0) return;
            var index = value >= 0 && value < Tabs.Count ? value : 0;
            if (isShown) Tabs[index].TabToggle.IsOn = true;
            else waitingIndex = index;
        }
    }

    public int LastPlayerPrefIndex
    {
        get => LastIndexPlayerPrefKey == ""
            ? DefaultPlayerPrefIndex : PlayerPrefsUtils.GetValue(LastIndexPlayerPrefKey, DefaultPlayerPrefIndex);
        set
        {
            if (LastIndexPlayerPrefKey != "") PlayerPrefsUtils.SetValue(LastIndexPlayerPrefKey, value);
        }
    }

    /// <summary>All pages on top of each other, for the layout.</summary>
    public OpacityGroup Pages()
    {
        var pages = Tabs.Select(tab => tab.Page).OfType<SceneObject>().Distinct();
        return Group([.. pages.Select(page => (Part)page.Add<FadeIn>().Fill())]);
    }

    public UITabManager Remembered(string key)
    {
        LastIndexPlayerPrefKey = key;
        return this;
    }

    public void OpenLastSelectedIndex() => CurrentTabIndex = LastPlayerPrefIndex;

    public void NextTab() => Step(1);

    public void PreviousTab() => Step(Tabs.Count - 1);

    /// <summary>Shows and chooses a tab, or switches it off and hides it. To only show one, activate its object.</summary>
    public void SetToggleStatus(int index, bool status)
    {
        Tabs[index].Object.SetActive(status);
        if (status) CurrentTabIndex = index;
        else Tabs[index].TabToggle.IsOn = false;
    }

    public void DeactiveAll()
    {
        waitingIndex = null;
        ChangeActiveTab(-1);
    }

    public T GetTabItem<T>() where T : class =>
        Tabs.Select(tab => tab.Page?.Get<T>()).OfType<T>().FirstOrDefault()
        ?? throw new InvalidOperationException($"No tabItem exist for {typeof(T).Name}");

    public T? GetTabItem<T>(int index) where T : class => Tabs[index].Page?.Get<T>();

    public void ChangeActiveTab(int index)
    {
        var isSilent = isOpenNow;
        isOpenNow = false;
        if (index == currentTabIndex) return;
        currentTabIndex = index;
        var chosen = Tabs.ElementAtOrDefault(index);
        if (chosen == null) toggleGroup.ClearAll();
        else chosen.TabToggle.SetQuietly(true);
        if (chosen != null && !isSilent) AudioManager.Play(SOUNDS.TAB_CHANGE);
        foreach (var tab in Tabs)
        {
            tab.State(tab == chosen);
            if (tab != chosen) tab.ShowPage(false);
        }
        chosen?.ShowPage(true);
        // A page may have sent the player on to another tab.
        if (index >= 0 && index == currentTabIndex) OnTabChangeEvent?.Invoke(index);
    }

    protected override void OnEnable()
    {
        isShown = isOpenNow = true;
        var first = waitingIndex ?? (SetIndexOnEnable ? LastPlayerPrefIndex : null);
        waitingIndex = null;
        if (first is { } index) CurrentTabIndex = index;
    }

    protected override void OnDisable()
    {
        isShown = false;
        if (currentTabIndex >= 0) LastPlayerPrefIndex = currentTabIndex;
        DeactiveAll();
    }

    void Step(int way)
    {
        var index = currentTabIndex;
        for (var tries = 0; tries < Tabs.Count; tries++)
        {
            index = (index + way + Tabs.Count) % Tabs.Count;
            if (Tabs[index].Object.ActiveSelf) break;
        }
        ChangeActiveTab(index);
    }
}
