/*
 * Offers slot spins with a stake of 0, each started by a watched video. Controls connects the
 * video button to OnRewardedComplete, which sends the play request.
 */
using Tarvo.Game.MiniGames.FreePlays;

namespace Tarvo.Game.MiniGames.SlotMachine;

/// <summary>Spins for a video.</summary>
public sealed class RewardedSlotMachineTab(SlotMiniGameMachine machine) : SlotMachineTab(machine)
{
    public FreePlayPanel FreePlays { get; } = new(AD_PLACES.slot_machine_rewarded_video);
    public override BetableMiniGameType Type => BetableMiniGameType.Rewarded;
    protected override long Stake => 0;
    protected override VectorSprite Machine => Cabinet.Of("#A5F0E0", "#35B5C9", "#14606E");

    protected override Words TopPrize(float multiplier) => T("SLOT_MACHINE.FREE_SPINS");

    protected override RowLayout Controls(Button payoffToggle)
    {
        FreePlays.VideoBtn.VideoCompleted = _ => OnRewardedComplete();
        return Row(payoffToggle, FreePlays.Grow());
    }

    void OnRewardedComplete()
    {
        // The request needs the config's index and must not overlap a running spin, so both are
        // checked when the video ends.
        if (!IsRunning && Config is { } config) new SlotMachinePlayRequest(0, config.ConfigIndex, Type).Send();
    }
}
