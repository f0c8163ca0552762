/*
 * Runs single-player Plinko with two boards on one machine, one for staked drops and one for the
 * free drop. The slider of the staked board rules the whole screen: an amount of 0 means the free
 * drop, and OnLateUpdate shows the board that fits. The free board takes the same slider, so both
 * boards and both play buttons follow a single choice.
 */
using Tarvo.Game.MiniGames.FreePlays;
using Tarvo.Game.MiniGames.Plinko.Board;
using Tarvo.Game.Store;

namespace Tarvo.Game.MiniGames.Plinko.Screens;

/// <summary>Plinko for one. The stake chooses the board: the free one has its own.</summary>
[Menu(Menus.Plinko)]
public sealed class PlinkoMenu : BaseOfMiniGameMenu<PlinkoConfigViewModel, PlinkoResponseViewModel>
{
    static readonly VectorSprite ground = Grounds.Glow(1200, 800, 0.42f, "#B8367F", "#6B1A5C", "#2A0A33");

    readonly PlinkoMiniGameMachine machine = new();
    SpecialPlinkoTab chipTab = null!;
    UIUpdaterByState boards = null!;

    /// <summary>
    /// With the free stake chosen there is no main button. It reads chipTab, so it can only be
    /// asked for after Build.
    /// </summary>
    protected internal override Button? MainButton => IsFreeStake ? null : chipTab.PlayButton.Button;
    protected override AD_PLACES AdPlace => AD_PLACES.plinko_interstitial;
    /// <summary>
    /// Asks both boards, because chips may still be falling on either of them.
    /// </summary>
    protected override bool AdEvaluateAdEligibility => !machine.Boards.Exists(board => board.IsRunning);

    /// <summary>
    /// AddRewardedOptionToBets puts a 0 before the configured stakes while free plays are active:
    /// 100 and 200 become 0, 100, 200. The amount is tested and not the index, since without that
    /// option index 0 is a paid stake.
    /// </summary>
    bool IsFreeStake => chipTab.BetController.CurrentBetAmount == 0;

    protected override Part[] Build()
    {
        chipTab = new(machine, Plates.Raised("#FFA6D2", "#E0479A")) { AddRewardedOptionToBets = true };
        var freeTab = new RewardedPlinkoTab(machine, chipTab.BetController);
        var freeButton = Group(new PlinkoRewardedPlayButton(machine).Fill());
        var playButtons = new RewardedCycleBetUpdater(chipTab.BetController, chipTab.PlayButton, freeButton).Fill();
        // The number of the BetableMiniGameType value is used as the state, so the order of these
        // two must agree with that enum.
        boards = new(chipTab.Fill(), freeTab.Fill());
        boards.SetState(BetableMiniGameType.Special);
        machine.Boards.AddRange(chipTab, freeTab);
        machine.GameCanvasGroups.Add(freeButton);
        machine.AutoActionButton = chipTab.PlayButton;

        var game = Row(
            boards.Stack().Sized(PlinkoBoard.Width, PlinkoBoard.Height),
            PlinkoControls.Beside(chipTab, playButtons.Shortcut.Sized(height: 84), Group(playButtons))
        ).Gaps(PlinkoControls.Gap, new Padding(0, 0, 0, 20)).Centered();
        var balances = new MenuHeader(STORE_PATHS.PLINKO_CHIP_BUTTON, STORE_PATHS.PLINKO_TARVO_MONEY_BUTTON);
        var parts = Framed(machine, new(T("LOBBY.MINI.PLINKO"), ground, balances, game)
        {
            Leaderboard = LEADERBOARD_TYPES.PLINKO,
            GameWidth = PlinkoBoard.Width + PlinkoControls.Width + 80,
        });
        Object.Add(new RewardedCycleController<PlinkoConfigViewModel, PlinkoResponseViewModel>(
            machine, freeTab.Board.ChipSpawner, playButtons));
        return parts;
    }

    protected override void OnAfterShow(object? param) => AnalyticFactory.PlinkoScreenOpened();

    // A board stays until the chips on it have landed.
    protected override void OnLateUpdate()
    {
        // Checked on each late update, so a stake moved during a drop changes the board only once
        // the machine has stopped.
        if (!machine.IsRunning) boards.State = (int)(IsFreeStake ? BetableMiniGameType.Rewarded : BetableMiniGameType.Special);
    }
}
