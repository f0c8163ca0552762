using Tarvo.Protocol;

namespace Tarvo.LocalServer.Tables;

/// <summary>Gifts from seat to seat.</summary>
sealed class Gifts : Feature
{
    public Gifts() => On("sendgift", Send);

    static void Send(Player player, SFSObject o)
    {
        if (player.Room is not { } room || room.SeatOf(player) < 1) return;
        var gift = new SFSObject()
            .PutInt("senderPlayerId", room.SeatOf(player)).PutInts("toPlayers", o.Ints("toPlayers") ?? []).PutInt("giftId", o.Int("giftId"));
        foreach (var other in room.Players.Where(other => other != player)) other.Send("sendgift", gift, room); // the sender's client shows its own
    }
}
