namespace Tarvo.Game.Account;

public static class AccountChannels
{
    /// <summary>The player is signed in: the lobby opens.</summary>
    public static readonly Channel<AccountViewModel> OnSetAccount =
        new(ServerZoneCmds.SET_ACCOUNT_DATA, o => new(o, ConnectionManager.LobbyUser!));

    public static readonly Echo<DeleteUserRequest> OnDeleteUser = new(ServerZoneCmds.DELETE_USER);

    /// <summary>Raised early in a sign-in to another account than the last one, with the number of the new account.</summary>
    public static readonly Channel<string> OnAnotherPlayer = new("internal-anotherplayer");
}
