using System.Globalization;
using System.Text.Json;
using System.Text.Json.Serialization;

namespace Tarvo.LocalServer.Economy;

/// <summary>So much of one kind. In files it is a text: "5000 CHIP", "3 MEGAPHONE", "7 days REMOVE_ADS", "1 day AVATAR 12".</summary>
/// <param name="Amount">Chips, pieces or milliseconds, as the kind demands.</param>
/// <param name="Id">Which one, where a kind has several; else 0.</param>
[JsonConverter(typeof(AsText))]
public sealed record Product(PRODUCT_TYPES Kind, long Amount, int Id = 0)
{
    public SFSObject ToSFSObject() => new SFSObject().PutInt("productType", (int)Kind).PutLong("value2", Amount).PutInt("productId", Id);

    /// <summary>Exact, as clients count: with a float of 0.3 a chip would be missing.</summary>
    public static Product operator *(Product product, decimal factor) => product with { Amount = (long)(product.Amount * factor) };

    public override string ToString() => Id == 0 ? $"{Amount} {Kind}" : $"{Amount} {Kind} {Id}";

    public static Product Parse(string text)
    {
        var words = new Queue<string>(text.Split(' ', StringSplitOptions.RemoveEmptyEntries));
        var amount = long.Parse(words.Dequeue(), CultureInfo.InvariantCulture);
        var unit = words.Peek() switch
        {
            "hour" or "hours" => 3_600_000,
            "day" or "days" => ServerClock.DayMs,
            _ => 0,
        };
        if (unit > 0) (amount, _) = (checked(amount * unit), words.Dequeue());
        var kind = Enum.Parse<PRODUCT_TYPES>(words.Dequeue());
        if (!Belongings.Knows(kind)) throw new FormatException($"Nobody can own {kind} here");
        return new Product(kind, amount, words.TryDequeue(out var id) ? int.Parse(id, CultureInfo.InvariantCulture) : 0);
    }

    sealed class AsText : JsonConverter<Product>
    {
        public override Product Read(ref Utf8JsonReader reader, Type type, JsonSerializerOptions options)
        {
            var text = reader.GetString() ?? "";
            try
            {
                return Parse(text);
            }
            catch (Exception e) when (e is FormatException or ArgumentException or InvalidOperationException or OverflowException)
            {
                throw new EconomyMistake($"is \"{text}\", which is no product");
            }
        }

        public override void Write(Utf8JsonWriter writer, Product product, JsonSerializerOptions options) =>
            writer.WriteStringValue($"{product}");
    }
}

public static class Products
{
    public static SFSArray ToSFSArray(this IEnumerable<Product> products) => products.Select(product => product.ToSFSObject()).ToSFSArray();
}
