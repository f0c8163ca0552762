using Tarvo.Game.Platform.Push;

namespace Tarvo.Game.Platform;

/// <summary>Registers the push token with the game server until it confirms, and keeps the data of the last push message.</summary>
public sealed class PushNotificationHelper : IDisposable
{
    /// <summary>16 hours and 48 minutes, whatever the name says.</summary>
    const long OneWeekTicks = 604_800_000_000;

    static readonly EngineLocal<PushNotificationHelper> instance = new(() => new());

    /// <summary>Raised after a message has become <see cref="AdditionalData"/>.</summary>
    public static readonly Channel<ActionLink> OnPushReceived = new("internal-pushreceived");

    readonly IPushService service = PlatformServices.Instance.Push;

    PushNotificationHelper()
    {
        PlatformChannels.OnSetResultPushRegistration.AddListener(OnSetResultPushRegistration);
        Initialize();
    }

    public static PushNotificationHelper Instance => instance.Value;

    /// <summary>The data of the last message. The lobby runs its action and clears it.</summary>
    public ActionLink? AdditionalData { get; set; }
    public bool HasActionData => AdditionalData?.Has("evt") == true;

    /// <summary>Whether the service has to be asked for the token again.</summary>
    public static bool IsUpdateRequiredForPushToken =>
        LastPushTokenUpdate + OneWeekTicks < Now || PushToken == "" || !IsRegistered;

    static long Now => GameEngine.Current.Time.UtcNow.Ticks;
    static string PushToken => PlayerPrefsUtils.GetValue(PlayerPrefKeys.PushToken, "");
    static long LastPushTokenUpdate => PlayerPrefsUtils.GetValue(PlayerPrefKeys.PushNotificationLastToken, 0L);

    static bool IsRegistered
    {
        get => PlayerPrefsUtils.GetValue(PlayerPrefKeys.PushTokenRegistered, false);
        set => PlayerPrefsUtils.SetValue(PlayerPrefKeys.PushTokenRegistered, value);
    }

    /// <summary>For <c>Instance.Touch()</c>: starts it.</summary>
    public void Touch() { }

    public void Initialize() => Initialize(IsUpdateRequiredForPushToken);

    /// <summary>Listens to the service, for messages and, where that is required, for the token. Can be called again.</summary>
    public void Initialize(bool isUpdateRequiredForPushToken) =>
        FirebaseInitializer.WhenAvailable(() => ServiceHost.Run(Listen(isUpdateRequiredForPushToken)));

    /// <summary>The server's word on the token is heard no more.</summary>
    public void Dispose() => PlatformChannels.OnSetResultPushRegistration.RemoveListener(OnSetResultPushRegistration);

    IEnumerator<Wait> Listen(bool toToken)
    {
        if (toToken)
        {
            yield return Wait.For(service.RequestPermissionAsync());
            service.TokenReceived -= OnTokenReceived;
            service.TokenReceived += OnTokenReceived;
        }
        service.MessageReceived -= OnMessageReceived;
        service.MessageReceived += OnMessageReceived;
    }

    void OnMessageReceived(ActionLink data) => OnPushReceived.Execute(AdditionalData = data);

    void OnTokenReceived(string token)
    {
        PlayerPrefsUtils.SetValue(PlayerPrefKeys.PushNotificationLastToken, Now);
        if (token != PushToken)
        {
            IsRegistered = false;
            PlayerPrefsUtils.SetValue(PlayerPrefKeys.PushToken, token);
            AnalyticFactory.SetPushToken(token);
        }
        if (token != "" && !IsRegistered) new SetPushRegistrationIdRequest(token).Send();
    }

    void OnSetResultPushRegistration(ServerResponse _)
    {
        Dispose();
        service.TokenReceived -= OnTokenReceived;
        IsRegistered = true;
    }
}
