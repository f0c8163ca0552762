namespace Tarvo.Game.Store;

/// <summary>How long a product is bought for, and its price in premium currency.</summary>
public sealed class ExchangeDuration(SFSObject o)
{
    public readonly int Index = o.Int("index", 0);
    public readonly long DurationMs = o.Long("durationMs", 0);
    public readonly long Money = o.Long("money", 0);

    /// <summary>The choices that a premium feature, an avatar or a card pack comes with; none when it is free.</summary>
    public static List<ExchangeDuration> ConvertToList(SFSObject o) =>
        [.. o.Array("exchangeDurations", new SFSArray()).Objects.Select(choice => new ExchangeDuration(choice))];
}
