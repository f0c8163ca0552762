/*
 * Lists the scenes for the general boxes: info, microphone permission, confirmation and loading.
 * Apart from the first, which presses Escape at the login, they enter the lobby and call up the
 * box directly.
 */
using Tarvo.Game.Art;
using Tarvo.Game.Platform;

namespace Tarvo.Harness.Scenes;

sealed class ShellScenes : IScenes
{
    /// <summary>
    /// The confirmation's arguments are built inside player.Ask, so the text lookups run there too
    /// and not while the scene is being put together.
    /// </summary>
    public IEnumerable<Scene> All =>
    [
        new("InfoBox", player => player.WaitsFor(Menus.Login).Hits(Key.Escape).WaitsFor(Menus.InfoBox)),
        new("InfoBox-picture", player => player.InLobby().Do(() => MenuManager.ShowInfoBox(
            InfoBox.Say("MAINTENANCE_MODE_TITLE", "MAINTENANCE_CHIP") with { Image = Things.Tea, IsCloseBtnEnable = true }))),
        new("InfoBox-microphone", player => player.InLobby().Do(() => NativeUtilsFactory.AskInGamePermission!())),
        new("AreYouSureBox", player => player.InLobby().Opens(Menus.AreYouSureBox, player.Ask(() => new AreYouSureBox.Args(
            Text("APPLICATION_EXIT_MESSAGE_TITLE"), Text("APPLICATION_EXIT_MESSAGE"), Text("SETTINGS.MUSIC"), null)
        { ShowCheckBox = true }))),
        new("Loading", player => player.InLobby().Do(() => MenuManager.Loading(true)).WaitsToRead("LOADING.CANCEL_HINT")),
    ];

    static string Text(string key) => Localization.GetText(key);
}
