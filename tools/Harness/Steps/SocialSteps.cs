using Tarvo.Game.Social.Screens;
using Tarvo.LocalServer.Economy;
using Tarvo.LocalServer.Social;

namespace Tarvo.Harness.Steps;

public static class SocialSteps
{
    extension(TestPlayer player)
    {
        public Player Computer(int index) => player.World.Server.Players.Computers.ElementAt(index);

        public TestPlayer Befriends(Player other)
        {
            player.World.Server.Get<FriendRequests>().Befriend(player.OnServer, other);
            return player.Waits(0.2);
        }

        public TestPlayer Befriends(TestPlayer other) => player.Befriends(other.OnServer);

        /// <summary>Makes the first few computer players friends of this one.</summary>
        public TestPlayer BefriendsComputers(int count)
        {
            var server = player.World.Server;
            foreach (var computer in server.Players.Computers.Take(count)) server.Get<Buddies>().Add(player.OnServer, computer);
            return player.Waits(0.2);
        }

        /// <summary>Makes so many friends of people who are away.</summary>
        public TestPlayer BefriendsAbsentees(int count)
        {
            for (var i = 0; i < count; i++)
                player.World.Server.Get<Buddies>().Add(player.OnServer, player.MeetsAbsentee($"Friend {i}", TimeSpan.FromHours(i)));
            return player.Waits(0.2);
        }

        /// <summary>Somebody who has an account and isn't here.</summary>
        public Player MeetsAbsentee(string name, TimeSpan away = default)
        {
            var server = player.World.Server;
            var absentee = server.Players.Add(isComputer: false);
            var profile = absentee.Profile;
            (profile.Name, profile.Photo, profile.Chips) = (name, $"RESOURCE_Avatars/a{1 + absentee.Id % 24}", 84_500);
            profile.LastSeen = server.Clock.EpochMs - (long)away.TotalMilliseconds;
            return absentee;
        }

        public TestPlayer IsVisitedByComputers(int count)
        {
            var server = player.World.Server;
            foreach (var computer in server.Players.Computers.Take(count)) server.Get<Visitors>().Add(player.OnServer, computer);
            return player.Waits(0.2);
        }

        /// <summary>Leaves and signs in again, when what newcomers get for a few days has run out.</summary>
        public TestPlayer ReturnsAfter(double days)
        {
            var server = player.World.Server;
            player.OnServer.Disconnect(null);
            server.Operator.AdvanceTo(server.Clock.UtcNow.AddDays(days));
            return player.Restarts().InLobby();
        }

        /// <summary>Signs in on a server that sells the adding of friends, and nothing else.</summary>
        public TestPlayer InLobbyWhereFriendsCost()
        {
            SoldFeature adding = new(PRODUCT_TYPES.ADD_BUDDY, [EXCHANGE_PLACES.STORE], [new(Product.Parse("1 day ADD_BUDDY"), Money: 10)]);
            player.World.Server.Get<Shop>().Change(shop => shop with { Features = [adding] });
            return player.InLobby();
        }

        /// <summary>Has the server say that a friend plays another app of the makers.</summary>
        public TestPlayer LosesToApp(Player friend, int app)
        {
            player.World.Server.Get<Buddies>().Tell(friend, [new(BuddyVariableNames.IN_GAME_APP, app)]);
            return player.Waits(0.2);
        }

        /// <summary>Opens a profile as a press on the photo would.</summary>
        public TestPlayer LooksAt(Player other, MiniProfile.TABS tab = MiniProfile.TABS.INFO) =>
            player.Opens(Menus.MiniProfile, new MiniProfile.Args(other.Id, tab)).Waits(0.3);

        /// <summary>Writes into the chat that is open.</summary>
        public TestPlayer Writes(string text) => player.Presses("CHAT.WRITE").Types(text).Hits(Key.Enter).Waits(0.2);
    }
}
