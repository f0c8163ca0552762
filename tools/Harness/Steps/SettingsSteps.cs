using Tarvo.Game.Widgets;

namespace Tarvo.Harness.Steps;

public static class SettingsSteps
{
    extension(TestPlayer player)
    {
        public TestPlayer InSettings() => player.InLobby().Presses("Settings").WaitsFor(Menus.Settings);

        /// <summary>Changes a switch, and goes back to the lobby.</summary>
        public TestPlayer Switches(string setting) => player.InSettings().Presses(setting).Presses("Settings/Close").WaitsFor(Menus.MainLobby);

        /// <summary>From the settings, up to the send button. It is about the first subject of the first type.</summary>
        public TestPlayer FillsContactForm(string mail, string message) => player.Presses("SETTINGS.SUPPORT").Presses("CONTACT_US.TITLE")
            .ChoosesFirst("CONTACT_US.TYPE").ChoosesFirst("CONTACT_US.SUBJECT")
            .Presses("CONTACT_US.EMAIL").Types(mail).Presses("CONTACT_US.MESSAGE_HINT").Types(message);

        /// <summary>From the settings to the page of the reasons.</summary>
        public TestPlayer AgreesToDeletion() =>
            player.Presses("SETTINGS.DELETE_ACCOUNT").Presses("DELETE_USER.CONFIRM").Presses("DELETE_USER.CONTINUE").Waits(0.6);

        /// <summary>The connection breaks under the click. The reconnect screen covers the button from then on.</summary>
        public TestPlayer ClicksWhileCutOff(string name)
        {
            var button = player.All<Button>().Single(it => it.Object.Name == name);
            player.World.Network.Links[^1].Drop();
            return player.WaitsFor(Menus.Reconnect).Do(button.Click);
        }

        TestPlayer ChoosesFirst(string dropDown) =>
            player.Presses(dropDown).Presses(player.All<DropdownItemTMP>().First()).Waits(0.5);
    }
}
