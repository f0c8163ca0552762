namespace Tarvo.Game.Tables.Hud;

/// <summary>What the game that is about to begin takes from the player, and how to keep it.</summary>
public sealed class StakeNote : View
{
    Label text = null!;

    /// <summary>Whether the player has the chips for the next game at this table.</summary>
    public static bool IsAffordable => GameManager.Account?.Chip >= RoomParser.MyCurrentRoomParser.BetAmount;

    protected override Part[] Build() => [text = Note("", 26)];

    protected override void OnEnable()
    {
        Listen(ServerChannels.OnUserVariablesUpdate, Show);
        Listen(ServerChannels.OnSpectatorToPlayer, Show);
        Show();
    }

    void Show()
    {
        var room = RoomParser.MyCurrentRoomParser;
        text.Tint = IsAffordable ? Palette.SecondText : Palette.Loss;
        text.Words = (IsAffordable, GameManager.Account) switch
        {
            (_, { IsMyselfPlayer: true, Knockout: { } knockout }) when room.RoomType == ROOM_TYPE.KNOCKOUT =>
                T("KNOCKOUT.HUD.HEALTH_SCORE", knockout.HealthCount),
            (false, _) => T("STAKE.TOO_HIGH", room.BetAmountFormatted),
            (_, { IsMySelfSpectator: true }) => T("STAKE.SPECTATOR", room.BetAmountFormatted),
            _ => T("STAKE.PLAYER", room.BetAmountFormatted),
        };
    }
}
