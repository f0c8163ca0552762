/*
 * Decides for each kind of pop-up whether it applies now, and opens it if so. ExecuteShowAnyPopup
 * walks the server's rules and calls TryShowPopup for each one allowed, which passes the kind to
 * Show. The result steers that walk: true means that something was opened, so the rule is counted
 * and the walk ends; false lets the next rule have its turn. What belongs to the current screen,
 * such as its challenge view or tutorial loader, comes in through AutoLbArgs.
 */
using Tarvo.Game.Account.Screens;
using Tarvo.Game.Chests.Screens;
using Tarvo.Game.Knockout;
using Tarvo.Game.MiniGames;
using Tarvo.Game.MiniGames.FortuneWheel.Screens;
using Tarvo.Game.Missions.Screens;
using Tarvo.Game.News;
using Tarvo.Game.Rewards;
using Tarvo.Game.Rewards.Screens;
using Tarvo.Game.Settings;
using Tarvo.Game.Shell.Ads;
using Tarvo.Game.Shell.Links;
using Tarvo.Game.SignIn;
using Tarvo.Game.Store;
using Tarvo.Game.Tutorials;
using static Tarvo.Game.Rewards.Screens.RewardClaimMenu;

namespace Tarvo.Game.Lobby.Popups;

// When each kind of pop-up applies, and what it opens.
partial class AutoLBManager
{
    /// <summary>
    /// An exception while a kind is being checked is logged and counts as not shown. One broken
    /// kind so can't keep the rules after it from their turn, and it is tried again at the next
    /// occasion.
    /// </summary>
    bool TryShowPopup(AUTO_LB kind, AutoLbArgs screen)
    {
        try
        {
            return Show(kind, screen);
        }
        catch (Exception e)
        {
            Engine.Log.Exception(e);
            return false;
        }
    }

    /// <summary>
    /// In each arm the conditions stand before the opening, and &amp;&amp; stops at the first that
    /// fails, so nothing opens by halves. Arms that hand over to a helper return its answer. Where
    /// the screen has no challenge view or tutorial loader, the comparison with true turns null
    /// into false. A kind without an arm is never shown.
    /// </summary>
    static bool Show(AUTO_LB kind, AutoLbArgs screen) => kind switch
    {
        AUTO_LB.WELCOME => Claim(Account.ClaimableRewards.FirstOrDefault(IsWelcome), COLLECT_UI_TYPES.WELCOME),
        AUTO_LB.KNOCKOUT_REWARD => Claim(Account.KnockoutReward, COLLECT_UI_TYPES.KNOCKOUT),
        AUTO_LB.MAINTENANCE_GIVEBACK =>
            Claim(Account.GetFirstClaimableRewardByType(REWARD_CLAIM_TYPES.MAINTENANCE_GIVEBACK), COLLECT_UI_TYPES.MAINTENANCE),
        AUTO_LB.LOYALTY => Account.DailyReward.IsClaimable && !TutorialController.IsTutorialAvailable(TUTORIAL_TYPES.LOYALTY_BONUS)
            && Open(Menus.LoyaltyBonus),
        AUTO_LB.LEVEL_UP => ShowLevelUp(),

        AUTO_LB.FORTUNE_WHEEL => GameSettings.IsFortuneWheelActive && Account.HasFortuneWheel
            && OpenWithSound(Menus.FortuneWheel, new FortuneWheelMenu.Args(STORE_PATHS.AUTO_LB_FORTUNE_WHEEL)),
        AUTO_LB.SPECIAL_WHEEL => GameSettings.SpecialWheelAvailable && (Account.HasSpecialWheel || Account.FortuneWheelIAP > 0)
            && OpenWithSound(Menus.FortuneWheel, new FortuneWheelMenu.Args(STORE_PATHS.AUTO_LB_SPECIAL_WHEEL, FORTUNE_WHEEL_TYPE.SPECIAL)),
        AUTO_LB.LUCKY_CHEST => Account.LuckyChestV2.IsReadyToUse && Open(Menus.LuckyChest),
        AUTO_LB.VIDEO_SERIES => Account.VideoSeries is { IsActive: true, IsLockedForTimePeriods: false } && Open(Menus.VideoSeries),
        AUTO_LB.ENDLESS_OPPORTUNITY_CHAIN => Account.OpportunityChain.IsExist
            && Open(Menus.OpportunityChain, new OpportunityChainMenu.Args(STORE_PATHS.AUTO_LB_ENDLESS_OPPORTUNITY_CHAIN)),
        AUTO_LB.MISSIONS => Account.MissionFactory.Missions.Count > 0
            && Open(Menus.Missions, new MissionMenu.Args(null, AllowMissionRedirection: true)),

        AUTO_LB.NEWSFEED => GameManager.Notifications?.NewsFeeds.HasAnyAutoShowNewsFeed == true && OpenWithSound(Menus.NewsFeed),
        AUTO_LB.POPUP_NOTIFICATION => ShowNotice(),
        AUTO_LB.RATE_US => GameSettings.AppConfigs.RateSettings.ShowStandalone && !RateSettingsViewModel.WasAskedLately
            && Open(Menus.Rateus),
        AUTO_LB.ACCOUNT_LINKING => CanLink && Open(Menus.AccountLinking, new AccountLinkingMenu.Args()),

        AUTO_LB.PUSH_DEEP_LINK => PendingLinks.ExecutePushData(),
        AUTO_LB.FIREBASE_DEEP_LINK => PendingLinks.ExecuteDynamicLink(),
        AUTO_LB.INTERSTITIAL_AD => AdMedianHelper.Instance.TryToShowInterstitial(screen.AddPlace),
        AUTO_LB.REDIRECT_MINI_GAME_APP => OfferMiniGameApp(screen.CurrentMenu),

        AUTO_LB.CHALLENGE => screen.ChallengeView?.TryToShow(IChallengeView.ChallengeType.Public) == true,
        AUTO_LB.PRIVATE_CHALLENGE => screen.ChallengeView?.TryToShow(IChallengeView.ChallengeType.Private) == true,
        AUTO_LB.TUTORIAL => screen.LoadTutorial?.Invoke() == true,
        AUTO_LB.KNOCKOUT_ANIM => ShowKnockoutAnim(screen),
        _ => false,
    };

    /// <summary>Without a service that can be linked, the linking screen would be a dead end.</summary>
    static bool CanLink => Account is { IsLinkedPlayGames: false, IsLinkedFacebook: false }
        && (LoginHelper.Instance.IsOffered(LOGIN_TYPES.FACEBOOK) || LoginHelper.Instance.IsOffered(LOGIN_TYPES.GPGS));

    /// <summary>
    /// The three types form one pattern, so the test for an unclaimed reward holds for all of them
    /// and not just for the first.
    /// </summary>
    static bool IsWelcome(BaseOfRewardResponse reward) => !reward.IsClaimed
        && reward.RewardType is REWARD_CLAIM_TYPES.REWELCOME_REWARD or REWARD_CLAIM_TYPES.WELCOME_EVENT or REWARD_CLAIM_TYPES.WELCOME;

    /// <summary>A pop-up that fails while it opens counts as shown, or it would be tried for ever.</summary>
    static bool Open(Action open)
    {
        EventUtils.FireEventInTryCatch(open);
        return true;
    }

    static bool Open(Menus menu, object? param = null) => Open(() => MenuManager.NavigateTo(menu, param));

    /// <summary>
    /// The sound comes after the navigation, so a menu that throws while it opens stays silent,
    /// though it still counts as shown.
    /// </summary>
    static bool OpenWithSound(Menus menu, object? param = null) => Open(() =>
    {
        MenuManager.NavigateTo(menu, param);
        AudioManager.Play(SOUNDS.LIGHT_BOX);
    });

    /// <summary>
    /// Without a reward nothing opens and the next rule gets its turn, so callers may pass the
    /// result of a search that found nothing.
    /// </summary>
    static bool Claim(BaseOfRewardResponse? reward, COLLECT_UI_TYPES look) =>
        reward != null && Open(Menus.RewardClaim, new RewardClaimMenu.Args(reward, look));

    /// <summary>
    /// Needs a level-up reward whose details have CanShow set, then opens one screen for the
    /// unclaimed reward with the highest new level: of levels 4, 5 and 6 the player sees 6. If none
    /// is unclaimed, MaxBy gives null and nothing opens.
    /// </summary>
    static bool ShowLevelUp() =>
        Account.GetRewardsByType(REWARD_CLAIM_TYPES.LEVEL_UP).Exists(reward => reward.Details is LevelUpRewardDetails { CanShow: true })
        && Account.GetUnclaimedRewardsByType(REWARD_CLAIM_TYPES.LEVEL_UP)
            .MaxBy(reward => (reward.Details as LevelUpRewardDetails)?.NewLevel) is { } highest
        && Open(Menus.LevelUp, new LevelUp.Args(highest));

    static bool ShowNotice()
    {
        // Takes the first unread item in the list's order. The two places are those for which
        // OnNews has the rules tried, so a change here belongs there too. Before the notifications
        // have arrived, the result is null and nothing opens.
        var notice = GameManager.Notifications?.NewsFeeds.Data
            .FirstOrDefault(item => item is { Place: PLACE.POPUP_NOTIFICATION or PLACE.TEAM_SCREEN, DidRead: false });
        return notice != null && Open(() => NewsFeedController.ProcessWith(notice));
    }

    /// <summary>Each tournament is announced once on a computer.</summary>
    static bool ShowKnockoutAnim(AutoLbArgs screen)
    {
        var knockout = GameSettings.KnockoutConfig;
        // The screen must have an announcement to show, and the tournament's tile must really be
        // visible in the lobby.
        if (screen is not { KnockoutAnim: { } announcement, KnockoutBtn.IsActiveOnLobby: true }) return false;
        // Nothing is announced to a player who already has a knockout on the account, or for whom
        // the tournament isn't READY.
        if (knockout.StateByMe != KNOCKOUT_STATE.READY || Account.Knockout != null) return false;
        // Holds the id of the tournament announced last, or 0 before the first. With 12 stored,
        // tournament 13 is announced and 13 is stored; the next try finds them equal and stops
        // here.
        if (PlayerPrefsUtils.GetValue(PlayerPrefKeys.NewKnockoutAvailableAnim, 0) == knockout.KnockoutId) return false;
        announcement.Show();
        // Stored only after Show has returned. If Show throws, TryShowPopup catches it, the id
        // stays as it was, and the announcement can be tried again.
        PlayerPrefsUtils.SetValue(PlayerPrefKeys.NewKnockoutAvailableAnim, knockout.KnockoutId);
        return true;
    }

    static bool OfferMiniGameApp(Menus screen)
    {
        var configs = GameSettings.AppConfigs;
        // Screens leads from a mini-game to its menu; here it is searched the other way, for the
        // game whose menu is the current screen.
        var game = Enum.GetValues<MiniGameTypes>().FirstOrDefault(game => MainMenuMiniGameBtn.Screens.GetValueOrDefault(game) == screen);
        if (configs.GetAppIdByMiniGame(game) is not { } app) return false;
        // A missing or empty address ends the offer before the dialog opens, as its OK button
        // would have nowhere to lead.
        if (configs.GetAppUrlByPlace((int)app, AppUrlPlaces.REDIRECT_MINI_GAME_APP) is not { Length: > 0 } link) return false;
        // Counts as shown as soon as the question is asked, whatever the player answers. The link
        // opens only on a click on OK.
        return Open(Menus.InfoBox, InfoBox.Say("AUTO_LB.REDIRECT_APP.TITLE", "AUTO_LB.REDIRECT_APP.MESSAGE") with
        {
            OkBtnText = Localization.GetText("PLAIN_GO"),
            IsCancelBtnEnable = true,
            OkBtnClickAction = () => NativeUtilsFactory.OpenUrl(link),
        });
    }
}
