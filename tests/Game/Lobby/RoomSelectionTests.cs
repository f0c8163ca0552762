/*
 * Tests the windows in which a player picks the stake and the rules of a table, from the press in
 * the lobby to the table that results. Each test starts with InLobby, which builds a world, stores
 * it in the field and brings the player to the lobby. The choices are then made with sliders and
 * buttons, and Table fetches the server's own table, so the checks cover what is really played and
 * not what the window shows. Dispose ends the world that InLobby stored.
 */
using Tarvo.Engine.UI;
using Tarvo.Game.Lobby.Screens;
using Tarvo.Game.Shell;
using Tarvo.Game.Shell.Links;
using Tarvo.Game.Store;
using Tarvo.LocalServer;
using Tarvo.LocalServer.Tables;
using Tarvo.Rules;

namespace Tarvo.Tests.Game.Lobby;

public sealed class RoomSelectionTests : IDisposable
{
    /// <summary>
    /// Makes private tables something to buy, one day for 10 money. Without these numbers the tests
    /// can open one right away.
    /// </summary>
    const string PaidTables = """
        { "Shop": { "features": [{ "kind": "PRIVATE_TABLE", "places": ["STORE"],
            "prices": [{ "buys": "1 day PRIVATE_TABLE", "money": 10 }] }] } }
        """;

    /// <summary>
    /// Is null until InLobby has run, so nothing that uses it, Table included, may come earlier.
    /// </summary>
    World world = null!;

    /// <summary>
    /// Each read first waits up to three seconds for the table screen, so a test can use it
    /// straight after the press that leads there.
    /// </summary>
    Table Table => world.Server.Get<GameTables>().Of(world.Player.WaitsFor(Menus.GameTable, most: 3).OnServer)!;

    public void Dispose() => world.Dispose();

    [Theory]
    [InlineData(true)]
    [InlineData(false)] // the window is closed over the open screen
    public void The_chosen_stake_is_played_and_remembered(bool closesScreen)
    {
        // The slider takes a share of its length and stops at fixed stakes: 0.4 gives 2,500 here,
        // and 0.6 gives 10,000 on a private table.
        var ada = InLobby().Presses("BIDDING/Stakes").Slides("Stake", 0.4f);
        if (closesScreen) ada.Presses("Close");
        ada.Restarts().InLobby();

        ada.Presses("BIDDING/Stakes").Presses("PlayNowBtn");

        // A table without a creator is a public one.
        Assert.Equal((GAME_TYPES.BIDDING, 2_500, null), (Table.Game, Table.Bet, Table.Creator));
    }

    /// <summary>
    /// The stake grows more slowly than the chips: 300 chips play for 100, but 500,000 only for
    /// 500, a thousandth.
    /// </summary>
    [Theory]
    [InlineData(300, 100)]
    [InlineData(500_000, 500)]
    [InlineData(20_000_000, 10_000)]
    public void Play_now_takes_a_stake_that_fits_the_players_chips(long chips, int bet)
    {
        InLobby().Has(chips: chips).Presses("BIDDING/Play").WaitsFor(Menus.GameTable);

        Assert.Equal((GAME_TYPES.BIDDING, bet), (Table.Game, Table.Bet));
    }

    [Fact]
    public void Who_has_no_team_is_told_what_the_cups_are_for()
    {
        var ada = InLobby().Presses("BIDDING/Stakes").WaitsToRead("ROOM_SELECTION.TEAM_REWARD.NO_TEAM", 1, "Team cup");

        ada.Presses("PlayNowBtn").WaitsToRead("TEAM_EVENTS.GAME_TABLE.CUP_INFO.NO_TEAM", "Team cup");
    }

    [Fact]
    public void Who_comes_for_a_certain_stake_finds_it_chosen()
    {
        // The stake arrives with the arguments of the screen, and the slider is not touched.
        var tables = new RoomSelection.Args(GAME_TYPES.BIDDING, RoomSelection.SELECTION_TYPE.PUBLIC, ShowBuddyToggle: true, BetAmount: 2_500);

        InLobby().Opens(Menus.RoomSelection, tables).Presses("PlayNowBtn");

        Assert.Equal(2_500, Table.Bet);
    }

    [Theory]
    [InlineData("LOBBY.OKEY", GAME_TYPES.OKEY_CLASSIC, "The tile one above the indicator is the okey")]
    [InlineData("LOBBY.BATAK", GAME_TYPES.GAME358, "Whoever needs 8 names the trump")]
    [InlineData("LOBBY.BATAK", GAME_TYPES.SPADES, "Spades are always trump")]
    public void How_to_play_shows_the_rules_of_a_game_without_a_lesson(string tab, GAME_TYPES game, string rule)
    {
        var ada = InLobby().Presses($"Tabs/{tab}").Presses($"{game}/Stakes").Presses("ROOM_SELECTION.LEARN").WaitsToRead(rule);

        // No link was opened, so the rules are shown inside the game; closing them must lead back
        // to the same window.
        Assert.Empty(ada.Links);
        Assert.True(ada.Presses("WebTextView/Close").Waits(0.5).CanPress("PlayNowBtn"));
    }

    [Fact]
    public void A_link_leads_on_from_the_open_tables_of_another_game()
    {
        var ada = InLobby().Presses("BIDDING/Stakes").Waits(0.5);

        // Runs in the client while the window for BIDDING is open. The two dollar signs let single
        // braces stay part of the JSON, and only the doubled ones insert a value.
        ada.Do(() => SFSActions.Execute($$"""{"evt":"room_selection","game_type":{{(int)GAME_TYPES.SOLO}}}""")).Presses("PlayNowBtn");

        Assert.Equal(GAME_TYPES.SOLO, Table.Game);
    }

    [Fact]
    public void A_private_table_has_the_chosen_end_and_keeps_its_seats_free_for_a_while()
    {
        var ada = InLobby().Presses("BIDDING/Private").Slides("Stake", 0.6f).Slides("Target", 1).Presses("PrivateCreate");

        // The slider at its end gives the highest target, 51.
        Assert.Equal((10_000, 51, ada.OnServer), (Table.Bet, Table.Rules.FinishMax, Table.Creator));
        world.Wait(12, frame: 0.5);
        // Empty seats are null and OfType skips them, so the creator is the only player after 12
        // seconds. By 42 seconds no seat may be empty.
        Assert.Single(Table.Players.OfType<Player>());
        world.Wait(30, frame: 0.5);
        Assert.DoesNotContain(null, Table.Players);
    }

    [Theory]
    [InlineData("Stakes", "PlayNowBtn")]
    [InlineData("Private", "PrivateCreate")]
    public void Too_few_chips_are_explained_until_there_are_more_than_enough(string tables, string button)
    {
        var ada = InLobby().Has(chips: 99).Presses($"BIDDING/{tables}").Presses(button).Waits(0.5);

        Assert.False(ada.IsAtTable);
        // The hint goes only above the stake: it stays at exactly 100 chips and disappears at 101.
        // Yet 100 are enough to play, as the last step shows.
        Assert.True(ada.Has(chips: 100).Reads("ROOM_SELECTION.TOO_FEW_CHIPS"));
        Assert.False(ada.Has(chips: 101).Reads("ROOM_SELECTION.TOO_FEW_CHIPS"));

        ada.Has(chips: 100).Presses(button).WaitsFor(Menus.GameTable, most: 3);
    }

    [Fact]
    public void A_popover_waits_under_the_store_and_leaves_Escape_to_it()
    {
        var ada = InLobby().Has(chips: 99).Presses("BIDDING/Stakes").Presses("PlayNowBtn").Presses("ROOM_SELECTION.GET_CHIPS").Waits(0.5);
        Assert.False(ada.Reads("ROOM_SELECTION.TOO_FEW_CHIPS"));
        Assert.True(ada.CanPress("Store/Close"));

        // The first Escape closes only the store and uncovers the popover; the second closes the
        // popover and frees the window below.
        ada.Hits(Key.Escape).Waits(0.5);

        Assert.False(ada.Sees(Menus.Store));
        Assert.True(ada.CanPress("ROOM_SELECTION.GET_CHIPS"));
        Assert.True(ada.Hits(Key.Escape).Waits(0.5).CanPress("PlayNowBtn"));
    }

    [Fact]
    public void Buying_private_tables_in_the_popover_opens_the_one_on_screen()
    {
        InLobby(PaidTables).Presses("BIDDING/Private").Slides("Target", 1).Presses("PrivateCreate").Presses("Duration0");

        // The seven rounds come from the slider moved before the purchase, so the choice has to
        // survive it.
        Assert.Equal((100, 7), (Table.Bet, Table.Rules.RoundCount));
    }

    [Fact]
    public void Private_tables_bought_elsewhere_stake_no_chips()
    {
        var ada = InLobby(PaidTables).Presses("BIDDING/Private").Waits(0.5);

        // Buys without the popover. The right to private tables must arrive, but no table may open
        // and take a stake.
        ada.Do(new ProductExchangeRequest(PRODUCT_TYPES.PRIVATE_TABLE, 0, null).Send).Waits(1);

        Assert.True(ada.Ask(() => GameManager.Account!.CanUsePrivateRoom));
        Assert.False(ada.IsAtTable);
    }

    [Fact]
    public void No_guide_leads_to_a_private_table_that_must_be_bought_first()
    {
        var ada = InLobby(PaidTables);
        world.OffersTutorials(TUTORIAL_TYPES.LOGE_TABLE);

        // The lesson is on offer and the player is level 2, but the table still has to be bought,
        // so no guide may start.
        ada.Restarts().InLobby().Has(level: 2).Presses("BIDDING/Private").Waits(1);

        Assert.Null(ada.Tutorial);
    }

    [Fact]
    public void The_two_Spades_popovers_share_their_stake()
    {
        var ada = InLobby().Presses("Tabs/LOBBY.BATAK").Presses("SpadesTables").Presses("PUBLIC").Slides("Stake", 0.25f).Presses("Close");

        // The stake is not touched in the private popover, so the 500 at the table can only come
        // from the public one. Pressing "3 rounds" opens the list from which 7 is picked.
        ada.Presses("PRIVATE").Presses("3 rounds").Presses("7 rounds").Waits(1).Presses("TABLE_POPOVER.GO");

        Assert.Equal((GAME_TYPES.SPADES, 500, 7, ada.OnServer), (Table.Game, Table.Bet, Table.Rules.RoundCount, Table.Creator));
    }

    /// <summary>
    /// Call it once in a test: a second call would replace the world, and Dispose ends only the
    /// last one. The default "{}" changes no numbers.
    /// </summary>
    TestPlayer InLobby(string changedNumbers = "{}") => (world = EconomyWorld.With(changedNumbers)).Player.InLobby();
}
