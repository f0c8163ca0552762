using Tarvo.Game.Tables.Messages;
using Tarvo.Game.Tables.Messages.Batak;
using Tarvo.Game.Tables.Messages.Okey;
using static Tarvo.Game.Foundation.Logging.SPECIAL_LOG_NUMBERS;

namespace Tarvo.Game.Tables;

/// <summary>
/// Tells the log what a table hears, before the game acts on it, so that a crash report shows how it came about.
/// Each kind of line is only written when the server asks for its number.
/// </summary>
static class GameFlowLog
{
    /// <param name="listening">The game's own subscriptions. The log ends when they do.</param>
    public static void Follow(Listening listening, MAIN_GAME_TYPES family)
    {
        Tell(GAME_FLOW, TableChannels.OnStartNewGame, _ => "The game starts");
        Tell(GAME_FLOW, TableChannels.OnStartNewRound, e => $"Seat {e.StarterPlayerId} starts a round");
        Tell(GAME_FLOW, TableChannels.OnDealCards, e => $"Dealt: {string.Join(",", e.Cards)}");
        Tell(GAME_FLOW, TableChannels.OnSyncGameState, e => $"The table as it stands\n{e}");
        Tell(GAME_FLOW, TableChannels.OnAvailableMoves, e => $"The player may move\n{e}");
        Tell(GAME_FLOW, TableChannels.OnPlayCard, e => $"Seat {e.CurrentPlayerId} plays {e.CardId}, seat {e.NextPlayerId} is next");
        Tell(GAME_FLOW, TableChannels.OnFinishRound, e => $"The round ends: {Totals(e)}");
        Tell(family == MAIN_GAME_TYPES.BATAK ? BATAK_FINISH_GAME : GAME_FLOW, TableChannels.OnFinishGame, e => $"The game ends: {Totals(e)}");

        Tell(GAME_FLOW, BatakChannels.OnDigInCards, e => $"Cards are dug in\n{e}");
        Tell(GAME_FLOW, BatakChannels.OnSwapCards, e => $"Cards are swapped\n{e}");
        Tell(GAME_FLOW, OkeyChannels.OnOpenHandOkey, e => $"A hand is opened: {e}");
        Tell(GAME_FLOW, OkeyChannels.OnAddCard, e => $"Tiles are added: {e}");

        Tell(SET_CURRENT_PLAYER, TableChannels.OnTurnStart, e => $"It is the turn of seat {e.PlayerId}");
        Tell(SELECT_BID_PLAYER_ID, BatakChannels.OnSelectBid,
            e => $"Seat {e.CurrentPlayerId} bids {e.CurrentPlayerBid}, seat {e.NextPlayerId} is next");

        void Tell<T>(SPECIAL_LOG_NUMBERS number, IListenable<T> channel, Func<T, string> line) => listening.First(channel, e =>
        {
            if (RemoteLogger.IsWanted(number)) RemoteLogger.LogGame(line(e), number);
        });
    }

    static string Totals(IGameResult result) =>
        string.Join(", ", result.Scores.Select(score => $"seat {score.PlayerId} has {score.TotalScore.Score}"));
}
