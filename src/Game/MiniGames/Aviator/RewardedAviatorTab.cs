using Tarvo.Game.MiniGames.FreePlays;

namespace Tarvo.Game.MiniGames.Aviator;

/// <summary>Flights for a video.</summary>
public sealed class RewardedAviatorTab(AviatorMiniGameMachine machine) : AviatorTab(machine)
{
    public FreePlayPanel FreePlays { get; } = new(AD_PLACES.aviator_rewarded_video);
    public override BetableMiniGameType Type => BetableMiniGameType.Rewarded;

    protected override RowLayout Controls()
    {
        FreePlays.VideoBtn.VideoCompleted = _ => OnVideoCompleted();
        return Row(new AviatorPlayButton(Plane, FreePlays).Sized(700));
    }

    void OnVideoCompleted()
    {
        if (!IsRunning && Config is { } config) new AviatorPlayRequest(0, config.ConfigIndex, Type).Send();
    }
}
