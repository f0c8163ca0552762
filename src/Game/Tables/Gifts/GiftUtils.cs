namespace Tarvo.Game.Tables.Gifts;

public static class GiftUtils
{
    const string AnimatedGift = ".agift";

    public static bool IsAnimated(string assetUrl) => assetUrl.Contains(AnimatedGift);

    /// <summary>The address of the picture that stands for a gift.</summary>
    public static string IconOf(string assetUrl) => IsAnimated(assetUrl) ? assetUrl + "_icon" : assetUrl;
}
