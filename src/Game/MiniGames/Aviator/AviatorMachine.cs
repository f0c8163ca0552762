using Tarvo.Game.Rewards;

namespace Tarvo.Game.MiniGames.Aviator;

/// <summary>
/// The flight and its multiplier. All of it follows from the real time since take-off,
/// so a flight goes on at the right place after the program has stood still.
/// </summary>
public sealed class AviatorMachine(Gradient air) : BaseMiniGameWithState
{
    AviatorSky sky = null!;
    Label multiplierText = null!, flewAway = null!;
    Particles confetti = null!;
    AviatorFlyingConfig? flight;
    double startedAt;

    public event Action? OnFlightStart, OnFlightComplete;

    /// <summary>Until the plane is back on the runway.</summary>
    public bool IsFlying => flight != null;

    public bool HasFlownAway { get; private set; }

    /// <summary>Whether the flight can still be left. The picture follows only at the end of the frame.</summary>
    public bool IsUnderway => FlightTime < flight?.TotalFlyDuration;

    /// <summary>Seconds since take-off.</summary>
    public float FlightTime => (float)(Engine.Time.Real - startedAt);

    float Multiplier => flight?.CalculateMultiplier(FlightTime) ?? 0;

    public string MultiplierTextAfter(float flightTime) =>
        string.Create(Localization.Numbers, $"{flight?.CalculateMultiplier(flightTime) ?? 0:F2}x");

    public void Fly(AviatorFlyingConfig config)
    {
        if (IsFlying) return;
        (flight, startedAt) = (config, Engine.Time.Real);
        OnFlightStart?.Invoke();
    }

    public void Celebrate() => confetti.Burst(multiplierText.Rect.WorldPosition, 70);

    protected override Part[] Build() =>
    [
        Panel(new Plate(air, AviatorSky.Corner, light: 0.3f).Whole).Fill(),
        sky = New<AviatorSky>("Sky").Fill(),
        flewAway = Title(T("AVIATOR.FLEW_AWAY"), 54, align: TextAlign.Center).Over(SoftShadow).AtCenter(0, -170, 700, 70),
        multiplierText = Title("", 150, align: TextAlign.Center).Over(DeepShadow).AtCenter(0, -50, 700, 190),
        confetti = Splendor.Fountain(Showers.Confetti),
    ];

    protected override void OnEnable() => Land();

    // A player who has cashed out may change the tab in mid-flight, and the play must count all the same.
    protected override void OnDisable()
    {
        if (!IsFlying) return;
        flight = null;
        CompleteGame();
    }

    protected override void OnUpdate()
    {
        if (flight is not { TotalFlyDuration: var duration }) return;
        sky.Show(FlightTime, flight);
        if (flight.EndMultiplier > 0) ShowMultiplier();
        if (FlightTime >= duration && !HasFlownAway) FlyAway();
        if (FlightTime < duration + Math.Max(flight.FlyAwayDuration, flight.CompletionDelay)) return;
        Land();
        CompleteGame();
    }

    void ShowMultiplier()
    {
        Span<char> text = stackalloc char[64];
        if (!text.TryWrite(Localization.Numbers, $"{Multiplier:F2}x", out var length)) return;
        if (!text[..length].SequenceEqual(multiplierText.Text)) multiplierText.Text = text[..length].ToString();
    }

    void FlyAway()
    {
        (HasFlownAway, multiplierText.Tint) = (true, Palette.Loss);
        flewAway.Object.SetActive(flight!.EndMultiplier > 0); // a refused play has lost nothing
        multiplierText.Rect.PunchScale(new(0.15f), 0.3, swings: 2);
        OnFlightComplete?.Invoke();
    }

    void Land()
    {
        (flight, HasFlownAway, multiplierText.Text, multiplierText.Tint) = (null, false, "", Color.White);
        flewAway.Object.SetActive(false);
        sky.Land();
    }
}
