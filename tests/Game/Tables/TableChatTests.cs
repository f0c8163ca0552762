using Tarvo.Engine.UI;
using Tarvo.Game.Shell;
using Tarvo.Game.Social;
using Tarvo.Game.Tables.Batak.Popovers;
using Tarvo.Game.Tables.Chat;
using Tarvo.Game.Tables.Messages;
using Tarvo.Game.Tables.Pieces;
using Tarvo.Rules;
using static Tarvo.Harness.Steps.TileDeals;

namespace Tarvo.Tests.Game.Tables;

public sealed class TableChatTests
{
    static bool Shows(TestPlayer player, string text) => player.Texts.Any(shown => shown.Replace("\u2060", "").Contains(text));

    [Fact]
    public void Two_players_see_each_others_words_and_emoji_and_markup_stays_text()
    {
        using var world = new World(players: 2);
        var (ada, bora) = (world.Player.PlaysWithFriend(), world.Players[1]);

        ada.SaysAtTable("good luck").Hits(Key.Escape).Waits(0.3);
        Assert.True(bora.SeatOf(ada).PublicChatItem.IsOn && Shows(bora, "good luck"));
        bora.SendsEmoji("wink");
        Assert.True(ada.SeatOf(bora).PublicChatItem.IsOn);
        Assert.False(bora.Sees(Menus.PublicChat));

        ada.Do(new PublicChatRequest("<size=300>big").Send);
        bora.Presses("TableChat").Waits(0.3);
        Assert.True(Shows(bora, $"{ada.OnServer.Profile.Name}: <size=300>big"));
        Assert.Single(ada.Presses("TableChat").Waits(8).Texts, text => text.Contains("good luck"));
    }

    [Fact]
    public void Begun_words_wait_at_their_table_and_do_not_go_along_to_the_next()
    {
        using var world = new World();
        var player = world.Player.CreatesTable(GAME_TYPES.SOLO).Presses("TableChat").Types("Between us").Presses("PublicChat/Close").Waits(0.5);
        Assert.True(player.Presses("TableChat").Waits(0.5).Reads("Between us"));

        player.Presses("PublicChat/Close").AsksToLeave().WaitsFor(Menus.MainLobby).CreatesTable(GAME_TYPES.SOLO).Presses("TableChat").Waits(0.5);

        Assert.False(player.Reads("Between us"));
    }

    [Fact]
    public void What_was_said_outlasts_a_lost_connection_but_not_leaving_the_table()
    {
        using var world = new World(players: 2);
        var (ada, bora) = (world.Player.PlaysWithFriend(), world.Players[1]);
        bora.SaysAtTable("good luck");
        Assert.True(Shows(ada.DropsAndReturns().Presses("TableChat").Waits(0.5), "good luck"));

        bora.Presses("PublicChat/Close").AsksToLeave().Presses("InfoBox/Ok").WaitsFor(Menus.MainLobby).Follows(ada);

        Assert.False(Shows(bora.Presses("TableChat").Waits(0.5), "good luck"));
    }

    [Fact]
    public void The_newest_line_stays_in_sight_when_the_window_gets_lower()
    {
        using var world = new World();
        var player = world.Player.JoinsTable(GAME_TYPES.SOLO).Resizes(1000, 1400);
        for (var line = 0; line < 9; line++) player.SaysAtTable($"line {line}").Waits(2.1);
        player.Resizes(1920, 1080).Waits(0.1);
        var newest = player.All<Label>().Single(label => label.Text.EndsWith(": line 8", StringComparison.Ordinal));
        Assert.NotNull(player.Ask(() => Finder.SpotOn(newest.Object)));
    }

    [Fact]
    public void Reading_older_lines_goes_on_while_others_talk_and_the_window_changes()
    {
        using var world = new World();
        var player = world.Player.JoinsTable(GAME_TYPES.SOLO).Presses("TableChat").Waits(0.5);
        var room = player.OnServer.Room!;
        var other = room.Players.First(seated => seated != player.OnServer);
        for (var line = 0; line < 20; line++) room.Say(other, $"line {line}");
        player.Waits(0.5);
        Assert.True(IsInSight("line 19"));

        player.Scrolls("Log", -20);
        room.Say(other, "line 20");
        player.Waits(0.5);
        Assert.True(IsInSight("line 0"));
        player.Resizes(1440, 1080).Waits(0.2);
        Assert.True(IsInSight("line 0"));

        player.Types("I'm back").Hits(Key.Enter).Waits(0.5);
        Assert.True(IsInSight("I'm back"));

        bool IsInSight(string text) => player.Ask(() => player.All<Label>()
            .Any(label => label.Text.EndsWith($": {text}", StringComparison.Ordinal) && Finder.SpotOn(label.Object) != null));
    }

    [Theory]
    [InlineData("aaa", true)]
    [InlineData("aaaa", false)]
    [InlineData("aaabcdefgha", false)]
    [InlineData("aaabcdefghia", true)]
    public void A_text_is_refused_when_the_last_ten_hold_it_three_times(string texts, bool isLastSent)
    {
        using var world = new World();
        var player = world.Player.CreatesTable(GAME_TYPES.SOLO);
        var answers = texts.Select(text => player.Waits(2.1)
            .Ask(() => GameManager.PublicChatController!.SendPublicMessage(new PublicChatRequest($"{text}"), checkMuted: true))).ToList();
        Assert.Equal([.. Enumerable.Repeat(true, texts.Length - 1), isLastSent], answers);
    }

    [Fact]
    public void A_hasty_line_is_refused_and_a_muted_player_is_not_heard_but_may_send_emoji()
    {
        using var world = new World(players: 2);
        var (ada, bora) = (world.Player.PlaysWithFriend(), world.Players[1]);
        ada.SaysAtTable("one").SaysAtTable("two");
        Assert.True(Shows(ada, "Not so fast"));
        ada.Waits(2.5).Hits(Key.Enter);

        world.Server.Operator.Mute(ada.OnServer, TimeSpan.FromMinutes(1));
        ada.Waits(2.5).Do(new PublicChatRequest("three").Send).Waits(0.3);
        Assert.True(Shows(ada, "You've been muted"));
        Assert.Equal(["one", "two"], bora.Ask(() => GameManager.PublicChatController!.TextMessages
            .Where(line => line.SourceType == CHAT_SOURCE_TYPE.SERVER).Select(line => line.Message).ToList()));
        ada.Presses("TABLE_CHAT.EMOJI").Presses("Emoji_sad").Waits(0.3);
        Assert.True(bora.SeatOf(ada).PublicChatItem.IsOn);
    }

    [Fact]
    public void A_line_that_cannot_be_sent_waits_in_the_field()
    {
        using var world = new World(players: 2);
        var ada = world.Player.PlaysWithFriend().Presses("TableChat").Presses("PublicChat/CHAT.WRITE").Types("selam");
        world.Network.Links[^1].Drop();
        ada.Waits(0.04).Hits(Key.Enter).WaitsForGame();

        ada.Presses("TableChat").Waits(0.3).Hits(Key.Enter);
        world.Players[1].WaitsToRead("selam");
    }

    [Fact]
    public void Whoever_writes_while_the_turn_runs_out_sends_the_line_with_Enter_and_then_comes_back_with_it()
    {
        using var world = new World(players: 2);
        var ada = world.Player.PlaysWithFriend().Presses("TableChat").Presses("PublicChat/CHAT.WRITE").Types("bir ");
        ada.WaitsFor(Menus.SitBack, most: 120).Types("dakika").Hits(Key.Enter);
        world.Players[1].WaitsToRead("bir dakika");
        Assert.True(ada.Sees(Menus.SitBack));

        Assert.False(ada.Waits(1).Hits(Key.Enter).Waits(1).Sees(Menus.SitBack));
    }

    [Fact]
    public void Somebody_whom_the_player_has_muted_is_not_heard_at_the_table()
    {
        using var world = new World(players: 2);
        var (ada, bora) = (world.Player.PlaysWithFriend(), world.Players[1]);
        bora.SaysAtTable("rude words").Waits(5);
        ada.Do(new BlockUnblockUserRequest(bora.OnServer.Id, BLOCK_STATUS.MUTE).Send);

        bora.SaysAtTable("hello");
        Assert.False(ada.SeatOf(bora).PublicChatItem.IsOn);
        bora.Hits(Key.Escape).Waits(2.1).SendsEmoji("wink");
        Assert.False(ada.SeatOf(bora).PublicChatItem.IsOn);
        Assert.False(ada.Presses("TableChat").WaitsFor(Menus.PublicChat).Reads("rude words"));
        ada.Do(new BlockUnblockUserRequest(bora.OnServer.Id, BLOCK_STATUS.UNBLOCK).Send);
        ada.Hits(Key.Escape).Waits(0.5).Presses("TableChat").WaitsToRead("rude words");
    }

    [Fact]
    public void Words_from_a_seat_that_is_faded_out_appear_at_the_chat_button_with_the_speakers_name()
    {
        using var world = new World();
        var player = world.Player.BeginsWith(GAME_TYPES.OKEY_101, Runs);
        var room = player.OnServer.Room!;
        var other = room.Players.First(other => room.SeatOf(other) == 3);
        room.Say(other, "my turn soon?");
        player.Waits(0.3);
        Assert.True(Shows(player, "my turn soon?") && Shows(player, other.Profile.Name));
    }

    [Fact]
    public void Words_from_a_seat_that_fades_out_meanwhile_can_be_read_to_their_end()
    {
        using var world = new World();
        var player = world.Player.BeginsWith(GAME_TYPES.OKEY_101, Runs).Discards(Id("K1"));
        var room = player.OnServer.Room!;
        room.Say(room.Players.First(other => room.SeatOf(other) == 4), "hello");
        room.Say(room.Players.First(other => room.SeatOf(other) == 3), "well played");
        Assert.True(Shows(player.Waits(0.5), "well played"));

        Assert.True(Shows(player.Presses("Expand").Waits(1), "well played"));
        Assert.False(Shows(player.Waits(2), "well played"));
    }

    [Fact]
    public void What_the_partner_says_covers_no_card_of_the_open_hand()
    {
        using var world = new World();
        var player = world.Player.DealsBestCards().JoinsTable(GAME_TYPES.PAIRED).PlaysUntilAsked<SuitSelection>(CardSteps.HighBid);
        var (room, partner) = (player.OnServer.Room!, player.TableGame!.Players[2].PlayerId);

        Say("just before it opens");
        AssertCoversNoCard(player.MakesMove().Waits(0.5), "just before");
        Say("well bid");
        AssertCoversNoCard(player.Waits(0.5), "well bid");

        void Say(string text) => room.Say(room.Players.First(other => room.SeatOf(other) == partner), text);

        static void AssertCoversNoCard(TestPlayer player, string text)
        {
            var words = player.All<Label>().Single(label => label.Text.Contains(text));
            Assert.DoesNotContain(player.All<CardActor>(), card => card.Rect.Contains(words.Rect.WorldPosition));
        }
    }

    [Fact]
    public void The_last_words_of_a_player_do_not_hang_over_the_next_one_on_the_seat()
    {
        using var world = new World(players: 3);
        var (ada, bora, cem) = (world.Player.CreatesTable(GAME_TYPES.SOLO), world.Players[1], world.Players[2].InLobby());
        bora.Follows(ada).SaysAtTable("I have to go now, bye everybody").Presses("PublicChat/Close").AsksToLeave().Waits(0.2);
        Assert.Contains(ada.All<PublicChatItem>(), bubble => bubble.IsOn);

        cem.Follows(ada).Waits(0.2);

        Assert.DoesNotContain(ada.All<PublicChatItem>(), bubble => bubble.IsOn);
    }

    [Fact]
    public void The_words_of_a_spectator_appear_with_the_name()
    {
        using var world = new World(players: 2);
        var (ada, bora) = (world.Player.JoinsTable(GAME_TYPES.SOLO), world.Players[1]);

        bora.Follows(ada).SaysAtTable("well played");

        Assert.True(Shows(ada, "well played") && Shows(ada, bora.OnServer.Profile.Name));
    }

    [Fact]
    public void What_would_appear_under_the_open_chat_appears_beside_it()
    {
        using var world = new World(players: 2);
        var (ada, bora) = (world.Player.PlaysWithFriend(), world.Players[1]);
        ada.Presses("TableChat").Waits(0.5);

        bora.SendsEmoji("wink");

        var bubble = ada.All<PublicChatItem>().Single(bubble => bubble.IsOn);
        Assert.NotSame(ada.SeatOf(bora).PublicChatItem, bubble);

        ada.SaysAtTable("hi");
        Assert.True(ada.SeatOf(ada).PublicChatItem!.IsOn);
    }

    [Fact]
    public void Words_and_emoji_are_turned_off_apart()
    {
        using var world = new World(players: 2);
        var (ada, bora) = (world.Player.PlaysWithFriend(), world.Players[1]);
        ada.Presses("TableEmoji").Presses("TABLE_CHAT.TURN_EMOJI_OFF").Hits(Key.Escape);
        bora.SendsEmoji("wink");
        Assert.False(ada.SeatOf(bora).PublicChatItem.IsOn);

        bora.Waits(2.1).SaysAtTable("hello");
        Assert.True(ada.SeatOf(bora).PublicChatItem.IsOn);
        ada.Waits(3).Presses("TableChat").Presses("TABLE_CHAT.TURN_CHAT_OFF").Hits(Key.Escape);
        bora.SaysAtTable("anybody there?");
        Assert.False(ada.SeatOf(bora).PublicChatItem.IsOn);
    }

    [Fact]
    public void Whoever_turns_the_chat_on_can_write_at_once()
    {
        using var world = new World();
        var player = world.Player.Switches("showChat").JoinsTable(GAME_TYPES.SOLO).Presses("TableChat");

        player.Presses("TABLE_CHAT.TURN_ON").Types("hello").Hits(Key.Enter).Waits(0.3);

        Assert.True(Shows(player, ": hello"));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void The_chat_is_locked_from_the_deal_until_trump_is_chosen(bool rejoins)
    {
        using var world = new World();
        var player = world.Player.JoinsTable(GAME_TYPES.BIDDING).Waits(2);
        if (rejoins) player.Restarts().WaitsFor(Menus.GameTable);
        Assert.True(player.Presses("TableChat").Waits(0.3).Reads("TABLE_CHAT.LOCKED_FOR_CHEAT"));
        player.Hits(Key.Escape).Plays(cards: 1).SaysAtTable("open again");
        Assert.True(Shows(player, ": open again"));
    }

    [Fact]
    public void A_gift_stays_when_the_next_player_sits_down_and_goes_with_its_own()
    {
        using var world = new World(players: 3);
        var (ada, bora, cem) = (world.Player.CreatesTable(GAME_TYPES.SOLO), world.Players[1], world.Players[2]);
        bora.Follows(ada).Waits(0.5);
        var seat = ada.Gives("tea", 2).Waits(1.5).SeatOf(bora);

        ada.Gives("tomato", 1);
        cem.Follows(ada).Waits(0.5);
        Assert.Null(cem.SeatOf(ada).CurrentGiftController); // it isn't thrown again
        world.Wait(1);
        Assert.All([seat, cem.SeatOf(bora)], it => Assert.True(it.CurrentGiftController?.IsResting));

        bora.AsksToLeave().WaitsFor(Menus.MainLobby);
        Assert.Null(seat.CurrentGiftController);
    }

    [Fact]
    public void A_gift_stays_while_the_player_s_connection_is_broken_between_two_games()
    {
        using var world = new World(players: 2);
        var (ada, bora) = (world.Player.CreatesTable(GAME_TYPES.SOLO), world.Players[1]);
        bora.Follows(ada).Waits(0.5);
        ada.Gives("tea", 2).Waits(1.5);

        bora.DropsAndReturns(secondsAway: 2);

        Assert.All(world.Players, player => Assert.Equal("RESOURCE_Gifts/tea", player.SeatOf(bora).CurrentGiftController?.AssetUrl));
    }

    [Fact]
    public void A_gift_for_the_winner_stays_for_the_next_game_and_those_before_go()
    {
        using var world = new World(players: 2);
        var (ada, bora) = (world.Player.InLobby().PlaysWithFriend(), world.Players[1]);
        var (mine, boras) = (ada.SeatOf(ada).PlayerId, ada.SeatOf(bora).PlayerId);
        ada.Gives("tea", mine).HurriesToEnd().Gives("rose", boras).Waits(0.2);
        ada.OnServer.Profile.Chips = 0;
        ada.Gives("rose", mine).WaitsForToast("GIFT_REFUSED");
        bora.DropsAndReturns();

        ada.WaitsToRead("GAME_START.PRIVATE_ROOM_READY");

        Assert.All(world.Players, player => Assert.Equal((null, "RESOURCE_Gifts/rose"),
            (player.SeatOf(ada).CurrentGiftController?.AssetUrl, player.SeatOf(bora).CurrentGiftController?.AssetUrl)));
    }

    [Fact]
    public void A_spectator_who_gets_a_seat_still_sees_the_gifts_of_the_others()
    {
        using var world = new World(players: 2);
        var (ada, bora) = (world.Player.JoinsTable(GAME_TYPES.SOLO), world.Players[1]);
        bora.Follows(ada);
        ada.HurriesToEnd().Gives("tea", [.. ada.TableGame!.Players.Select(seat => seat.PlayerId)]);

        world.Until(() => bora.Ask(() => bora.TableGame!.Players[0].IsItMe), 30);

        Assert.Equal(["tea", "tea", "tea"], bora.TableGame!.Players.Select(seat => seat.CurrentGiftController?.AssetUrl[^3..]).OfType<string>());
    }

    [Fact]
    public void A_gift_can_be_pressed_once_it_has_arrived_and_catches_no_press_on_its_way()
    {
        using var world = new World(players: 2);
        var ada = world.Player.JoinsTable(GAME_TYPES.SOLO);

        world.Players[1].Follows(ada).Gives("tea", ada.SeatOf(ada).PlayerId);

        Assert.False(ada.Waits(0.6).CanPress("Gift"));
        Assert.True(ada.Waits(1).CanPress("Gift"));
    }

    [Fact]
    public void A_gift_for_gems_is_paid_reaches_the_other_and_is_there_for_who_comes_later()
    {
        using var world = new World(players: 3);
        var (ada, bora, cem) = (world.Player.PlaysWithFriend(), world.Players[1], world.Players[2]);
        var gift = ada.Ask(() => GameManager.OnlineGameSettings!.Gifts.First(it => it.IsVIP && !it.AssetUrl.Contains(".agift")));
        var gems = ada.OnServer.Profile.Money;

        ada.Presses(ada.SeatOf(bora).OpenGiftButton).Presses($"Gift{gift.Id}").Presses("GIFT_STORE.SEND").Waits(1.5);

        Assert.Equal(gems - gift.PriceItem.Value, ada.OnServer.Profile.Money);
        cem.Follows(ada).Waits(0.3);
        Assert.All(world.Players, player => Assert.Equal(gift.AssetUrl, player.SeatOf(bora).CurrentGiftController?.AssetUrl));
    }

    [Theory]
    [InlineData(false, false)]
    [InlineData(true, false)]
    [InlineData(false, true)]
    public void A_gift_that_the_server_refuses_makes_way_for_any_other_and_the_player_is_told(bool isAfterAnother, bool isBeforeAnother)
    {
        using var world = new World(players: 2);
        var (ada, bora) = (world.Player.PlaysWithFriend(), world.Players[1]);
        var seat = ada.SeatOf(bora);
        if (isAfterAnother) ada.Gives("rose", seat.PlayerId).Waits(1.5);
        ada.OnServer.Profile.Chips = 0; // spent a moment ago
        world.Network.Delay = 0.3;
        if (isBeforeAnother) bora.Gives("rose", seat.PlayerId).Waits(0.2);

        ada.Gives("tea", seat.PlayerId).WaitsForToast("GIFT_REFUSED");

        Assert.Equal(isAfterAnother || isBeforeAnother ? "RESOURCE_Gifts/rose" : null, seat.CurrentGiftController?.AssetUrl);
    }

    [Theory]
    [InlineData("tomato", false)]
    [InlineData("hearts", true)]
    public void A_spectators_animated_gift_plays_and_leaves_its_icon_or_the_button(string name, bool stays)
    {
        using var world = new World(players: 2);
        var ada = world.Player.JoinsTable(GAME_TYPES.SOLO);
        var seat = ada.SeatOf(ada);
        world.Players[1].Follows(ada).Gives(name, seat.PlayerId).Waits(0.5);
        Assert.False(seat.OpenGiftButton.Object.ActiveSelf);

        world.Wait(3);
        Assert.Equal((stays, !stays), (seat.CurrentGiftController is { IsResting: true }, seat.OpenGiftButton.Object.ActiveSelf));
    }

    [Fact]
    public void Computer_players_answer_a_greeting_only_once()
    {
        using var world = new World(options: new() { HasTableCompany = true });
        var player = world.Player.JoinsTable(GAME_TYPES.SOLO);
        var answers = 0;
        player.OnServer.Room!.Said += (speaker, _) => answers += speaker.IsComputer ? 1 : 0;
        foreach (var greeting in (string[])["hello", "hi all", "hey"]) player.SaysAtTable(greeting).Waits(2.1);
        player.Hits(Key.Escape).HurriesToEnd();
        Assert.Equal(1, answers);
    }
}
