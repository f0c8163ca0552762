using Tarvo.Game.Store;

namespace Tarvo.Harness.Steps;

/// <summary>The way back to the lobby, from wherever a player is.</summary>
public static class WayBackSteps
{
    /// <summary>Seconds; a race has to be sat out, and an unfinished game is left only after coming back to it.</summary>
    const double Patience = 240;

    /// <summary>Pressed where Escape doesn't lead on, the first that can be reached.</summary>
    static readonly string[] exits =
    [
        "InfoBox/Ok", "AreYouSureBox/Ok", "SIT_BACK.BUTTON", "RESULT.TO_LOBBY", "TABLE_MENU.LEAVE", "OFFLINE.PLAY_ONLINE",
        "RewardClaim/Collect", "RewardClaim/COLLECT", "LoyaltyBonus/COLLECT", "FortuneWheel/COLLECT", "Card6/Pick", "LOGIN.GUEST",
    ];

    extension(TestPlayer player)
    {
        /// <summary>Presses what asks the server for something, which never answers.</summary>
        public TestPlayer PressesInVain(string name)
        {
            var place = player.PlaceOf(name);
            player.World.Network.Links[0].LoseNext();
            return player.PressesAt(place);
        }

        /// <summary>Signed in, with nothing above the lobby.</summary>
        public bool IsInLobby =>
            player.IsSignedIn && player.Ask(() => MenuManager.CurrentMenu) == Menus.MainLobby && player.CanPress("MoreChips");

        public bool IsAskedToQuit => player.Dialog != null && player.Reads("APPLICATION_EXIT_MESSAGE");

        /// <summary>Uses Escape and the buttons that lead out until the lobby is free and stays so. False at a dead end.</summary>
        public bool FindsLobby()
        {
            var network = player.World.Network;
            for (var end = network.Now + Patience; network.Now < end; player.Waits(1))
            {
                if (player.Engine.IsQuitting) player.Restarts();
                if (!player.IsInLobby) player.StepsBack();
                else if (player.Waits(2).IsInLobby) return true;
            }
            return false;
        }

        /// <summary>How the balances on screen differ from the server's; none when they don't.</summary>
        public string? WrongBalance()
        {
            var counters = player.Ask(() => MenuManager.GetMenu(Menus.MainLobby)!).Object.AllInChildren<IAPBtnFeature>().ToArray();
            var (shown, owned) = ((counters[0].CurrentBalance, counters[1].CurrentBalance), player.Wealth);
            return shown == owned ? null : $"The lobby shows {shown}, the server has {owned}";
        }

        void StepsBack()
        {
            var buttons = player.IsAskedToQuit ? ["InfoBox/Cancel"] : exits;
            var exit = player.Ask(() => buttons.Select(Finder.Reach).FirstOrDefault(place => place != null));
            if (exit is { } place) player.PressesAt(place);
            else player.Hits(Key.Escape);
        }
    }
}
