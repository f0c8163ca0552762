using Tarvo.Game.Settings;

namespace Tarvo.Game.Shell.Rating;

/// <summary>Takes one to five stars and a message, once. A good rating also leads to the game's page in its store.</summary>
/// <param name="place">Where the player is asked.</param>
public sealed partial class RateUsComponent(string place) : BaseTarvoMonoBehaviour
{
    int rateValue;
    bool isRateOnStoreInProgress;

    protected override void OnEnable()
    {
        NativeUtilsFactory.PrepareReview();
        ChangeRate(0);
        message.Text = "";
        isRateOnStoreInProgress = false;
        AnalyticFactory.RateUsShowed(place);
    }

    protected override void OnDisable() => AutoLbClose(false);

    protected override void OnFocus(bool hasFocus)
    {
        if (!hasFocus || !isRateOnStoreInProgress) return;
        isRateOnStoreInProgress = false;
        InGameNotification.AddWithLocalization("RATE_US_THANKS", NotificationIconType.Regular);
    }

    void ChangeRate(int rate)
    {
        rateValue = rate;
        send.Interactable = rate > 0;
        verdict.Words = T($"RATE_US.STARS_{rate}");
        for (var i = 0; i < stars.Length; i++) Light(stars[i], isLit: i < rate, delay: 0.04 * i);
    }

    void OnRateBtnClicked()
    {
        if (!ConnectionManager.IsConnectedLobby)
        {
            InGameNotification.AddWithLocalization("NOT_CONNECTED", NotificationIconType.Regular);
            return;
        }
        AutoLbClose(true);
        form.Object.SetActive(false);
        thanks.Object.SetActive(true);
        AudioManager.Play(SOUNDS.SOFT_CHIMES);
        new RateUsRequest(rateValue, place, message.Text).Send();
        AnalyticFactory.RateUsClicked(place, rateValue);
        if (rateValue < OnlineSettings.AppConfigs.RateSettings.MinRate) return;
        NativeUtilsFactory.OpenReview(GameConfigs.Instance.AppUrl);
        isRateOnStoreInProgress = true;
    }
}
