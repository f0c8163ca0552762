namespace Tarvo.Game.Tables.Hud;

/// <summary>When the computer takes the free seats of a private table. Until then they are left to friends.</summary>
public sealed class CompanyNote : View
{
    readonly Timer timer;
    Label text = null!;

    public CompanyNote() => timer = new(
        left => text.Words = T("GAME_START.COMPUTER_COMES", left.ShownSeconds),
        _ => text.Object.SetActive(false));

    protected override Part[] Build() => [Column(text = Note("", 26, TextAlign.Center))];

    protected override void OnEnable()
    {
        Listen(ServerChannels.OnRoomVariablesUpdate, Show);
        Listen(ServerChannels.OnUserEnterRoom, Show);
        Listen(ServerChannels.OnUserExitRoom, Show);
        Listen(ServerChannels.OnSpectatorToPlayer, Show);
        Show();
    }

    protected override void OnDisable() => timer.Stop();

    void Show()
    {
        var room = RoomParser.MyCurrentRoomParser;
        var hasFreeSeat = room.Room?.Players.Count() < GameManager.CurrentGame?.PlayerCount;
        var left = room.IsPrivate && hasFreeSeat ? GameManager.GetRemainingTime(room.KeptFreeUntil) : 0;
        timer.Stop();
        text.Object.SetActive(left > 0);
        if (left > 0) timer.Start(left);
    }
}
