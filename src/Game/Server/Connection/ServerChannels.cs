/*
 * Ties message names to typed channels and says how the raw data of each message becomes the
 * object that its listeners get. An EventChannel is keyed by an SFS event type and builds its view
 * model from the SFSEvent, while a Channel is keyed by a command. TarvoSmartFox picks up the raw
 * events and passes them to SFSObserver under these names, and only then takes the next step of
 * the sign-in. An event type must therefore also stand in the events list of TarvoSmartFox to be
 * heard here.
 */
namespace Tarvo.Game.Server.Connection;

/// <summary>What the connection itself tells: its steps, rooms, users, variables and buddies.</summary>
public static class ServerChannels
{
    /// <summary>
    /// Also raised for an attempt that failed, so a listener has to look at Success. Encryption or
    /// login starts only after the listeners have run.
    /// </summary>
    public static readonly EventChannel<ConnectionViewModel> OnConnection = new(SFSEventType.Connection, e => new(e));
    /// <summary>
    /// Stays silent when the connection is ended by Destroy, which removes the listeners before it
    /// disposes.
    /// </summary>
    public static readonly EventChannel<ConnectionLostViewModel> OnConnectionLost = new(SFSEventType.ConnectionLost, e => new(e));
    public static readonly EventChannel<CryptoInitViewModel> OnCryptoInit = new(SFSEventType.CryptoInit, e => new(e));
    public static readonly EventChannel<LoginViewModel> OnLogin = new(SFSEventType.Login, e => new(e));
    /// <summary>
    /// Brings refusals by the server and also failures that TarvoSmartFox finds itself: its Fail
    /// executes this channel with a LOGIN_ERRORS value, such as TIMEOUT when the sign-in passes its
    /// deadline.
    /// </summary>
    public static readonly EventChannel<SFSErrorViewModel> OnLoginError = new(SFSEventType.LoginError, e => new(e));
    /// <summary>
    /// Nothing is read from the event, so listeners get a bare ServerResponse.
    /// </summary>
    public static readonly EventChannel<ServerResponse> OnLogout = new(SFSEventType.Logout, _ => new());
    public static readonly EventChannel<PingPongViewModel> OnPingPong = new(SFSEventType.PingPong, e => new(e));

    public static readonly EventChannel<AdminMessageViewModel> OnAdminMessage = new(SFSEventType.AdminMessage, e => new(e));
    public static readonly EventChannel<ModeratorMessageViewModel> OnModaratorMessage = new(SFSEventType.ModeratorMessage, e => new(e));

    public static readonly EventChannel<RoomChangeViewModel> OnJoinRoom = new(SFSEventType.RoomJoin, e => new(e));
    public static readonly EventChannel<SFSErrorViewModel> OnJoinRoomError = new(SFSEventType.RoomJoinError, e => new(e));
    public static readonly EventChannel<RoomChangeViewModel> OnRoomAdd = new(SFSEventType.RoomAdd, e => new(e));
    public static readonly EventChannel<RoomChangeViewModel> OnRoomRemove = new(SFSEventType.RoomRemove, e => new(e));
    public static readonly EventChannel<CreateRoomErrorViewModel> OnCreateRoomError = new(SFSEventType.RoomCreationError, e => new(e));
    public static readonly EventChannel<RoomVariableUpdateViewModel> OnRoomVariablesUpdate =
        new(SFSEventType.RoomVariablesUpdate, e => new(e));
    public static readonly EventChannel<RoomGroupSubscriptionViewModel> OnRoomGroupSubscribe =
        new(SFSEventType.RoomGroupSubscribe, e => new(e));
    public static readonly EventChannel<SFSErrorViewModel> OnRoomGroupSubscribeError =
        new(SFSEventType.RoomGroupSubscribeError, e => new(e));
    public static readonly EventChannel<RoomGroupSubscriptionViewModel> OnRoomGroupUnsubscribe =
        new(SFSEventType.RoomGroupUnsubscribe, e => new(e));
    public static readonly EventChannel<SFSErrorViewModel> OnRoomGroupUnsubscribeError =
        new(SFSEventType.RoomGroupUnsubscribeError, e => new(e));

    public static readonly EventChannel<UserEnterExitRoomViewModel> OnUserEnterRoom = new(SFSEventType.UserEnterRoom, e => new(e));
    public static readonly EventChannel<UserEnterExitRoomViewModel> OnUserExitRoom = new(SFSEventType.UserExitRoom, e => new(e));
    public static readonly EventChannel<SpectatorToPlayerViewModel> OnSpectatorToPlayer = new(SFSEventType.SpectatorToPlayer, e => new(e));
    /// <summary>
    /// On a GAME connection, the first update during the sign-in also completes it: the deadline is
    /// cleared after the listeners, and Connected is announced in the next Pump.
    /// </summary>
    public static readonly EventChannel<UserVariableUpdateViewModel> OnUserVariablesUpdate =
        new(SFSEventType.UserVariablesUpdate, e => new(e));

    public static readonly EventChannel<ServerResponse> OnBuddyListInit = new(SFSEventType.BuddyListInit, _ => new());
    public static readonly EventChannel<SFSErrorViewModel> OnBuddyError = new(SFSEventType.BuddyError, e => new(e));
    public static readonly EventChannel<BuddyAddRemoveViewModel> OnBuddyAdd = new(SFSEventType.BuddyAdd, e => new(e));
    public static readonly EventChannel<BuddyAddRemoveViewModel> OnBuddyRemove = new(SFSEventType.BuddyRemove, e => new(e));
    public static readonly EventChannel<BuddyVariablesUpdateViewModel> OnBuddyVariablesUpdate =
        new(SFSEventType.BuddyVariablesUpdate, e => new(e));
    public static readonly EventChannel<BuddyOnlineStateChangeViewModel> OnBuddyOnlineStateChanged =
        new(SFSEventType.BuddyOnlineStateChange, e => new(e));

    public static readonly Channel<ErrorMessageResponse> OnErrorMessageResponse = new(ServerGameCmds.ERROR_MESSAGE, o => new(o));
    public static readonly Channel<MaintenanceViewModel> OnMaintenanceMode = new(ServerZoneCmds.MAINTENANCE_MODE, o => new(o));
    /// <summary>
    /// Hears only the notification types that CommandOf doesn't rename. A PROFILE_VIEW, for
    /// example, goes out as ADD_WHO_VIEW and doesn't come here.
    /// </summary>
    public static readonly Channel<ServerResponse> OnAddNotification = new(ServerZoneCmds.ADD_NOTIFICATION, _ => new());

    /// <summary>The steps of a sign-in, as far as the connection takes them.</summary>
    public static readonly Channel<ServerStateChangedViewModel> OnServerStateChanged = new(LocalEventsCmds.SERVER_STATE_CHANGED);
}
