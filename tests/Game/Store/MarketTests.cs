/*
 * Feeds hand-made server offers to the client's market model and checks which of them are valid,
 * and which are grouped into promotions, as time passes. Offer and Market build the message and
 * the model, engine.Step moves the clock, and Names turns a list into text that also fixes its
 * order.
 */
using Tarvo.Game.Store;
using Tarvo.Protocol;

namespace Tarvo.Tests.Game.Store;

public sealed class MarketTests : ClientTest
{
    /// <summary>
    /// Without seconds the offer carries no remaining time and does not run out; promotion 0 stands
    /// for none. The time is sent in milliseconds.
    /// </summary>
    static SFSObject Offer(string id, string place, int promotion = 0, int seconds = 0)
    {
        var offer = new SFSObject().PutText("productId", id).PutTexts("places", [place]).PutArray("items2", new()).PutInt("pid", promotion);
        return seconds > 0 ? offer.PutLong("remainingTime", seconds * 1000L) : offer;
    }

    static MarketSettingsViewModel Market(params SFSObject[] offers) => new(new SFSObject().PutArray("products", Many(offers)));

    static string Names(IEnumerable<ProductViewModel> offers) => string.Join(' ', offers.Select(offer => offer.ProductId));

    [Fact]
    public void Offers_of_a_promotion_come_and_go_together()
    {
        var market = Market(
            Offer("a", "STORE_EXCLUSIVE", promotion: 7, seconds: 60),
            Offer("b", "STORE_EXCLUSIVE", promotion: 8, seconds: 60),
            Offer("c", "STORE_EXCLUSIVE", promotion: 7, seconds: 30),
            Offer("always", "STORE_EXCLUSIVE", promotion: 7),
            Offer("alone", "STORE_EXCLUSIVE", seconds: 60));
        // Two offers are missing: "always" has a promotion but no time, "alone" a time but no
        // promotion.
        Assert.Equal(["a c", "b"], market.Promotions.Select(promotion => Names(promotion.Products)));

        engine.Step(30);
        // The time of "c" is over, which ends promotion 7 for "a" as well, though "a" has 30
        // seconds left and is still valid by itself below.
        Assert.Equal("8", string.Join(' ', market.Promotions));
        market.Promotions.Single().StopTimer();
        Assert.Equal("a always alone", Names(market.GetValidProducts(PRODUCT_PLACES.STORE_EXCLUSIVE)));
    }

    [Fact]
    public void An_offer_that_cannot_be_read_is_left_out_and_one_that_is_over_keeps_its_place()
    {
        var market = Market(new SFSObject().PutText("productId", "broken"), Offer("wheel", "IAP_FORTUNE_WHEEL", seconds: 5));
        engine.Step(5);

        Assert.Equal("wheel", Names(market.Products));
        Assert.NotNull(market.GetProduct(PRODUCT_PLACES.IAP_FORTUNE_WHEEL));
        Assert.Empty(market.GetValidProducts(PRODUCT_PLACES.IAP_FORTUNE_WHEEL));
    }
}
