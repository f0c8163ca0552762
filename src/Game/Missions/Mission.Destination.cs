/*
 * Turns a press of "Go" on a mission into a journey to the place where the task is done, or into a
 * toast that tells why the player stays. GoToMission asks CanGo first. If it agrees, Redirect
 * picks an action by Type, and the GoTo helpers below open the menu with the mission's own game,
 * stake, room or place as arguments. If not, RedirectionErrorKey compares the mission with the
 * table and the screen that the player is at. Nothing is stored here: account, settings and table
 * are read at the moment of the press.
 */
using Tarvo.Game.Account;
using Tarvo.Game.Account.Screens;
using Tarvo.Game.Knockout.Screens;
using Tarvo.Game.Lobby.Screens;
using Tarvo.Game.MiniGames;
using Tarvo.Game.MiniGames.FortuneWheel.Screens;
using Tarvo.Game.Missions.Screens;
using Tarvo.Game.Rewards.Screens;
using Tarvo.Game.Settings;
using Tarvo.Game.Shell.Links;
using Tarvo.Game.SignIn;
using Tarvo.Game.Social.Screens;
using Tarvo.Game.Store;
using Tarvo.Game.Store.Screens;
using Tarvo.Game.Teams.Screens;

namespace Tarvo.Game.Missions;

// Where the button "Go" leads, and what the player hears when it can't.
partial class Mission
{
    // Whoever has a mission is signed in.
    static AccountViewModel Account => GameManager.Account!;
    /// <summary>
    /// Read anew at each use. It must be loaded before a store tab, a default game or the tables
    /// with cups are looked up.
    /// </summary>
    static GameSettingsViewModel Settings => GameManager.OnlineGameSettings!;

    /// <summary>The store opens over everything, a table too.</summary>
    public bool CanGo => MissionMenu.AllowMissionRedirection || Type is MissionType.Purchase or MissionType.ExchangePremiumFeature;

    /// <summary>Brings the player to where the task is done, or tells why not.</summary>
    public void GoToMission()
    {
        // Redirect is a property that returns an action: its switch runs first, then the action it
        // chose.
        if (CanGo) Redirect();
        // All these toasts have one identity, so that the one about the last mission makes way for the next.
        else InGameNotification.AddWithLocalization(RedirectionErrorKey, "MISSION.GAME_TABLE_NOTIFICATION", NotificationIconType.Regular);
    }

    /// <summary>
    /// Three outcomes: the task can't be done here, so the player hears that the table is in the
    /// way; a gift or a friend needs an explanation, such as MISSION.AT_TABLE.SendGift; for the
    /// rest the player is already doing it.
    /// </summary>
    string RedirectionErrorKey => !IsDoneAtThisTable && !IsDoneOnThisScreen ? "MISSION.GAME_TABLE_NOTIFICATION"
        : Type is MissionType.SendGift or MissionType.MakeFriend ? HintKey
        : "MISSION.GAME_TABLE_NOTIFICATION.USER_DOING_MISSION";

    /// <summary>How to do what isn't done by playing.</summary>
    string HintKey => $"MISSION.AT_TABLE.{Type}";

    /// <summary>
    /// AppId can be taken for granted because MissionFactory.CreateMission refuses an InstallApp
    /// mission without one. Mini-games have no arm of their own but fall to the one that asks
    /// MiniGame, so a new mini-game type belongs in that property. A type known to neither throws
    /// at the press; the three such types that CreateMission names are refused there already.
    /// </summary>
    Action Redirect => Type switch
    {
        MissionType.InstallApp => () => SFSActions.RedirectApp(AppId!.Value, AppUrlPlaces.MISSION),
        MissionType.PlayGame or MissionType.WinGame => GoToTables,
        MissionType.SpinFortuneWheel => () => GoToWheel(FORTUNE_WHEEL_TYPE.FREE),
        MissionType.SpinSpecialWheel => () => GoToWheel(FORTUNE_WHEEL_TYPE.SPECIAL),
        MissionType.SendGift => () => GoToPlayers(isCloseCurrentMenu: true),
        MissionType.MakeFriend => () => GoToPlayers(),
        MissionType.PlayKnockout => () => KnockoutMapMenu.Navigate(),
        MissionType.Purchase => () => GoToStore(TabOfPurchase),
        MissionType.ExchangePremiumFeature => () => MenuManager.NavigateTo(
            Menus.Store, new StoreMenu.Args(STORE_PATHS.MISSIONS, StoreMenu.TABS.PREMIUM_FEATURE, ExpectedProductItem?.ProductType)),
        MissionType.JoinTeam => TeamMenu.OpenTeamMenu,
        MissionType.SendAid => GoToAid,
        MissionType.EarnTeamCup => GoToCups,
        MissionType.CheckWhoView => () => GoToPeople(SocilazingMenu.TABS.WHOVIEW),
        MissionType.CheckLastPlayed => () => GoToPeople(SocilazingMenu.TABS.RECENT_PLAYED),
        MissionType.SendBuddyMessage => () => GoToPeople(SocilazingMenu.TABS.BUDDIES),
        MissionType.InviteFriend => () =>
            MenuManager.NavigateTo(Menus.GroupedReward, new GroupedRewardMenu.Args(GroupedRewardMenu.TABS.INVITE_CODE)),
        MissionType.OpenLuckyChest => () => GoIf(Account.LuckyChestV2.IsReadyToUse, Menus.LuckyChest, "LUCKY_CHEST.NOT_AVAILABLE"),
        MissionType.WatchRewardedVideo => GoToVideo,
        MissionType.LinkAccount => GoToAccounts,
        _ when MiniGame is { } game => () => MainMenuMiniGameBtn.GoMiniGames(game),
        _ => throw NotSupported(Type),
    };

    /// <summary>The mini-game that it is about, if any.</summary>
    public MiniGameTypes? MiniGame => Type switch
    {
        MissionType.PlayHorseRace or MissionType.WinHorseRace => MiniGameTypes.HORSE_RACE,
        MissionType.PlaySlot or MissionType.WinSlot => MiniGameTypes.SLOT_MACHINE,
        MissionType.PlayScratch or MissionType.WinScratch => MiniGameTypes.SCRATCH_AND_WIN,
        MissionType.PlayFootballBets => MiniGameTypes.FOOTBALL_BETS,
        MissionType.PlayPlinko or MissionType.WinPlinko => MiniGameTypes.PLINKO,
        MissionType.PlayAviator or MissionType.WinAviator => MiniGameTypes.AVIATOR,
        _ => null,
    };

    /// <summary>Whether the player has left its mini-game open.</summary>
    bool IsDoneOnThisScreen => MiniGame is { } game && MenuManager.IsMenuShowing(MainMenuMiniGameBtn.Screens[game]);

    /// <summary>Whether the player already sits at a table that counts for the mission.</summary>
    bool IsDoneAtThisTable
    {
        get
        {
            // The room is looked at further only once the player is found in its player list:
            // being in a room without a seat doesn't count.
            var table = RoomParser.MyCurrentRoomParser;
            if (!RoomParser.MyCurrentRoomPlayerList.Exists(player => player.IsItMe)) return false;
            var isGameTable = table.RoomType is ROOM_TYPE.PUBLIC or ROOM_TYPE.PRIVATE or ROOM_TYPE.KNOCKOUT;
            // A RoomType or GameType that the mission leaves open is replaced by the table's own,
            // so the comparison holds for any table. With a least stake of 5000, a table for 4000
            // doesn't count and one for 5000 does. A knockout takes its stake from the account
            // instead of the table, and 0 if there is none. Cups need both a table that gives them
            // and a team to receive them.
            return Type switch
            {
                MissionType.PlayGame or MissionType.WinGame => isGameTable
                    && (RoomType ?? table.RoomType) == table.RoomType && (GameType ?? table.GameType) == table.GameType
                    && IsEnough(table.BetAmount),
                MissionType.PlayKnockout => table.RoomType == ROOM_TYPE.KNOCKOUT && IsEnough(Account.Knockout?.BetAmount ?? 0),
                MissionType.EarnTeamCup => table.TeamCupAmount > 0 && Account.Team.HasTeam,
                MissionType.SendGift or MissionType.MakeFriend => isGameTable,
                MissionType.PlayPlinko or MissionType.WinPlinko => table.RoomType == ROOM_TYPE.PLINKO_ONLINE,
                _ => false,
            };
        }
    }

    /// <summary>
    /// The premium products and TARVO_MONEY have tabs of their own. A mission that names no product
    /// prefers the exclusive offers while that tab is available; without it, and for other
    /// products, the chips open.
    /// </summary>
    StoreMenu.TABS TabOfPurchase => ExpectedProductItem?.ProductType switch
    {
        PRODUCT_TYPES.REMOVE_ADS or PRODUCT_TYPES.WHO_VIEW => StoreMenu.TABS.PREMIUM_FEATURE,
        PRODUCT_TYPES.TARVO_MONEY => StoreMenu.TABS.TARVO_MONEY,
        null when Settings.MarketSettings.IsExclusiveTabAvailable => StoreMenu.TABS.EXCLUSIVE_OFFER,
        _ => StoreMenu.TABS.CHIP,
    };

    /// <summary>The game for who may play any: the one of the running tournament, or the one that the app is about.</summary>
    static GAME_TYPES GetDefaultGameType(bool includeKnockout) => GameConfigs.Instance.TarvoApp switch
    {
        _ when includeKnockout && Settings.KnockoutConfig.IsActive => Settings.KnockoutConfig.GameType,
        TARVO_APP.BATAK or TARVO_APP.TARVO => GAME_TYPES.PAIRED,
        TARVO_APP.VURI101 => GAME_TYPES.OKEY_101,
        TARVO_APP.SPADES => GAME_TYPES.SPADES,
        var app => throw new NotSupportedException($"Game type of {app} not supported!"),
    };

    /// <summary>
    /// The limit itself is enough, and without an expected product the limit is 0.
    /// </summary>
    bool IsEnough(long stake) => stake >= (ExpectedProductItem?.Value ?? 0);

    /// <summary>
    /// Fills in what the mission leaves open: no game means the default one, and no room type means
    /// public tables. The stake stays null if no product is expected. A knockout gets the game but
    /// not the stake, since its map is opened instead of the room selection.
    /// </summary>
    void GoToTables()
    {
        var game = GameType ?? GetDefaultGameType(includeKnockout: true);
        var stake = ExpectedProductItem?.Value;
        switch (RoomType)
        {
            case null or ROOM_TYPE.PUBLIC: GoToTables(game, stake); break;
            case ROOM_TYPE.PRIVATE: GoToTables(game, stake, RoomSelection.SELECTION_TYPE.PRIVATE); break;
            case ROOM_TYPE.KNOCKOUT: KnockoutMapMenu.Navigate(game); break;
            default: throw new NotSupportedException($"Room type {RoomType} not supported!");
        }
    }

    /// <summary>
    /// Shared by the ways that end in the room selection. A null stake or isCloseCurrentMenu is
    /// handed on as it is.
    /// </summary>
    static void GoToTables(
        GAME_TYPES game, long? stake = null, RoomSelection.SELECTION_TYPE type = RoomSelection.SELECTION_TYPE.PUBLIC,
        bool? isCloseCurrentMenu = null) => MenuManager.NavigateTo(
            Menus.RoomSelection, new RoomSelection.Args(game, type, ShowBuddyToggle: true, stake), isCloseCurrentMenu);

    /// <summary>
    /// Gifts and friends need other players, whatever the game, so the default game is opened
    /// without a stake. As arriving there doesn't finish the task, the toast tells the rest, with
    /// the same text that a player at a table gets from RedirectionErrorKey.
    /// </summary>
    void GoToPlayers(bool? isCloseCurrentMenu = null)
    {
        GoToTables(GetDefaultGameType(includeKnockout: true), isCloseCurrentMenu: isCloseCurrentMenu);
        InGameNotification.Tell(HintKey);
    }

    /// <summary>To the cheapest tables that give cups.</summary>
    static void GoToCups()
    {
        // Cups count for a team, so a player without one is brought to the teams first.
        if (!Account.Team.HasTeam)
        {
            TeamMenu.OpenTeamMenu();
            return;
        }
        // A running tournament is left out, because the search below goes through public rooms.
        var game = GetDefaultGameType(includeKnockout: false);
        // Rooms that give 0, 3 and 1 cups lead to the one with 1, and its BetAmount becomes the
        // stake. If no room gives cups, MinBy returns null and the selection opens without a
        // stake.
        var tables = Settings.PublicRooms.Where(room => room.GameType == game && room.TeamCup > 0).MinBy(room => room.TeamCup);
        GoToTables(game, tables?.BetAmount);
    }

    static void GoToAid()
    {
        // The first obstacle is the one that is told: with a least level of 10, a player at level
        // 9 hears about the level even if aid is switched off too.
        var team = Account.TeamConfig;
        if (Account.Level < team.MinAvailableLevel) InGameNotification.Tell("TEAM.NOTIFICATIONS.JOIN_TEAM_RESULT.REQUIRED_LEVEL_FAIL");
        else if (!team.IsSendAidActive) InGameNotification.Tell("TEAM.NOTIFICATIONS.CREATE_TEAM_AID_RESULT.NOT_ACTIVE");
        else if (!team.IsTeamActive) InGameNotification.Tell("TEAM.DISABLED.MESSAGE");
        else TeamMenu.OpenTeamMenu();
    }

    /// <summary>A video that counts anywhere is watched in the list of missions itself.</summary>
    void GoToVideo()
    {
        // A null Place matches no case; its row shows the video button in place of "Go".
        switch (Place)
        {
            case AD_PLACES.main_lobby_rewarded_video: MenuManager.CloseAllMenus(Menus.MainLobby); break;
            case AD_PLACES.loyalty_bonus_rewarded_video:
                GoIf(Account.DailyReward.IsClaimable, Menus.LoyaltyBonus, "THERE_IS_NO_DAILY_BONUS");
                break;
            case AD_PLACES.store_rewarded_video: GoToStore(StoreMenu.TABS.CHIP); break;
            case AD_PLACES.fortune_wheel_rewarded_video: GoToWheel(null); break;
            case AD_PLACES.scratch_and_win_rewarded_video: MainMenuMiniGameBtn.GoMiniGames(MiniGameTypes.SCRATCH_AND_WIN); break;
        }
    }

    /// <summary>
    /// A mission for one kind of account starts linking it at once; otherwise the player picks one
    /// in the menu. No callback is needed, since progress comes from the server.
    /// </summary>
    void GoToAccounts()
    {
        if (AccountType is { } type) LoginHelper.Instance.LinkAccount(type, onComplete: null);
        else AccountLinkingMenu.Open();
    }

    static void GoToStore(StoreMenu.TABS tab) => StoreMenu.OpenStore(STORE_PATHS.MISSIONS, tab);
    static void GoToPeople(SocilazingMenu.TABS tab) => MenuManager.NavigateTo(Menus.Socilazing, new SocilazingMenu.Args(tab));
    static void GoToWheel(FORTUNE_WHEEL_TYPE? wheel) =>
        MenuManager.NavigateTo(Menus.FortuneWheel, new FortuneWheelMenu.Args(STORE_PATHS.MISSIONS, wheel), isCloseCurrentMenu: true);

    /// <summary>
    /// The caller reads the condition at the press, so a chest or bonus that became ready while the
    /// list was open can be entered.
    /// </summary>
    static void GoIf(bool isOpen, Menus menu, string reasonKey)
    {
        if (isOpen) MenuManager.NavigateTo(menu);
        else InGameNotification.Tell(reasonKey);
    }
}
