namespace Tarvo.Game.Lobby.Screens;

/// <summary>The screen on which the player invites others to the table.</summary>
public sealed partial class ChallengeSend
{
    /// <param name="Place">The seat that is offered.</param>
    public sealed record Args(int Place);
}
