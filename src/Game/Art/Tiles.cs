using Tarvo.Game.Art.Pieces;

namespace Tarvo.Game.Art;

/// <summary>The 52 numbered tiles that come with the game, the fake okey and the back.</summary>
public static class Tiles
{
    public static readonly PackArt BuiltIn = TileStyle.Ivory.ToPack();

    public static VectorSprite Back => BuiltIn.Back;

    /// <summary>The face of a tile by its id, of either copy; without one, the back.</summary>
    public static VectorSprite Of(int tile) => BuiltIn.Of(tile);

    public static Vector2 Size(float width) => new(width, MathF.Round(TileStyle.Height / 100 * width));
}
