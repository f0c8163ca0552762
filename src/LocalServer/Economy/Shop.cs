namespace Tarvo.LocalServer.Economy;

/// <summary>What money buys: features for some time, avatars, card packs, megaphones and lives.</summary>
sealed class Shop : Feature<ShopNumbers>
{
    public Shop() => On(EXCHANGE_PRODUCT, Exchange);

    /// <summary>Nobody pays to be rid of ads that don't come.</summary>
    IEnumerable<SoldFeature> Features =>
        Numbers.Features.Where(feature => feature.Kind != PRODUCT_TYPES.REMOVE_ADS || Server.Get<AdBreaks>().AreOn);

    protected internal override void AddSettings(Player player, SFSObject settings)
    {
        settings.PutObject("market", new SFSObject().PutArray("products", Numbers.Market.Select(Write).ToSFSArray()));
        if (Numbers.Market.Any(offer => offer.Days > 0))
            settings.PutObject("promotion", new SFSObject().PutInt("mainMenuTag", (int)PromotionMainMenuTag.NEW_OFFER));
        settings.PutArray("premium_features", Features.Select(feature => WithPrices(feature.Prices)
            .PutInt("exchangeProductType", (int)feature.Kind)
            .PutInts("places", [.. feature.Places.Cast<int>()])).ToSFSArray());
        settings.PutArray("packs", Numbers.CardPacks.Select(pack => WithPrices(pack.Prices)
            .PutInt("dbId", pack.Id)
            .PutText("highlightUrl_2", $"RESOURCE_CardPacks/{pack.Name}")
            .PutText("assetBundleName", pack.Name)
            .PutInt("packType", pack.IsForTiles ? 1 : 0)).ToSFSArray());
    }

    /// <summary>An object with the choices that a thing is sold in. Without a choice it is free.</summary>
    public static SFSObject WithPrices(IReadOnlyList<Price> prices) => prices.Count == 0 ? new SFSObject() : new SFSObject()
        .PutArray("exchangeDurations", prices.Select((price, index) => new SFSObject()
            .PutInt("index", index)
            .PutLong("durationMs", price.Buys.Amount)
            .PutLong("money", price.Money)).ToSFSArray());

    /// <summary>Whether the player has bought a feature, or everybody has it. Only a changed client asks to use others.</summary>
    public bool CanUse(Player player, PRODUCT_TYPES feature) =>
        PricesOf(player, feature, id: 0) is { Count: 0 } || Server.Get<Belongings>().Has(player, feature);

    void Exchange(Player player, SFSObject o)
    {
        var price = PricesOf(player, (PRODUCT_TYPES)o.Int("type"), o.Int("id"))?.ElementAtOrDefault(o.Int("index"));
        var isSuccess = price != null && player.Pay(money: price.Money);
        if (isSuccess)
        {
            Server.Get<Belongings>().Give(player, price!.Buys with { Id = o.Int("id") });
            // The client puts it on too, but not when it has left the page or lost the connection.
            if (price.Buys.Kind == PRODUCT_TYPES.AVATAR) Server.Get<Avatars>().Wear(player, o.Int("id"));
            Server.Get<Missions>().Report(player, MissionType.ExchangePremiumFeature);
        }
        player.Send(EXCHANGE_PRODUCT, new SFSObject().PutBool("isSuccess", isSuccess));
    }

    IReadOnlyList<Price>? PricesOf(Player player, PRODUCT_TYPES kind, int id) => kind switch
    {
        PRODUCT_TYPES.AVATAR => Server.Get<Avatars>().PricesOf(id),
        PRODUCT_TYPES.SPECIAL_CARD => Numbers.CardPacks.FirstOrDefault(pack => pack.Id == id)?.Prices,
        PRODUCT_TYPES.KNOCKOUT_HEALTH => Server.Get<Knockout>().PricesOfLife(player),
        _ => Features.FirstOrDefault(feature => feature.Kind == kind)?.Prices,
    };

    SFSObject Write(Offer offer, int index)
    {
        var o = new SFSObject()
            .PutText("productId", offer.Id)
            .PutText("imageUrl", $"RESOURCE_Store/{offer.Id}")
            .PutInt("tag", (int)offer.Tag)
            .PutInt("advantage", offer.Advantage)
            .PutTexts("places", [$"{offer.Place}"])
            .PutArray("items2", offer.Items.ToSFSArray());
        if (offer.Days <= 0) return o;
        return o.PutLong("remainingTime", Clock.Until(Clock.EndOf(Clock.Period(offer.Days), offer.Days))).PutInt("pid", index + 1);
    }
}

/// <param name="Market">What is sold for real money. Nobody can pay here; the store shows it.</param>
sealed record ShopNumbers(Offer[] Market, SoldFeature[] Features, SoldPack[] CardPacks);

/// <param name="Advantage">Percent that one gets more than with the smallest offer.</param>
/// <param name="Days">It is a promotion that ends at midnight every so many days, and then begins anew.</param>
sealed record Offer(
    string Id, PRODUCT_PLACES Place, Product[] Items,
    STORE_ITEM_PRODUCT_TAGS Tag = STORE_ITEM_PRODUCT_TAGS.STANDART, int Advantage = 0, int Days = 0);

sealed record SoldFeature(PRODUCT_TYPES Kind, EXCHANGE_PLACES[] Places, Price[] Prices);

/// <param name="Name">The folder with its faces.</param>
sealed record SoldPack(int Id, string Name, bool IsForTiles, Price[] Prices);

sealed record Price(Product Buys, long Money);
