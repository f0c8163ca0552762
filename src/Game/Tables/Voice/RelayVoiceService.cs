/*
 * Carries voice over messages to the game server: requests are sent, and answers come in on the
 * channels that OnEnable listens to. A login runs until EndLogin or Logout settles it. A stay in a
 * channel lasts from Join to Disconnect, which clears channel, participants and recording
 * together. The server's roster says who takes part, and the player's own entry in it steers the
 * microphone in OnUpdate.
 */
namespace Tarvo.Game.Tables.Voice;

/// <summary>Voice through the relay of the game server.</summary>
sealed class RelayVoiceService : Component, IVoiceService
{
    const double LoginSeconds = 10;
    const int MostDecibels = 20;

    readonly List<VoiceParticipant> participants = [];
    VoiceParticipant? self;
    Routine? loginLimit;
    string account = "";

    public event Action? LoggedIn;
    public event Action<string>? LoginFailed, JoinFailed;

    public VoiceLoginState LoginState
    {
        get;
        private set
        {
            field = value;
            if (value != VoiceLoginState.LoggedIn) Log(value == VoiceLoginState.LoggingIn ? "Logging in" : "Logged out");
        }
    }

    public string Channel { get; private set; } = "";
    public IReadOnlyList<VoiceParticipant> Participants => participants;

    VoiceAudio Audio => field ??= new(Engine);

    public void Login(string account, string token)
    {
        (this.account, LoginState) = (account, VoiceLoginState.LoggingIn);
        // The time limit and the relay's answer both lead to EndLogin, and the first to come wins.
        loginLimit = this.StartAfter(Wait.RealSeconds(LoginSeconds), () => EndLogin("The voice relay doesn't answer"));
        new VoiceLoginRequest(token).Send();
    }

    public void Logout()
    {
        if (LoginState == VoiceLoginState.LoggedOut) return;
        StopRoutine(loginLimit);
        LoginState = VoiceLoginState.LoggedOut;
        Disconnect();
        new VoiceLogoutRequest().Send();
    }

    public void Join(string channel, string token)
    {
        // Has to come before the new channel is set, since it empties Channel. It also drops the
        // people of the old one.
        Disconnect();
        Channel = channel;
        new VoiceJoinRequest(channel, token).Send();
    }

    public void Leave()
    {
        if (Channel == "") return;
        Disconnect();
        new VoiceLeaveRequest().Send();
    }

    public void AdjustVolume(int input, int output) => (Audio.InputGain, Audio.OutputGain) = (Gain(input), Gain(output));

    protected override void OnEnable()
    {
        this.Listen(VoiceChannels.OnLogin, answer => EndLogin(answer.Error));
        this.Listen(VoiceChannels.OnJoinRefused, OnJoinRefused);
        this.Listen(VoiceChannels.OnRoster, OnRoster);
        this.Listen(VoiceChannels.OnFrame, OnFrame);
    }

    protected override void OnUpdate()
    {
        // A roster is kept only if it names the player, so a count above 1 means that somebody
        // else is there.
        Engine.IsLive = participants.Count > 1;
        Audio.IsRecording = self is { IsMuted: false };
        // Sends all packets that are ready in this frame; null ends the loop.
        while (Audio.IsRecording && Audio.TakePacket() is { } packet)
        {
            self!.LastSpoke = Engine.Time.Now;
            new VoiceFrameRequest(packet).Send();
        }
    }

    protected override void OnQuit() => Audio.Dispose();

    static void Log(string message) => Logger.LogInfo(message, LOG_TAGS.VOICE_CHAT);

    /// <summary>
    /// Turns decibels into a factor for the samples: 0 gives 1, 20 gives 10, and -20 gives 0.1. A
    /// setting of 40 is cut to 20 first.
    /// </summary>
    static float Gain(int decibels) => MathF.Pow(10, Math.Clamp(decibels, -MostDecibels, MostDecibels) / 20f);

    void EndLogin(string? error)
    {
        // An answer that comes after the time limit or a logout finds another state and is
        // dropped.
        if (LoginState != VoiceLoginState.LoggingIn) return;
        StopRoutine(loginLimit);
        LoginState = error == null ? VoiceLoginState.LoggedIn : VoiceLoginState.LoggedOut;
        if (error == null) LoggedIn?.Invoke();
        else LoginFailed?.Invoke(error);
    }

    void OnJoinRefused(VoiceAnswer answer)
    {
        // Comes before the event, so that its listeners already find no channel.
        Disconnect();
        JoinFailed?.Invoke(answer.Error ?? "");
    }

    void OnRoster(VoiceRoster roster)
    {
        if (roster.Channel != Channel) return;
        if (roster.Names.Contains(account)) Keep(roster.Names);
        // A list without the player ends their stay. If none has named them yet, it is about an earlier stay.
        else if (self != null) Disconnect();
    }

    void OnFrame(VoiceFrame frame)
    {
        // Drops sound from unknown or muted speakers before it is decoded.
        if (participants.Find(it => it.Name == frame.From) is not { IsMuted: false } speaker) return;
        speaker.LastSpoke = Engine.Time.Now;
        Audio.Play(speaker.Name, frame.Data);
    }

    void Disconnect()
    {
        if (Channel != "") Log($"Unsubscribing from: {Channel}");
        Channel = "";
        Keep([]);
        Audio.IsRecording = false;
    }

    /// <summary>
    /// Brings the list in line with the names. Those who stay keep their object, and with it
    /// IsMuted and LastSpoke; a new object would start out muted.
    /// </summary>
    void Keep(string[] names)
    {
        // FindAll returns a list of its own, so removing from participants doesn't disturb the
        // loop.
        foreach (var gone in participants.FindAll(it => !names.Contains(it.Name)))
        {
            Log("Participant removed");
            participants.Remove(gone);
            Audio.Forget(gone.Name);
        }
        // The filter runs name by name between the additions, so a name that comes twice is added
        // once.
        foreach (var name in names.Where(name => !participants.Exists(it => it.Name == name))) participants.Add(new(name, name == account));
        self = participants.Find(it => it.IsSelf);
    }
}
