/*
 * Builds the reconnect popup and rewrites its one changing line: a waiting text while the count is
 * 0, afterwards for instance try 3 of 8.
 */
namespace Tarvo.Game.SignIn.Screens;

partial class ReconnectMenu
{
    Label attempt = null!;

    protected override Part[] Build() => Popup(Column(
        new WaitingSuits(),
        Title(T("RECONNECT.TITLE"), 44),
        attempt = Note("", 26)
    ).Gaps(16, padding: 44).Centered().On(Plates.Panel).AtCenter(0, 0, 860));

    void ShowAttempt() => attempt.Words = reconnectAttemptCount == 0
        ? T("RECONNECT.WAITING")
        : T("RECONNECT.ATTEMPT", reconnectAttemptCount, MaxReconnectAttempt);
}
