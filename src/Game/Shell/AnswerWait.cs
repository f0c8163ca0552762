namespace Tarvo.Game.Shell;

/// <summary>
/// A control's wait for the server, which doesn't answer a request that it refuses, so after a while the wait ends by itself
/// and the player is told. It also ends when its object is hidden.
/// </summary>
/// <param name="show">Shows the wait, or that it is over.</param>
public sealed class AnswerWait(Action<bool>? show = null) : Component
{
    Routine? patience;

    public bool IsOn => patience != null;

    /// <summary>The toast when no answer has come; none where the screen says it in another way.</summary>
    public string? FailureKey { get; init; } = "SOMETHING_WENT_WRONG";

    /// <summary>Seconds. If a request costs something, long enough that it is surely lost before the player can send it again.</summary>
    public double Longest { get; init; } = 10;

    /// <summary>
    /// The name of the request in <see cref="AbstractSFSZoneRequest.Once"/>. With it the wait goes on for as long as the server hasn't
    /// dealt with the request: it may be paid already, and only the answer be late.
    /// </summary>
    public string? Once { get; init; }

    bool IsUnheard => ConnectionManager.LobbyPayments.IsDue(Once);

    public void Begin()
    {
        // The player may answer a dialog whose screen is hidden by now.
        if (!Object.ActiveInHierarchy) return;
        StopRoutine(patience);
        patience = this.StartAfter(Wait.RealSeconds(Longest), GiveUp);
        show?.Invoke(true);
    }

    public void End()
    {
        if (!IsOn) return;
        StopRoutine(patience);
        patience = null;
        show?.Invoke(false);
    }

    // Only the next sign-in shows what became of a request that a lost connection has swallowed.
    protected override void OnEnable()
    {
        if (Once != null) this.Listen(ServerChannels.OnConnectionLost, End);
    }

    protected override void OnDisable()
    {
        if (!GameManager.IsApplicationQuit) End();
    }

    void GiveUp()
    {
        if (IsUnheard)
        {
            patience = this.StartAfter(Wait.Until(() => !IsUnheard), GiveUp);
            return;
        }
        End();
        if (FailureKey != null) InGameNotification.Tell(FailureKey);
    }
}
