using Tarvo.Game.MiniGames.Bets;
using Tarvo.Game.MiniGames.FreePlays;

namespace Tarvo.Game.MiniGames.Plinko;

/// <summary>The board of the drops for a video, one at a time.</summary>
/// <param name="stakes">They lead away from this board, and so are locked during a drop.</param>
public sealed class RewardedPlinkoTab(BasePlinkoMachine machine, BaseBetController stakes)
    : PlinkoTab(machine, Plates.Raised("#A5F0E0", "#35B5C9"))
{
    public override BetableMiniGameType Type => BetableMiniGameType.Rewarded;

    public override void UpdateButtons(bool isGameButtonsActive, bool isHeaderButtonsActive)
    {
        base.UpdateButtons(isGameButtonsActive, isHeaderButtonsActive);
        stakes.IsActive = isGameButtonsActive;
    }
}

public sealed class PlinkoRewardedPlayButton(PlinkoMiniGameMachine machine)
    : BaseRewardedMiniGamePlayButton(AD_PLACES.plinko_rewarded_video)
{
    protected override MiniGameTypes MiniGameType => MiniGameTypes.PLINKO;
    protected override bool IsRunning => machine.IsRunning;

    protected override AbstractSFSZoneRequest GetPlayRequest(int betIndex, int configIndex, BetableMiniGameType type) =>
        new PlinkoPlayRequest(betIndex, configIndex, type);
}
