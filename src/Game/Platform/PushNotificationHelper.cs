using Tarvo.Game.Platform.Push;

namespace Tarvo.Game.Platform;

/// <summary>Registers the push token with the game server until it confirms, and keeps the data of the last push message.</summary>
public sealed class PushNotificationHelper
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
        var isUpdateRequired = LastPushTokenUpdate + OneWeekTicks < Now || PushToken == "" || !IsRegistered;
        FirebaseInitializer.WhenAvailable(() => ServiceHost.Run(Initialize(isUpdateRequired)));
    }

    public static PushNotificationHelper Instance => instance.Value;

    /// <summary>The data of the last message. The lobby runs its action and clears it.</summary>
    public ActionLink? AdditionalData { get; set; }
    public bool HasActionData => AdditionalData?.Has("evt") == true;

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

    IEnumerator<Wait> Initialize(bool isUpdateRequired)
    {
        if (isUpdateRequired)
        {
            yield return Wait.For(service.RequestPermissionAsync());
            service.TokenReceived += OnTokenReceived;
        }
        service.MessageReceived += data => OnPushReceived.Execute(AdditionalData = data);
    }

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
        PlatformChannels.OnSetResultPushRegistration.RemoveListener(OnSetResultPushRegistration);
        service.TokenReceived -= OnTokenReceived;
        IsRegistered = true;
    }
}
