using Tarvo.Game.Tables.Seats;

namespace Tarvo.Game.Tables.Okey.Vuri101;

/// <summary>Whose turn it is and how long it lasts, while the seats are out of sight.</summary>
public sealed class Vuri101UpTimer : View
{
    Photo photo = null!;
    double endsAt, seconds;

    /// <summary>In milliseconds. Without a total no clock runs.</summary>
    public void Show(PlayerActor seat, int countdown, int total)
    {
        photo.SetArgs(seat.Photo.AssetUrl);
        (endsAt, seconds) = (Engine.Time.Real + countdown / 1000.0, total / 1000.0);
        RunClock();
    }

    protected override Part[] Build() => [photo = Avatar().Fill()];

    protected override void OnEnable() => RunClock();

    void RunClock() => photo.Ring.StartTurn(seconds, Math.Clamp(endsAt - Engine.Time.Real, 0, seconds));
}
