/*
 * Reports the player's steps through sign-in, lobby, tables, store, mini-games and ads as named
 * events. Each public method turns its arguments into an event name and key-value pairs, and Event
 * hands these through Each to the back-ends in their order of registration. Many names and values
 * are made from enum members or the caller's text, so renaming such a member or a reported button
 * changes the reports. Methods that take a chip amount choose between two event names by its sign.
 */
using Tarvo.Game.Platform.Analytics;
using static Tarvo.Game.Foundation.Utils.StringUtils;

namespace Tarvo.Game.Platform;

// Reports are built on these names and keys, the irregular ones too: none is ever changed.
partial class AnalyticFactory
{
    // Start and sign-in
    public static void VeskoLaunched() => Event("vesko_launched");
    public static void GameSceneLoading() => Event("loading_screen_started");
    /// <summary>
    /// The reason is the enum member's name in its own case, unlike the values that pass through
    /// ToLowerEnglish.
    /// </summary>
    public static void LoginError(LOGIN_ERRORS loginError) => Event("login_error", ("reason", $"{loginError}"));
    public static void IdfaPermissionEvent(bool isAllowed) => Event("idfa", ("is_allowed", isAllowed ? "yes" : "no"));
    public static void AccountLinkingEvent(string loginType) => Event("account_linking", ("link_type", loginType.ToLowerInvariant()));

    /// <summary>
    /// Without a login type the key is left out altogether, not sent as an empty value.
    /// </summary>
    public static void LoginState(LoginStates step, LOGIN_TYPES? loginType = null) =>
        Event("login_state", loginType == null ? [("step", $"{step}")] : [("step", $"{step}"), ("login_type", $"{loginType}")]);

    /// <summary>
    /// Sends two events. In login_time the login type is the key and the duration its value,
    /// rounded to one decimal: 3.27 seconds go out as 3.3.
    /// </summary>
    public static void LoginTime(LOGIN_TYPES loginType, double seconds)
    {
        Event("login", ("method", ToLowerEnglish(loginType)));
        Event("login_time", (ToLowerEnglish(loginType), Math.Round(seconds, 1)));
    }

    public static void RetryAtLogin(LOGIN_TYPES loginType, int retryCount) =>
        Event("retry_at_login", ("login_type", ToLowerEnglish(loginType)), ("amount", retryCount));

    /// <summary>
    /// Any reason but Unknown ends here without an event, so a caller can pass on each loss
    /// unchecked.
    /// </summary>
    public static void ConnectionLost(string reason)
    {
        if (reason == LossReason.Unknown) Event("unknown_connection_lost");
    }

    // Lobby
    public static void TeamButtonClicked() => Event("team_button_clicked");
    public static void SelectRoomClicked() => Event("select_room_clicked");
    public static void CreateRoomClicked() => Event("create_room_clicked");
    public static void QuickPlayClicked() => Event("quick_play_clicked");
    public static void KnockoutMenuOpened() => Event("knockout_menu_opened");
    public static void KnockoutPlayClicked() => Event("knockout_play_clicked");
    public static void MineProfileBarPhotoClicked() => Event("mine_profile_bar_photo_clicked");
    public static void MineProfileBarClicked() => Event("mine_profile_bar_clicked");
    public static void MineProfileBarPlusBtnClicked() => Event("mine_profile_bar_plus_btn_clicked");
    public static void JoinGame(JoinPath path) => Event("join_game", ("join_path", $"{path}"));
    public static void ChallengeEvent(string challengeType) => Event("challenge", ("challenge_type", challengeType));
    public static void Leaderboard(LEADERBOARD_TYPES type) => Event("leaderboard", ("leaderboard_type", ToLowerEnglish(type)));
    /// <summary>
    /// Sends the member's number, not its name, so the numeric values of AUTO_LB have to stay as
    /// they are.
    /// </summary>
    public static void AutoLbShowed(AUTO_LB autoLb) => Event("auto_lb_showed", ("reason", (int)autoLb));
    public static void RateUsShowed(string place) => Event("rate_us_showed", ("place", place));
    /// <summary>
    /// The place is itself the event name, spelled as in ButtonPlaces: a button of type buy_chips
    /// in the store gives the event store with button_type buy_chips. That is why those members are
    /// in snake case.
    /// </summary>
    public static void RegisterButtonEvent(ButtonPlaces place, string buttonType) => Event($"{place}", ("button_type", buttonType));

    // Tables and tutorials
    public static void Gift(string id) => Event("gift", ("id", id));
    public static void Emoji(string bundleName) => Event("emoji", ("bundle_name", bundleName));
    public static void VoiceLoggedIn(string menu) => Event("voice_logged_in", ("menu", menu));

    /// <summary>
    /// Any status other than ONLINE is reported as an offline game.
    /// </summary>
    public static void GameStart(GAME_STATUSES gameStatus, GAME_TYPES gameType, int playerCount) => Event(
        gameStatus == GAME_STATUSES.ONLINE ? "online_game_start" : "offline_game_start",
        ("game_type", ToLowerEnglish(gameType)), ("real_player_count", playerCount));

    public static void VoiceChat(string loginState, bool settingOpen, int voicePlayerCount) => Event(
        "voice_chat", ("voice_state", loginState), ("setting_state", settingOpen ? "on" : "off"), ("voice_player", voicePlayerCount));

    public static void RoomSelectionTutorial(GAME_TYPES gameType) =>
        Event("room_selection_tutorial", ("game_type", ToLowerEnglish(gameType)));

    /// <summary>
    /// The flag goes out as True or False, capitalised as .NET writes a bool, and not as yes and no
    /// like in idfa.
    /// </summary>
    public static void TutorialFinishMenuEvent(bool isRestart, TUTORIAL_TYPES tutorialType) =>
        Event("tutorial_finish_menu", ("is_restart", $"{isRestart}"), ("tutorial_type", ToLowerEnglish(tutorialType)));

    // Social
    public static void Share() => Event("share", ("content_type", "fb_feed"));
    public static void Avatar(string id) => Event("avatar", ("id", id));
    public static void UserSearchEvent(bool isSuccess) => Event("user_search_status", ("is_success", isSuccess ? "success" : "fail"));
    public static void BlockMuteReportEvent(string eventType) => Event("block_mute_report_event", ("event_type", eventType));

    // Store and rewards
    public static void StoreChipShowed() => Event("store_chip_showed");
    public static void StoreRewardedVideoClicked() => Event("store_rewarded_video_clicked");
    public static void VideoSeriesShowed() => Event("video_series_showed");
    public static void LevelUpMenuShowed() => Event("level_up_menu_showed");
    public static void HiddenChestShowed() => Event("hidden_chest_showed");
    public static void LuckyChestShowed() => Event("lucky_chest_showed");
    public static void LuckyChestOpened() => Event("lucky_chest_opened");
    /// <summary>
    /// This name starts with endless_, while the click and menu events of the same feature don't,
    /// so a report on all of them can't filter by one prefix.
    /// </summary>
    public static void OpportunityChainButtonShowed() => Event("endless_opportunity_chain_button_showed");
    public static void OpportunityChainButtonClicked() => Event("opportunity_chain_button_clicked");
    public static void OpportunityChainMenuShowed(string path) => Event("opportunity_chain_menu_showed", ("path", path));
    public static void OpportunityChainStepClaim(string claimType) => Event("opportunity_chain_step_claim", ("type", claimType));

    /// <summary>
    /// The amount is the change, sign included: 500 is earned with value 500, -500 is spent with
    /// value -500. Zero would count as spent.
    /// </summary>
    public static void ChipChanged(long amount) =>
        Event(amount > 0 ? "earn_virtual_currency" : "spend_virtual_currency", ("virtual_currency_name", "chip"), ("value", amount));

    // Wheels
    public static void FortuneWheelShowed() => Event("fortune_wheel_showed");
    public static void FortuneWheelSpin() => Event("fortune_wheel_spin");
    /// <summary>
    /// This name says reward where the next one says rewarded; a report that compares opened with
    /// watched needs both spellings.
    /// </summary>
    public static void FortuneWheelRewardedOpened() => Event("fortune_wheel_reward_opened");
    public static void FortuneWheelRewardedWatched() => Event("fortune_wheel_rewarded_watched");
    public static void FortuneWheelMainLobbyButtonClicked() => Event("fortune_wheel_main_lobby_button_clicked");
    public static void SpecialWheelShowed() => Event("special_wheel_showed");
    public static void SpecialWheelSpin() => Event("special_wheel_spin");
    public static void SpecialWheelMainLobbyButtonClicked() => Event("special_wheel_main_lobby_button_clicked");

    // Mini-games
    public static void SlotMachineScreenOpened() => Event("slot_machine_screen_opened");
    public static void PlinkoScreenOpened() => Event("plinko_screen_opened");
    public static void AviatorScreenOpened() => Event("aviator_screen_opened");
    /// <summary>
    /// The event name depends on the game: LUCKY gives lucky_dice_screen_opened, and
    /// DiceRollClicked builds its name the same way.
    /// </summary>
    public static void DiceScreenOpened(DiceGameType type) => Event($"{NameOf(type)}_screen_opened");
    public static void SpecialSlotSpinButtonClicked() => Event("special_slot_spin_button_clicked");
    public static void SpecialPlinkoPlayButtonClicked() => Event("special_plinko_play_button_clicked");
    public static void SpecialAviatorPlayButtonClicked() => Event("special_aviator_play_button_clicked");
    public static void DiceRollClicked(DiceGameType type) => Event($"{NameOf(type)}_roll_clicked");
    /// <summary>
    /// The first argument of ChipAffected becomes the start of the event name, so a gain of 200
    /// here is sent as slot_machine_chip_raise with value 200.
    /// </summary>
    public static void ChipAffectedBySlotMachine(long value, string machineType) => ChipAffected("slot_machine", value, machineType);
    public static void ChipAffectedByPlinko(long value, string plinkoType) => ChipAffected("plinko", value, plinkoType);
    public static void ChipAffectedByAviator(long value, string machineType) => ChipAffected("aviator", value, machineType);

    // Ads
    public static void WatchRewardedVideoClicked(string place) => Event("rewarded_video_button_click", ("place", place));
    /// <summary>
    /// Puts the place into the event name instead of a parameter: for store this sends
    /// store_rewarded_video_button_click, where the method above sends rewarded_video_button_click
    /// with place store.
    /// </summary>
    public static void WatchRewardedVideoClickedParameterless(string place) => Event($"{place}_rewarded_video_button_click");
    public static void ShowInterstitial(string place) => Event("show_interstitial", ("place", place));
    public static void InterstitialShowComplete(StatusCode status) => Event("interstitial_show_complete", ("type", ToLowerEnglish(status)));

    public static void RewardedVideoShowComplete(string place, StatusCode status) =>
        Event("rewarded_video_show_complete", ("place", place), ("type", ToLowerEnglish(status)));

    /// <summary>
    /// Every type except LUCKY falls under dice_roulette, so a new dice game needs a case here to
    /// be told apart.
    /// </summary>
    static string NameOf(DiceGameType type) => type == DiceGameType.LUCKY ? "lucky_dice" : "dice_roulette";

    /// <summary>
    /// Zero counts as a sink, and a loss keeps its minus sign: -50 at plinko becomes
    /// plinko_chip_sink with value -50.
    /// </summary>
    static void ChipAffected(string game, long value, string type) =>
        Event(value > 0 ? $"{game}_chip_raise" : $"{game}_chip_sink", ("value", value), ("type", type));

    /// <summary>
    /// All back-ends get the same array, so none may change it. An event without parameters passes
    /// an empty array, never null.
    /// </summary>
    static void Event(string name, params Parameter[] parameters) => Each(it => it.LogEvent(name, parameters));
}
