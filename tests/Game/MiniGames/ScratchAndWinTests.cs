using System.Numerics;
using Tarvo.Engine.UI;
using Tarvo.Game.MiniGames.Bets;
using Tarvo.Game.MiniGames.ScratchAndWin;
using Tarvo.Game.MiniGames.ScratchAndWin.Screens;
using Tarvo.Game.Shell;
using Tarvo.Game.Sounds;
using Tarvo.Protocol;

namespace Tarvo.Tests.Game.MiniGames;

public class ScratchAndWinTests : WorldTest
{
    [Theory]
    [InlineData("Play")]
    [InlineData("WatchVideo")]
    public void Two_hundred_cards_show_what_the_server_printed_and_pay_only_when_they_are_open(string button)
    {
        const int cards = 200, rubbed = 2;
        using var world = EconomyWorld.With("""{ "Videos": { "mostADay": 200 } }""");
        var player = Open(world).Has(chips: 100_000_000);
        var (price, played, wins) = (button == "Play" ? player.The<BetController>().CurrentBetAmount : 0, 0, 0);
        player.PlaysRounds(cards, () =>
        {
            var chips = player.ShownChips;
            player.Presses(button);
            if (price == 0) player.SitsThroughVideo(frame: 3);
            var answer = player.PicksScratchCard().ScratchAnswer;
            if (played++ < rubbed) player.ScratchesCard().Waits(0.7);
            else world.Wait(ScratchCardManager.AutoScratchTime + 1, frame: 7);

            Assert.Equal(chips - price, player.ShownChips);
            Assert.Equal(answer.ItemIndexes, player.ScratchFields.Select(field => field.ItemId));
            var lit = player.ScratchFields.Where(field => !field.Filter).Select(field => field.ItemId);
            Assert.Equal(Enumerable.Repeat(answer.RewardIndex, answer.RewardIndex < 0 ? 0 : 3), lit);
            Assert.Equal(answer.RewardIndex >= 0, player.Wealth.Chips > chips - price);
            if (answer.RewardIndex >= 0) wins++;
            player.SitsThroughCard();
        });
        Assert.InRange(wins, 1, cards - 1);
    }

    [Fact]
    public void The_blue_card_goes_with_the_last_video_of_the_day_and_comes_back_at_midnight()
    {
        using var world = EconomyWorld.With("""{ "Videos": { "mostADay": 1 } }""", start: World.Noon);
        var player = Open(world).WatchesVideo().PicksScratchCard().SitsThroughCard();
        Assert.False(player.WaitsToRead("SCRATCH_AND_WIN.GOLD").Reads("SCRATCH_AND_WIN.BLUE"));

        world.Wait(12 * 3600 + 60, frame: 60);
        Assert.True(player.CanPress("WatchVideo"));
    }

    [Fact]
    public void One_stroke_runs_across_the_fields_and_a_pointer_that_rests_is_silent()
    {
        var player = Open(world).Presses("Play").PicksScratchCard();
        var (card, fields) = (player.The<ScratchCardManager>(), player.ScratchFields);

        player.HoldsAt(fields[0].Rect.WorldPosition - new Vector2(300, 0)).MovesTo(fields[2].Rect.WorldPosition + new Vector2(150, 0));
        Assert.True(card.IsScratching);
        Assert.Contains(SOUNDS.MG_SW_SCRATCH, player.Ask(() => AudioManager.Played.ToArray()));
        Assert.All(fields[..3], field => Assert.InRange(field.Area.Progress, 0.3, 0.5));
        Assert.All(fields[3..], field => Assert.Equal(0, field.Area.Progress));

        player.Waits(0.1);
        Assert.False(card.IsScratching);
    }

    [Fact]
    public void A_quick_stroke_scratches_also_where_it_fits_into_one_frame()
    {
        var player = Open(world).Presses("Play").PicksScratchCard();
        player.ShortestFrame = 0.5;
        player.ScratchesRow(0).Waits(0.5);
        Assert.All(player.ScratchFields[..3], field => Assert.True(field.IsScratch));
    }

    [Fact]
    public void Nothing_is_scratched_under_a_dialog()
    {
        var player = Open(world).Presses("Play").PicksScratchCard();
        player.Do(MenuManager.ExitGame).WaitsFor(Menus.InfoBox).ScratchesRow(1);
        Assert.All(player.ScratchFields, field => Assert.Equal(0, field.Area.Progress));

        player.Presses("InfoBox/Cancel").ScratchesRow(1);
        Assert.True(player.ScratchFields[4].IsScratch);
    }

    [Fact]
    public void The_third_equal_prize_ends_the_card_at_once()
    {
        var player = Open(world);
        while (player.Presses("Play").PicksScratchCard().ScratchAnswer.RewardIndex < 0) player.SitsThroughCard();

        foreach (var field in player.ScratchFields.Where(field => field.ItemId == player.ScratchAnswer.RewardIndex))
        {
            Assert.Contains(player.ScratchFields, other => !other.IsScratch);
            foreach (var height in new[] { -60, 0, 60 })
                player.Drags(field.Rect.ToWorld(new(-75, height)), field.Rect.ToWorld(new(75, height)));
        }

        Assert.All(player.ScratchFields, field => Assert.True(field.IsScratch));
        player.WaitsFor(Menus.RewardClaim, most: 2.1).SitsThroughClaim();
    }

    [Fact]
    public void The_hint_comes_until_the_first_scratch_and_an_untouched_card_ends_by_itself()
    {
        var player = Open(world).Presses("Play").PicksScratchCard().WaitsToRead("SCRATCH_AND_WIN.HINT").Hits(Key.Escape);
        Assert.DoesNotContain(player.Waits(ScratchCardManager.AutoScratchTime - 1).ScratchFields, field => field.IsScratch);

        player.SitsThroughCard().Presses("Play").PicksScratchCard().WaitsToRead("SCRATCH_AND_WIN.HINT").ScratchesRow(0).SitsThroughCard();

        Assert.False(player.Presses("Play").PicksScratchCard().Waits(1).Reads("SCRATCH_AND_WIN.HINT"));
    }

    [Theory, ClassData(typeof(AllMishaps))]
    public void The_player_gets_out_of_a_purchase_that_goes_wrong_and_can_buy_again(Mishap mishap)
    {
        var player = Open(world);
        player.GetsOutAfter(mishap, () => player.Presses("Play"), () => new ScratchAndWinPlayRequest(99, 0)).Has(chips: 500_000);
        Open(world).PlaysRounds(1, () => player.Presses("Play").PicksScratchCard().SitsThroughCard());
    }

    [Fact]
    public void A_card_that_was_cut_off_by_a_lost_connection_does_not_end_the_next_one()
    {
        var player = Open(world).Presses("Play").PicksScratchCard().Waits(5);
        player.HoldsAt(player.ScratchFields[0].Rect.WorldPosition).LosesConnection();
        player.Releases();

        Open(world).Presses("Play").PicksScratchCard().Waits(ScratchCardManager.AutoScratchTime - 1);

        Assert.All(player.ScratchFields, field => Assert.Equal((false, 0), (field.IsScratch, field.Area.Progress)));
    }

    [Fact]
    public void New_cards_in_the_middle_of_a_play_leave_the_player_the_bought_one()
    {
        var player = Open(world).Presses("Play").PicksScratchCard();

        player.Do(() => ScratchAndWinChannels.OnScratchAndWinConfig.Execute(player.The<ScratchAndWinMenu>().MiniGameMachine.CurrentConfig));

        Assert.Equal(9, player.Waits(1).ScratchFields.Length);
        player.SitsThroughCard().Presses("Back").WaitsFor(Menus.MainLobby);
    }

    [Fact]
    public void An_answer_with_a_prize_that_the_card_lacks_releases_the_controls()
    {
        var player = Open(world);
        world.Network.Delay = 30;
        player.Presses("Play").Do(() => ScratchAndWinChannels.OnRunScratchAndWin.Execute(
            new(new SFSObject().PutInts("itemIds", new int[9]).PutInt("rewardId", 6))));
        AssertLogged(player, "No card has the fields");
        player.WaitsForToast("MINI_GAMES.UNKNOWN_ERROR").Presses("Back").WaitsFor(Menus.MainLobby, most: 2);
    }

    [Fact]
    public void A_mission_leads_to_the_cards_and_is_completed_when_the_player_has_seen_the_prize()
    {
        using var world = EconomyWorld.With("""
            { "Missions": { "beginner": [],
                "daily": [{ "kind": "WinScratch", "target": 500, "counts": "Amount", "rewards": ["1 CHIP"] }] } }
            """);
        var player = world.Player.InLobby().Has(level: 30).OpensMissions().Presses("WinScratch/PLAIN.GO").WaitsFor(Menus.ScratchAndWin);

        do
        {
            player.Presses("Play").PicksScratchCard().Waits(1);
            Assert.False(player.CanPress("ToastAction/COLLECT"));
            Assert.False(player.LooksAt(player.OnServer).Waits(1).CanPress("ToastAction/COLLECT")); // also over the card
            player.Presses("Close").SitsThroughCard();
        }
        while (player.ScratchAnswer.RewardIndex < 0);

        player.Presses("ToastAction/COLLECT").Presses("WinScratch/COLLECT").SitsThroughClaim();
    }

    [Theory]
    [InlineData(0.5)] // while the cards are dealt
    [InlineData(5)]
    public void Chips_that_are_lost_during_a_play_leave_the_balance_at_once(double wait) =>
        Assert.Equal(0, Open(world).Presses("Play").Waits(wait).Has(chips: 0).Waits(2).ShownChips);

    [Fact]
    public void Enter_buys_one_card_and_picks_it_however_often_it_is_hit()
    {
        var player = Open(world);
        var rest = player.ShownChips - player.The<BetController>().CurrentBetAmount;
        world.Network.Delay = 0.3;

        for (var hit = 0; hit < 30; hit++) player.Hits(Key.Enter).Waits(0.1);

        Assert.Equal((9, rest), (player.ScratchFields.Length, player.ShownChips));
    }

    [Fact]
    public void Two_presses_skip_the_end_of_a_lost_card()
    {
        var player = Open(world);
        while (player.Presses("Play").PicksScratchCard().ScratchesCard().ScratchAnswer.RewardIndex >= 0) player.SitsThroughCard();

        var place = player.PlaceOf("Skip");
        player.PressesAt(place).PressesAt(place).Waits(0.6);
        Assert.True(player.Reads("SCRATCH_AND_WIN.LOST"));
        Assert.Empty(player.PressesAt(place).Waits(0.1).ScratchFields);
        player.Presses("Play").PicksScratchCard();
    }

    [Fact]
    public void The_server_gives_no_second_free_card_before_another_video_can_be_over()
    {
        var player = Open(world);
        var request = player.Ask(() => new ScratchAndWinPlayRequest(configIndex: 1, cardIndex: 4));
        player.WatchesVideo().Waits(0.1).Do(request.Send).WaitsForToast("MINI_GAMES.UNKNOWN_ERROR");
    }

    static TestPlayer Open(World world) => world.Player.OpensMiniGame(MiniGameTypes.SCRATCH_AND_WIN);
}
