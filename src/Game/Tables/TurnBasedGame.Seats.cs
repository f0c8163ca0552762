using Tarvo.Game.Tables.Messages;
using Tarvo.Game.Tables.Placements;
using Tarvo.Game.Tables.Screens;
using Tarvo.Game.Tables.Seats;

namespace Tarvo.Game.Tables;

partial class TurnBasedGame
{
    readonly List<PlayerActor> players = [];
    PlayerActor? cardDealerPlayer;

    /// <summary>Those whom the player has met in a game at this table. They stay known while others are awaited for the next one.</summary>
    readonly HashSet<string> companions = [];

    /// <summary>Raised after the seats were given their players.</summary>
    public event Action? OnPlayersUpdate;

    /// <summary>The own seat (for a spectator seat 1), then the others in the order of play.</summary>
    public IReadOnlyList<PlayerActor> Players => players;

    public int PlayerCount => GameUtils.PlayerCountByGame(GameMode);
    public bool IsPaired => GameUtils.IsGamePaired(GameMode);
    public bool IsSpectator => Config.MyPlayerId < 0;

    protected virtual bool UseDealerPlayer => true;
    protected PlayerActor? CardDealerPlayer => cardDealerPlayer;

    public PlayerActor? GetPlayerByPlayerId(int playerId) => players.Find(player => player.PlayerId == playerId);
    public PlayerActor? GetPlayerByDbId(int dbId) => players.Find(player => player.UserParser?.DbId == dbId);
    public PlayerActor? GetNextPlayer(int playerId) => GetPlayerByPlayerId(BaseGame.getNextPlayerId(playerId, PlayerCount));
    public PlayerActor? GetPreviousPlayer(int playerId) => GetPlayerByPlayerId(BaseGame.getPreviousPlayerId(playerId, PlayerCount));
    public PlayerActor? GetOppositePlayer(PlayerActor player) =>
        GetPlayerByPlayerId(BaseGame.getOppositePlayerId(player.PlayerId, PlayerCount));

    /// <summary>The seat, and in a game of pairs its partner.</summary>
    public List<PlayerActor> GetWinnersByPlayerId(int playerId) => GetPlayerByPlayerId(playerId) switch
    {
        null => [],
        var player when IsPaired && GetOppositePlayer(player) is { } partner => [player, partner],
        var player => [player],
    };

    public bool IsWonByMe(BaseOfFinishGameViewModel result) =>
        GetWinnersByPlayerId(result.WinnerScore?.PlayerId ?? -1).Exists(seat => seat.IsItMe);

    /// <summary>The side that did best in a round; none after a tie.</summary>
    public List<PlayerActor> RoundWinners(RoundScore[] scores)
    {
        // In Okey 101 the scores are penalties.
        var best = GameMode == GAME_TYPES.OKEY_101 ? scores.Min(score => score.Score) : scores.Max(score => score.Score);
        return scores.Count(score => score.Score == best) > 1
            ? [] : GetWinnersByPlayerId(Array.FindIndex(scores, score => score.Score == best) + 1);
    }

    public IGamePlacement GetGroundPlacement(int playerId) => (GetPlayerByPlayerId(playerId) ?? players[0]).GroundPlacement;

    /// <summary>The seat that a message names. One that isn't at this table makes the message void.</summary>
    protected PlayerActor Seat(int playerId) =>
        GetPlayerByPlayerId(playerId) ?? throw new ArgumentOutOfRangeException(nameof(playerId), playerId, "The table has no such seat");

    void SetPlayers()
    {
        var layout = GameInspectorElements.PlayersByCount(PlayerCount);
        players.Clear();
        foreach (var (index, view) in inspectorElements.AllPlayers.Index())
        {
            view.Object.SetActive(layout.Contains(index));
            if (layout.Contains(index)) players.Add(view);
        }
        UpdatePlayerList();
    }

    void UpdatePlayerList()
    {
        var seat = IsSpectator ? 1 : Config.MyPlayerId;
        foreach (var view in players)
        {
            var user = Config.GetUser(seat);
            view.PlayerId = seat;
            if (user == null && Config.GetAbsentee(seat) is { } absentee) view.ShowAbsentee(absentee);
            else view.PlayerProp = user;
            if (user != null && Config.IsPlaying) companions.Add(user.Name);
            view.HideProfile = GameHUD.IsBlurActiveOnMatching && view is { IsRealPlayer: true, IsItMe: false }
                && !companions.Contains(view.PlayerProp!.Name);
            view.RoomCreator = user?.Name == $"{Config.RoomCreatorId}";
            view.SetColor(PlayerColor.OfSeat((seat - 1) % (IsPaired ? PlayerCount / 2 : PlayerCount)));
            seat = BaseGame.getNextPlayerId(seat, PlayerCount);
        }
        OnPlayersUpdate?.Invoke();
    }

    void SetDealer(PlayerActor? dealer) => players.ForEach(player => player.DealerStatus = player == dealer && UseDealerPlayer);
}
