namespace Tarvo.Game.MiniGames.Aviator;

/// <summary>A flight as the server has decided it. Times are seconds.</summary>
public sealed record AviatorFlyingConfig(float EndMultiplier, float TotalFlyDuration)
{
    public const float UsualCompletionDelay = 3;

    /// <summary>By the server's numbers for them. The back easings have no overshoot, which makes them cubic.</summary>
    static readonly EaseFunction[] easings =
    [
        Ease.OutQuad, Ease.Linear,
        Ease.InSine, Ease.OutSine, Ease.InOutSine, Ease.InQuad, Ease.OutQuad, Ease.InOutQuad, Ease.InCubic, Ease.OutCubic, Ease.InOutCubic,
        Ease.InQuart, Ease.OutQuart, Ease.InOutQuart, Ease.InQuint, Ease.OutQuint, Ease.InOutQuint,
        Ease.InExpo, Ease.OutExpo, Ease.InOutExpo,
        Ease.InCirc, Ease.OutCirc, Ease.InOutCirc, Ease.InElastic, Ease.OutElastic, Ease.InOutElastic,
        Ease.InCubic, Ease.OutCubic, Ease.InOutCubic, Ease.InBounce, Ease.OutBounce, Ease.InOutBounce,
    ];

    public float StartMultiplier { get; init; } = 1;
    public int EaseType { get; init; } = 1;
    public float TakeOffDuration { get; init; } = 7;
    public float GlideDuration { get; init; } = 3;
    public float FlyAwayDuration { get; init; } = 1;

    /// <summary>How long the result stays, counted from the end of the flight.</summary>
    public float CompletionDelay { get; init; } = UsualCompletionDelay;

    public float CalculateMultiplier(float flightTime)
    {
        if (flightTime >= TotalFlyDuration) return EndMultiplier;
        var ease = easings.ElementAtOrDefault(EaseType) ?? Ease.Linear;
        return StartMultiplier + ease(Math.Max(0, flightTime) / TotalFlyDuration) * (EndMultiplier - StartMultiplier);
    }
}
