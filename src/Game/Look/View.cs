namespace Tarvo.Game.Look;

/// <summary>A part of the interface in two files: one says what it does, the other (Layout) what it is made of.</summary>
public abstract class View : Component
{
    /// <summary>Makes what it shows, from back to front. Runs once, before <see cref="Component.OnStart"/>.</summary>
    protected abstract Part[] Build();

    protected override void OnWake()
    {
        foreach (var part in Build()) part.Object?.SetParent(Object);
    }
}
