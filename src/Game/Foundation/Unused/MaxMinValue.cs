namespace Tarvo.Game.Foundation.Unused;

public readonly record struct MaxMinValue(float Max, float Min)
{
    public float GetValue(float value) => value > Max ? Max : value < Min ? Min : value;
    public bool DoesValueInsideMaxAndMinValue(float value) => Min <= value && value <= Max;
    public float GetRandomValue() => Min + GameEngine.Current.Random.NextSingle() * (Max - Min);

    /// <summary>A whole number; the largest is left out.</summary>
    public int GetRandomIntValue() => GameEngine.Current.Random.Next((int)Min, (int)Max);

    public override string ToString() => $"Max:{Max},Min{Min}";
}
