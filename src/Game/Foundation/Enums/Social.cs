namespace Tarvo.Game.Foundation.Enums;

public enum BUDDY_STATES { NONE, ONLINE, OFFLINE }

/// <summary>Where a buddy came from.</summary>
public enum BUDDY_SOURCES { NONE, FACEBOOK, GAME, MATCHES }

/// <summary>Who wrote a chat line.</summary>
public enum CHAT_SOURCE_TYPE { SERVER, IN_GAME_INFO, IN_GAME_ROLE }

/// <summary>Whether the global chat is open to the player, or why not.</summary>
public enum CHAT_STATE { AVAILABLE, MUTED, LEVEL, LOGIN_TYPE, CLOSED }

public enum CHAT_TABS { TEXT, STICKER, EMOJI, GIF }

public enum CHAT_TYPE_STATE { TEXT, EMOJI, CHIP_AID, TEAM_UPDATE }
