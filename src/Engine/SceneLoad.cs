namespace Tarvo.Engine;

/// <summary>A change of scene that waits for work beside the frames.</summary>
public sealed class SceneLoad
{
    readonly Task[] preparations;

    internal SceneLoad(int index, Task[] preparations) => (Index, this.preparations) = (index, preparations);

    /// <summary>From 0 to 1. Each preparation counts as one step, and building the scene as the last.</summary>
    public float Progress => IsDone ? 1 : preparations.Count(task => task.IsCompleted) / (preparations.Length + 1f);

    public bool IsDone { get; internal set; }

    internal int Index { get; }
    internal bool IsPrepared => Array.TrueForAll(preparations, task => task.IsCompleted);
}
