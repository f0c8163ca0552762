namespace Tarvo.Harness.Steps;

public static class NewsSteps
{
    extension(TestPlayer player)
    {
        /// <summary>Has the server's operator type a line, and waits for what comes of it.</summary>
        public TestPlayer Hears(string line)
        {
            player.World.Server.Operator.Run(line);
            return player.Waits(0.2);
        }

        public TestPlayer GetsGiftLetter(long chips) => player.Hears($"gift {player.OnServer.Id} {chips}");

        public TestPlayer OpensInbox() => player.Presses("Settings").Presses("SETTINGS.SUPPORT").WaitsFor(Menus.Support);
    }
}
