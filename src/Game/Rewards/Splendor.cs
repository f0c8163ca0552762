namespace Tarvo.Game.Rewards;

/// <summary>What makes a reward look like one.</summary>
public static class Splendor
{
    const int RayCount = 14;

    static readonly Color light = Color.Hex("#FFD873"), gem = Color.Hex("#D9B8FF"), feature = Color.Hex("#8FD3FF");

    /// <summary>It is cold, since a golden light turns blue grounds brown.</summary>
    public static readonly VectorSprite Glow = new(
        (painter, size) => painter.Circle(size / 2, size.X / 2, Fading(Color.Hex("#CFE3FF"), 0.32f)));
    public static readonly VectorSprite Rays = new(DrawRays) { IsDrawnOnce = true };

    extension(ProductItem product)
    {
        /// <summary>The colour of its amount.</summary>
        public Color Color => product.ProductType switch
        {
            PRODUCT_TYPES.CHIP => Palette.Gold,
            PRODUCT_TYPES.TARVO_MONEY => gem,
            _ => feature,
        };

        public bool IsCurrency => product.ProductType is PRODUCT_TYPES.CHIP or PRODUCT_TYPES.TARVO_MONEY;

        /// <summary>Chips and gems are known by their picture; "7 days" doesn't say of what.</summary>
        public bool NeedsName => product.IsKnownProductType && !product.IsCurrency;

        public Words NameText => T($"PRODUCT.{product.ProductType}");

        /// <summary>"$5.000", "20" or "7 days", for beside its picture.</summary>
        public Words ValueText(bool isShort = false) =>
            Words.From(() => product.ToStringProductValue(isShort, includeProductType: false, includeDollar: true));
    }

    /// <summary>The very badge, card pack or avatar, or a heap that fits the amount.</summary>
    public static VectorSprite PictureOf(ProductItem product) => Pictures.Find(product.ProductType switch
    {
        PRODUCT_TYPES.SPECIAL_BADGES => GameManager.OnlineGameSettings?.GetProfileBadge(product.ProductId),
        PRODUCT_TYPES.SPECIAL_CARD =>
            GameManager.OnlineGameSettings?.AllCardPacks.FirstOrDefault(pack => pack.DbId == product.ProductId)?.HighLightUrl,
        PRODUCT_TYPES.AVATAR =>
            GameManager.OnlineGameSettings?.AvatarModel.Avatars.FirstOrDefault(avatar => avatar.Id == product.ProductId)?.Url,
        _ => null,
    }) ?? Treasures.Of(product.ProductType, product.Value);

    /// <summary>Throws particles over all of its parent.</summary>
    public static Particles Fountain(ParticleKind kind)
    {
        var fountain = New<Particles>("Particles").Fill();
        fountain.Kind = kind;
        return fountain;
    }

    /// <summary>Parts that are only looked at: a press goes through them.</summary>
    public static OpacityGroup Untouchable(params ReadOnlySpan<Part> parts)
    {
        var group = Group(parts).Fill();
        group.BlocksHits = false;
        return group;
    }

    static Gradient Fading(Color color, float alpha) =>
        Gradient.Radial(new(0.5f), new(0.5f), (0, color.WithAlpha(alpha)), (0.5f, color.WithAlpha(0.4f * alpha)), (1, color.WithAlpha(0)));

    static void DrawRays(Painter painter, Vector2 size)
    {
        var fading = Fading(light, 0.42f);
        for (var ray = 0; ray < RayCount; ray++) painter.Slice(size / 2, size.X / 2, fading, 360f * ray / RayCount, 180f / RayCount);
    }
}
