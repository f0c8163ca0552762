namespace Tarvo.LocalServer.Tables;

/// <summary>Tables of one game and one stake, as the lobby offers them.</summary>
sealed record TableGroup(GAME_TYPES Game, int Bet, ROOM_TYPE Kind)
{
    /// <summary>From this stake on a game that has targets is played to a score.</summary>
    const int LongGameBet = 2_500;
    const int BetsInPot = 5;

    public static readonly int[] Bets = [100, 500, 2_500, 10_000, 50_000, 250_000];

    public static IReadOnlyList<TableGroup> All { get; } =
    [
        .. from kind in new[] { ROOM_TYPE.PUBLIC, ROOM_TYPE.PRIVATE }
           from game in TableGames.All
           from bet in Bets
           select new TableGroup(game, bet, kind),
    ];

    public string Id => $"{Kind}_{(int)Game}_{Bet}".ToLowerInvariant();

    /// <summary>Cups that a winner brings to the team: more for higher stakes.</summary>
    public int TeamCup => Array.IndexOf(Bets, Bet) + 1;

    /// <summary>Chips that each winner gets, the own bet included. Who has won without a partner gets them all.</summary>
    public int PrizeOf(int winners) => Bet * GameUtils.PlayerCountByGame(Game) / winners;

    /// <summary>Chips that the server adds for a rare feat, unless friends could arrange it. Partners share them.</summary>
    public int Pot => Kind == ROOM_TYPE.PRIVATE ? 0 : Bet * BetsInPot;
    public int PotShare => Pot / SideSize;

    /// <summary>Chips that it costs, beyond the bet, to walk out on strangers in mid-game.</summary>
    public int Penalty => Kind == ROOM_TYPE.PUBLIC ? Bet / 2 : 0;

    /// <summary>Clients are told the cups of a whole side and share them out.</summary>
    public int CupsOfSide => TeamCup * SideSize;

    /// <summary>Among strangers nobody should pick a table by who sits there.</summary>
    public bool HidesPlayers => Kind == ROOM_TYPE.PUBLIC;

    public int SideSize => GameUtils.IsGamePaired(Game) ? 2 : 1;

    bool EndsByScore => Bet >= LongGameBet && Targets.Length > 0;

    /// <summary>In 3-5-8 everybody must have each of the three targets equally often.</summary>
    int[] RoundCounts => Game == GAME_TYPES.GAME358 ? [3, 6, 9] : [3, 5, 7];

    int[] Targets => Game switch
    {
        GAME_TYPES.SOLO or GAME_TYPES.SPADES => [200, 300, 500],
        GAME_TYPES.BIDDING => [25, 35, 51],
        GAME_TYPES.PAIRED or GAME_TYPES.DISCARD => [31, 41, 51],
        _ => [],
    };

    /// <summary>Tricks in one round that win the pot; at a tile table, rounds finished by throwing an okey.</summary>
    public int PotTrickCount => Game switch
    {
        GAME_TYPES.SOLO => 9,
        GAME_TYPES.BIDDING or GAME_TYPES.SPADES => 10,
        GAME_TYPES.PAIRED => 13,
        GAME_TYPES.GAME358 => 14,
        GAME_TYPES.DISCARD => 15,
        GAME_TYPES.OKEY_CLASSIC or GAME_TYPES.OKEY_101 => 1,
        _ => throw new NotSupportedException($"Nobody has said yet what wins the pot of {Game}"),
    };

    /// <param name="lengthIndex">Which of the offered lengths, the shortest first.</param>
    public TableRules Rules(int lengthIndex = 0)
    {
        var rules = Pot > 0 ? new TableRules { PotTrickCount = PotTrickCount } : new TableRules();
        var lengths = EndsByScore ? Targets : RoundCounts;
        var length = lengths[Math.Clamp(lengthIndex, 0, lengths.Length - 1)];
        return EndsByScore
            ? rules with { FinishType = GAME_FINISH_TYPE.SCORE, FinishMax = length, FinishMin = -length }
            : rules with { FinishType = GAME_FINISH_TYPE.ROUND, RoundCount = length };
    }

    /// <summary>What a table of this group tells about itself.</summary>
    public SFSVariable[] RoomVariables(TableRules rules) =>
    [
        new(RoomVariableNames.GAME_TYPE, (int)Game),
        new(RoomVariableNames.ROOM_TYPE, (int)Kind),
        new(RoomVariableNames.BET_AMOUNT, Bet),
        new(RoomVariableNames.ROOM_REWARD, PrizeOf(SideSize)),
        new(RoomVariableNames.PUNISHMENT_AMOUNT, Penalty),
        new(RoomVariableNames.POT_REWARD, (double)Pot),
        new(RoomVariableNames.JACKPOT_WIN_TRICK_COUNT, PotTrickCount),
        new(RoomVariableNames.TEAM_CUP, CupsOfSide),
        new(RoomVariableNames.FINISH_TYPE, (int)rules.FinishType),
        new(RoomVariableNames.ROUND_COUNT, rules.RoundCount),
        new(RoomVariableNames.FINISH_MAX, EndsByScore ? rules.FinishMax : 0),
        new(RoomVariableNames.FINISH_MIN, EndsByScore ? rules.FinishMin : 0),
        new(RoomVariableNames.BLURRED_ON_MATCHING, HidesPlayers),
        new(RoomVariableNames.BLURRED_JACKPOT, false),
        // In a tournament there are only pictures, so that nobody can arrange anything.
        new(RoomVariableNames.CHAT_STATUS, (int)(Kind == ROOM_TYPE.KNOCKOUT ? CHAT_STATES.CLOSED_FOR_THIS_GAME : CHAT_STATES.ACTIVE)),
        new(RoomVariableNames.EMOJI_STATUS, 0),
    ];

    public SFSObject ToSFSObject()
    {
        var o = new SFSObject()
            .PutText("gameGroupId", Id)
            .PutInt("gameType", (int)Game)
            .PutInt("betAmount", Bet)
            .PutInt("jackpot", Pot)
            .PutInt("teamCup", CupsOfSide);
        if (Kind != ROOM_TYPE.PRIVATE) return o.PutInt("enteranceCoin", Bet).PutEnd(Rules());

        var targets = (EndsByScore ? Targets : []).Select(target => new SFSObject().PutInt("min", -target).PutInt("max", target));
        return o.PutInt("finishType", (int)Rules().FinishType)
            .PutArray("finishPoints", targets.ToSFSArray())
            .PutInts("roundCounts", EndsByScore ? [] : RoundCounts);
    }
}

static class TableRulesWriting
{
    /// <summary>Adds how the game ends, as the lobby and a challenge tell it.</summary>
    public static SFSObject PutEnd(this SFSObject o, TableRules rules) => rules.FinishType == GAME_FINISH_TYPE.ROUND
        ? o.PutInt("finishType", (int)rules.FinishType).PutInt("roundCount", rules.RoundCount)
        : o.PutInt("finishType", (int)rules.FinishType).PutInt("finishMax", rules.FinishMax).PutInt("finishMin", rules.FinishMin);
}
