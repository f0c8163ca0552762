namespace Tarvo.Game.Lobby.Screens;

public sealed partial class RoomSelection
{
    /// <summary>In the order of the screen's tabs.</summary>
    public enum SELECTION_TYPE { PUBLIC, PRIVATE }

    /// <param name="BetAmount">The stake that is chosen at first.</param>
    public sealed record Args(GAME_TYPES GameType, SELECTION_TYPE SelectionType, bool ShowBuddyToggle, long? BetAmount = null);
}
