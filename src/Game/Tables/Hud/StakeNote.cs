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
        text.Object.SetActive(room.BetAmount > 0);
        text.Tint = IsAffordable ? Palette.SecondText : Palette.Loss;
        text.Words = T((IsAffordable, GameManager.Account) switch
        {
            (false, _) => "STAKE.TOO_HIGH",
            (_, { IsMySelfSpectator: true }) => "STAKE.SPECTATOR",
            _ => "STAKE.PLAYER",
        }, room.BetAmountFormatted);
    }
}
