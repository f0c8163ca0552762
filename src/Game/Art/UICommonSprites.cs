namespace Tarvo.Game.Art;

public static class InfoBoxSprites
{
    public enum ImageName { Kick }
}

/// <param name="AlternativeIndex">Which of several pictures of one product it is.</param>
public sealed record SpriteByProduct(PRODUCT_TYPES ProductType, int AlternativeIndex, VectorSprite Sprite);

/// <summary>The pictures that screens choose by a value of the server's.</summary>
public static class UICommonSprites
{
    /// <param name="alternative">From 1 on, ever larger heaps of a currency. Other products have one picture.</param>
    public static VectorSprite? GetProductSprite(PRODUCT_TYPES type, int alternative = 0) => (type, alternative) switch
    {
        (_, 0) when Enum.IsDefined(type) => Treasures.Of(type),
        (PRODUCT_TYPES.CHIP, > 0) => Treasures.ChipHeap(alternative - 1),
        (PRODUCT_TYPES.TARVO_MONEY, > 0) => Treasures.GemHeap(alternative - 1),
        _ => null,
    };

    /// <summary>From a table of the caller's own.</summary>
    public static VectorSprite? GetSpriteByProduct(IEnumerable<SpriteByProduct> table, PRODUCT_TYPES type, int alternative) =>
        table.FirstOrDefault(entry => entry.ProductType == type && entry.AlternativeIndex == alternative)?.Sprite;

    /// <summary>None for an index outside the list.</summary>
    public static VectorSprite? GetSprite(VectorSprite[] sprites, int index) => sprites.ElementAtOrDefault(index);

    public static VectorSprite GetGameTypeIcon(GAME_TYPES game) => GameArt.Of(game);
    public static VectorSprite GetJackpotIcon(MAIN_GAME_TYPES family) => Awards.Jackpot(family);
    public static VectorSprite GetBrokenJackpotIcon(MAIN_GAME_TYPES family) => Awards.BrokenJackpot(family);
    public static VectorSprite GetChestSprite(int index, bool isLocked) => isLocked ? ChestArt.Closed(index) : ChestArt.Open(index);
    public static VectorSprite? GetInfoBoxSprite(InfoBoxSprites.ImageName name) =>
        name == InfoBoxSprites.ImageName.Kick ? Things.Door : null;
    public static VectorSprite? GetAppIcon(int appId) => Enum.IsDefined((TARVO_APP)appId) ? GameArt.Of((TARVO_APP)appId) : null;
}
