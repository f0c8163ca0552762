using Tarvo.Game.Foundation.Texts;
using Tarvo.Game.Products;

namespace Tarvo.Tests.Game.Products;

public sealed class ProductItemTests : EngineTest
{
    public ProductItemTests()
    {
        engine.Storage.Set("languageCode", "english");
        Localization.Init(asyncMode: false);
    }

    [Theory]
    [InlineData(0, "0")]
    [InlineData(99_999, "99,999")]
    [InlineData(150_500, "150.5K")]
    [InlineData(999_999, "1000K")]
    [InlineData(1_234_567, "1.23M")]
    [InlineData(2_500_000_000, "2.5B")]
    [InlineData(-150_500, "-150.5K")]
    [InlineData(long.MinValue, "-9223372.04T")]
    public void Amounts_are_short_from_a_hundred_thousand_on(long amount, string text) =>
        Assert.Equal((text, "$" + text),
            (ProductStringUtils.ToAbbreviatedValue(amount), ProductStringUtils.ToAbbreviatedValue(amount, includeDollar: true)));

    [Theory]
    [InlineData(PRODUCT_TYPES.CHIP, 1_250_000, "$1,250,000 chips", "1,250,000 chips")]
    [InlineData(PRODUCT_TYPES.TARVO_MONEY, 2000, "2,000 gems", "2,000")]
    [InlineData(PRODUCT_TYPES.MEGAPHONE, 1, "1 × Megaphone", "1 ×")]
    [InlineData(PRODUCT_TYPES.KNOCKOUT_HEALTH, 3, "3 × Knockout life", "3 ×")]
    [InlineData(PRODUCT_TYPES.VIP, 7 * 86_400_000, "7 days VIP", "7 days VIP")]
    [InlineData((PRODUCT_TYPES)2, 25, "Reward", "25 Unkown")]
    public void A_product_says_what_its_value_means(PRODUCT_TYPES type, long value, string text, string label)
    {
        var product = new ProductItem(type, value);

        Assert.Equal((text, label), (product.ToString(), product.GetLocalizatedText(isChipShort: false)));
    }

    [Theory]
    [InlineData(100_000, "$100K")]
    [InlineData(50_000, "$50K")]
    [InlineData(500, "$500")]
    public void Prizes_that_stand_together_are_written_alike(long chips, string text) =>
        Assert.Equal(text, $"{new ProductItem(PRODUCT_TYPES.CHIP, chips).ValueInThousands()}");

    [Fact]
    public void Products_of_one_kind_are_summed_where_the_first_of_them_stands()
    {
        ProductItem[] won = [new(PRODUCT_TYPES.CHIP, 100, 4), new(PRODUCT_TYPES.GOLD, 3600), new(PRODUCT_TYPES.CHIP, 50)];

        Assert.Equal([new(PRODUCT_TYPES.CHIP, 150, 4), new(PRODUCT_TYPES.GOLD, 3600)], ProductItem.ToCollapse(won));
    }
}
