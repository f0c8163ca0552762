namespace Tarvo.LocalServer.Tables;

/// <summary>Tables of one game and one stake, as the lobby offers them.</summary>
sealed record TableGroup(GAME_TYPES Game, int Bet, ROOM_TYPE Kind)
{
    static readonly GAME_TYPES[] games =
    [
        GAME_TYPES.SOLO, GAME_TYPES.BIDDING, GAME_TYPES.PAIRED, GAME_TYPES.DISCARD, GAME_TYPES.GAME358,
        GAME_TYPES.OKEY_CLASSIC, GAME_TYPES.OKEY_101, GAME_TYPES.SPADES,
    ];
    public static readonly int[] Bets = [100, 500, 2_500, 10_000, 50_000];
    static readonly int[] roundCounts = [3, 5, 7];

    public static IReadOnlyList<TableGroup> All { get; } =
    [
        .. from kind in new[] { ROOM_TYPE.PUBLIC, ROOM_TYPE.PRIVATE }
           from game in games
           from bet in Bets
           select new TableGroup(game, bet, kind),
    ];

    public string Id => $"{Kind}_{(int)Game}_{Bet}".ToLowerInvariant();

    /// <summary>Cups that a winner brings to the team: more for higher stakes.</summary>
    public int TeamCup => Array.IndexOf(Bets, Bet) + 1;

    public static TableRules Rules(int roundsIndex) => new()
    {
        FinishType = GAME_FINISH_TYPE.ROUND,
        RoundCount = roundCounts[Math.Clamp(roundsIndex, 0, roundCounts.Length - 1)],
    };

    public SFSObject ToSFSObject()
    {
        var o = new SFSObject()
            .PutText("gameGroupId", Id)
            .PutInt("gameType", (int)Game)
            .PutInt("betAmount", Bet)
            .PutInt("finishType", (int)GAME_FINISH_TYPE.ROUND)
            .PutInt("teamCup", TeamCup);
        return Kind == ROOM_TYPE.PRIVATE
            ? o.PutArray("finishPoints", []).PutInts("roundCounts", roundCounts)
            : o.PutInt("enteranceCoin", Bet).PutInt("roundCount", Rules(0).RoundCount);
    }
}
