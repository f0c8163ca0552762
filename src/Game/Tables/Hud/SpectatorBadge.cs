namespace Tarvo.Game.Tables.Hud;

/// <summary>How many look on. Without any it isn't there.</summary>
public sealed class SpectatorBadge : View
{
    RowLayout pill = null!;
    Label count = null!;

    protected override Part[] Build() =>
        [pill = HudKit.Pill(Icon(Icons.Eye, Palette.SecondText).Sized(30, 30), count = Title("", 24)).Hidden()];

    protected override void OnEnable()
    {
        Listen(ServerChannels.OnUserEnterRoom, Count);
        Listen(ServerChannels.OnUserExitRoom, Count);
        Listen(ServerChannels.OnSpectatorToPlayer, Count);
        Count();
    }

    void Count()
    {
        var spectators = GameManager.GameStatus == GAME_STATUSES.ONLINE ? RoomParser.MyCurrentRoomSpectatorList.Count : 0;
        pill.Object.SetActive(spectators > 0);
        count.Text = $"{spectators}";
    }
}
