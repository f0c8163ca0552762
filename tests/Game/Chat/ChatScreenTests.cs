using Tarvo.Engine.UI;
using Tarvo.Game.Chat;
using Tarvo.Game.Chat.Bubbles;
using Tarvo.Game.Foundation.Texts;
using Tarvo.Game.Shell;
using Tarvo.Game.Shell.Widgets;
using Tarvo.Game.Social;
using Tarvo.Game.Social.Screens;
using Tarvo.LocalServer.Social;

namespace Tarvo.Tests.Game.Chat;

public sealed class ChatScreenTests : WorldTest
{
    [Theory]
    [InlineData(7, 120, 1, true, 1)]
    [InlineData(7, -5, 1, true, 1)]
    [InlineData(7, 121, 1, true, 2)]
    [InlineData(8, 1, 1, true, 2)]
    [InlineData(7, 1, 1, false, 2)]
    [InlineData(7, 1, 247, true, 1)]
    [InlineData(7, 1, 248, true, 2)]
    public void A_message_joins_the_bubble_of_the_same_sender_while_it_is_near_and_short(
        int sender, int seconds, int letters, bool canMerge, int bubbles)
    {
        var list = world.Player.InLobby().Shows(() => new BaseOfBubbleMessaging(10));
        var now = World.Start.UtcDateTime;
        world.Player.Do(() =>
        {
            list.AddItem(new(7, "A", "", now, "hi"));
            list.AddItem(new(sender, "B", "", now.AddSeconds(seconds), new('x', letters)) { CanMerge = canMerge });
        });
        Assert.Equal(bubbles, list.Items.Count);
    }

    [Theory]
    [InlineData(true, 1)]
    [InlineData(false, -1)]
    public void A_photo_stands_beside_the_bubble_at_the_side_of_who_speaks(bool isMine, int side)
    {
        var list = world.Player.InLobby().Shows(() => new BaseOfBubbleMessaging(10) { ShowMyPhoto = true });
        var sender = isMine ? world.Player.OnServer.Id : 7;

        world.Player.Do(() => list.AddItem(new(sender, "A", "", World.Start.UtcDateTime, "hi"))).Waits(0.1);

        var row = world.Player.The<MessageItem>().Object;
        var (photo, text) = (row.InChildren<Photo>()!, row.AllInChildren<Label>().First(label => label.Text == "hi"));
        Assert.Equal(side, Math.Sign(photo.Rect.WorldPosition.X - text.Rect.WorldPosition.X));
        Assert.InRange(Math.Abs(photo.Rect.WorldPosition.X - text.Rect.WorldPosition.X), 0, 200);
    }

    [Fact]
    public void A_line_grows_old_also_where_the_computers_clock_is_twenty_minutes_late()
    {
        var ada = world.Player.InLobby();
        world.Server.CatchUp(world.Server.Clock.UtcNow.AddMinutes(20));
        world.Until(() => !ada.IsSignedIn);
        world.Network.Delay = 0.5; // by which the server's clock is known too late
        ada.InLobby().World.Network.Delay = 0;
        ada.Presses("Chat");
        world.Server.Get<GlobalChat>().Say(ada.Computer(0), "hello");
        Assert.True(IsNew(ada.Waits(1), "hello"));

        world.Wait(61, frame: 0.1);
        Assert.False(IsNew(ada, "hello"));
    }

    static bool IsNew(TestPlayer player, string line) => player.Ask(() => player.All<MessageItem>().Single(row => row.MessageText == line)
        .Object.AllInChildren<Label>().Any(label => label.Text == Localization.GetText("NOW")));

    [Theory]
    [InlineData(1, true)]
    [InlineData(3 * 3600, false)]
    public void A_line_from_before_the_clock_was_put_back_is_not_shown_as_new_for_hours(int secondsAhead, bool isNew)
    {
        var list = world.Player.InLobby().Shows(() => new BaseOfBubbleMessaging(10));

        world.Player.Do(() => list.AddItem(new(7, "A", "", GameManager.UtcNow.AddSeconds(secondsAhead), "hi")));

        Assert.Equal(isNew, IsNew(world.Player, "hi"));
    }

    [Fact]
    public void The_lines_of_an_open_chat_show_their_date_when_the_day_is_over()
    {
        var midnight = World.Start.UtcDateTime.Date.AddDays(2);
        world.Server.Operator.AdvanceTo(midnight.AddMinutes(-3));
        var ada = world.Player.Restarts().InLobby().Presses("Chat");
        world.Server.Get<GlobalChat>().Say(ada.Computer(0), "hello");
        world.Wait(90);
        Assert.Equal("HH:mm".Length, ada.Ask(() => DateOf("hello").Length));

        world.Wait(100);

        Assert.Equal("dd/MM HH:mm".Length, ada.Ask(() => DateOf("hello").Length));

        string DateOf(string line) => ada.All<MessageItem>().Single(row => row.MessageText == line)
            .Object.AllInChildren<Label>().Last(label => label.Text != "").Text;
    }

    [Fact]
    public void Who_is_muted_for_days_reads_for_how_many_hours()
    {
        var ada = world.Player.InLobby().Presses("Chat");
        world.Server.Operator.Mute(ada.OnServer, TimeSpan.FromHours(51));

        ada.WaitsToRead("50:59:59");
    }

    [Fact]
    public void Computer_players_do_not_repeat_each_other_and_a_click_beside_the_chat_closes_it()
    {
        var ada = world.Player.InLobby().Presses("Chat");
        world.Wait(180, frame: 1);
        Assert.Distinct(ada.All<MessageItem>().Select(row => row.MessageText));

        Assert.False(ada.PressesAt(new(400, 500)).Sees(Menus.GlobalChat));
    }

    [Theory]
    [InlineData("", 1)]
    [InlineData("half a sen", 2)]
    public void Escape_closes_the_chat_and_only_first_leaves_words_that_are_begun(string written, int presses)
    {
        var ada = world.Player.InLobby().Presses("Chat").Presses("CHAT.WRITE").Types(written);
        for (var i = 0; i < presses; i++)
        {
            Assert.True(ada.Sees(Menus.GlobalChat));
            ada.Hits(Key.Escape);
        }
        Assert.False(ada.Sees(Menus.GlobalChat));
    }

    [Fact]
    public void The_room_keeps_its_newest_lines_once_each_and_shows_the_last()
    {
        var ada = world.Player.InLobby().Presses("Chat").Waits(0.3);
        var ids = ada.All<MessageItem>().Select(row => row.MessageId).ToList();
        Assert.NotEmpty(ids);
        Assert.Distinct(ids);

        for (var i = 0; i < 75; i++) world.Server.Get<GlobalChat>().Say(ada.Computer(0), $"line {i}");
        var rows = ada.Waits(0.3).All<MessageItem>().ToList();
        Assert.Equal(Enumerable.Range(5, 70).Select(i => $"line {i}"), rows.Select(row => row.MessageText));
        Assert.True(rows[^1].Object.InParents<ScrollView>()!.Rect.Contains(rows[^1].Rect.WorldCorners.Middle));
    }

    [Theory]
    [InlineData(30)]
    [InlineData(80)] // for each new line an old one falls out
    public void New_lines_and_calls_do_not_scroll_for_who_reads_further_up_and_stand_at_the_end(int lines)
    {
        var ada = world.Player.InLobby().Presses("Chat").Waits(0.3);
        var room = world.Server.Get<GlobalChat>();
        for (var i = 1; i <= lines; i++) room.Say(ada.Computer(0), $"line {i}");
        ada.Waits(0.5).Scrolls("Bubbles", -5).Waits(1);
        var (read, place) = ($"line {lines - 11}", PlaceOf($"line {lines - 11}", after: 0));

        room.Say(ada.Computer(1), "news");
        Assert.Equal(place, PlaceOf(read, after: 1), tolerance: 1);
        room.Say(ada.Computer(1), "call", isLoud: true);
        Assert.True(ada.Waits(1).CanPress("MegaphoneBanner"));
        Assert.True(Sees(read));

        place = PlaceOf(read, after: 0);
        foreach (var status in new[] { BLOCK_STATUS.MUTE, BLOCK_STATUS.UNBLOCK })
        {
            ada.Do(new BlockUnblockUserRequest(ada.Computer(1).Id, status).Send);
            Assert.Equal(place, PlaceOf(read, after: 1), tolerance: 1);
        }

        ada.Scrolls("Bubbles", 50).Waits(1);
        Assert.True(Sees("news") && Sees("call"));

        ada.Scrolls("Bubbles", -5).Writes("mine").Waits(1);
        Assert.True(Sees("mine"));

        MessageItem Row(string text) => ada.All<MessageItem>().Single(row => row.MessageText == text);
        float PlaceOf(string text, double after) => ada.Waits(after).Ask(() => Row(text).Rect.WorldPosition.Y);
        bool Sees(string text) =>
            ada.All<ScrollView>().Single(view => view.Object.Name == "Bubbles").Rect.Contains(Row(text).Rect.WorldCorners.Middle);
    }

    [Fact]
    public void Who_comes_back_before_the_first_answer_sees_each_line_once()
    {
        var ada = world.Player.InLobby();
        world.Network.Delay = 0.5;
        ada.Presses("Chat").Hits(Key.Escape).Presses("Chat").Waits(2);

        Assert.Distinct(ada.All<MessageItem>().Select(row => row.MessageId));
    }

    [Fact]
    public void A_line_reaches_everybody_once_and_no_faster_than_the_server_allows()
    {
        using var world = new World(players: 2);
        var (ada, bob) = (world.Players[0].InLobby().Presses("Chat"), world.Players[1].InLobby().Presses("Chat"));
        ada.Writes("★ ★").Presses("CHAT.WRITE").Types("  iyi   oyunlar").Presses("Send").Waits(0.2);
        Assert.Single(ada.Texts, "iyi oyunlar");
        Assert.Single(bob.Texts, "iyi oyunlar");

        ada.Writes("bir daha").WaitsForToast("GLOBAL_CHAT.INTERVAL_WARNING", 5);
        ada.Do(new GlobalChatMessageRequest("sneaked", isMegaphoneMessage: false).Send).Waits(0.3);
        Assert.False(bob.Reads("bir daha") || bob.Reads("sneaked"));
        ada.Waits(5).Hits(Key.Enter);
        bob.WaitsToRead("bir daha");
    }

    [Theory]
    [InlineData("sağ ol 👍✔🥳", "sağ ol 👍")]
    [InlineData("❤\uFE0F ☺", "💗 🙂")]
    [InlineData("1\uFE0F\u20E3 ♠\uFE0F ♥♦♣", "1 ♠ ♥♦♣")]
    [InlineData("👨‍👩‍👧", null)]
    public void The_field_takes_only_what_will_be_sent(string typed, string? sent)
    {
        var ada = world.Player.InLobby().Presses("Chat").Presses("CHAT.WRITE").Types(typed);
        Assert.Equal(sent ?? "", ada.The<TextInput>().Text);

        ada.Hits(Key.Enter).Waits(0.2);
        Assert.Equal(sent, ada.All<MessageItem>().LastOrDefault(row => row.DbId == ada.OnServer.Id)?.MessageText);
    }

    [Fact]
    public void The_field_is_written_in_also_while_Send_is_held()
    {
        Player.InLobby().Presses("Chat").Presses("CHAT.WRITE").Types("hello").HoldsAt(Player.PlaceOf("Send")).Waits(0.1);

        Assert.NotNull(Player.Engine.Keyboard.Focus);
    }

    [Fact]
    public void A_line_that_cannot_be_sent_waits_in_the_field()
    {
        var ada = world.Player.InLobby().Presses("Chat").Presses("CHAT.WRITE").Types("selam");
        world.Network.Links[^1].Drop();
        ada.Waits(0.04).Hits(Key.Enter).WaitsForToast("NOT_CONNECTED");

        ada.InLobby().Presses("Chat").Presses("Send").Waits(0.2);
        Assert.Contains(ada.All<MessageItem>(), row => row.MessageText == "selam");
    }

    [Fact]
    public void A_reported_line_reaches_the_operator_and_does_not_come_back()
    {
        List<string> log = [];
        using var world = new World(options: new() { Log = log.Add });
        var ada = world.Player.InLobby();
        world.Server.Get<GlobalChat>().Say(ada.Computer(0), "rude words");
        ada.Presses("Chat").Presses("ReportLine").Presses("Ok").WaitsToRead("GLOBAL_CHAT.REPORTED_MESSSAGE");
        Assert.Contains(log, line => line.EndsWith("rude words", StringComparison.Ordinal));
        ada.Presses("Close");
        world.Server.Get<GlobalChat>().Say(ada.Computer(0), "kind words");
        Assert.False(ada.Presses("Chat").WaitsToRead("kind words").Reads("rude words"));
        Assert.False(ada.Restarts().InLobby().Presses("Chat").WaitsToRead("kind words").Reads("rude words"));
    }

    [Fact]
    public void What_somebody_wrote_leaves_the_open_chat_for_as_long_as_the_player_mutes_them()
    {
        var ada = world.Player.InLobby();
        world.Server.Get<GlobalChat>().Say(ada.Computer(0), "rude words");
        world.Server.Get<GlobalChat>().Say(ada.Computer(1), "kind words");

        ada.Presses("Chat").WaitsToRead("rude words").LooksAt(ada.Computer(0), MiniProfile.TABS.REPORT).Presses("MuteSwitch")
            .Presses("MiniProfile/Close").Waits(0.5);

        Assert.Equal((true, false), (ada.Reads("kind words"), ada.Reads("rude words")));
        ada.LooksAt(ada.Computer(0), MiniProfile.TABS.REPORT).Presses("MuteSwitch").Presses("MiniProfile/Close").WaitsToRead("rude words");
    }

    [Fact]
    public void A_muted_player_is_not_heard_until_the_countdown_has_ended()
    {
        var ada = world.Player.InLobby().Presses("Chat");
        world.Server.Operator.Mute(ada.OnServer, TimeSpan.FromSeconds(3));
        ada.WaitsToRead("00:00:02").Do(() => new GlobalChatMessageRequest("sneaked", isMegaphoneMessage: false).Send());
        Assert.False(ada.CanPress("CHAT.WRITE"));
        ada.Writes("back").WaitsToRead("back");
        Assert.False(ada.Reads("sneaked"));
    }

    [Fact]
    public void A_megaphone_line_runs_in_the_banner_and_without_stock_one_is_sold()
    {
        var ada = world.Player.InLobby().Presses("Chat");
        while (world.Server.Get<Tarvo.LocalServer.Economy.Belongings>().Use(ada.OnServer, PRODUCT_TYPES.MEGAPHONE)) { }
        ada.Presses("CHAT.WRITE").Types(new string('a', 30) + " " + new string('b', 30)).Presses("MegaphoneBtn");
        ada.Presses("MEGAPHONE_MESSAGE.SEND").Presses("Duration0").WaitsToRead("X1").Presses("MEGAPHONE_MESSAGE.SEND").Waits(0.5);
        Assert.True(ada.CanPress("MegaphoneBanner"));
        Assert.Equal(50, ada.Ask(() => GameManager.GlobalChatController.MegaponeMessage!.Message.Length));
        Assert.False(ada.Waits(15).CanPress("MegaphoneBanner"));
    }

    [Fact]
    public void A_free_megaphone_is_heard_and_takes_none_from_the_stock()
    {
        using var world = EconomyWorld.With(
            """{ "Shop": { "features": [{ "kind": "MEGAPHONE", "places": ["GLOBAL_CHAT"], "prices": [] }] } }""");
        var ada = world.Player.InLobby().Presses("Chat").Presses("CHAT.WRITE").Types("merhaba").Presses("MegaphoneBtn");

        ada.Presses("MEGAPHONE_MESSAGE.SEND").Waits(0.5).Presses("MegaphoneBtn").WaitsToRead("X3");
        while (world.Server.Get<Tarvo.LocalServer.Economy.Belongings>().Use(ada.OnServer, PRODUCT_TYPES.MEGAPHONE)) { }
        ada.Types("herkese").Presses("MEGAPHONE_MESSAGE.SEND").WaitsToRead("herkese");
    }

    [Theory]
    [InlineData("MegaphoneMessage/Close", true)]
    [InlineData("MEGAPHONE_MESSAGE.SEND", false)]
    public void What_was_begun_in_the_chat_is_there_again_unless_the_megaphone_called_it_out(string button, bool isBack)
    {
        var text = new string('a', 40) + " " + new string('b', 40);
        var ada = world.Player.InLobby().Presses("Chat").Presses("CHAT.WRITE").Types(text).Presses("MegaphoneBtn").Presses(button).Waits(0.5);

        Assert.Equal(isBack ? text : "", ada.The<TextInput>().Text);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void What_was_begun_in_the_chat_outlives_a_lost_connection_under_the_megaphone(bool hasCalledBefore)
    {
        var ada = world.Player.InLobby().Presses("Chat").Waits(0.5);
        world.Network.Delay = 9;
        if (hasCalledBefore) ada.Presses("MegaphoneBtn").Waits(0.3).Types("selam").Presses("MEGAPHONE_MESSAGE.SEND");
        ada.Presses("CHAT.WRITE").Types("herkese").Presses("MegaphoneBtn");
        world.Network.Delay = 0;

        ada.DropsAndReconnects().WaitsFor(Menus.MainLobby).Presses("Chat");

        Assert.Equal("herkese", ada.The<TextInput>().Text);
    }

    [Fact]
    public void The_megaphone_too_takes_only_what_others_can_read()
    {
        var ada = world.Player.InLobby().Presses("Chat").Presses("MegaphoneBtn").Waits(0.3).Types("parti 🥳👍");
        Assert.Equal("parti 👍", ada.All<TextInput>().Last().Text);
    }

    [Fact]
    public void A_megaphone_line_is_not_called_out_while_there_is_no_connection()
    {
        var ada = world.Player.InLobby().Presses("Chat").Presses("CHAT.WRITE").Types("herkese").Presses("MegaphoneBtn").Waits(0.3);
        world.Network.Links[^1].Drop();

        ada.Waits(0.04).Hits(Key.Enter).WaitsForToast("NOT_CONNECTED");
    }

    [Theory]
    [InlineData(9, 0)]
    [InlineData(1, 1.2)]
    public void A_megaphone_line_into_a_dying_connection_comes_out_once_whether_or_not_the_server_has_heard_it(double delay, double until)
    {
        var ada = world.Player.InLobby().Presses("Chat").Presses("MegaphoneBtn").Waits(0.3).Types("herkese");
        world.Network.Delay = delay;
        ada.Presses("MEGAPHONE_MESSAGE.SEND").Waits(until);
        world.Network.Delay = 0;

        ada.DropsAndReconnects().WaitsFor(Menus.MainLobby).Waits(1);

        Assert.Single(world.Server.Get<Informer>().Latest(InformerChannels.GLOBAL_CHAT), line => line.Text("m") == "herkese");
    }

    [Fact]
    public void Whoever_is_muted_over_the_open_megaphone_is_not_told_that_the_line_is_out()
    {
        var ada = world.Player.InLobby().Presses("Chat").Presses("MegaphoneBtn").Waits(0.3).Types("herkese");
        world.Server.Operator.Mute(ada.OnServer, TimeSpan.FromHours(1));

        ada.Waits(0.2).Presses("MEGAPHONE_MESSAGE.SEND").Waits(0.5);

        Assert.False(ada.Reads("MEGAPHONE_MESSAGE.SENT_INFO") || ada.Sees(Menus.MegaphoneMessage));
    }

    [Fact]
    public void A_line_right_after_the_megaphone_is_heard_too()
    {
        var ada = world.Player.InLobby().Presses("Chat").Presses("CHAT.WRITE").Types("herkese").Presses("MegaphoneBtn");
        ada.Presses("MEGAPHONE_MESSAGE.SEND").Waits(0.5).Writes("hemen ardından").WaitsToRead("hemen ardından");
    }

    [Fact]
    public void The_bot_answers_a_question_and_remembers_the_conversation()
    {
        var ada = world.Player.InLobby().Presses("Buddies/Message").Writes("How do I get chips?").WaitsToRead("daily bonus");
        ada.Restarts().InLobby().Presses("Buddies/Message").WaitsToRead("How do I get chips?");
        Assert.False(ada.CanPress("MINI_PROFILE.INFO"));
    }
}
