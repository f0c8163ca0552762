namespace Tarvo.Game.Gallery;

/// <summary>The invented player whose screens the pages show.</summary>
static class Defne
{
    public const long Chips = 128_450, Gems = 36;

    /// <summary>Her tiles and their places on the rack.</summary>
    public static readonly (int Tile, int Place)[] Tiles =
    [
        (0, 0), (1, 1), (2, 2), (3, 3), (47, 5), (21, 6), (34, 7), (23, 9), (24, 10), (25, 11), (31, 13), (45, 14),
        (43, 16), (4, 17), (17, 18), (33, 20), (87, 21), (35, 22), (36, 23), (51, 25), (27, 26), (16, 28),
    ];
}
