namespace Tarvo.Game.Tables.Unused;

/// <summary>Whenever it is enabled, its object stays only if it belongs to how the player is playing now.</summary>
public sealed class SetActiveForGameType : Component
{
    public bool OnlineStatus { get; init; } = true;
    public bool OfflineStatus { get; init; } = true;
    public bool TutorialStatus { get; init; } = true;

    public void UpdateStatus() => Object.SetActive(GameManager.GameStatus switch
    {
        GAME_STATUSES.ONLINE => OnlineStatus,
        GAME_STATUSES.OFFLINE => OfflineStatus,
        GAME_STATUSES.TUTORIAL => TutorialStatus,
        _ => Object.ActiveSelf,
    });

    protected override void OnEnable() => UpdateStatus();
}

/// <summary>Parts that are shown for one kind of game alone.</summary>
public abstract class ObjectsByType<T>(T supportedGameType, params Part[] objects) where T : struct, Enum
{
    public void SetStatus(T gameType)
    {
        foreach (var part in objects) part.Object?.SetActive(gameType.Equals(supportedGameType));
    }
}

public sealed class ObjectTypeByMainGameType(MAIN_GAME_TYPES supportedGameType, params Part[] objects)
    : ObjectsByType<MAIN_GAME_TYPES>(supportedGameType, objects);

public sealed class ObjectTypeByGameType(GAME_TYPES supportedGameType, params Part[] objects)
    : ObjectsByType<GAME_TYPES>(supportedGameType, objects);
