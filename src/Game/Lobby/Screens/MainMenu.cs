/*
 * Runs the main lobby from one showing to the next. OnBeforeShow sets up the pop-ups, picks the
 * tab and calls ShowFeatures, which fits the tiles and tags to the server's settings and the
 * account. OnAfterShow listens for changes that call ShowFeatures again, reports the screen as
 * shown, and only then lets pop-ups and the tracking question come. ShowFeatures works everything
 * out afresh, so it can run at any time after Build.
 */
using Tarvo.Game.Lobby.Popups;
using Tarvo.Game.MiniGames.FortuneWheel.Screens;
using Tarvo.Game.Missions.Screens;
using Tarvo.Game.Rewards.Screens;
using Tarvo.Game.Settings;
using Tarvo.Game.Shell.Ads;
using Tarvo.Game.Social.Screens;
using Tarvo.Game.Store;
using Tarvo.Game.Store.Screens;
using Tarvo.Game.Teams;
using Tarvo.Game.Teams.Screens;
using Tarvo.Game.Tutorials;
using Tarvo.Game.Tutorials.Guides;

namespace Tarvo.Game.Lobby.Screens;

/// <summary>The main lobby: where the player arrives after the sign-in and after every game.</summary>
[Menu(Menus.MainLobby)]
public sealed partial class MainMenu : BaseOfMenu
{
    /// <summary>
    /// The order is that of the sides of knockoutArea: the knockout button is 0, the scratch cards
    /// are 1.
    /// </summary>
    enum KnockoutState { Active, Inactive }

    /// <summary>
    /// Built by leaving one out, so a kind newly added to AUTO_LB takes part in the lobby without a
    /// change here.
    /// </summary>
    static readonly AUTO_LB[] mainMenuLbs = [.. Enum.GetValues<AUTO_LB>().Where(kind => kind != AUTO_LB.REDIRECT_MINI_GAME_APP)];

    /// <summary>
    /// The place in this list is the index of the tab, so BATAK is 1. It turns a requested tab into
    /// an index and an index back into a type.
    /// </summary>
    static readonly MainLobbyTabType[] tabOrder =
        [MainLobbyTabType.MOST_POPULAR, MainLobbyTabType.BATAK, MainLobbyTabType.OKEY, MainLobbyTabType.MINI];

    /// <summary>
    /// Belongs to the menu object and is not reset on hiding, so later showings skip the check.
    /// </summary>
    bool hasCheckedTracking;

    /// <summary>The database id of the player who has chosen the open tab.</summary>
    int visitor;

    /// <summary>
    /// The announcement covers the lobby, so its OK button is the main one while it is up.
    /// Otherwise the lobby has none.
    /// </summary>
    protected internal override Button? MainButton => knockoutAnim.IsOnScreen ? knockoutAnim.OkButton : null;

    /// <summary>
    /// No special leaderboard and one that has run out both give 0, so one test for more than 0
    /// covers the two.
    /// </summary>
    static long SpecialLeaderboardTime => OnlineSettings.SpecialLeaderboard?.TTL.RemainingTime ?? 0;

    public override void ReturnPreviousMenu() => MenuManager.ExitGame();

    /// <param name="param">None, <see cref="Args"/>, or the <see cref="MainLobbyTabType"/> to open.</param>
    protected override void OnBeforeShow(object? param)
    {
        AdMedianHelper.Instance.EvaluateAdEligibility = () => MenuManager.CurrentMenu == Menus.MainLobby;
        // Has to come before ShowAnyPopup in OnAfterShow, which works with this setup. The
        // tutorials are passed as a function, so they are listed when needed and not now.
        AutoLBManager.Instance.Setup(new(mainMenuLbs, AD_PLACES.main_lobby_interstitial, Menus.MainLobby)
        {
            ChallengeView = challengeView,
            KnockoutBtn = knockoutBtn,
            KnockoutAnim = knockoutAnim,
            LoadTutorial = () => TutorialController.LoadTutorial(Tutorials()),
        });
        // A requested tab wins. Without one, a player other than the last starts at the first tab,
        // while the same player finds the tab as it was left. The visitor is updated only after
        // this comparison.
        if (param is MainLobbyTabType tab) tabs.CurrentTabIndex = Array.IndexOf(tabOrder, tab);
        else if (visitor != Account.DbId) tabs.CurrentTabIndex = 0;
        visitor = Account.DbId;
        ShowFeatures();
    }

    protected override void OnAfterShow(Action onComplete, object? param)
    {
        // OnBeforeShow has already fitted the features once. These listeners repeat it when data
        // changes while the lobby is open.
        Listen(ServerChannels.OnUserVariablesUpdate, ShowFeatures);
        Listen(SettingsChannels.OnSetGameSettings, ShowFeatures);
        Listen(TeamChannels.OnTeamConfigReceived, ShowFeatures);
        Listen(TutorialController.OnTutorialCompleteEvent, ShowFeatures);
        // First, as what follows may open another screen, and this one has to be shown by then.
        onComplete();
        AutoLBManager.Instance.ShowAnyPopup(param);
        // Comes after the pop-ups because they may have opened another menu. The check then does
        // nothing and is left for a later showing.
        CheckIDFA();
    }

    /// <summary>
    /// Runs step by step as the caller goes through it, so whether the daily reward is claimable is
    /// read only when that step is reached.
    /// </summary>
    IEnumerable<TutorialBase> Tutorials()
    {
        yield return new FavoriteGameTutorial(tabs);
        if (Account.DailyReward.IsClaimable) yield return new LoyaltyBonusTutorial();
        yield return new MissionsTutorial(missionsBtn);
        yield return new TeamMenuTutorial(teamBtn);
        yield return new TeamBattleTutorial(teamBattleBtn);
        yield return new TeamChestTutorial(teamChestBtn);
    }

    /// <summary>Leaves out what the server doesn't offer, or the player doesn't have.</summary>
    void ShowFeatures()
    {
        freezoneTag.ShowFor(Account.GetProductRemainingTime(PRODUCT_TYPES.PRIORITY_SUPPORT));
        specialWheel.Object.SetActive(OnlineSettings.SpecialWheelAvailable);
        hotDeal.Object.SetActive(OnlineSettings.MarketSettings.IsExclusiveTabAvailable);
        globalChat.Object.SetActive(OnlineSettings.IsGlobalChatActive);
        teamRow.Object.SetActive(Account.TeamConfig.IsTeamEventsActive);
        showcase.Object.SetActive(showcase.HasBanners);
        moreGames.Object.SetActive(moreGames.IsOffered);
        foreach (var tile in miniGames) tile.Object.SetActive(tile.IsOffered);
        // Takes the first four offered, in the order of the array. Without the slot machine, for
        // example, the strip starts with the lucky dice and ends with PLINKO, if these are
        // offered.
        var inStrip = stripGames.Where(tile => tile.IsOffered).Take(MiniGamesInStrip).ToList();
        foreach (var tile in stripGames) tile.Object.SetActive(inStrip.Contains(tile));
        specialLeaderboardTag.Object.SetActive(SpecialLeaderboardTime > 0);
        specialLeaderboardItem.StartCountDown(SpecialLeaderboardTime);
        // The area depends on whether the knockout is offered, so the button is brought up to date
        // first.
        knockoutBtn.UpdateStatus();
        ShowKnockoutArea();
    }

    void ShowKnockoutArea()
    {
        // While the tutorial on the favourite game is still to come, the knockout is held back and
        // the scratch cards take its place, if they are offered.
        var isActive = knockoutBtn.IsOffered && !TutorialController.IsTutorialAvailable(TUTORIAL_TYPES.FAVORITE_GAME);
        knockoutArea.SetState(isActive ? KnockoutState.Active : KnockoutState.Inactive);
        knockoutPlace.Object.SetActive(isActive || scratchCards.IsOffered);
    }

    void CheckIDFA()
    {
        if (hasCheckedTracking || !IsMenuOnScreen) return;
        // Set only once the lobby is really on screen, so a showing that a pop-up has led away
        // from doesn't use up the one check.
        hasCheckedTracking = true;
        // Once the player has decided, the status is no longer NotDetermined and nothing is asked.
        // The delay counts in real time.
        if (NativeUtilsFactory.AppTrackingAuthorizationStatus == IDFA_AUTHORIZATION_STATUS.NotDetermined) this.StartAfter(Wait.RealSeconds(1.5), AskIdfa);
    }

    /// <summary>
    /// Only Authorized is reported as true, so a refusal and a restriction look the same in the
    /// analytics.
    /// </summary>
    static void AskIdfa() => NativeUtilsFactory.RequestTrackingAuthorization(
        status => AnalyticFactory.IdfaPermissionEvent(status == IDFA_AUTHORIZATION_STATUS.Authorized));

    static void OnStoreBtnClicked() => StoreMenu.OpenStore(STORE_PATHS.MAIN_MENU_UI);
    /// <summary>
    /// Opens the store under the same path as the store button, but at the exclusive offers.
    /// ShowFeatures hides the button while that tab isn't available.
    /// </summary>
    static void OnHotDealBtnClicked() => StoreMenu.OpenStore(STORE_PATHS.MAIN_MENU_UI, StoreMenu.TABS.EXCLUSIVE_OFFER);

    static void OnSpecialWheelBtnClicked() =>
        MenuManager.NavigateTo(Menus.FortuneWheel, new FortuneWheelMenu.Args(STORE_PATHS.MAIN_MENU_UI, FORTUNE_WHEEL_TYPE.SPECIAL));

    static void OnRewardsBtnClicked() =>
        MenuManager.NavigateTo(Menus.GroupedReward, new GroupedRewardMenu.Args(GroupedRewardMenu.TABS.COLLECT_REWARD));

    static void OnSocialBtnClicked() => MenuManager.NavigateTo(Menus.Socilazing, new SocilazingMenu.Args(SocilazingMenu.TABS.BUDDIES));

    /// <summary>
    /// The time is read at the press, so the daily ranking opens once the special one has run out,
    /// even if the lobby has stayed open.
    /// </summary>
    static void OnLeaderboardBtnClicked() =>
        MenuManager.NavigateTo(Menus.Leaderboard, SpecialLeaderboardTime > 0 ? LEADERBOARD_TYPES.SPECIAL : LEADERBOARD_TYPES.DAILY);

    static void OnMissionsButtonClicked() =>
        MenuManager.NavigateTo(Menus.Missions, new MissionMenu.Args(null, AllowMissionRedirection: true));

    static void OnTeamsButtonClicked()
    {
        AnalyticFactory.TeamButtonClicked();
        TeamMenu.OpenTeamMenu();
    }
}
