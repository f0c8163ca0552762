using System.Net;

namespace Tarvo.Game.Foundation.Configs;

/// <summary>Where one connection to the game server goes.</summary>
public sealed record ConnectionParamsViewModel(string URL, int Port, int WssPort, bool UseEncryption)
{
    public bool IsOnThisComputer => URL == "localhost" || (IPAddress.TryParse(URL, out var address) && IPAddress.IsLoopback(address));
}
