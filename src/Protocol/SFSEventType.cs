namespace Tarvo.Protocol;

/// <summary>The types of <see cref="SFSEvent"/> with their parameters.</summary>
public static class SFSEventType
{
    /// <summary>success bool, on failure errorMessage string</summary>
    public const string Connection = "connection";
    /// <summary>success bool</summary>
    public const string CryptoInit = "cryptoInit";
    /// <summary>reason string, one of <see cref="LossReason"/></summary>
    public const string ConnectionLost = "connectionLost";

    /// <summary>success bool, data <see cref="SFSObject"/> or none</summary>
    public const string Login = "login";
    /// <summary>errorCode short, errorMessage string</summary>
    public const string LoginError = "loginError";
    public const string Logout = "logout";

    /// <summary>cmd string, params <see cref="SFSObject"/> or none</summary>
    public const string ExtensionResponse = "extensionResponse";
    /// <summary>message string, sender <see cref="SFSUser"/></summary>
    public const string PublicMessage = "publicMessage";
    /// <summary>message string, sender <see cref="SFSUser"/></summary>
    public const string PrivateMessage = "privateMessage";
    /// <summary>message string</summary>
    public const string ModeratorMessage = "moderatorMessage";
    /// <summary>message string, data <see cref="SFSObject"/> or none</summary>
    public const string AdminMessage = "adminMessage";

    /// <summary>room <see cref="SFSRoom"/></summary>
    public const string RoomJoin = "roomJoin";
    /// <summary>errorCode short, errorMessage string</summary>
    public const string RoomJoinError = "roomJoinError";
    /// <summary>room <see cref="SFSRoom"/></summary>
    public const string RoomAdd = "roomAdd";
    /// <summary>room <see cref="SFSRoom"/></summary>
    public const string RoomRemove = "roomRemove";
    /// <summary>error string</summary>
    public const string RoomCreationError = "roomCreationError";
    /// <summary>groupId string</summary>
    public const string RoomGroupSubscribe = "roomGroupSubscribe";
    /// <summary>errorCode short, errorMessage string</summary>
    public const string RoomGroupSubscribeError = "roomGroupSubscribeError";
    /// <summary>groupId string</summary>
    public const string RoomGroupUnsubscribe = "roomGroupUnsubscribe";
    /// <summary>errorCode short, errorMessage string</summary>
    public const string RoomGroupUnsubscribeError = "roomGroupUnsubscribeError";
    /// <summary>room <see cref="SFSRoom"/>, changedVars list of string</summary>
    public const string RoomVariablesUpdate = "roomVariablesUpdate";

    /// <summary>user <see cref="SFSUser"/>, room <see cref="SFSRoom"/></summary>
    public const string UserEnterRoom = "userEnterRoom";
    /// <summary>user <see cref="SFSUser"/>, room <see cref="SFSRoom"/></summary>
    public const string UserExitRoom = "userExitRoom";
    /// <summary>user <see cref="SFSUser"/>, room <see cref="SFSRoom"/>, playerId int</summary>
    public const string SpectatorToPlayer = "spectatorToPlayer";
    /// <summary>user <see cref="SFSUser"/>, changedVars list of string</summary>
    public const string UserVariablesUpdate = "userVariablesUpdate";

    public const string BuddyListInit = "buddyListInit";
    /// <summary>errorCode short, errorMessage string</summary>
    public const string BuddyError = "buddyError";
    /// <summary>buddy <see cref="SFSBuddy"/></summary>
    public const string BuddyAdd = "buddyAdd";
    /// <summary>buddy <see cref="SFSBuddy"/></summary>
    public const string BuddyRemove = "buddyRemove";
    /// <summary>isItMe bool; when false also buddy <see cref="SFSBuddy"/>, changedVars list of string</summary>
    public const string BuddyVariablesUpdate = "buddyVariablesUpdate";
    /// <summary>isItMe bool; when false also buddy <see cref="SFSBuddy"/></summary>
    public const string BuddyOnlineStateChange = "buddyOnlineStateChange";

    /// <summary>lagValue int, in milliseconds</summary>
    public const string PingPong = "pingPong";
}
