using Tarvo.LocalServer;
using Tarvo.LocalServer.Social;
using Tarvo.Protocol;
using static Tarvo.Protocol.Names.ServerZoneCmds;

namespace Tarvo.Tests.LocalServer;

public sealed class RoomTests : IDisposable
{
    readonly ServerWorld world = new();
    readonly Visitor ada, eve;
    readonly Room room;

    public RoomTests()
    {
        (ada, eve) = (world.SignIn("ada"), world.SignIn("eve"));
        room = world.Server.Open("table", "g1", 4);
        room.Enter(ada.Player, 1);
        room.Enter(eve.Player, 2);
        world.Step();
        ada.Heard.Clear();
        eve.Heard.Clear();
    }

    public void Dispose() => world.Dispose();

    [Fact]
    public void Everybody_in_a_room_hears_what_is_said_and_sees_who_is_there()
    {
        eve.Client.Send(new SFSRequest.PublicMessage("Merhaba"));
        world.Step();

        Assert.Equal("publicMessage", ada.Story);
        Assert.Equal("publicMessage", eve.Story);
        var sender = ada.Heard[0].Get<SFSUser>("sender");
        Assert.Equal((eve.Client.MySelf.Name, 2), (sender.Name, sender.PlayerId));
        Assert.Equal(eve.Player.Profile.Name, sender.Variable("name").Value.AsText);
        Assert.DoesNotContain(new[] { "account_linking", "tarvo_money" }, sender.Has); // private
    }

    [Fact]
    public void A_player_who_leaves_is_back_in_the_lobby_unless_a_game_began_meanwhile()
    {
        room.Set(new SFSVariable("isPlaying", true));
        Assert.Equal(2, ada.Ask(CUSTOM_LEAVE_ROOM, new SFSObject().PutBool("isPlaying", false), LEAVE_ROOM_FAILED).Int("errorCode"));

        ada.Ask(CUSTOM_LEAVE_ROOM, new SFSObject().PutBool("isPlaying", true));
        Assert.Equal("roomVariablesUpdate leave_room_failed userExitRoom roomGroupSubscribe", ada.Story);
        Assert.Null(ada.Client.LastJoinedRoom);
        Assert.Equal([eve.Client.MySelf!], eve.Client.LastJoinedRoom.Users);

        Assert.Equal(1, ada.Ask(CUSTOM_LEAVE_ROOM, new SFSObject(), LEAVE_ROOM_FAILED).Int("errorCode"));
    }

    [Fact]
    public void A_lost_player_leaves_the_room_and_an_empty_room_ends()
    {
        world.Network.Links[0].Drop();
        world.Step();
        Assert.Equal("userExitRoom", eve.Story);

        world.Server.Operator.Run($"kick {eve.Player.Id}");
        world.Step();
        Assert.Equal(LossReason.Kick, eve.Heard[^1]["reason"]);
        Assert.Empty(world.Server.Rooms);
    }

    [Fact]
    public void A_client_that_floods_or_sends_nonsense_affects_nobody_else()
    {
        eve.Client.Send(new SFSRequest.Extension(LINK_ACCOUNT, new SFSObject().PutText("accountType", "a number")));
        eve.Client.Send(new SFSRequest.Extension("no such command"));
        Assert.Null(eve.Ask(GET_BUDDY_MESSAGES, new SFSObject().PutInt("userDbId", 99_999), SET_BUDDY_MESSAGES));
        eve.Client.Send(new SFSRequest.Extension(EMPTY_REQUEST, null, new SFSRoom(99, "", "", true, 4)));
        world.Step();
        Assert.True(eve.Client.IsConnected);

        for (var i = 0; i < 1000; i++) eve.Client.Send(new SFSRequest.Extension(EMPTY_REQUEST));
        ada.Client.Send(new SFSRequest.PublicMessage("still here"));
        world.Step();

        Assert.Equal(LossReason.Kick, eve.Heard[^1]["reason"]);
        Assert.Equal("publicMessage userExitRoom", ada.Story);
    }

    [Fact]
    public void Buddies_see_each_other_come_go_and_grow_rich()
    {
        world.Server.Get<Buddies>().Add(ada.Player, eve.Player);
        ada.Player.Earn(chips: 5);
        world.Step();
        var buddy = Assert.Single(eve.Client.BuddyManager.BuddyList);
        Assert.Equal(500_005, buddy.Variable("$coin").Value.AsDouble);

        ada.Quit();
        Assert.False(buddy.IsOnline);
        Assert.True(buddy.Has("$name"));

        var back = world.SignIn("ada");
        Assert.True(buddy.IsOnline);
        Assert.Single(back.Client.BuddyManager.BuddyList);
    }
}
