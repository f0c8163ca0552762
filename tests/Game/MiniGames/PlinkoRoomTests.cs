/*
 * Plays the shared Plinko room with simulated players: each test builds its own World, seats
 * players, drops chips and compares what a screen shows with what the server holds. The server's
 * balance already includes a win while the chip is still falling, and the screens hold it back
 * until the landing, so several tests check before and after it. SeatOf finds one player's seat on
 * another's screen. Landings collects slots from the moment it is called, so it has to come before
 * the drops it should count. Where a test sets no chips, amounts follow from 500,000 at the start
 * and 500 for a drop.
 */
using Tarvo.Engine.UI;
using Tarvo.Game.Foundation.Utils;
using Tarvo.Game.MiniGames.Plinko;
using Tarvo.Game.MiniGames.Plinko.Screens;
using Tarvo.Game.Shell;
using static Tarvo.Game.MiniGames.Plinko.Board.DeterministicPlinkoChip;

namespace Tarvo.Tests.Game.MiniGames;

public class PlinkoRoomTests
{
    [Fact]
    public void Others_see_a_player_s_chips_fall_and_a_seat_wins_only_when_its_chip_lands()
    {
        using var world = new World(players: 2);
        var (ada, bora) = (world.Players[0].JoinsPlinkoRoom(), world.Players[1].JoinsPlinkoRoom());
        // Both lists follow ada's chips, one on each screen, so they can be compared with each
        // other later.
        var (adasHits, borasHits) = (Landings(ada, of: ada), Landings(bora, of: ada));

        ada.DropsChips(3);

        Assert.Equal(3, ada.FallingChips.Count(chip => chip.Type == ChipType.PlayerOnline));
        Assert.DoesNotContain(bora.FallingChips, chip => chip.Type != ChipType.Other);
        // Ada's name stands on bora's screen once anyway and once more for each falling chip: 1 +
        // 3 = 4.
        Assert.Equal(1 + 3, bora.Texts.Count(text => text == ada.Name));
        // Three stakes of 500 are off ada's seat before any chip lands, 500,000 - 1,500 = 498,500,
        // while bora's own chips stay untouched.
        Assert.Equal((498_500, 500_000), (SeatOf(bora, ada).CurrentChip, bora.ShownChips));
        world.Until(() => adasHits.Count == 3 && borasHits.Count == 3);
        Assert.Equal(adasHits.Order(), borasHits.Order());
        Assert.Equal((ada.Wealth.Chips, ada.Wealth.Chips), (SeatOf(bora, ada).CurrentChip, ada.ShownChips));

        // Looked up before ada leaves, so that the very same seat can be asked once it is vacated.
        var seat = SeatOf(bora, ada);
        ada.Presses("Back").WaitsFor(Menus.MainLobby).Waits(0.2);
        Assert.False(seat.IsRealPlayer);
    }

    [Fact]
    public void An_automatic_run_keeps_one_chip_on_the_board_however_the_others_land_and_all_seats_end_at_the_server_s_balance()
    {
        using var world = new World();
        var ada = world.Player.JoinsPlinkoRoom().Has(chips: 100_000_000);
        // The list own holds ada's landings alone and all those of everybody on her board, so the
        // difference is what the others dropped.
        var (tab, own, all) = (ada.The<PlinkoTab>(), Landings(ada, of: ada), PlinkoTests.Hits(ada));
        world.Network.Delay = 0.4;
        ada.HoldsAt(ada.PlaceOf("Play")).Waits(2.1).Releases();
        // Steps until 200 own landings or 1000 seconds of engine time, and at each step ada may
        // have at most one answer open. A run that stalls leaves the loop by time and then fails
        // the lower bound of 200 below.
        for (var end = ada.Engine.Time.Now + 1000; own.Count < 200 && ada.Engine.Time.Now < end; world.Step(0.1))
            Assert.InRange(tab.ConcurrentResponseCount, 0, 1);
        world.Network.Delay = 0;
        // A computer player may drop the next chip as the last one lands: its seat hears of it a little later.
        ada.Presses("Play").Waits(5).WaitsUntil(() => ada.FallingChips.Count == 0 && ada.OnServer.Room!.Players.All(player =>
            player.Profile.Chips == ada.The<PlinkoGameplay>().GetPlayerByDbId(player.Id)!.CurrentChip));

        // The upper bound makes sure that the others played along: with 200 own landings, at least
        // 300 chips must have landed on the board.
        Assert.InRange(own.Count, 200, all.Count - 100);
        Assert.Equal(ada.Wealth.Chips, ada.ShownChips);
    }

    /// <summary>
    /// A stake is 100 here, so 150 - 100 = 50 is left and a second one cannot be paid. The delay of
    /// 0.4 keeps the first answer under way while the other hits come, so the chips already staked
    /// have to count before the server confirms them.
    /// </summary>
    [Fact]
    public void Quick_hits_on_a_slow_connection_stake_no_more_chips_than_the_player_has()
    {
        using var world = new World();
        var player = world.Player.InLobby().Has(level: 30, chips: 150).JoinsPlinkoRoom();
        var place = player.PlaceOf("Play");
        world.Network.Delay = 0.4;

        for (var hit = 0; hit < 3; hit++) player.PressesAt(place);

        player.WaitsForToast("HORSE_RACE.NOT_ENOUGH_CHIP").WaitsUntil(() => player.FallingChips.Any(chip => chip.Type == ChipType.PlayerOnline));
        Assert.Equal(50, player.Waits(0.5).ShownChips);
        Assert.True(player.Sees(Menus.PlinkoOnline));
    }

    [Fact]
    public void An_automatic_run_goes_on_beside_the_chat()
    {
        using var world = new World();
        var player = world.Player.JoinsPlinkoRoom();
        var hits = Landings(player, of: player);
        // Holding Play for 2.1 seconds starts the automatic run. The wait for three landings is
        // the check itself, as no assertion follows.
        player.HoldsAt(player.PlaceOf("Play")).Waits(2.1).Releases().Presses("TableChat").WaitsUntil(() => hits.Count == 3);
    }

    [Theory]
    [InlineData(Mishap.LostAnswer)]
    [InlineData(Mishap.Refusal)]
    [InlineData(Mishap.ChangedConfiguration)]
    [InlineData(Mishap.LostConnection)]
    public void The_player_gets_out_of_the_room_after_a_drop_that_goes_wrong_and_can_come_back(Mishap mishap)
    {
        using var world = new World();
        var ada = world.Player.JoinsPlinkoRoom();
        // The drop and the request go in as functions, so GetsOutAfter decides when to run them.
        ada.GetsOutAfter(mishap, () => ada.Presses("Play"), () => new PlinkoOnlinePlayRequest(0, 99));
        // Setting the chips again makes 499,500 the right result after one drop, whatever the
        // mishap did to the balance.
        ada.Has(chips: 500_000).JoinsPlinkoRoom().DropsChips(1);
        Assert.Equal((499_500, 499_500), (SeatOf(ada, ada).CurrentChip, ada.ShownChips));
    }

    [Fact]
    public void A_winner_elsewhere_is_announced_at_once_and_one_in_the_room_when_the_chip_has_landed()
    {
        using var world = new World(players: 2);
        var (ada, bora) = (world.Players[0].JoinsPlinkoRoom(), world.Players[1].OpensPlinko());
        // Without computer players no chips but ada's fall in her room. ToList takes a copy first,
        // because Exit changes the players while the loop runs over them.
        foreach (var computer in ada.OnServer.Room!.Players.Where(player => player.IsComputer).ToList()) ada.OnServer.Room.Exit(computer);
        // With BigWin at 0 a single drop is enough for an announcement, which both halves of the
        // test rely on.
        world.Server.Get<Tarvo.LocalServer.Economy.MiniGames.Plinko>().Change(numbers => numbers with { BigWin = 0 });
        bool Announces(TestPlayer winner) => ada.Texts.Any(text => text.StartsWith($"{winner.Name} hit "));

        bora.DropsChips(1).Waits(1);
        Assert.True(Announces(bora));

        // The first 4 seconds keep bora's announcement apart from ada's, and 1.5 seconds after her
        // drop the chip has not landed yet.
        ada.Waits(4).DropsChips(1).Waits(1.5);
        Assert.False(Announces(ada));
        ada.WaitsUntil(() => Announces(ada)).Waits(4).Presses("Back").WaitsFor(Menus.MainLobby);
    }

    [Fact]
    public void A_winner_elsewhere_is_announced_after_those_in_the_room_also_when_one_has_won_the_same_twice()
    {
        using var world = new World(players: 3);
        var (ada, bora, cem) = (world.Players[0].JoinsPlinkoRoom(), world.Players[1].JoinsPlinkoRoom(), world.Players[2].OpensPlinko());
        foreach (var computer in ada.OnServer.Room!.Players.Where(player => player.IsComputer).ToList()) ada.OnServer.Room.Exit(computer);
        world.Server.Get<Tarvo.LocalServer.Economy.MiniGames.Plinko>().Change(numbers => numbers with { BigWin = 0 });
        var landings = Landings(ada, of: bora);
        bora.DropsChips(10);
        world.Wait(60, frame: 0.25);
        // Makes sure the case under test has come up: landings in 4, 4 and 7 count 3 but only 2
        // distinct, so one slot was hit twice.
        Assert.NotEqual(landings.Count, landings.Distinct().Count());

        bora.DropsChips(1);
        cem.DropsChips(1);

        ada.WaitsUntil(() => ada.Texts.Any(text => text.StartsWith($"{cem.Name} hit ")));
    }

    [Fact]
    public void A_challenge_brings_somebody_to_the_offered_seat_where_they_can_write()
    {
        using var world = new World(players: 2);
        var (ada, bora) = (world.Players[0], world.Players[1]);
        bora.InLobby();
        // The last seat is remembered before bora accepts, so that the check below can tell it
        // from any other free seat.
        var last = ada.JoinsPlinkoRoom().CallsToLastSeat(bora).The<PlinkoGameplay>().Players[^1];

        bora.WaitsToRead("PLINKO ROOM").Presses("Challenge/Accept").WaitsFor(Menus.PlinkoOnline).Waits(1);
        Assert.Same(last, SeatOf(ada, bora));
        Assert.False(last.ChallengeBtn!.Object.ActiveSelf);

        bora.SaysAtTable("Bol şans");
        Assert.True(last.Bubble.IsOn && ada.Reads("Bol şans"));
    }

    [Theory]
    [InlineData("Ranking", Menus.MiniGamesLeaderboard)]
    [InlineData("MoreChips", Menus.Store)]
    [InlineData("InviteToSeat", Menus.ChallengeSend)]
    public void What_opens_over_the_room_leads_back_to_the_same_seat(string button, Menus opens)
    {
        using var world = new World();
        var ada = world.Player.JoinsPlinkoRoom().Presses(button).WaitsFor(opens).Waits(1).Hits(Key.Escape).Waits(0.5).DropsChips(1);
        // One stake of 500 off the same seat shows that ada was still playing in the room after
        // Escape.
        Assert.Equal(499_500, SeatOf(ada, ada).CurrentChip);
    }

    [Fact]
    public void The_own_profile_knows_a_win_only_when_the_chip_has_landed()
    {
        using var world = new World();
        var ada = world.Player.JoinsPlinkoRoom().DropsChips(2);
        ada.Presses(SeatOf(ada, ada).Photo).WaitsFor(Menus.MiniProfile).WaitsToRead("499.000");
        Assert.Equal(2, ada.FallingChips.Count(chip => chip.Type == ChipType.PlayerOnline));
        // Wealth already includes the wins here, while the profile still shows 500,000 minus two
        // stakes, 499.000.
        Assert.False(ada.Reads(StringUtils.ToDotNumber(ada.Wealth.Chips)));

        ada.Waits(5);
        Assert.Equal(2, ada.Texts.Count(text => text == StringUtils.ToDotNumber(ada.Wealth.Chips)));
    }

    /// <summary>
    /// Goes by the server's id of the other player. The result is null when nobody with that id
    /// sits there, which shows up at the first use.
    /// </summary>
    static PlinkoPlayer SeatOf(TestPlayer looker, TestPlayer other) => looker.The<PlinkoGameplay>().GetPlayerByDbId(other.OnServer.Id)!;

    /// <summary>From now on, the slots in which the chips of a player land on somebody's screen.</summary>
    static List<int> Landings(TestPlayer looker, TestPlayer of)
    {
        var (slots, id) = (new List<int>(), of.OnServer.Id);
        // Needs the room to be open, since the tab is looked up right away. The handler hears of
        // everybody's drops and keeps those of one id.
        looker.The<PlinkoTab>().OnResponseProceeded += (drop, _) =>
        {
            if (drop.UserId == id) slots.Add(drop.SlotIndex);
        };
        return slots;
    }
}
