/*
 * Turns an action link, an event name with parameters, into one thing that the game does. The
 * overloads for JSON and SFSObject build an ActionLink and hand it to the main Execute, which
 * refuses some events at a table, asks Route for an Action and runs it. Route only chooses, and
 * its null means that the link has no meaning here. RoomOf tells where a link leads without
 * running it, which PendingLinks uses to drop a link to the present table.
 */
using System.Text.Json;
using Tarvo.Game.Account;
using Tarvo.Game.Account.Screens;
using Tarvo.Game.Knockout.Screens;
using Tarvo.Game.Lobby;
using Tarvo.Game.Lobby.GameTiles;
using Tarvo.Game.Lobby.Rooms;
using Tarvo.Game.Lobby.Screens;
using Tarvo.Game.MiniGames;
using Tarvo.Game.Missions.Screens;
using Tarvo.Game.Rewards.Screens;
using Tarvo.Game.Settings;
using Tarvo.Game.Social;
using Tarvo.Game.Social.Screens;
using Tarvo.Game.Store;
using Tarvo.Game.Store.Screens;
using Tarvo.Game.Support.Screens;
using Tarvo.Game.Teams;
using Tarvo.Game.Teams.Screens;

namespace Tarvo.Game.Shell.Links;

/// <summary>The one router of action links, wherever they come from: a news item, a button, a launch link or a push message.</summary>
public static class SFSActions
{
    /// <summary>What would take the player away from a table.</summary>
    static readonly string[] checkGameTableEvts =
    [
        "knockout", "mini_games", "slot_machine", "scratch_and_win", "football_bets", "horse_race", "join_room", "room_selection",
        "plinko", "aviator", "lucky_dice", "dice_roulette",
    ];

    /// <summary>
    /// Having a last joined room counts as being at a table. It decides both the refusal in Execute
    /// and whether the missions screen may redirect.
    /// </summary>
    public static bool IsInGameTable => ConnectionManager.LastJoinedRoom != null;

    /// <summary>
    /// Looked up at each use, so links follow a change of account.
    /// </summary>
    static AccountViewModel Account => GameManager.Account!;
    static ClientAppConfigsViewModel AppConfigs => GameManager.OnlineGameSettings!.AppConfigs;

    /// <summary>False when the link means nothing here. One that is refused or fails still counts as handled.</summary>
    public static bool Execute(ActionLink link)
    {
        // Checked before Route, so a refused link builds no action. At a table "knockout" only
        // brings the notice and returns true, while "store" goes on to its screen.
        if (IsInGameTable && checkGameTableEvts.Contains(link.Event))
        {
            InGameNotification.Tell("SFS_ACTION.IN_GAME");
            return true;
        }
        // Route is inside the try as well, because some of its arms read the account or the
        // configuration while choosing. An exception from either step is logged and the link still
        // counts as handled; only a null route gives false.
        try
        {
            if (Route(link) is not { } action) return false;
            action();
        }
        catch (Exception e)
        {
            GameEngine.Current.Log.Exception(e);
        }
        return true;
    }

    /// <summary>
    /// Fields that are null are left out, and the others become text: a number 5 arrives as "5",
    /// which link.Int can read back.
    /// </summary>
    public static bool Execute(SFSObject link) =>
        Execute(new ActionLink(link.Keys.Where(key => !link.IsNull(key)).ToDictionary(key => key, key => $"{link[key].Boxed}")));

    /// <summary>
    /// Text that can't be parsed is logged and gives false, unlike an action that fails, which
    /// gives true.
    /// </summary>
    public static bool Execute(string json)
    {
        try
        {
            return ActionLink.Parse(json) is { } link && Execute(link);
        }
        catch (JsonException e)
        {
            GameEngine.Current.Log.Exception(e);
            return false;
        }
    }

    /// <summary>The room to which a link leads; 0 when to none.</summary>
    internal static int RoomOf(ActionLink link) => link.Event switch
    {
        "join_room" => link.Int("room_id"),
        "invite_to_room" => InviterOf(link.Int("code"))?.GameRoomId ?? 0,
        _ => 0,
    };

    /// <summary>Opens the page of another app of the makers.</summary>
    /// <param name="place">One of <see cref="AppUrlPlaces"/>.</param>
    public static void RedirectApp(TARVO_APP app, string place) => NativeUtilsFactory.OpenUrl(
        AppConfigs.GetAppUrlByPlace((int)app, place) is { Length: > 0 } url
            ? url
            : throw new InvalidOperationException($"{app}  redirect url does not set on Config "));

    /// <summary>
    /// Arguments such as the url or Account.DbId are read while the arm is chosen; what stands
    /// inside a lambda is read when the action runs. "join_room" needs a room other than 0 and a
    /// user_name equal to this account's id: room_id 12 with the right name sends a request for
    /// room 12, but with another name the arm is passed over, the default gives null and Execute
    /// returns false.
    /// </summary>
    static Action? Route(ActionLink link) => link.Event switch
    {
        "open_url" => Page(link.Text("url")),
        "open_facebook" => () => FacebookAppHelper.OpenFacebookPage(AppConfigs.FBAppPagePageId),
        "open_twitter" => Page(AppConfigs.TwitterPageURL),
        "open_instagram" => Page(AppConfigs.InstagramPageUrl),
        "open_market" => Page(GameConfigs.Instance.AppUrl),

        "settings" => Screen(Menus.Settings),
        "socilazing.newsfeed" => Screen(Menus.NewsFeed),
        "socilazing.buddy" => Screen(Menus.Socilazing, new SocilazingMenu.Args(SocilazingMenu.TABS.BUDDIES)),
        "leaderboard" => Screen(Menus.Leaderboard, LEADERBOARD_TYPES.DAILY),
        "special_leaderboard" => Screen(Menus.Leaderboard, LEADERBOARD_TYPES.SPECIAL),
        "contact_us" => Screen(Menus.Support, SupportMenu.TABS.CONTACT_US),
        "support_messages" => Screen(Menus.Support, SupportMenu.TABS.SUPPORT),
        "team_feature" => TeamMenu.OpenTeamMenu,
        "team_battle" => Screen(Menus.TeamEvents, TeamEventType.Battle),
        "team_chest" => Screen(Menus.TeamEvents, TeamEventType.Chest),
        "missions" => Screen(Menus.Missions, new MissionMenu.Args(null, AllowMissionRedirection: !IsInGameTable)),
        "avatar" => Screen(Menus.MiniProfile, new MiniProfile.Args(Account.DbId, MiniProfile.TABS.AVATAR)),
        "buddy_message" => () => OpenConversation(link),

        "store" => Screen(Menus.Store, StoreArgs(link)),
        "reward_claim" => Screen(Menus.GroupedReward, new GroupedRewardMenu.Args(GroupedRewardMenu.TABS.COLLECT_REWARD)),
        "share_ref" => Screen(Menus.GroupedReward, new GroupedRewardMenu.Args(GroupedRewardMenu.TABS.INVITE_CODE)),
        "promo_code" or "invite_code" =>
            Screen(Menus.GroupedReward, new GroupedRewardMenu.Args(GroupedRewardMenu.TABS.CASH_OUT, link.Text("code"))),

        "knockout" => () => KnockoutMapMenu.Navigate(),
        "room_selection" => () => OpenStakes(
            (GAME_TYPES)link.Int("game_type", 1), (RoomSelection.SELECTION_TYPE)link.Int("selection_type")),
        "join_room" when link.Int("room_id") is not 0 and var room && IsMe(link.Text("user_name")) => new JoinFriendGameRequest(room).Send,
        "invite_to_room" => () => JoinInviter(link.Text("code")),

        "mini_games" => () => MenuManager.CloseAllMenus(Menus.MainLobby, MainLobbyTabType.MINI, [Menus.InfoBox]),
        "slot_machine" => MiniGame(MiniGameTypes.SLOT_MACHINE),
        "scratch_and_win" => MiniGame(MiniGameTypes.SCRATCH_AND_WIN),
        "plinko" => MiniGame(MiniGameTypes.PLINKO),
        "aviator" => MiniGame(MiniGameTypes.AVIATOR),
        "lucky_dice" => MiniGame(MiniGameTypes.LUCKY_DICE),
        "dice_roulette" => MiniGame(MiniGameTypes.DICE_ROULETTE),
        "football_bets" => MiniGame(MiniGameTypes.FOOTBALL_BETS),
        "horse_race" => MiniGame(MiniGameTypes.HORSE_RACE),
        _ => null,
    };

    /// <summary>
    /// Like Screen and MiniGame, this returns the step instead of taking it, so nothing opens until
    /// Execute calls the action.
    /// </summary>
    static Action Page(string url) => () => NativeUtilsFactory.OpenUrl(url);
    static Action Screen(Menus menu, object? args = null) => () => MenuManager.NavigateTo(menu, args);
    static Action MiniGame(MiniGameTypes type) => () => MainMenuMiniGameBtn.GoMiniGames(type);
    /// <summary>
    /// Compares as text, so "07" doesn't match account 7.
    /// </summary>
    static bool IsMe(string dbId) => dbId == $"{Account.DbId}";

    /// <summary>
    /// The tab wins: a link with both "tab" and "open_premium_feature" opens the tab. With neither,
    /// the store gets only the path.
    /// </summary>
    static StoreMenu.Args StoreArgs(ActionLink link) =>
        link.Has("tab") ? new(STORE_PATHS.SFS_ACTION, (StoreMenu.TABS)link.Int("tab"))
        : link.Has("open_premium_feature") ? new(STORE_PATHS.SFS_ACTION, (PRODUCT_TYPES)link.Int("open_premium_feature"))
        : new(STORE_PATHS.SFS_ACTION);

    static void OpenStakes(GAME_TYPES game, RoomSelection.SELECTION_TYPE page)
    {
        var settings = GameManager.OnlineGameSettings!;
        // Public and private rooms count together, so a game with 0 public and 2 private ones
        // still opens. Only a sum of 0 shows the notice that the mode is closed.
        var hasTables = settings.PublicRoomsOf(game).Count + settings.PrivateRoomsOf(game).Count > 0;
        // When CheckGameModeActivity returns false, no screen is opened here.
        if (!hasTables) MainMenuGamePlayBtn.ShowGameModeClosedNotification();
        else if (MainMenuGamePlayBtn.CheckGameModeActivity(game))
            MenuManager.NavigateTo(Menus.RoomSelection, new RoomSelection.Args(game, page, ShowBuddyToggle: true));
    }

    static void OpenConversation(ActionLink link)
    {
        var sender = link.Int("sender", -1);
        // The sender must be a buddy and the message meant for this account, or else nothing
        // opens; Execute still reports the link as handled.
        if (BuddyVariableUtils.IsBuddy(sender) && IsMe(link.Text("receiver")))
            MenuManager.NavigateTo(Menus.MiniProfile, new MiniProfile.Args(sender, MiniProfile.TABS.MESSAGE));
    }

    /// <summary>
    /// Null when the account has no buddy with that id. RoomOf then gives 0, and JoinInviter says
    /// that joining isn't possible.
    /// </summary>
    static TarvoBuddy? InviterOf(int publicId) => Account.GetBuddy(UserUtils.DatabaseId(publicId));

    /// <param name="code">The public id of who invites.</param>
    static void JoinInviter(string code)
    {
        const int toastSeconds = 10;
        // An empty code ends quietly. One that isn't a number makes int.Parse throw, which Execute
        // catches and logs.
        if (code == "") return;
        var inviter = InviterOf(int.Parse(code));
        // Comes before the look at the inviter: a player without a linked account is asked to link
        // even if the inviter is in no game.
        if (!Account.IsLinkedAnySocialPlatform) AskToLink();
        else if (inviter is { IsInGame: true }) new JoinFriendGameRequest(inviter.GameRoomId).Send();
        else InGameNotification.AddWithLocalizationUnique("INVITE_FRIENDS.UNAVAILABLE_TO_JOIN", toastSeconds, NotificationIconType.Regular);
    }

    /// <summary>
    /// OK only opens the linking screen. The join isn't taken up again from here, so the player
    /// needs the invitation once more.
    /// </summary>
    static void AskToLink() => MenuManager.ShowInfoBox(
        InfoBox.Say("INVITE_FRIENDS.LINK_ACCOUNT_TO_ACCEPT_TITLE", "INVITE_FRIENDS.LINK_ACCOUNT_TO_ACCEPT") with
        {
            OkBtnText = Localization.GetText("ACCOUNT_LINKING.LINK_POPUP_BTN"),
            IsCancelBtnEnable = true,
            OkBtnClickAction = Screen(Menus.AccountLinking, new AccountLinkingMenu.Args()),
        });
}
