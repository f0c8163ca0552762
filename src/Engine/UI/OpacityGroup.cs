namespace Tarvo.Engine.UI;

/// <summary>Fades, disables or opens to the pointer everything from its object down, as one.</summary>
public sealed class OpacityGroup : Component
{
    /// <summary>From 0, not seen, to 1. What can't be seen is still hit.</summary>
    public float Alpha { get; set => Change(ref field, Math.Clamp(value, 0, 1)); } = 1;

    /// <summary>Whether the widgets below react.</summary>
    public bool Interactable
    {
        get;
        set
        {
            if (Change(ref field, value)) TellControls();
        }
    } = true;

    /// <summary>Whether the pointer meets what is below or goes through it.</summary>
    public bool BlocksHits { get; set => Change(ref field, value); } = true;

    protected override void OnEnable() => TellControls();

    protected override void OnDisable() => TellControls();

    void TellControls()
    {
        if (!Object.IsAlive()) return;
        foreach (var control in Object.AllInChildren<Control>()) control.CheckUse();
    }

    /// <summary>What all groups from an object upwards say together.</summary>
    public static (float Alpha, bool Interactable, bool BlocksHits) Above(SceneObject? from)
    {
        (float Alpha, bool Interactable, bool BlocksHits) all = (1, true, true);
        for (; from != null; from = from.Parent)
            foreach (var component in from.ComponentArray)
                if (component is OpacityGroup { Enabled: true } group)
                    all = (all.Alpha * group.Alpha, all.Interactable && group.Interactable, all.BlocksHits && group.BlocksHits);
        return all;
    }
}
