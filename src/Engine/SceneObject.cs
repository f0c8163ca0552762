using Tarvo.Engine.UI;

namespace Tarvo.Engine;

/// <summary>A named thing in the scene, with ordered children and components. Only the main thread may touch it.</summary>
public sealed class SceneObject
{
    // Both are replaced whole when they change, so a walk over them never minds what its steps do.
    SceneObject[] children = [];
    Component[] components = [];

    /// <summary>While a new component makes its children, they stay asleep.</summary>
    bool isAssembling;

    internal SceneObject(GameEngine engine, string name, SceneObject? parent)
    {
        Engine = engine;
        Name = name;
        Rect = new UIRect(this);
        if (parent == null) ActiveInHierarchy = true;
        else SetParent(parent);
    }

    /// <summary>What it is called; several may share a name.</summary>
    public string Name { get; set; }

    /// <summary>What kind of thing it is, for code that meets it without knowing its components.</summary>
    public string? Tag { get; set; }

    /// <summary>The game that this is part of.</summary>
    public GameEngine Engine { get; }

    /// <summary>Where the object is.</summary>
    public UIRect Rect { get; }

    /// <summary>None for the root and for destroyed objects.</summary>
    public SceneObject? Parent { get; private set; }

    /// <summary>The children in drawing order, as they are now: the list does not change later.</summary>
    public IReadOnlyList<SceneObject> Children => children;

    /// <summary>Whether it is out of the scene for good.</summary>
    public bool IsDestroyed { get; private set; }

    /// <summary>Whether it is active as far as it is up to itself.</summary>
    public bool ActiveSelf { get; private set; } = true;

    /// <summary>Whether this object and all its parents are active.</summary>
    public bool ActiveInHierarchy { get; private set; }

    /// <summary>Whether it is still drawn while inactive, as a window that fades out after it was closed. It takes no input.</summary>
    public bool Lingers
    {
        get;
        set
        {
            field = value;
            Engine.RedrawChanges();
        }
    }

    /// <summary>The place among the siblings; later ones are drawn over earlier ones. Values beyond the ends mean the ends.</summary>
    public int SiblingIndex
    {
        get => Parent == null ? 0 : Array.IndexOf(Parent.children, this);
        set => Parent?.MoveChild(this, value);
    }

    internal SceneObject[] ChildArray => children;
    internal Component[] ComponentArray => components;
    internal bool IsKeptAcrossScenes { get; private set; }

    /// <summary>Whether all from here down has to be drawn anew.</summary>
    internal bool IsDamaged { get; set; }

    /// <summary>The last search for damage that found some here or further down.</summary>
    internal int DamageSurvey { get; set; } = -1;

    /// <summary>Whether a change here can be seen, as far as activity goes.</summary>
    internal bool IsDrawn => ActiveInHierarchy || (ActiveSelf || Lingers) && Parent is { IsDrawn: true };

    /// <summary>Puts it over its siblings.</summary>
    public void MoveLast() => SiblingIndex = int.MaxValue;

    /// <summary>Runs the enable and disable hooks of the whole subtree before it returns.</summary>
    public void SetActive(bool active)
    {
        if (ActiveSelf == active || IsDestroyed) return;
        ActiveSelf = active;
        SettleActivity();
        if (Parent is { IsDrawn: true }) Engine.RedrawChanges();
        if (Parent != null) Engine.Stage.ChildrenChanged(Parent);
    }

    /// <summary>Moves the object to the end of another parent's children; no parent means the root.</summary>
    /// <param name="keepPlace">Whether it stays where it is on the screen; otherwise it keeps its own values.</param>
    public void SetParent(SceneObject? parent, bool keepPlace = false)
    {
        parent ??= Engine.Root;
        if (parent == Parent) return;
        ObjectDisposedException.ThrowIf(IsDestroyed, this);
        ObjectDisposedException.ThrowIf(parent.IsDestroyed, parent);
        if (parent.IsIn(this)) throw new InvalidOperationException($"{Name} can't move into itself");

        UIRect.Placement? place = keepPlace ? Rect.Now : null;
        var former = Parent;
        if (former != null) former.children = Without(former.children, this);
        if (former is { IsDrawn: true }) Engine.RedrawChanges();
        Parent = parent;
        parent.children = [.. parent.children, this];
        Rect.ParentChanged(place);
        SettleActivity();
        former?.ChildrenChanged();
        parent.ChildrenChanged();
    }

    /// <summary>Takes the object and all below it out of the scene at once.</summary>
    public void Destroy()
    {
        if (IsDestroyed) return;
        if (Parent != null) Parent.children = Without(Parent.children, this);
        var gone = Engine.BorrowList();
        MarkDestroyed(gone);
        foreach (var component in gone) component.Leave();
        foreach (var component in gone) component.Settle();
        foreach (var component in gone) component.Tell(Hooks.OnDestroy);
        Engine.ReturnList(gone);
        var former = Parent;
        Empty();
        Engine.RedrawChanges();
        former?.ChildrenChanged();
    }

    /// <summary>Lets the object live on when the scene changes. It moves to the root if it isn't there.</summary>
    public void KeepAcrossScenes()
    {
        SetParent(null, keepPlace: true);
        IsKeptAcrossScenes = true;
    }

    /// <summary>Adds a new component. On an active object it wakes at once.</summary>
    public T Add<T>() where T : Component, new() => Add(new T());

    /// <summary>The first component of a class on this object, which is added if there is none.</summary>
    public T GetOrAdd<T>() where T : Component, new() => Get<T>() ?? Add<T>();

    /// <summary>Adds a component that was made before.</summary>
    public T Add<T>(T component) where T : Component
    {
        ObjectDisposedException.ThrowIf(IsDestroyed, this);
        component.AttachTo(this);
        components = [.. components, component];
        if ((component.Hooks & Hooks.OnAttach) != 0) Assemble(component);
        component.Wake();
        component.Settle();
        component.LooksDifferent();
        return component;
    }

    /// <summary>Adds a graphic that is drawn behind those that the object has.</summary>
    public void AddBehind(Graphic graphic)
    {
        Add(graphic);
        components = [graphic, .. Without<Component>(components, graphic)];
    }

    /// <summary>The first component of a class or interface on this object.</summary>
    public T? Get<T>() where T : class
    {
        foreach (var component in components)
            if (component is T found && !component.IsDestroyed) return found;
        return null;
    }

    /// <summary>The first component of a class or interface on this object or below it.</summary>
    public T? InChildren<T>(bool withInactive = false) where T : class
    {
        if (!withInactive && !ActiveInHierarchy) return null;
        if (Get<T>() is { } own) return own;
        foreach (var child in children)
            if (child.InChildren<T>(withInactive) is { } found) return found;
        return null;
    }

    /// <summary>All components of a class or interface on this object and below it, parents first.</summary>
    public IEnumerable<T> AllInChildren<T>(bool withInactive = false) where T : class
    {
        var found = new List<T>();
        CollectBelow(found, withInactive);
        return found;
    }

    /// <summary>The nearest component of a class or interface on this object or above it.</summary>
    public T? InParents<T>() where T : class
    {
        for (var at = this; at != null; at = at.Parent)
            if (at.Get<T>() is { } found) return found;
        return null;
    }

    /// <summary>Whether it is this object or stands anywhere below it.</summary>
    public bool IsIn(SceneObject top)
    {
        var at = this;
        while (at != null && at != top) at = at.Parent;
        return at != null;
    }

    public override string ToString() => Name;

    /// <summary>The first component of a class that is enabled.</summary>
    internal T? GetEnabled<T>() where T : Component
    {
        foreach (var component in components)
            if (component is T { Enabled: true, IsDestroyed: false } found) return found;
        return null;
    }

    /// <summary>Calls a hook on the components of this object.</summary>
    internal void Tell(Hooks hook)
    {
        if (!ActiveInHierarchy || IsDestroyed) return;
        foreach (var component in components)
            if (!component.IsDestroyed) component.Tell(hook);
    }

    /// <summary>Calls a hook on all active components from here down, parents first.</summary>
    internal void TellAll(Hooks hook)
    {
        Tell(hook);
        foreach (var child in children) child.TellAll(hook);
    }

    /// <summary>Has all from here down drawn anew.</summary>
    internal void LooksDifferent()
    {
        IsDamaged = true;
        if (IsDrawn) Engine.RedrawChanges();
    }

    internal void Forget(Component component) => components = Without(components, component);

    static T[] Without<T>(T[] items, T item) where T : class
    {
        var index = Array.IndexOf(items, item);
        return index < 0 ? items : [.. items.AsSpan(0, index), .. items.AsSpan(index + 1)];
    }

    void Collect<T>(List<T> found) where T : class
    {
        foreach (var component in components)
            if (component is T match && !component.IsDestroyed) found.Add(match);
    }

    void CollectBelow<T>(List<T> found, bool withInactive) where T : class
    {
        if (!withInactive && !ActiveInHierarchy) return;
        Collect(found);
        foreach (var child in children) child.CollectBelow(found, withInactive);
    }

    /// <summary>Lets a new component make its children. All of them are awake before any is enabled.</summary>
    void Assemble(Component component)
    {
        var wasAssembling = isAssembling;
        isAssembling = true;
        component.Call(Hooks.OnAttach);
        isAssembling = wasAssembling;
        if (!ActiveInHierarchy || isAssembling) return;
        var touched = Engine.BorrowList();
        touched.Add(component);
        foreach (var child in children)
            if (child is { ActiveSelf: true, ActiveInHierarchy: false }) child.SpreadActivity(true, touched);
        foreach (var made in touched) made.Wake();
        foreach (var made in touched) made.Settle();
        Engine.ReturnList(touched);
    }

    void MoveChild(SceneObject child, int index)
    {
        var former = Array.IndexOf(children, child);
        index = Math.Clamp(index, 0, children.Length - 1);
        if (index == former) return;
        var others = Without(children, child);
        children = [.. others.AsSpan(0, index), child, .. others.AsSpan(index)];
        child.LooksDifferent();
        ChildrenChanged();
    }

    void ChildrenChanged()
    {
        Engine.Stage.ChildrenChanged(this);
        Tell(Hooks.OnChildrenChanged);
    }

    /// <summary>Brings the subtree in line with what is active above it: first all states, then the hooks.</summary>
    void SettleActivity()
    {
        var active = ActiveSelf && Parent is null or { ActiveInHierarchy: true, isAssembling: false };
        if (active == ActiveInHierarchy) return;
        var touched = Engine.BorrowList();
        SpreadActivity(active, touched);
        foreach (var component in touched)
            if (active) component.Wake();
            else component.Leave();
        foreach (var component in touched) component.Settle();
        Engine.ReturnList(touched);
    }

    void SpreadActivity(bool active, List<Component> touched)
    {
        ActiveInHierarchy = active;
        touched.AddRange(components);
        foreach (var child in children)
        {
            if (child.ActiveSelf) child.SpreadActivity(active, touched);
            else if (active && child.Lingers) child.Lingers = false; // it was leaving with this object, which is back
        }
    }

    void MarkDestroyed(List<Component> gone)
    {
        IsDestroyed = true;
        ActiveInHierarchy = false;
        foreach (var component in components)
        {
            if (component.IsDestroyed) continue;
            component.MarkDestroyed();
            gone.Add(component);
        }
        foreach (var child in children) child.MarkDestroyed(gone);
    }

    void Empty()
    {
        foreach (var child in children) child.Empty();
        Parent = null;
        children = [];
        components = [];
    }
}
