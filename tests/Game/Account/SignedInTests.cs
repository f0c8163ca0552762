using Tarvo.Game.Server.Bus;
using Tarvo.Game.Shell;
using Tarvo.Protocol;

namespace Tarvo.Tests.Game.Account;

/// <summary>What the client holds after the sign-in at the local server.</summary>
public sealed class SignedInTests : WorldTest
{
    [Fact]
    public void The_lobby_opens_complete_and_each_new_message_takes_the_place_of_the_old_one()
    {
        Player.SignIn();
        world.Wait(0.2);
        Player.Do(() =>
        {
            var (settings, account, notifications) = (GameManager.OnlineGameSettings!, GameManager.Account!, GameManager.Notifications!);
            Assert.Equal((true, true, Player.Name), (account.DbId > 0, account.IsBuddiesInitialized, account.Name));
            Assert.True(notifications.IsNotificationsLoaded);
            var online = settings.OnlinePeople;

            SFSObserver.ExecuteCmd(ServerZoneCmds.SET_GAME_SETTINGS, new SFSObject());
            SFSObserver.ExecuteCmd(ServerZoneCmds.SET_ACCOUNT_DATA, new SFSObject());
            Assert.False(GameManager.Notifications!.IsNotificationsLoaded);
            SFSObserver.ExecuteCmd(ServerZoneCmds.SET_RECENT_PLAYED, new SFSObject().PutArray("pl", new()));
            SFSObserver.ExecuteCmd(ServerZoneCmds.SET_ONLINE_PEOPLE, new SFSObject());
            Assert.Equal((true, true), (account.RecentPlayedPlayers == null, settings.OnlinePeople == online));
            Assert.Equal((true, true),
                (GameManager.Account!.RecentPlayedPlayers != null, GameManager.OnlineGameSettings!.OnlinePeople != null));
        });
    }

    [Fact]
    public void After_a_loss_the_account_stays_readable_until_the_next_one()
    {
        Player.SignIn();
        var name = Player.Ask(() => GameManager.Account!.Name);
        var before = Player.Ask(() => GameManager.Account);
        world.Network.Links[0].Drop();
        world.Until(() => !Player.IsSignedIn);
        Assert.Equal((before, name), Player.Ask(() => (GameManager.Account, GameManager.Account!.Name)));

        Player.SignIn(LOGIN_TYPES.GUEST);
        Assert.Equal(name, Player.Ask(() => GameManager.Account!.Name));
        Assert.NotSame(before, Player.Ask(() => GameManager.Account));
    }
}
