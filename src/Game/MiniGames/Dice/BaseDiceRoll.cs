namespace Tarvo.Game.MiniGames.Dice;

/// <summary>Shows a roll that ends on the faces that the server drew.</summary>
public abstract class BaseDiceRoll : View
{
    public const int DiceCount = 2, Faces = 6;

    public event Action? OnRollCompleted;

    /// <summary>Seconds until the last die lies still.</summary>
    protected float RollTime { get; private set; }

    /// <summary>By how many seconds one die stops before the next.</summary>
    protected float GapBetweenDices { get; private set; }

    public static bool CanRoll(IReadOnlyList<int> values) => values.Count == DiceCount && values.All(value => value is >= 1 and <= Faces);

    public void SetAnimationTime(float rollTime, float gapBetweenDices) => (RollTime, GapBetweenDices) = (rollTime, gapBetweenDices);

    /// <summary>A roll that is still under way is dropped and never completes.</summary>
    public abstract void Roll(IReadOnlyList<int> values);

    protected void CompleteRoll() => OnRollCompleted?.Invoke();
}
