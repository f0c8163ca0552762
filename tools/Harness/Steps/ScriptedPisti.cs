/*
 * Plays a scripted Pişti round against the real client. The constructor opens the table, loads the
 * game and announces the round; after that Deal, Offer and Play each build one server command,
 * which Say feeds to the client's own command handling. What the client answers gathers in Moves
 * and Remarks for the test to read.
 */
using Tarvo.Game.Server.Bus;
using Tarvo.Game.Server.Requests;
using Tarvo.Game.Tables;
using Tarvo.Game.Tables.Pisti;
using Tarvo.Game.Tables.Screens;
using Tarvo.Protocol;

namespace Tarvo.Harness.Steps;

/// <summary>Speaks for the referee that Pişti doesn't have, at a table of two where bluffing is allowed. The player has seat 1.</summary>
public sealed class ScriptedPisti
{
    public static readonly int[] Hand = [4, 23, 30, 50];

    public ScriptedPisti(TestPlayer player)
    {
        Player = player.InLobby();
        player.Do(() => MenuManager.CloseAllMenus(Menus.GameTable, new GameHUD.Args(GAME_TYPES.SOLO, GAME_STATUSES.TUTORIAL)));
        player.WaitsFor(Menus.GameTable).Do(() =>
        {
            // Only a lesson opens the table without a room and without asking for a game, but Pişti has none.
            GameManager.GameStatus = GAME_STATUSES.OFFLINE;
            GameManager.GamePlayControl!.LoadGame<PistiGameSoloBluff>();
            MoveRouter.Instance.MoveTaker = move => Moves.Add(move.Params);
            PistiGame.OnRemark.AddListener(Remarks.Add);
        });
        // Comes after the hooks above, so that Moves and Remarks miss nothing the round sets off.
        Say(ServerGameCmds.STARTING_NEW_ROUND, new SFSObject().PutInt("starterPlayerId", 1));
    }

    public TestPlayer Player { get; }
    public List<SFSObject> Moves { get; } = [];
    public List<(int Seat, string Key)> Remarks { get; } = [];

    /// <summary>
    /// Sends a copy of Hand, so that nothing done to the message can change the shared array.
    /// </summary>
    public ScriptedPisti Deal(int[]? pile = null) => Say(ServerGameCmds.DEAL_CARDS,
        new SFSObject().PutInts("cards", [.. Hand]).PutInts("stack", pile ?? [-1, -1, -1, 17]).PutBool("isFirstTime", true), pause: 2.5);

    /// <summary>
    /// Answering a bluff rules out playing a card: Offer() allows a card, Offer(canResponseBluff:
    /// true) only the answer.
    /// </summary>
    public ScriptedPisti Offer(bool canMakeBluff = false, bool canResponseBluff = false) =>
        Say(ServerGameCmds.AVAILABLE_MOVES, new SFSObject()
            .PutInt("currentPlayerId", 1)
            .PutBool("canPlayCard", !canResponseBluff)
            .PutBool("canMakeBluff", canMakeBluff)
            .PutBool("canResponseBluff", canResponseBluff));

    /// <summary>
    /// With seats 1 and 2, 3 - seat is the other one: after seat 1 comes 2, after 2 comes 1.
    /// </summary>
    public ScriptedPisti Play(int seat, int card, bool isBluff = false) => Say(ServerGameCmds.PLAY_CARD,
        new SFSObject().PutInt("currentPlayerId", seat).PutInt("nextPlayerId", 3 - seat)
            .PutInt("cardId", card).PutBool("isBluff", isBluff));

    public ScriptedPisti Say(string command, SFSObject message, double pause = 1)
    {
        Player.Do(() => SFSObserver.ExecuteCmd(command, message)).Waits(pause);
        return this;
    }
}
