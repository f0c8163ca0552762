/*
 * Fixes the strings under which PlayerPrefsUtils and the storage keep small values between runs.
 * Only the string reaches the storage, so a constant may be renamed, while a changed string loses
 * sight of what players have stored. The nested classes merely group names: all strings share one
 * flat space, also with the "languageCode" of Localization, and must differ. Read a key with the
 * type it was written with, since PlayerPrefsUtils casts the cached value to the type asked for.
 */
namespace Tarvo.Game.Foundation.Storage;

/// <summary>Keys of the local storage. Their values outlive updates: a key is never renamed.</summary>
public static class PlayerPrefKeys
{
    public const string ADSettingsKey = "ad_settings";
    public const string ScratchHelper = "ScratchHelper";
    public const string FootballBetsDontAskAgain = "DONT_ASK_FOOTBALL_BETS";
    public const string OkeyTutorial = "okey_draw_info";
    /// <summary>
    /// Row 1, column 7 is stored as 107; dividing by 100 gives the row back and the remainder the
    /// column, which works only while columns stay below 100.
    /// </summary>
    public const string OkeyRack = "okey_rack_slots"; // 100 * row + column of each tile when the program was closed
    public const string VoiceChatNew = "voice_chat_new";
    public const string MicrophoneOwner = "microphone_owner"; // the account that keeps it open
    public const string LastLoginType = "lastLoginType";
    public const string LastAccount = "last_account"; // its number, once somebody has signed in
    public const string LastLoginAppVersion = "last_login_app_version";
    public const string PushNotificationLastToken = "last_push_token_update"; // when the token was last sent
    public const string PushTokenRegistered = "firebase_push_is_registered";
    public const string IOSPushPermissionRequested = "ios_push_permission_requested";
    public const string PushToken = "push_token";
    public const string AttributionSend = "adjust_attributation_send";
    public const string GooglePlaySignedInBefore = "google_play_signed_in_before";
    public const string AutoLBUserDataPrefKey = "lastShownTime";
    public const string UserLoginAgreementAccepted = "user_agreement_accepted";
    /// <summary>
    /// A test by HasKey finds it set even if the stored value is false, so it takes DeleteKey to
    /// switch it off.
    /// </summary>
    public const string AutoLoginOnStartup = "afl"; // counts by being there
    public const string KnockoutRulesShowed = "firstOpenKnockoutRules";
    public const string OfflineTotalPlayedGameCount = "OfflineTotalPlayedGameCount";
    public const string OfflineWinGameCount = "OfflineWinGameCount";
    public const string OfflineChoices = "offline_choices"; // of the settings
    public const string AlreadyShowedMissionPlayerPrefKey = "already_showed_missions";
    public const string MissionsLastTab = "missions_last_tab";
    public const string NewGiftsSeen = "GIFTS.SEEN";
    public const string LastReadVersion = "last_read_version"; // of the version history
    /// <summary>
    /// Needs a long: an int of milliseconds ends at 2,147,483,647, not 25 days after the epoch.
    /// </summary>
    public const string RatingAsked = "rating_asked"; // when, in epoch milliseconds
    public const string ActiveTheme = "theme";
    public const string RecentlyAvatars = "recently_avatars";
    public const string NewTags = "new_tags";
    public const string PistiTooltipCount = "PistiTooltipCount";
    public const string PistiResponseKey = "PistiResponseKey";
    public const string ServerStatus = "at"; // the last good answer
    public const string NewKnockoutAvailableAnim = "knockoutAnimList";
    public const string LastEnteredPromoCode = "cash_out.last_entered_code";
    public const string AppleLoginCredentials = "apple_login_credentials"; // protected storage only
    public const string FacebookLoginCredentials = "facebook_login_credentials"; // protected storage only
    public const string GpgsRefreshToken = "gpgs_refresh_token";

    /// <summary>
    /// Gives each step a key of its own, so that steps are stored apart: step 2 has
    /// "rewarded_slot_onboarding_2". Another prefix would lose the values of all steps.
    /// </summary>
    public static string SlotOnboarding(int step) => $"rewarded_slot_onboarding_{step}";

    public static class RoomSelection
    {
        /// <summary>
        /// The cache of PlayerPrefsUtils compares keys whole, so this one does not clash with
        /// "lastBetTablePopover".
        /// </summary>
        public const string LastSelectedBetTurbo = "lastBet";
        public const string LastSelectedBetLoge = "privateRoomLastSelectedBetIndex";
        public const string LastSelectedFinishIndex = "privateRoomLastSelectedFinishIndex";
        public const string LastPrivateTableTarget = "lastTargetTablePopover";
        public const string LastBetTablePopover = "lastBetTablePopover";
    }

    public static class CardPack
    {
        public const string LastSelectedPack = "lastSelectedCardPack";
        public const string LastSelectedTilePack = "lastSelectedTilePack";
        public const string LastFreePack = "lastFreeCardPack";
        public const string LastFreeTilePack = "lastFreeTilePack";
        public const string ForcedDefaultCardPack = "forcedDefaultCardPack";
    }
}
