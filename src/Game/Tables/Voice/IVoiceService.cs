namespace Tarvo.Game.Tables.Voice;

public enum VoiceLoginState { LoggedOut, LoggedIn, LoggingIn }

/// <summary>Somebody in the voice channel.</summary>
/// <param name="name">The database id, as the room's users are named too.</param>
public sealed class VoiceParticipant(string name, bool isSelf)
{
    public string Name => name;
    public bool IsSelf => isSelf;

    /// <summary>Another player isn't heard here, or the own microphone is closed. True until a seat shows the participant.</summary>
    public bool IsMuted { get; set; } = true;

    /// <summary>When the last words came, in the engine's unscaled seconds.</summary>
    public double LastSpoke { get; set; } = double.NegativeInfinity;
}

/// <summary>What the game needs of a voice service: a login, and one channel at a time.</summary>
public interface IVoiceService
{
    event Action? LoggedIn;

    /// <summary>With the service's reason.</summary>
    event Action<string>? LoginFailed, JoinFailed;

    VoiceLoginState LoginState { get; }

    /// <summary>The channel that is joined or being joined; empty for none.</summary>
    string Channel { get; }

    IReadOnlyList<VoiceParticipant> Participants { get; }

    void Login(string account, string token);
    void Logout();
    void Join(string channel, string token);
    void Leave();

    /// <summary>In decibels; 0 changes nothing.</summary>
    void AdjustVolume(int input, int output);
}
