using Tarvo.Protocol;
using Tarvo.Rules;

namespace Tarvo.LocalServer.Tables;

/// <summary>Tables of one game and one stake, as the lobby offers them.</summary>
sealed record TableGroup(GAME_TYPES Game, int Bet, bool IsPrivate)
{
    static readonly GAME_TYPES[] games =
    [
        GAME_TYPES.SOLO, GAME_TYPES.BIDDING, GAME_TYPES.PAIRED, GAME_TYPES.DISCARD, GAME_TYPES.GAME358,
        GAME_TYPES.OKEY_CLASSIC, GAME_TYPES.OKEY_101, GAME_TYPES.SPADES,
    ];
    static readonly int[] bets = [100, 500, 2_500, 10_000, 50_000];
    static readonly int[] roundCounts = [3, 5, 7];

    public static IReadOnlyList<TableGroup> All { get; } =
    [
        .. from isPrivate in new[] { false, true }
           from game in games
           from bet in bets
           select new TableGroup(game, bet, isPrivate),
    ];

    public string Id => $"{(IsPrivate ? "private" : "public")}_{(int)Game}_{Bet}";

    public static TableRules Rules(int roundsIndex) => new() { FinishType = GAME_FINISH_TYPE.ROUND, RoundCount = roundCounts[Math.Clamp(roundsIndex, 0, roundCounts.Length - 1)] };

    public SFSObject ToSFSObject()
    {
        var o = new SFSObject()
            .PutText("gameGroupId", Id).PutInt("gameType", (int)Game).PutInt("betAmount", Bet).PutInt("finishType", (int)GAME_FINISH_TYPE.ROUND);
        return IsPrivate
            ? o.PutArray("finishPoints", new SFSArray()).PutInts("roundCounts", roundCounts)
            : o.PutInt("enteranceCoin", Bet).PutInt("roundCount", Rules(0).RoundCount);
    }
}
