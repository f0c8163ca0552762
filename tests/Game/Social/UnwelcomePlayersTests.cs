using Tarvo.Game.Chat;
using Tarvo.Game.Lobby;
using Tarvo.Game.Notifications;
using Tarvo.Game.Settings;
using Tarvo.Game.Shell;
using Tarvo.Game.Social;
using Tarvo.Protocol;

namespace Tarvo.Tests.Game.Social;

public sealed class UnwelcomePlayersTests : ClientTest
{
    const int Other = 7;

    readonly List<string> heard = [];

    public UnwelcomePlayersTests() => GameManager.Account = new(new(), me);

    static SFSObject From(string key) => new SFSObject().PutInt(key, Other);

    [Theory]
    [InlineData(BLOCK_STATUS.UNBLOCK, "letter line visitor request challenge rival")]
    [InlineData(BLOCK_STATUS.MUTE, "visitor request challenge rival")]
    [InlineData(BLOCK_STATUS.BLOCK, "")]
    public void A_muted_player_is_not_heard_and_a_blocked_one_is_not_shown(BLOCK_STATUS status, string expected)
    {
        var notifications = new SetNotificationsViewModel(new SFSObject()
            .PutArray("friendRequestList", Many(From("senderDbId"))).PutLongs("chatData", [Other]));
        Says(ServerZoneCmds.GET_USER_PROFILE_VIEWERS, new SFSObject().PutArray("profileViewedList", Many(From("viewerDbId"))));
        var room = engine.Create("Chat").Add<GlobalChatController>();
        LobbyChannels.OnReceiveChallenge.AddListener(_ => heard.Add("challenge"));
        LobbyChannels.OnSetChallengeablePeople.AddListener(answer => heard.AddRange(answer.Peoples.Select(_ => "rival")));

        Sent(new BlockUnblockUserRequest(Other, status));
        Says(ServerZoneCmds.INFORMER_RESPONSE, From("ch").PutInt("ch", (int)InformerChannels.GLOBAL_CHAT).PutArray("p", Many(From("i"))));
        heard.AddRange(notifications.BuddyMessage.NotSeenDbIds.Select(_ => "letter"));
        heard.AddRange(room.Messages.Select(_ => "line"));
        heard.AddRange(notifications.Whoview.Datas.Select(_ => "visitor"));
        heard.AddRange(notifications.FriendRequest.Requests.Select(_ => "request"));
        Says(ServerZoneCmds.RECEIVE_CHALLENGE, From("challengerDbId"));
        Says(ServerZoneCmds.SET_CHALLENGEABLE_PEOPLE, new SFSObject().PutArray("people", Many(From("dbId"))));

        Assert.Equal(expected, string.Join(" ", heard));
    }

    [Fact]
    public void Players_can_only_send_emojis_that_the_server_offers()
    {
        GameManager.OnlineGameSettings =
            new GameSettingsViewModel(new SFSObject().PutArray("emojis", Many(Emoji("smile"), Emoji("../smile"), new())));
        ChatChannels.OnSendEmoji.AddListener(emoji => heard.Add(emoji.BundleName));

        foreach (var name in (string[])["smile", "other", "../smile", ""]) Says(ServerGameCmds.SEND_EMOJI, Emoji(name));

        Assert.Equal(["smile"], heard);
    }

    static SFSObject Emoji(string name) => new SFSObject().PutText("bundleName", name);
}
