namespace Tarvo.Game.Teams;

/// <summary>How the player stands to the team on the screen.</summary>
public enum TeamViewType { LEADER, COLEADER, MEMBER, NOT_MEMBER }

public enum TeamEventType { Battle, Chest }
