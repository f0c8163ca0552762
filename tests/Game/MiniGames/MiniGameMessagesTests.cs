/*
 * Checks how mini-game messages are read and written, without playing a game. One table pairs a
 * description with a reading of a server message and the expected value, and a theory runs each
 * entry by its description. A second table pairs requests with the exact text of their parameters.
 * The last test applies accepted bets to a football configuration and checks the totals.
 */
using Tarvo.Game.MiniGames.Aviator;
using Tarvo.Game.MiniGames.Dice;
using Tarvo.Game.MiniGames.FootballBets;
using Tarvo.Game.MiniGames.FortuneWheel;
using Tarvo.Game.MiniGames.Plinko;
using Tarvo.Game.MiniGames.ScratchAndWin;
using Tarvo.Game.MiniGames.SlotMachine;
using Tarvo.Game.Server.Requests;
using Tarvo.Protocol;

namespace Tarvo.Tests.Game.MiniGames;

public sealed class MiniGameMessagesTests : ClientTest
{
    /// <summary>
    /// Each use makes a new object, so fields put into one message cannot turn up in another. It
    /// also tests defaults: with no fields a football match counts as PLAYING and a flight starts
    /// at 1.
    /// </summary>
    static SFSObject Nothing => new();
    static SFSObject NoBets => new SFSObject().PutArray("b", new());

    /// <summary>
    /// A winning line of one item with its multiplier, as the slots below need it.
    /// </summary>
    static SFSObject Combo(int item, float multiplier) => new SFSObject().PutInts("combo", [item]).PutFloat("m", multiplier);
    /// <summary>
    /// Cards are ordered by type first and by price within a type. Card 1 of type 2 costs 500 and
    /// comes last, after cards 3, 2 and 4 of type 1 at 100, 300 and 300; equal prices keep the
    /// order in which they were sent.
    /// </summary>
    static SFSObject Card(int id, int type, long price) =>
        new SFSObject().PutInt("i", id).PutInt("type", type).PutLong("betReward", price).PutArray("items", new());
    /// <summary>
    /// Outcome 1 is read as home and 0 as draw. Of two home bets of 30 and 40 the model keeps 40,
    /// not the sum of 70.
    /// </summary>
    static SFSObject Bet(int outcome, long amount) => new SFSObject().PutInt("givenBet", outcome).PutLong("betAmount", amount);

    static ScratchAndWinConfigViewModel Cards(params SFSObject[] cards) => new(new SFSObject().PutArray("scratchCards", Many(cards)));
    /// <summary>
    /// Multipliers 2, 0, 5 and 2 lead to the order 3, 1, 4: the highest comes first, equal ones
    /// keep their order, and the line that pays nothing is dropped.
    /// </summary>
    static readonly SlotMachineConfigViewModel slots =
        new(new SFSObject().PutArray("combos", Many(Combo(1, 2), Combo(2, 0), Combo(3, 5), Combo(4, 2))));

    /// <summary>
    /// Writes out each arrangement of the items on three reels, with -1 for a reel that may show
    /// anything else. A null result becomes "none", which is what an empty list of items gives.
    /// </summary>
    static string Placements(params int[] items) => string.Join(" | ",
        SlotMachineConfigViewModel.GetPermIllusions(new(1, 2, items))?.Select(combo => string.Join(' ', combo.ComboIndexes)) ?? ["none"]);

    /// <summary>
    /// The readings are functions, so a message is built and parsed only when its own case runs,
    /// and a failing parser does not spoil the others. Descriptions must be unique, since a
    /// repeated key would silently replace the earlier entry. Among the cases, chips of 2 and 1 in
    /// two slots add up to 3, while a count of int.MaxValue is cut to 100; result codes are
    /// accepted as int and as short.
    /// </summary>
    static readonly Dictionary<string, (Func<object?> Read, object? Expected)> answers = new()
    {
        ["a failure in an int"] =
            (() => new FootballBetsResponseViewModel(new SFSObject().PutInt("resultCode", 1)).ResultCode, MinigameResultcode.Failed),
        ["a failure in a short"] =
            (() => new AviatorExitViewModel(new SFSObject().PutShort("resultCode", 2)).ResultCode, MinigameResultcode.ConfigUpdated),
        ["no plays for videos"] = (() => new PlinkoConfigViewModel(Nothing).IsRewardedActive, false),
        ["plays for videos"] =
            (() => new PlinkoConfigViewModel(new SFSObject().PutObject("rs", new SFSObject().PutLong("ti", 5))).IsRewardedActive, true),

        ["what pays most stands first"] = (() => string.Join(' ', slots.Combos.Select(combo => combo.ComboIndexes[0])), "3 1 4"),
        ["one item on the reels"] = (() => Placements(5), "5 -1 -1 | -1 5 -1 | -1 -1 5"),
        ["two items on the reels"] = (() => Placements(5, 7), "5 7 -1 | -1 5 7 | 7 -1 5"),
        ["three items on the reels"] = (() => Placements(5, 7, 5), "5 7 5"),
        ["no items on the reels"] = (() => Placements(), "none"),

        ["the cheapest card stands first"] = (() => string.Join(' ',
            Cards(Card(1, 2, 500), Card(2, 1, 300), Card(3, 1, 100), Card(4, 1, 300))
                .ScratchCardsDict.Values.SelectMany(cards => cards).Select(card => card.Index)), "3 2 4 1"),
        ["no prize"] = (() => new ScratchAndWinResponseViewModel(new SFSObject().PutInts("itemIds", [1, 2])).RewardIndex, -1),

        ["chips by slot"] = (() => new PlinkoResponseViewModel(
            new SFSObject().PutObject("c", new SFSObject().PutInt("0", 2).PutInt("3", 1)))
            is { ChipCount: 3, IsOnlineResponse: false, IsItMe: true } it ? it.PathMap[0] : 0, 2),
        ["no more chips than can be shown"] = (() => new PlinkoResponseViewModel(
            new SFSObject().PutObject("c", new SFSObject().PutInt("0", int.MaxValue))).ChipCount, 100),
        ["the chip of another player"] = (() => new PlinkoResponseViewModel(new SFSObject().PutInt("si", 4).PutInt("uid", 9))
            is { ChipCount: 1, IsOnlineResponse: true, IsItMe: false } it ? it.PathMap[4] : 0, 1),

        ["the match begins when the time to bet is over"] = (() => new FootballBetDataModel(Nothing).MatchState, MATCH_STATE.PLAYING),
        ["the match is off"] = (() => new FootballBetDataModel(new SFSObject().PutInt("matchState", 5)).MatchState, MATCH_STATE.CANCELED),
        ["own bets"] = (() => new UserFootballBetDataModel(
            new SFSObject().PutArray("footballBets", Many(Bet(1, 30), Bet(0, 5), Bet(1, 40))))
            is var it ? (it.HomeBetAmount, it.DrawBetAmount) : default, (40L, 5L)),

        ["times of the dice"] = (() => new DiceConfigViewModel(new SFSObject().PutObject("ld", NoBets).PutObject("dr", NoBets)) is var it
            ? (it.WinnerShowTimeMS, it.TotalRollTimeMS, it.GapBetweenDicesMS) : default, (1000L, 1500L, 700L)),
        ["where a flight begins"] = (() => new AviatorConfigViewModel(Nothing).Models[1].StartMultiplier, 1f),
    };

    /// <summary>
    /// Only the descriptions are handed to the theory, so a new entry in the table becomes a test
    /// case without further change.
    /// </summary>
    public static TheoryData<string> Answers => [.. answers.Keys];

    [Theory, MemberData(nameof(Answers))]
    public void The_client_reads_what_the_server_means(string what) => Assert.Equal(answers[what].Expected, answers[what].Read());

    /// <summary>
    /// The texts include the order of the fields, so a reordered Put breaks a case. Bet index and
    /// configuration index have different values because the constructors take them in different
    /// orders, and a mix-up would show.
    /// </summary>
    static readonly Dictionary<AbstractSFSZoneRequest, string> requests = new()
    {
        [new SlotMachinePlayRequest(2, 7, BetableMiniGameType.Rewarded)] = "{configIndex: 7, betIndex: 2, t: 1}",
        [new ScratchAndWinPlayRequest(7, 3)] = "{configIndex: 7, i: 3}",
        [new PlinkoOnlinePlayRequest(2, 7)] = "{betIndex: 2, configIndex: 7}",
        [new FootballBetsPlayRequest(7, 30, 2, FOOTBALL_BET_TYPE.HOME)] = "{configIndex: 7, matchId: 30, betAmountIndex: 2, betType: 1}",
        [new DicePlayRequest(2, 7, DiceGameType.ROULETTE, [new(2, 5, 3)])] =
            "{configIndex: 7, betIndex: 2, t: 0, dt: 1, b: [{bi: 2, bo: 5, c: 3}]}",
        [new AviatorExitRequest(1234)] = "{et: 1234}",
        [new ClaimFortuneWheelRequest(false)] = "{isShared: False, isdm: True}",
    };

    [Fact]
    public void A_play_names_what_it_is_played_by()
    {
        // The loop stops at the first request that differs, so later ones may be wrong as well.
        foreach (var (request, sent) in requests) Assert.Equal(sent, request.Params.ToString());
    }

    [Fact]
    public void A_bet_that_the_server_took_counts_for_the_match_and_for_the_player()
    {
        // The player starts with no bets, and the match with 4 bets worth 600 on the away side.
        var config = new FootballBetsConfigViewModel(new SFSObject().PutArray("userFootballBets", new())
            .PutArray("footballBets",
                Many(new SFSObject().PutInt("id", 30).PutLong("awayTotalBetAmount", 600).PutLong("awayBetCount", 4))));
        var match = config.FootballBets.Single();

        // The first bet has to create the player's entry for the match and the second has to add
        // to it: 50 + 70 = 120. The match goes from 4 to 6 bets and from 600 to 720, and Single
        // fails if a second entry was made.
        config.PlayBet(match, FOOTBALL_BET_TYPE.DRAW, 50);
        config.PlayBet(match, FOOTBALL_BET_TYPE.DRAW, 70);

        Assert.Equal((6, 720, 120), (match.TotalBetCount, match.TotalBetAmount, config.UserFootballBets.Single().DrawBetAmount));
    }
}
