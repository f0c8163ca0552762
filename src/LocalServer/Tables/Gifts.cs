namespace Tarvo.LocalServer.Tables;

/// <summary>Gifts from seat to seat.</summary>
sealed class Gifts : Feature<GiftNumbers>
{
    public Gifts() => On(SEND_GIFT, Send);

    protected internal override void AddSettings(Player player, SFSObject settings) =>
        settings.PutArray("gifts", Numbers.Gifts.Select((gift, index) => new SFSObject()
            .PutInt("id", index + 1)
            .PutInt("order", index + 1)
            .PutText("image", $"RESOURCE_Gifts/{gift.Name}")
            .PutArray("p", new[] { gift.Price }.ToSFSArray())).ToSFSArray());

    void Send(Player player, SFSObject o)
    {
        if (player.Room is not { } room || room.SeatOf(player) < 1 || Numbers.Gifts.ElementAtOrDefault(o.Int("giftId") - 1) is not { } gift) return;
        int[] seats = [.. (o.Ints("toPlayers") ?? []).Distinct().Where(seat => seat > 0 && room.Players.Any(other => room.SeatOf(other) == seat))];
        if (seats.Length == 0 || !player.Pay(chips: gift.Price.Amount * seats.Length)) return;

        var message = new SFSObject().PutInt("senderPlayerId", room.SeatOf(player)).PutInts("toPlayers", seats).PutInt("giftId", o.Int("giftId"));
        // The sender's client shows its own.
        foreach (var other in room.Players.Where(other => other != player)) other.Send(SEND_GIFT, message, room);
        Server.Get<Missions>().Report(player, MissionType.SendGift, gift.Price.Amount);
    }
}

/// <param name="Gifts">In the order in which they are offered.</param>
sealed record GiftNumbers(TableGift[] Gifts);

/// <param name="Price">Chips for each player who gets one.</param>
sealed record TableGift(string Name, Product Price);
