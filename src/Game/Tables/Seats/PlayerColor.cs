namespace Tarvo.Game.Tables.Seats;

/// <summary>The colour of a seat, or of a pair of partners: around the photo, and wherever a score is theirs.</summary>
public sealed record PlayerColor(Color Color)
{
    static readonly PlayerColor[] seatColors =
        [.. new[] { "#5BB9FF", "#FF8272", "#FFC94D", "#C79BFF" }.Select(hex => new PlayerColor(Color.Hex(hex)))];

    public static readonly PlayerColor EmptySeatColor = new(Color.Hex("#7385A3"));

    /// <param name="index">0 for seat 1.</param>
    public static PlayerColor OfSeat(int index) => seatColors.ElementAtOrDefault(index) ?? EmptySeatColor;
}
