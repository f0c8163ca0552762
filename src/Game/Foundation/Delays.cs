namespace Tarvo.Game.Foundation;

public static class Delays
{
    /// <summary>A routine of one wait and one action. Like any routine it ends when its owner's object is deactivated.</summary>
    public static Routine StartAfter(this Component owner, Wait wait, Action action) => owner.StartRoutine(Then(wait, action));

    /// <summary>A routine that acts again and again, with a wait before each time.</summary>
    public static Routine StartEvery(this Component owner, Wait wait, Action action) => owner.StartRoutine(Repeat(wait, action));

    static IEnumerator<Wait> Repeat(Wait wait, Action action)
    {
        while (true)
        {
            yield return wait;
            action();
        }
    }

    static IEnumerator<Wait> Then(Wait wait, Action action)
    {
        yield return wait;
        action();
    }
}
