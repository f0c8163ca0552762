namespace Tarvo.Game.Foundation;

public static class Delays
{
    /// <summary>A routine of one wait and one action. Like any routine it ends when its owner's object is deactivated.</summary>
    public static Routine StartAfter(this Component owner, Wait wait, Action action) => owner.StartRoutine(Then(wait, action));

    static IEnumerator<Wait> Then(Wait wait, Action action)
    {
        yield return wait;
        action();
    }
}
