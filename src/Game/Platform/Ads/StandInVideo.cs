/*
 * Shows one tip for a fixed time and then tells the caller through onClosed whether that time was
 * seen out. Play opens the overlay, OnEnable starts CountDown, and CountDown sets isWatched and
 * unlocks the ways out. Dismiss and Abandon both end in Close, which passes on the result.
 */
namespace Tarvo.Game.Platform.Ads;

/// <summary>Stands in for a video ad with a tip on the games and a countdown.</summary>
public sealed partial class StandInVideo : ServiceOverlay
{
    /// <summary>No shorter: the request that claims a video's reward is sent at most every ten seconds.</summary>
    public const int RewardedSeconds = 10;
    const int InterstitialSeconds = 2;

    static readonly (string Key, GAME_TYPES Game)[] tips =
    [
        ("BIDDING", GAME_TYPES.BIDDING), ("OKEY", GAME_TYPES.OKEY_CLASSIC), ("PAIRED", GAME_TYPES.PAIRED),
        ("OKEY_101", GAME_TYPES.OKEY_101), ("SPADES", GAME_TYPES.SPADES), ("SOLO", GAME_TYPES.SOLO),
        ("OKEY_PAIRS", GAME_TYPES.OKEY_CLASSIC), ("DISCARD", GAME_TYPES.DISCARD),
    ];

    readonly bool isRewarded;
    readonly Action<bool> onClosed;
    readonly (string Key, GAME_TYPES Game) tip;
    bool isWatched;

    /// <summary>
    /// The stored count picks the tip, so tips rotate across runs: a count of 9 gives 9 % 8 = 1,
    /// the OKEY tip. It goes up on creation, even if the video is then abandoned.
    /// </summary>
    StandInVideo(bool isRewarded, Action<bool> onClosed)
    {
        const string shownKey = "stand_in_videos";
        var shown = PlayerPrefsUtils.GetValue(shownKey, 0);
        PlayerPrefsUtils.SetValue(shownKey, shown + 1);
        (this.isRewarded, this.onClosed, tip) = (isRewarded, onClosed, tips[shown % tips.Length]);
    }

    /// <param name="onClosed">Told whether it ran to its end.</param>
    internal static void Play(bool isRewarded, Action<bool> onClosed) => new StandInVideo(isRewarded, onClosed).Open();

    protected override void OnEnable() => StartRoutine(CountDown(isRewarded ? RewardedSeconds : InterstitialSeconds));

    protected override void OnUpdate()
    {
        if (isWatched && Engine.Keyboard.WasPressed(Key.Enter)) Dismiss();
    }

    protected override void Dismiss()
    {
        // An unfinished interstitial ignores this, while an unfinished rewarded video closes and
        // reports false.
        if (isRewarded || isWatched) Close(() => onClosed(isWatched));
    }

    /// <summary>
    /// Reports false even after the countdown has ended, so an abandoned video earns nothing.
    /// </summary>
    protected override void Abandon() => Close(() => onClosed(false));

    IEnumerator<Wait> CountDown(int seconds)
    {
        Tween.To(() => progress.Fill, share => progress.Fill = share, 1, seconds).Ease(Ease.Linear).For(progress);
        // For 2 seconds the label reads 2, then 1, while the tween above fills the bar over the
        // same time.
        for (var left = seconds; left > 0; left--)
        {
            countdown.Words = T(isRewarded ? "STAND_IN_VIDEO.REWARD_IN" : "STAND_IN_VIDEO.CONTINUE_IN", left);
            yield return Wait.RealSeconds(1);
        }
        isWatched = true;
        waiting.Object.SetActive(false);
        finish.Object.SetActive(true);
        close.Object.SetActive(true);
    }
}
