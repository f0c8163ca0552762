using System.Net;

namespace Tarvo.LocalServer.Accounts;

/// <summary>
/// Nobody fills the server with guests: from one address come only so many new ones within an hour. This computer has no limit.
/// </summary>
sealed class NewGuests : Feature
{
    const double Hour = 3600;

    readonly Dictionary<IPAddress, int> counts = [];

    public bool LetIn(IPAddress address)
    {
        if (IPAddress.IsLoopback(address)) return true;
        if (counts.Count == 0) Clock.After(Hour, counts.Clear);
        var home = HomeOf(address);
        var most = Server.Options.GuestsPerHour;
        var count = counts[home] = counts.GetValueOrDefault(home) + 1;
        if (count == most + 1)
            Server.Options.Log($"{home} has brought {most} new guests within an hour; others from there must wait (--guests-per-hour)");
        return count <= most;
    }

    /// <summary>In IPv6 a single customer has all addresses that begin with the same 64 bits.</summary>
    static IPAddress HomeOf(IPAddress address)
    {
        var bytes = address.GetAddressBytes();
        if (bytes.Length > 8) Array.Clear(bytes, 8, bytes.Length - 8);
        return new(bytes);
    }
}
