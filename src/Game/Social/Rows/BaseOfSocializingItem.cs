/*
 * Fills a row for one player and chooses what can be done with them. ShowPlayer looks the id up
 * among the account's buddies and goes on to ShowBuddy or ShowStranger, which set the id first and
 * then the looks and buttons. For a buddy, UpdateBuddyActions derives both the button and the line
 * about their whereabouts. While enabled, the row listens for changes of buddies, new games and
 * messages, and repeats the step concerned. The click handlers rely on the buddy record that
 * ShowBuddy stored.
 */
using Tarvo.Game.Lobby;
using Tarvo.Game.Settings;
using Tarvo.Game.Shell.Links;
using Tarvo.Game.Social.Screens;
using Tarvo.Game.Tables.Messages;
using Tarvo.Game.Tables.Screens;

namespace Tarvo.Game.Social.Rows;

/// <summary>A row that shows a buddy, where they are and what can be done with them, or a stranger. It keeps itself current.</summary>
public abstract partial class BaseOfSocializingItem : BaseOfNotificationItem
{
    /// <summary>
    /// The numbers serve as places in buddyActionStates, so the order must match the one in which
    /// its buttons are given.
    /// </summary>
    enum BuddyAction { Join, Challenge, None, AlreadyChallenged, Offline }

    public int DbId { get; private set; }

    /// <summary>The account's own record, which the server keeps current; none while the row shows a stranger.</summary>
    public TarvoBuddy? TarvoBuddyArg { get; private set; }

    /// <summary>
    /// Both are needed: a room that allows challenges, and a game that stands at START.
    /// </summary>
    static bool HasFreeSeatToOffer =>
        ChallengeSendController.IsRoomChallengable && GameHUD.CurrentGameStatus == GameHUD.GAME_STATES.START;

    /// <summary>
    /// Without a controller the comparison is null != false, which is true, so the buddy counts as
    /// challengable.
    /// </summary>
    bool IsChallengable => GameManager.ChallengeSendController?.IsChallengable(DbId) != false;

    /// <summary>
    /// DbId is set before the rest because the updates of actions and messages look things up by
    /// it.
    /// </summary>
    public virtual void ShowBuddy(TarvoBuddy buddy)
    {
        (TarvoBuddyArg, DbId) = (buddy, buddy.DbId);
        Show(buddy);
        BuddySource = buddy.IsNpc ? BUDDY_SOURCES.NONE : buddy.Source;
        ShowActions(isBuddy: true);
        UpdateBuddyActions();
        UpdateHasMessage();
    }

    /// <summary>Shows the player as a buddy if they are one.</summary>
    protected void ShowPlayer(int dbId, string name, string photo, string? badge, int level, Words detail)
    {
        if (GameManager.Account!.GetBuddy(dbId) is { } buddy) ShowBuddy(buddy);
        else ShowStranger(dbId, name, photo, badge, level, detail);
    }

    /// <summary>
    /// Clearing TarvoBuddyArg makes UpdateBuddyActions and Rebind pass this row by, and a null
    /// IsOnline leaves the presence unstated.
    /// </summary>
    protected void ShowStranger(int dbId, string name, string photo, string? badge, int level, Words detail)
    {
        (TarvoBuddyArg, DbId, IsOnline) = (null, dbId, null);
        Show(name, photo, dbId, level, detail, badge);
        BuddySource = BUDDY_SOURCES.NONE;
        ShowActions(isBuddy: false);
    }

    protected virtual void UpdateBuddyActions()
    {
        if (TarvoBuddyArg is not { } buddy) return;
        // The order carries meaning, as the first match wins. A buddy who is online in another app
        // gives Join with that app's name even if CanJoinGame is true as well. The last two cases
        // are reached only by an online buddy in this app who is neither in a game nor in the same
        // room.
        var (action, whereabouts) = buddy switch
        {
            { IsNpc: true } => (BuddyAction.None, T("SOCIALIZING.BOT")),
            { IsOnline: false } => (BuddyAction.Offline, TimeAgo.Of(buddy.LastSeenUtc)),
            { IsInThisApp: false } => (BuddyAction.Join, buddy.AppName),
            { CanJoinGame: true } => (BuddyAction.Join, T("BUDDY_IN_GAME")),
            { IsInGame: true } => (BuddyAction.None, T("CHALLENGE_ONLINE")),
            // The server tells nobody at which private table a computer player sits, but here the player sees it.
            _ when ChallengeSendController.IsSameRoom(DbId) => (BuddyAction.None, T("CHALLENGE_ONLINE")),
            _ when !HasFreeSeatToOffer => (BuddyAction.None, T("BUDDY_IN_LOBBY")),
            _ => (IsChallengable ? BuddyAction.Challenge : BuddyAction.AlreadyChallenged, T("BUDDY_IN_LOBBY")),
        };
        buddyActionStates.SetState(action);
        (IsOnline, Detail) = (buddy.IsOnline, whereabouts);
    }

    protected virtual void UpdateHasMessage() => HasUnreadMessage = GameManager.Notifications!.BuddyMessage.HasUnreadMessage(DbId);

    protected override void OnEnable()
    {
        Listen(ServerChannels.OnBuddyVariablesUpdate, update => Rebind(update.Buddy));
        Listen(ServerChannels.OnBuddyOnlineStateChanged, change => Rebind(change.Buddy));
        // A new game can change HasFreeSeatToOffer, and with it whether a challenge is offered.
        Listen(TableChannels.OnStartNewGame, UpdateBuddyActions);
        Listen(SocialChannels.OnPeopleChanged, UpdateHasMessage);
    }

    protected void OpenProfile(MiniProfile.TABS tab) => MenuManager.NavigateTo(Menus.MiniProfile, new MiniProfile.Args(DbId, tab));

    void Rebind(SFSBuddy? changed)
    {
        // The change serves to recognise the player by id; the row is redrawn from the record that
        // it holds already. Rows of strangers ignore it.
        if (TarvoBuddyArg is { } buddy && changed.DbId() == DbId) ShowBuddy(buddy);
    }

    void OnChallengeBtnClicked()
    {
        new SendChallengeRequest(DbId, place: 0, isTeamPerson: false).Send();
        // Asks IsChallengable again, so the button can turn into the one for a buddy already
        // challenged.
        UpdateBuddyActions();
    }

    void OnAlreadyChallengedBtnClicked() => InGameNotification.AddWithLocalization(
        "SOCIALIZING.ALREADY_CHALLEGED", "SOCIALIZING_CHALLENGE", NotificationIconType.Regular, TarvoBuddyArg!.Name.InSentence());

    /// <summary>
    /// UpdateBuddyActions gives Join in two cases, told apart here: in this app the player follows
    /// the buddy into the room, otherwise the buddy's app is offered if the settings have an
    /// address for it.
    /// </summary>
    void OnJoinBtnClicked()
    {
        var buddy = TarvoBuddyArg!;
        if (buddy.IsInThisApp) new JoinFriendGameRequest(buddy.GameRoomId).Send();
        else if (GameManager.OnlineGameSettings!.AppConfigs.HasAppUrl(buddy.TarvoAppId, AppUrlPlaces.SOCIALIZING)) OfferApp(buddy);
        else InGameNotification.Tell("SOCIALIZING.APP_OUT_OF_REACH");
    }

    static void OfferApp(TarvoBuddy buddy) => MenuManager.ShowInfoBox(new()
    {
        Title = $"{buddy.AppName}",
        Message = $"{T("CROSS_APP_SPECTATOR_DESCRIPTION", buddy.Name.InSentence(), buddy.AppName)}",
        Image = UICommonSprites.GetAppIcon(buddy.TarvoAppId),
        IsCancelBtnEnable = true,
        CancelBtnText = Localization.GetText("PLAIN_TEXT.NO"),
        OkBtnText = Localization.GetText("JOIN"),
        OkBtnClickAction = () => SFSActions.RedirectApp((TARVO_APP)buddy.TarvoAppId, AppUrlPlaces.SOCIALIZING),
    });
}
