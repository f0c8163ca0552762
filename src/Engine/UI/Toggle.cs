namespace Tarvo.Engine.UI;

/// <summary>Something that is on or off.</summary>
public class Toggle : Control, IPointerClick
{
    bool isOn;

    /// <summary>Told with the new value.</summary>
    public event Action<bool>? Changed;

    /// <summary>Of the toggles of a group, only one is on.</summary>
    public ToggleGroup? Group
    {
        get;
        set
        {
            if (field == value) return;
            field?.Toggles.Remove(this);
            field = value;
            field?.Toggles.Add(this);
            if (isOn) field?.TurnOffOthers(this, isTold: true);
        }
    }

    /// <summary>Setting it tells <see cref="Changed"/>. In a shown group that needs one, the last one stays on.</summary>
    public bool IsOn { get => isOn; set => Set(value, isTold: true); }

    /// <summary>Changes the value without telling <see cref="Changed"/>, also of the others in the group.</summary>
    public void SetQuietly(bool on) => Set(on, isTold: false);

    public void OnPointerClick(PointerEvent e)
    {
        if (IsUsable) IsOn = !isOn;
    }

    protected override void OnEnable()
    {
        base.OnEnable();
        Group?.Check();
    }

    internal void Set(bool on, bool isTold)
    {
        if (isOn == on || !on && IsLastOne) return;
        isOn = on;
        if (on) Group?.TurnOffOthers(this, isTold);
        TellState();
        if (isTold) Changed?.Invoke(isOn);
    }

    /// <summary>Whether its group must keep it on. What isn't shown may be cleared.</summary>
    bool IsLastOne => isOn && IsRunning && Group is { IsRunning: true, AllowsNone: false } group
        && !group.Toggles.Exists(other => other != this && other.isOn);
}

/// <summary>Keeps one of its toggles on.</summary>
public class ToggleGroup : Component
{
    /// <summary>Whether the one that is on can be turned off.</summary>
    public bool AllowsNone { get; set; }

    /// <summary>Whether none is on until somebody chooses. Otherwise the first one turns itself on.</summary>
    public bool StartsEmpty { get; init; }

    /// <summary>The toggles that still exist: one that was never shown is destroyed without telling the group.</summary>
    internal List<Toggle> Toggles
    {
        get
        {
            field.RemoveAll(static toggle => toggle.IsDestroyed);
            return field;
        }
    } = [];

    public Toggle? Selected => Toggles.Find(toggle => toggle.IsOn);

    /// <summary>Turns all off. While the group is shown and needs one, the last stays on.</summary>
    public void Clear()
    {
        foreach (var toggle in Toggles.ToArray()) toggle.IsOn = false;
    }

    /// <summary>Turns all off, also the last one, which the player can't turn off.</summary>
    public void ClearAll()
    {
        var allowedNone = AllowsNone;
        AllowsNone = true;
        Clear();
        AllowsNone = allowedNone;
    }

    protected override void OnEnable() => Check();

    internal void TurnOffOthers(Toggle chosen, bool isTold)
    {
        foreach (var toggle in Toggles.ToArray())
            if (toggle != chosen && chosen.IsOn) toggle.Set(false, isTold);
    }

    /// <summary>Turns the first one on if one is needed.</summary>
    internal void Check()
    {
        if (!IsRunning || AllowsNone || StartsEmpty || Selected != null) return;
        Toggles.Find(toggle => toggle.IsRunning)?.Set(true, isTold: true);
    }
}
