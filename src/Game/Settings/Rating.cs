namespace Tarvo.Game.Settings;

/// <summary>How the player is asked to rate the game: by a dialog of its own or among the news.</summary>
public sealed class RateSettingsViewModel(SFSObject o)
{
    /// <summary>Whoever closes the question is left in peace for so long.</summary>
    static readonly TimeSpan pause = TimeSpan.FromDays(30);

    readonly bool isStandalone = o.Bool("canShowStandalone", false);

    /// <summary>The place among the news.</summary>
    public readonly int Priority = o.Int("priority", 4);

    /// <summary>From so many stars on the game's page in the store opens. Six of five: never.</summary>
    public readonly int MinRate = o.Int("minRate", 6);
    public readonly bool UseNativeReviewOnAndroid = o.Bool("useNativeReviewOnAndroid", false);

    public static bool WasAskedLately
    {
        get
        {
            var age = DateUtils.CurrentUTCTimeToMillisecond - PlayerPrefsUtils.GetValue(PlayerPrefKeys.RatingAsked, 0L);
            return age >= 0 && age < pause.TotalMilliseconds; // negative when the computer's clock was put back
        }
    }

    public bool IsRatingAvailable => GameManager.Account?.CanShowRating == true;
    public bool ShowStandalone => isStandalone && IsRatingAvailable;
    public bool ShowNewsfeed => !isStandalone && IsRatingAvailable;

    public static void NoteAsked() => PlayerPrefsUtils.SetValue(PlayerPrefKeys.RatingAsked, DateUtils.CurrentUTCTimeToMillisecond);
}

/// <summary>What the player thinks of the game.</summary>
/// <param name="place">Where the player was asked.</param>
public sealed class RateUsRequest(int rate, string place, string description) : AbstractSFSZoneRequest(ServerZoneCmds.RATE_US)
{
    /// <summary>The player is thanked at once.</summary>
    public override bool MustArrive => true;

    public override SFSObject Params => new SFSObject().PutInt("result", rate).PutText("place", place).PutText("message", description);
}
