namespace Tarvo.Game.Tutorials;

/// <summary>One step of a tutorial.</summary>
/// <param name="NeedUserInteraction">Whether it then waits for the player.</param>
public abstract record SequenceItem(bool NeedUserInteraction)
{
    /// <summary>In seconds of game time.</summary>
    public double WaitTimeBefore { get; init; }
    public double WaitTimeAfter { get; init; }

    /// <summary>What must hold before the step runs.</summary>
    public Func<bool>? WaitTillTrue { get; init; }

    /// <summary>Which object the player has to press; none when any press will do.</summary>
    public Func<SceneObject, bool>? ExpectedCheck { get; init; }
    public Action? ActionIfExpectedCheckFails { get; init; }

    /// <summary>Whether the player has done what the step asks for, which counts as a press.</summary>
    public Func<bool>? IsDone { get; init; }

    /// <summary>An object that the player may use already. Pressing it ends the tutorial as if the rest had been read.</summary>
    public Func<SceneObject, bool>? Shortcut { get; init; }

    public abstract void Execute();
}

/// <summary>Does something.</summary>
public sealed record SequenceItemAction(Action Action, bool NeedUserInteraction = true) : SequenceItem(NeedUserInteraction)
{
    public override void Execute() => Action();
}

/// <summary>Says something in the server's place.</summary>
public sealed record SequenceItemCommand<TModel>(Channel<TModel> Channel, TModel Command, bool NeedUserInteraction = false)
    : SequenceItem(NeedUserInteraction)
{
    public override void Execute() => Channel.Execute(Command);
}
