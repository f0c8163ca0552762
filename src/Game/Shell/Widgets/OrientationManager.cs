/*
 * Both setters hand the wanted orientation to Tell, which stores nothing and only invokes that
 * property's own event.
 */
namespace Tarvo.Game.Shell.Widgets;

/// <summary>The interface is always landscape. A request for portrait is announced each time, but changes nothing.</summary>
public sealed class OrientationManager
{
    static readonly EngineLocal<OrientationManager> instance = new(() => new());

    public static OrientationManager Instance => instance.Value;

    public event Action<OrientationType>? OnPreferredOrientationChanged, OnCurrentOrientationChanged;

    public OrientationType PreferredOrientation { get => OrientationType.Landscape; set => Tell(OnPreferredOrientationChanged, value); }

    public OrientationType CurrentOrientation { get => OrientationType.Landscape; set => Tell(OnCurrentOrientationChanged, value); }

    /// <summary>
    /// Listeners must use the value they are passed: reading the property inside a handler still
    /// gives Landscape.
    /// </summary>
    static void Tell(Action<OrientationType>? listeners, OrientationType wanted)
    {
        // Landscape is already in force, so asking for it raises no event.
        if (wanted != OrientationType.Landscape) listeners?.Invoke(wanted);
    }
}
