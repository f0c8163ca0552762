/*
 * Lists the scenes reached from the settings: support, the contact form, the privacy text and
 * account deletion. Each starts with InSettings and presses its way on.
 */
namespace Tarvo.Harness.Scenes;

sealed class SettingsScenes : IScenes
{
    /// <summary>
    /// Support-letter sends the form, waits, and then goes through the settings again, because it
    /// is the support screen that offers the letter to open.
    /// </summary>
    public IEnumerable<Scene> All =>
    [
        new("Settings", player => player.InSettings()),
        new("Settings-end", player => player.InSettings().PointsAt("SETTINGS.DELETE_ACCOUNT")),
        new("Support", player => player.InSettings().Presses("SETTINGS.SUPPORT")),
        new("Support-contact", player => player.InSettings().FillsContactForm("ada@example.org", "Hello!")),
        new("Support-letter", player => player.InSettings().FillsContactForm("ada@example.org", "Hello!").Presses("CONTACT_US.SEND")
            .Waits(6).Presses("Settings").Presses("SETTINGS.SUPPORT").Presses("Letter")),
        new("WebTextView", player => player.InSettings().Presses("SETTINGS.PRIVACY")),
        new("DeleteUser", player => player.InSettings().Presses("SETTINGS.DELETE_ACCOUNT")),
        new("DeleteUser-reasons", player => player.InSettings().AgreesToDeletion().Presses("DELETE_USER.REASON.OTHER")),
    ];
}
