namespace Tarvo.Game.Foundation;

/// <summary>Runs routines for objects that stand in no scene.</summary>
public sealed class ExternalCoroutine : Component
{
    /// <summary>Starts the routine in place of the one that the caller's variable holds.</summary>
    public void StartRoutine(IEnumerator<Wait> routine, ref Routine? handle)
    {
        StopRoutine(handle);
        handle = StartRoutine(routine);
    }
}
