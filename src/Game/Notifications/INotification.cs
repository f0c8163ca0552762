namespace Tarvo.Game.Notifications;

/// <summary>
/// One kind of news for the player. It reads its own keys of "setnotifications" and then keeps itself current from the bus,
/// until it is disposed. What it holds stays readable.
/// </summary>
public interface INotification : IDisposable
{
    void Parse(SFSObject o);
}
