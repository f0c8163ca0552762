using Tarvo.Game.Art.Drawings;

namespace Tarvo.Game.Art;

/// <summary>What is won, bought and spent.</summary>
public static class Treasures
{
    public static readonly VectorSprite Chip = Sketch.Thing(Money.Chip), Gem = Sketch.Thing(Money.Gem);

    internal static readonly VectorSprite[] ChipHeaps = [.. Money.ChipHeaps.Select(draw => Sketch.Thing(draw))];
    internal static readonly VectorSprite[] GemHeaps = [.. Money.GemHeaps.Select(draw => Sketch.Thing(draw))];

    // The amounts from which the next larger heap is shown.
    static readonly long[] chipSteps = [2_500, 10_000, 50_000, 250_000, 1_000_000], gemSteps = [10, 50, 250, 1_000];

    static readonly Dictionary<PRODUCT_TYPES, VectorSprite> products = new()
    {
        [PRODUCT_TYPES.CHIP] = Chip,
        [PRODUCT_TYPES.TARVO_MONEY] = Gem,
        [PRODUCT_TYPES.VIP] = Sketch.Thing(Goods.Vip),
        [PRODUCT_TYPES.GOLD] = Sketch.Thing(pen => Goods.Membership(pen, Hues.Gold)),
        [PRODUCT_TYPES.SILVER] = Sketch.Thing(pen => Goods.Membership(pen, Hues.Silver)),
        [PRODUCT_TYPES.BRONZE] = Sketch.Thing(pen => Goods.Membership(pen, Hues.Bronze)),
        [PRODUCT_TYPES.SPECIAL_CARD] = Sketch.Thing(Goods.Packs),
        [PRODUCT_TYPES.IAP_FORTUNE_WHEEL] = Sketch.Thing(Machines.GoldenWheel),
        [PRODUCT_TYPES.KNOCKOUT_HEALTH] = Things.Heart,
        [PRODUCT_TYPES.EMOJI] = Sketch.Thing(Goods.Emoji),
        [PRODUCT_TYPES.REMOVE_ADS] = Sketch.Thing(Goods.NoAds),
        [PRODUCT_TYPES.SPECIAL_BADGES] = Crests.Badge(1),
        [PRODUCT_TYPES.PRIVATE_TABLE] = Sketch.Thing(Goods.PrivateTable),
        [PRODUCT_TYPES.ADD_BUDDY] = Sketch.Thing(Goods.AddFriend),
        [PRODUCT_TYPES.WHO_VIEW] = Sketch.Thing(Goods.Eye),
        [PRODUCT_TYPES.DISCOVERY_HIGHLIGHT] = Sketch.Thing(Goods.Spotlight),
        [PRODUCT_TYPES.DISCOVERY] = Sketch.Thing(Goods.Compass),
        [PRODUCT_TYPES.AVATAR] = Sketch.Thing(Goods.Avatar),
        [PRODUCT_TYPES.EMOJI_STANDARD] = Sketch.Thing(Smileys.Laugh),
        [PRODUCT_TYPES.EMOJI_GIF] = Sketch.Thing(Goods.MovingSmiley),
        [PRODUCT_TYPES.EMOJI_STICKERS] = Sketch.Sticker(pen => pen.Put(Smileys.Cool, 50, 50, 90, -10)),
        [PRODUCT_TYPES.PRIORITY_SUPPORT] = Sketch.Thing(Goods.Lifebuoy),
        [PRODUCT_TYPES.FREE_ZONE] = Things.Ticket,
        [PRODUCT_TYPES.MEGAPHONE] = Things.Megaphone,
        [PRODUCT_TYPES.CREATE_TEAM] = Crests.Team,
    };

    /// <summary>A kind that this version doesn't know is shown as a gift.</summary>
    public static VectorSprite Of(PRODUCT_TYPES product) => products.GetValueOrDefault(product, Things.GiftBox);

    /// <summary>Chips and gems as a heap that fits the amount; other products as they are.</summary>
    public static VectorSprite Of(PRODUCT_TYPES product, long amount) => product switch
    {
        PRODUCT_TYPES.CHIP => ChipHeap(chipSteps.Count(step => amount >= step)),
        PRODUCT_TYPES.TARVO_MONEY => GemHeap(gemSteps.Count(step => amount >= step)),
        _ => Of(product),
    };

    /// <summary>From 0, a few chips, to 5, a chest full.</summary>
    public static VectorSprite ChipHeap(int size) => ChipHeaps[Math.Clamp(size, 0, ChipHeaps.Length - 1)];

    /// <summary>From 0, two gems, to 4, a chest full.</summary>
    public static VectorSprite GemHeap(int size) => GemHeaps[Math.Clamp(size, 0, GemHeaps.Length - 1)];
}
