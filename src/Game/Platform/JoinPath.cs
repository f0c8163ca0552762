namespace Tarvo.Game.Platform;

/// <summary>How the player came to a table.</summary>
public enum JoinPath
{
    none, create_public_game, create_private_game, quick_play_from_room, quick_play_from_lobby, join_buddy,
    accept_challenge, change_game, knockout_start, quick_play_from_tutorial,
}
