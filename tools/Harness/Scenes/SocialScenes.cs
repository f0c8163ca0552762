/*
 * Lists the scenes for the friends menu, player profiles, statistics and the global chat. Most
 * helpers enter the lobby, set up some company or history, and return the player for the scene to
 * press on. Gifts, letters and friend requests from others are made by calling the server's
 * services directly, so the client needs a short wait to receive them. Computer(n) stands for a
 * computer opponent, and a scene names the same number again to reach the same one.
 */
using Tarvo.Game.Social.Screens;
using Tarvo.LocalServer.Accounts;
using Tarvo.LocalServer.Social;
using Tarvo.LocalServer.Tables;

namespace Tarvo.Harness.Scenes;

sealed class SocialScenes : IScenes
{
    /// <summary>
    /// The muted chat scene relies on the order of evaluation: the argument, which enters the lobby
    /// and opens the chat, runs before Mute is called, so the mute arrives while the chat is open.
    /// Scenes that start with Switches change a setting first and show the menu with that feature
    /// off. The spelling of the Socilazing names matches the menu they show.
    /// </summary>
    public IEnumerable<Scene> All =>
    [
        new("Socilazing", player => WithCompany(player).Presses("Friends")),
        new("Socilazing-edit", player => WithCompany(player).Presses("Friends").Presses("Edit").Presses("Tick")),
        new("Socilazing-filter", player => WithCompany(player).Presses("Friends").Presses("Filter")),
        new("Socilazing-no-match",
            player => player.InLobby().Presses("Friends").Presses("SEARCH_PROFILE.HINT").Types("zz").Hits(Key.Enter)),
        new("Socilazing-newcomer", player => player.InLobby().Presses("Friends")),
        new("Socilazing-full", player => player.InLobby().BefriendsAbsentees(150).Presses("Friends")),
        new("Socilazing-other-app", player => player.InLobby().BefriendsComputers(1).LosesToApp(player.Computer(0), app: 2)
            .Presses("Friends").Presses("BuddyList/JOIN")),
        new("Socilazing-unlinked", player => player.InLobby().HasNoLinkedAccount().Presses("Friends")),
        new("Socilazing-viewers-locked", player => player.InLobby().ReturnsAfter(days: 4).IsVisitedByComputers(3).Presses("WhoViewed")),
        new("Socilazing-viewers", player => WithCompany(player).IsVisitedByComputers(8).Presses("WhoViewed")),
        new("Socilazing-no-viewers", player => player.InLobby().Presses("WhoViewed")),
        new("Socilazing-viewers-off", player => player.Switches("showProfileViews").Presses("WhoViewed")),
        new("Socilazing-recent-empty", player => player.InLobby().Presses("RecentPlayed")),
        new("Socilazing-recent", player => AfterGame(player)
            .Opens(Menus.Socilazing, new SocilazingMenu.Args(SocilazingMenu.TABS.RECENT_PLAYED))),

        new("MiniProfile", player => player.InLobby().Presses("MyProfile")),
        new("MiniProfile-failed", player => player.InLobby().PressesInVain("MyProfile").WaitsToRead("RETRY")),
        new("MiniProfile-deleted", LookAtNobody) { Players = 2 },
        new("MiniProfile-avatar", player => Avatars(player).Presses("Avatar3")),
        new("MiniProfile-avatar-rent", player => Avatars(player).Scrolls("Avatars", 20).Presses("Avatar30")),
        new("MiniProfile-avatar-football", player => Avatars(player).Presses("MINI_PROFILE.AVATARS.FOOTBALL")),
        new("MiniProfile-avatar-flags", player => Avatars(player).Presses("MINI_PROFILE.AVATARS.FLAG")),
        new("MiniProfile-features", player => player.InLobby().Presses("MyProfile").Presses("STORE.FEATURES")),
        new("MiniProfile-stranger", player => player.InLobby().LooksAt(player.Computer(4))),
        new("MiniProfile-list-full", player => Adds(player.InLobby().BefriendsAbsentees(150))),
        new("MiniProfile-priced", player => Adds(player.InLobbyWhereFriendsCost())),
        new("MiniProfile-buddy", player => player.InLobby().Befriends(player.Computer(0)).LooksAt(player.Computer(0))),
        new("MiniProfile-message", Conversation),
        new("MiniProfile-message-stranger", player => player.InLobby().LooksAt(player.Computer(4), MiniProfile.TABS.MESSAGE)),
        new("MiniProfile-message-muted", player => player.InLobby().BefriendsComputers(1)
            .LooksAt(player.Computer(0), MiniProfile.TABS.REPORT).Presses("MuteSwitch").Presses("MINI_PROFILE.MESSAGE")),
        new("MiniProfile-message-off", player => player.Switches("showMessages").BefriendsComputers(1)
            .LooksAt(player.Computer(0), MiniProfile.TABS.MESSAGE)),
        new("MiniProfile-bot", player => player.InLobby().Presses("Buddies/Message").Writes("Okey?").Waits(1)),
        new("MiniProfile-report", player => Blocking(player)),
        new("ReportUser", player => Blocking(player).Presses("MINI_PROFILE.REPORT.BTN").Presses("REPORT_USER.Cheating")),

        new("Statistics", player => AfterGame(player).LooksAt(player.Computer(0)).Presses("STATISTICS.TITLE")),
        new("Statistics-choose", player => WithCompany(player).Presses("MyProfile").Presses("STATISTICS.TITLE").Presses("ChooseBuddy")),
        new("Statistics-no-friends", player => player.InLobby().Presses("MyProfile").Presses("STATISTICS.TITLE").Presses("ChooseBuddy")),

        new("GlobalChat", player => player.InLobby().Presses("Chat")
            .Writes("Herkese selam, Batak masasına dördüncü arıyoruz. Gelen var mı? 🙂")),
        new("GlobalChat-megaphone", player => Megaphone(player).Presses("MEGAPHONE_MESSAGE.SEND")),
        new("GlobalChat-muted", player =>
            player.World.Server.Operator.Mute(player.InLobby().Presses("Chat").OnServer, TimeSpan.FromHours(1))),
        new("GlobalChat-in-game", player =>
        {
            // The second player sits down first, so somebody is already at a PAIRED table when the
            // first one joins. The level is raised before the chat is opened.
            player.World.Players[1].SitsDown(GAME_TYPES.PAIRED);
            player.JoinsTable(GAME_TYPES.PAIRED).Has(level: 20).Opens(Menus.GlobalChat);
        }) { Players = 2 },
        new("GlobalChat-unlinked", player => player.InLobby().HasNoLinkedAccount().Presses("Chat")),
        new("MegaphoneMessage", player => Megaphone(player)),
    ];

    /// <summary>
    /// Fills the friends menu with one of each kind of entry: friends at hand, friends long gone, a
    /// gift, a request, a letter and a friend hosting a table. The player enters the lobby on the
    /// first line, which everything after it depends on.
    /// </summary>
    static TestPlayer WithCompany(TestPlayer player)
    {
        var server = player.InLobby().BefriendsComputers(3).World.Server;
        // The two absences, 3 hours and 2 days, differ so that the list shows both a recent and an
        // older visit.
        var (generous, away) = (player.MeetsAbsentee("Nazlı", TimeSpan.FromHours(3)), player.MeetsAbsentee("Ömer", TimeSpan.FromDays(2)));
        player.Befriends(generous).Befriends(away);
        server.Get<ChipGifts>().CollectAndSend(generous, player.OnServer);
        // The request must come from somebody who is not a friend yet, so it uses a computer
        // beyond the three befriended above.
        server.Get<FriendRequests>().Ask(player.Computer(7), player.OnServer);
        server.Get<Letters>().Send(player.Computer(1), player.OnServer, "Selam!");
        server.Get<GameTables>().Host(player.Computer(2), GAME_TYPES.SOLO);
        // The calls above act on the server only; this gives the client time to hear of them
        // before a scene opens the menu.
        return player.Waits(0.2);
    }

    /// <summary>
    /// Plays a whole game, since the recent players and the statistics need one that has finished.
    /// </summary>
    static TestPlayer AfterGame(TestPlayer player) => player.InLobby().JoinsTable(GAME_TYPES.SOLO).HurriesToEnd();

    /// <summary>
    /// The press is the same in each scene, and the state set up before it decides the outcome: 150
    /// absentees fill the list, while InLobbyWhereFriendsCost puts a price on the friendship.
    /// </summary>
    static TestPlayer Adds(TestPlayer player) => player.LooksAt(player.Computer(4)).Presses("MINI_PROFILE.ADD_BUDDY");

    /// <summary>
    /// Stops at the avatar choice. An avatar further down, such as Avatar30, has to be scrolled to
    /// before it can be pressed.
    /// </summary>
    static TestPlayer Avatars(TestPlayer player) => player.InLobby().Presses("MyProfile").Presses("MINI_PROFILE.AVATAR");

    /// <summary>
    /// Leaves the report tab open with the block switch pressed, and ReportUser goes on from there.
    /// Computer(4) serves as the stranger, so no scene befriends it before looking at it.
    /// </summary>
    static TestPlayer Blocking(TestPlayer player) =>
        player.InLobby().LooksAt(player.Computer(4), MiniProfile.TABS.REPORT).Presses("BlockSwitch");

    /// <summary>
    /// Stops before the message is sent: MegaphoneMessage shows this state, and
    /// GlobalChat-megaphone presses send. The text is typed first, so that it is there when the
    /// megaphone is pressed.
    /// </summary>
    static TestPlayer Megaphone(TestPlayer player) =>
        player.InLobby().Presses("Chat").Presses("CHAT.WRITE").Types("Bu akşam turnuvada görüşürüz!").Presses("MegaphoneBtn");

    static void LookAtNobody(TestPlayer player)
    {
        // The second player enters the lobby to get an account on the server. The reference is
        // kept, because after the deletion it is the only way left to ask for that profile.
        var gone = player.World.Players[1].InLobby().OnServer;
        player.InLobby().World.Server.Get<Deletion>().Delete(gone);
        player.LooksAt(gone);
    }

    /// <summary>
    /// Builds a conversation with both sides in it: a chip gift, a short and a long letter from the
    /// friend, and the player's reply.
    /// </summary>
    static void Conversation(TestPlayer player)
    {
        var (server, friend) = (player.World.Server, player.Computer(0));
        // Comes before the gift and the letters, since player.OnServer is read for them and needs
        // a player who has signed in.
        player.InLobby().Befriends(friend);
        server.Get<ChipGifts>().CollectAndSend(friend, player.OnServer);
        server.Get<Letters>().Send(friend, player.OnServer, "Selam!");
        server.Get<Letters>().Send(friend, player.OnServer, "Dünkü elin rövanşını ne zaman oynuyoruz? Bu sefer ihaleyi sana bırakmam.");
        // The wait lets the gift and letters reach the client before the message tab is opened.
        player.Waits(0.2).LooksAt(friend, MiniProfile.TABS.MESSAGE).Writes("Hemen şimdi, masayı aç 🙂");
    }
}
