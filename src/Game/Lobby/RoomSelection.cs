namespace Tarvo.Game.Lobby;

/// <summary>The screen on which the player chooses a table by its stake.</summary>
public static class RoomSelection
{
    public enum SELECTION_TYPE { PUBLIC, PRIVATE }

    /// <param name="BetAmount">The stake that is chosen at first.</param>
    public sealed record Args(GAME_TYPES GameType, SELECTION_TYPE SelectionType, bool ShowBuddyToggle, long? BetAmount = null);
}
