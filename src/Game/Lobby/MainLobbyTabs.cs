/*
 * Names the lobby's tabs and the card sizes, which choose between a game tile's Big and Small
 * layouts.
 */
namespace Tarvo.Game.Lobby;

public enum MainLobbyTabCardSize { SMALL, BIG }

public enum MainLobbyTabType { MINI, PISTI, MOST_POPULAR, OKEY, BATAK }
