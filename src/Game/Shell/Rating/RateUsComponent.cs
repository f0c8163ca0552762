using Tarvo.Game.Settings;

namespace Tarvo.Game.Shell.Rating;

/// <summary>Takes one to five stars and a message, once. A good rating also leads to the game's page in its store.</summary>
/// <param name="place">Where the player is asked.</param>
public sealed partial class RateUsComponent(string place) : BaseTarvoMonoBehaviour
{
    /// <summary>The database id of the player who has rated here last. The next one on this computer is asked too.</summary>
    int raterId;
    bool isRateOnStoreInProgress;

    /// <summary>A lost connection closes the form. What was begun is there when it opens again.</summary>
    bool isCutOff;

    protected override void OnEnable()
    {
        NativeUtilsFactory.PrepareReview();
        Listen(ServerChannels.OnConnectionLost, () => isCutOff = true);
        if (!isCutOff) (stars.Value, message.Text) = (0, "");
        isCutOff = isRateOnStoreInProgress = false;
        ShowForm(Account.DbId != raterId);
        RateSettingsViewModel.NoteAsked();
        AnalyticFactory.RateUsShowed(place);
    }

    protected override void OnDisable() => AutoLbClose(false);

    protected override void OnFocus(bool hasFocus)
    {
        if (!hasFocus || !isRateOnStoreInProgress) return;
        isRateOnStoreInProgress = false;
        InGameNotification.AddWithLocalization("RATE_US_THANKS", NotificationIconType.Regular);
    }

    void OnRateBtnClicked()
    {
        if (!ConnectionManager.IsConnectedLobby)
        {
            InGameNotification.Tell("NOT_CONNECTED");
            return;
        }
        AutoLbClose(true);
        raterId = Account.DbId;
        ShowForm(false);
        AudioManager.Play(SOUNDS.SOFT_CHIMES);
        new RateUsRequest(stars.Value, place, message.Text).Send();
        AnalyticFactory.RateUsClicked(place, stars.Value);
        if (stars.Value < OnlineSettings.AppConfigs.RateSettings.MinRate || !GameConfigs.Instance.HasStore) return;
        NativeUtilsFactory.OpenReview(GameConfigs.Instance.AppUrl);
        isRateOnStoreInProgress = true;
    }
}
