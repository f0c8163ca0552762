namespace Tarvo.Game.Server;

/// <summary>Where a game server listens.</summary>
/// <param name="WssPort">For the exchange of the encryption key.</param>
public sealed record ConnectionParamsViewModel(string URL, int Port, int WssPort, bool UseEncryption);
