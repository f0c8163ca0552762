using Tarvo.Game.Chat;
using Tarvo.Protocol;

namespace Tarvo.Tests.Game.Chat;

public sealed class ChatRoomTests : ClientTest
{
    readonly GlobalChatController room;

    public ChatRoomTests() => room = engine.Create("Chat").Add<GlobalChatController>();

    static SFSObject Line(string text, long? megaphoneAt = null)
    {
        var line = new SFSObject().PutInt("i", 7).PutText("m", text);
        return megaphoneAt is { } date ? line.PutBool("t", true).PutLong("d", date) : line;
    }

    static void Hear(params SFSObject[] lines) =>
        Says(ServerZoneCmds.INFORMER_RESPONSE, new SFSObject().PutInt("ch", (int)InformerChannels.GLOBAL_CHAT).PutArray("p", Many(lines)));

    [Fact]
    public void The_last_seventy_lines_wait_for_the_screen()
    {
        for (var i = 1; i <= 71; i++) Hear(Line($"{i}"));

        Assert.Equal((70, "2", "71"), (room.Messages.Count, room.Messages[0].Message, room.Messages[^1].Message));
    }

    [Fact]
    public void Megaphone_lines_follow_each_other_and_late_ones_are_not_shown()
    {
        List<string> shown = [];
        room.OnMegaphoneMessageChanged += line => shown.Add(line?.Message ?? "none");

        Hear(Line("late", megaphoneAt: Now - 3001), Line("a", megaphoneAt: Now - 3000), Line("b", megaphoneAt: Now));
        Assert.Equal(["a"], shown);
        engine.Step(2.9);
        Assert.Equal(["a"], shown);
        engine.Step(0.2);
        engine.Step(3.1);
        Assert.Equal(["a", "b", "none"], shown);
        Hear(Line("c", megaphoneAt: Now + 6200));
        Assert.Equal("c", shown[^1]);
    }

    [Fact]
    public void A_player_who_leaves_during_a_megaphone_line_sees_the_next_one_after_coming_back()
    {
        Hear(Line("a", megaphoneAt: Now));
        room.Disconnect();
        Hear(Line("hi"));
        Assert.Null(room.MegaponeMessage);

        Hear(Line("b", megaphoneAt: Now));
        Assert.Equal("b", room.MegaponeMessage?.Message);
    }
}
