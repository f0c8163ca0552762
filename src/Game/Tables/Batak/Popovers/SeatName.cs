using Tarvo.Game.Tables.Seats;

namespace Tarvo.Game.Tables.Batak.Popovers;

/// <summary>A player's name beside a dot in the colour of the seat.</summary>
public sealed class SeatName : View
{
    static readonly VectorSprite disc = Plates.Flat(Color.White, Plate.Round);

    Image dot = null!;
    Label name = null!;

    public SeatName Show(PlayerActor seat)
    {
        (dot.Tint, name.Text) = (seat.Color.Color, seat.PlayerName);
        return this;
    }

    protected override Part[] Build() => [Row(dot = Panel(disc).Sized(20, 20), name = Label("", 26).Cuttable().Grow()).Gaps(10)];
}
