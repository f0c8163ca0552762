using Tarvo.Game.MiniGames.FreePlays;

namespace Tarvo.Game.MiniGames.Aviator;

/// <summary>Flights for a video.</summary>
public sealed class RewardedAviatorTab(AviatorMiniGameMachine machine) : AviatorTab(machine, dusk)
{
    static readonly Gradient dusk = Gradient.Linear(Vector2.Zero, Vector2.UnitY,
        (0, Color.Hex("#1E1246")), (0.5f, Color.Hex("#5B2A78")), (0.75f, Color.Hex("#D9607A")), (0.95f, Color.Hex("#FFB067")));

    public FreePlayPanel FreePlays { get; } = new(AD_PLACES.aviator_rewarded_video);
    public override BetableMiniGameType Type => BetableMiniGameType.Rewarded;
    protected override long Stake => 0;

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
