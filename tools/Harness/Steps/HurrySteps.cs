using System.Runtime.CompilerServices;
using Tarvo.Game.Offline;
using Tarvo.Game.Server.Requests;
using Tarvo.LocalServer.Tables;
using Tarvo.Protocol;

namespace Tarvo.Harness.Steps;

/// <summary>Gets to the end of a game quickly: long frames, and the computer's advice in place of the pointer.</summary>
public static class HurrySteps
{
    const double Frame = 0.4, Longest = 3 * 3600;

    extension(TestPlayer player)
    {
        /// <summary>The referee of the player's game, online or not; none between games.</summary>
        public TableGame? Referee => player.IsAtTable
            ? player.World.Server.Get<GameTables>().Of(player.OnServer)?.Referee
            : player.Ask(() => OfflineGameController.Instance.Referee);

        /// <summary>All players of the world make their moves until the condition holds.</summary>
        public TestPlayer HurriesUntil(Func<bool> condition, [CallerArgumentExpression(nameof(condition))] string what = "")
        {
            for (var waited = 0.0; !condition(); waited += Frame)
            {
                if (waited > Longest) throw new TimeoutException($"{what}: not in a whole evening.\n{player}");
                foreach (var mover in player.World.Players.Where(one => one.HasMove))
                {
                    var advice = new AdvisedMove(mover.Referee!.ComputerMove());
                    mover.Do(() => mover.TableGame!.SendAndDisablePlayables(advice));
                }
                player.World.Step(Frame);
            }
            return player;
        }

        /// <summary>To the next result, of a round or of the game.</summary>
        public TestPlayer HurriesToResult() => player.HurriesUntil(() => player.Sees(Menus.GameResult));

        public TestPlayer HurriesToEnd() => player.HurriesUntil(() => player.TableState == Game.Tables.Screens.GameHUD.GAME_STATES.FINISH);
    }

    sealed class AdvisedMove(TableMove move) : BaseRequestByGameStatus(move.Command)
    {
        public override SFSObject Params => move.Parameters.PutInt("movementIndex", MovementIndex ?? 0);
    }
}
