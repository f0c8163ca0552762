namespace Tarvo.LocalServer.Tables;

/// <summary>Gifts from seat to seat.</summary>
sealed class Gifts : Feature<GiftNumbers>
{
    /// <summary>Clients show gifts of an order above this as premium.</summary>
    const int PremiumOrder = 100;

    public Gifts() => On(SEND_GIFT, Send);

    /// <summary>With who gave and who got.</summary>
    public event Action<Player, IReadOnlyList<Player>>? Given;

    protected internal override void AddSettings(Player player, SFSObject settings) =>
        settings.PutArray("gifts", Numbers.Gifts.Select((gift, index) => new SFSObject()
            .PutInt("id", index + 1)
            .PutInt("order", index + 1 + (gift.Price.Kind == PRODUCT_TYPES.CHIP ? 0 : PremiumOrder))
            .PutText("image", $"RESOURCE_Gifts/{gift.Name}")
            .PutArray("p", new[] { gift.Price }.ToSFSArray())).ToSFSArray());

    protected override void Check()
    {
        foreach (var (index, gift) in Numbers.Gifts.Index()) DemandPrice(gift.Price, $"gifts[{index}].price");
    }

    /// <summary>Sends another player one of the plain gifts that cost chips.</summary>
    internal void Treat(Player giver, Player receiver)
    {
        var plain = Numbers.Gifts.Index()
            .Where(it => it.Item.Price.Kind == PRODUCT_TYPES.CHIP && !it.Item.Name.EndsWith(".agift", StringComparison.Ordinal)).ToList();
        if (giver != receiver && plain.Count > 0 && giver.Room is { } room)
            Give(giver, Random.Pick(plain).Index + 1, [room.SeatOf(receiver)]);
    }

    void Send(Player player, SFSObject o)
    {
        var mayGive = !Server.Get<GameTables>().IsSilent(player) && player.MayReachOthers(SEND_GIFT, pause: 1);
        if (mayGive && Give(player, o.Int("giftId"), o.Ints("toPlayers") ?? [])) return;
        player.Send(ERROR_MESSAGE, new SFSObject().PutText("et", "gift").PutText("error", "Nobody has got the gift"), player.Room);
    }

    internal static SFSObject Message(int fromSeat, int[] toSeats, int giftId) =>
        new SFSObject().PutInt("senderPlayerId", fromSeat).PutInts("toPlayers", toSeats).PutInt("giftId", giftId);

    /// <summary>False when nobody there gets it, or it can't be paid.</summary>
    bool Give(Player player, int giftId, int[] toSeats)
    {
        if (player.Room is not { } room || Numbers.Gifts.ElementAtOrDefault(giftId - 1) is not { } gift) return false;
        var receivers = toSeats.Distinct().Where(seat => seat > 0)
            .SelectMany(seat => room.Players.Where(other => room.SeatOf(other) == seat)).ToList();
        if (receivers.Count == 0 || !player.Pay(gift.Price with { Amount = gift.Price.Amount * receivers.Count })) return false;

        int[] seats = [.. receivers.Select(room.SeatOf)];
        Server.Get<GameTables>().Of(player)?.PutGift(seats, gift.IsThrown ? 0 : giftId);
        var message = Message(room.SeatOf(player), seats, giftId);
        // The sender's client shows its own.
        foreach (var other in room.Players.Where(other => other != player)) other.Send(SEND_GIFT, message, room);
        foreach (var _ in receivers) Server.Get<Missions>().Report(player, MissionType.SendGift, gift.Price.Amount);
        Given?.Invoke(player, receivers);
        return true;
    }
}

/// <param name="Gifts">In the order in which they are offered.</param>
sealed record GiftNumbers(TableGift[] Gifts);

/// <param name="Name">Of its picture; that of an animated one ends in ".agift".</param>
/// <param name="Price">For each player who gets one.</param>
/// <param name="IsThrown">Whether nothing of it stays on the seat.</param>
sealed record TableGift(string Name, Product Price, bool IsThrown = false);
