using Tarvo.Game.Tables.Messages;

namespace Tarvo.Game.Tables.Screens;

/// <summary>What a result consists of at this table: the ranking, and what each player of a side gets.</summary>
sealed class ResultSheet(IGameResult result, TurnBasedGame game)
{
    readonly RoomParser room = GameManager.GameStatus == GAME_STATUSES.ONLINE ? RoomParser.MyCurrentRoomParser : new(null);

    public IGameResult Result => result;
    public TurnBasedGame Game => game;

    /// <summary>The best first; equal places keep the order of the seats.</summary>
    public PlayerScore[] Scores { get; } = [.. result.Scores.OrderBy(score => score.Place)];

    public bool IsRoundResult => result is BaseOfFinishRoundViewModel;
    public bool IsMultiRound => IsRoundResult || Scores is [{ Scores.Length: > 1 }, ..];
    public bool IsKnockout => room.RoomType == ROOM_TYPE.KNOCKOUT;

    public long RoomReward => IsRoundResult ? 0 : room.RoomReward;
    public long PotShare => IsRoundResult ? 0 : room.PotReward / SideSize;

    public int EventCupReward => !IsRoundResult && GameManager.Account is { Team.HasTeam: true, TeamConfig.IsTeamEventsActive: true }
        ? room.TeamCupAmount / SideSize
        : 0;

    int SideSize => game.IsPaired ? 2 : 1;
}
