namespace Tarvo.LocalServer.Tables;

/// <summary>Gifts from seat to seat.</summary>
sealed class Gifts : Feature<GiftNumbers>
{
    /// <summary>Clients show gifts of an order above this as premium.</summary>
    const int PremiumOrder = 100;

    public Gifts() => On(SEND_GIFT, Send);

    protected internal override void AddSettings(Player player, SFSObject settings) =>
        settings.PutArray("gifts", Numbers.Gifts.Select((gift, index) => new SFSObject()
            .PutInt("id", index + 1)
            .PutInt("order", index + 1 + (gift.Price.Kind == PRODUCT_TYPES.CHIP ? 0 : PremiumOrder))
            .PutText("image", $"RESOURCE_Gifts/{gift.Name}")
            .PutArray("p", new[] { gift.Price }.ToSFSArray())).ToSFSArray());

    void Send(Player player, SFSObject o)
    {
        if (player.Room is not { } room || room.SeatOf(player) < 1 || Numbers.Gifts.ElementAtOrDefault(o.Int("giftId") - 1) is not { } gift) return;
        int[] seats = [.. (o.Ints("toPlayers") ?? []).Distinct().Where(seat => seat > 0 && room.Players.Any(other => room.SeatOf(other) == seat))];
        if (seats.Length == 0 || !player.Pay(gift.Price with { Amount = gift.Price.Amount * seats.Length })) return;

        var message = new SFSObject().PutInt("senderPlayerId", room.SeatOf(player)).PutInts("toPlayers", seats).PutInt("giftId", o.Int("giftId"));
        // The sender's client shows its own.
        foreach (var other in room.Players.Where(other => other != player)) other.Send(SEND_GIFT, message, room);
        Server.Get<Missions>().Report(player, MissionType.SendGift, gift.Price.Amount);
    }
}

/// <param name="Gifts">In the order in which they are offered.</param>
sealed record GiftNumbers(TableGift[] Gifts);

/// <param name="Name">Of its picture; that of an animated one ends in ".agift".</param>
/// <param name="Price">For each player who gets one.</param>
sealed record TableGift(string Name, Product Price);
