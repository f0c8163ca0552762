namespace Tarvo.Game.Tutorials;

/// <summary>One step of a tutorial. Waits are seconds of game time.</summary>
/// <param name="ExpectedCheck">Which object the player has to press; none when any press will do.</param>
/// <param name="WaitTillTrue">What must hold before the step runs.</param>
public abstract record SequenceItem(
    double WaitTimeBefore, double WaitTimeAfter, bool NeedUserInteraction,
    Func<SceneObject, bool>? ExpectedCheck, Func<bool>? WaitTillTrue, Action? ActionIfExpectedCheckFails)
{
    /// <summary>What already does its job when it is pressed. That ends the tutorial as if the rest had been read.</summary>
    public Func<SceneObject, bool>? Shortcut { get; init; }

    public abstract void Execute();
}

/// <summary>Does something, and then waits for the player unless told not to.</summary>
public sealed record SequenceItemAction : SequenceItem
{
    readonly Action action;

    public SequenceItemAction(
        Action action, double waitTimeBefore = 0, double waitTimeAfter = 0, bool needUserInteraction = true,
        Func<SceneObject, bool>? expectedCheck = null, Func<bool>? waitTillTrue = null, Action? actionIfExpectedCheckFails = null)
        : base(waitTimeBefore, waitTimeAfter, needUserInteraction, expectedCheck, waitTillTrue, actionIfExpectedCheckFails) =>
        this.action = action;

    public override void Execute() => action();
}

/// <summary>Says something in the server's place, and waits for the player only when told to.</summary>
public sealed record SequenceItemCommand<TModel> : SequenceItem
{
    readonly Channel<TModel> channel;
    readonly TModel command;

    public SequenceItemCommand(
        Channel<TModel> channel, TModel command, double waitTimeBefore = 0, double waitTimeAfter = 0, bool needUserInteraction = false,
        Func<SceneObject, bool>? expectedCheck = null, Func<bool>? waitTillTrue = null, Action? actionIfExpectedCheckFails = null)
        : base(waitTimeBefore, waitTimeAfter, needUserInteraction, expectedCheck, waitTillTrue, actionIfExpectedCheckFails) =>
        (this.channel, this.command) = (channel, command);

    public override void Execute() => channel.Execute(command);
}
