/*
 * Turns the hooks of a component into lines such as "a.update" in a list given by the creator, so
 * that probes sharing one list show the order of hooks across objects.
 */
using Tarvo.Engine;

namespace Tarvo.Tests.Engine;

/// <summary>Writes down which hooks it hears, and can do something in one of them, once.</summary>
sealed class Probe(List<string> heard) : Component
{
    readonly Dictionary<string, Action> reactions = [];

    public Probe On(string hook, Action reaction)
    {
        reactions[hook] = reaction;
        return this;
    }

    protected override void OnWake() => Hear("wake");
    protected override void OnEnable() => Hear("enable");
    protected override void OnStart() => Hear("start");
    protected override void OnFixedUpdate() => Hear("fixed");
    protected override void OnUpdate() => Hear("update");
    protected override void OnLateUpdate() => Hear("late");
    protected override void OnDisable() => Hear("disable");
    protected override void OnDestroy() => Hear("destroy");
    protected override void OnChildrenChanged() => Hear("children");
    protected override void OnFocus(bool hasFocus) => Hear("focus");
    protected override void OnPause(bool isPaused) => Hear("pause");
    protected override void OnQuit() => Hear("quit");

    /// <summary>
    /// Writes first, so that what the reaction sets off is listed behind its cause. The reaction is
    /// taken out before it runs, or hiding and showing the object in its disable hook would call it
    /// again without end.
    /// </summary>
    void Hear(string hook)
    {
        heard.Add($"{Object}.{hook}");
        if (reactions.Remove(hook, out var reaction)) reaction();
    }
}
