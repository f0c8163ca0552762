/*
 * Lays out the online room: the shared board in the middle, the seats on one side, and the talk
 * buttons, stakes and play button on the other. Build makes the board and hands it to the machine,
 * which also gets its frame and its button before it is added to Object. Processed drops come back
 * through OnResponseProceeded, which changes the seats' balances and passes big winners to the
 * banner in the frame.
 */
using Tarvo.Game.MiniGames.Plinko.Board;
using Tarvo.Game.Store;

namespace Tarvo.Game.MiniGames.Plinko.Screens;

partial class PlinkoGameplay
{
    /// <summary>
    /// Aside runs from the centre of the board to the centre of a side column: half of each width
    /// plus the gap. GameWidth spans both columns and leaves 32 at each end.
    /// </summary>
    const float Aside = (PlinkoBoard.Width + PlinkoControls.Width) / 2 + PlinkoControls.Gap, Raised = -10, GameWidth = 2 * Aside + PlinkoControls.Width + 64;

    static readonly VectorSprite ground = Grounds.Glow(1200, 800, 0.42f, "#4F55CF", "#272A80", "#0F1038");

    readonly PlinkoOnlineMiniGameMachine machine = new();
    readonly PlinkoWinnerBanner banner = new();
    SpecialPlinkoTab plinkoTab = null!;

    protected override Part[] Build()
    {
        plinkoTab = new(machine, Plates.Raised("#B4BEFF", "#6A6FE8"))
        {
            GetPlayerName = dbId => GetPlayerByDbId(dbId)?.PlayerName ?? "",
            GetPlayRequestFunc = (betIndex, configIndex) => new PlinkoOnlinePlayRequest(betIndex, configIndex),
        };
        plinkoTab.OnResponseProceeded += OnResponseProceeded;

        var game = Group(
            plinkoTab.AtCenter(0, Raised, PlinkoBoard.Width, PlinkoBoard.Height),
            PlinkoControls.Beside(plinkoTab, TalkButtons().Centered(), plinkoTab.PlayButton).AtCenter(Aside, Raised));
        var balances = new MenuHeader(STORE_PATHS.PLINKO_CHIP_BUTTON, STORE_PATHS.PLINKO_TARVO_MONEY_BUTTON);
        machine.Frame = new MiniGameFrame(T("LOBBY.MINI.PLINKO_ONLINE"), ground, balances, game)
        {
            Leaderboard = LEADERBOARD_TYPES.PLINKO,
            GameWidth = GameWidth,
            Keys = banner.Sized(height: 92).Grow(9),
        }.Fill();
        machine.Frame.BackWanted += ReturnPreviousMenu;
        machine.Boards.Add(plinkoTab);
        machine.AutoActionButton = plinkoTab.PlayButton;
        Object.Add(machine);
        // The seats stand outside the frame, so they take the same GameWidth and Raised as the
        // game to stay in line with the board.
        return
        [
            machine.Frame,
            new Enlarged(GameWidth, Group(Column([.. Players.Select(seat => seat.Grow())]).Gaps(14)
                .AtCenter(-Aside, Raised, PlinkoControls.Width, PlinkoBoard.Height))).Fill(0, ScreenHeaderHeight),
            RoomServices(),
        ];
    }
}
