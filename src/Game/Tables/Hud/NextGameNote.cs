using Tarvo.Game.Tables.Messages;

namespace Tarvo.Game.Tables.Hud;

/// <summary>After a game: when the next one at this table begins, and what it costs.</summary>
public sealed class NextGameNote : View
{
    readonly Timer timer;
    Label start = null!;

    public NextGameNote() => timer = new(left => start.Words = T("RESULT.NEXT_GAME_IN", left.ShownSeconds), null);

    /// <summary>A game of a tournament is the only one at its table, and away from the server the player begins the next.</summary>
    public static bool IsNeeded =>
        GameManager.GameStatus == GAME_STATUSES.ONLINE && RoomParser.MyCurrentRoomParser.RoomType != ROOM_TYPE.KNOCKOUT;

    protected override Part[] Build() =>
        [Row(Icon(Icons.TimerSand), start = Title("", 30).Steady(), new StakeNote()).Gaps(16).Centered()];

    protected override void OnEnable()
    {
        Listen(TableChannels.OnStartingGame, e =>
        {
            timer.Stop();
            timer.Start(e.TimeLeft);
        });
        Listen(ServerChannels.OnUserEnterRoom, TellStarter);
        Listen(ServerChannels.OnUserExitRoom, TellStarter);
        TellStarter();
    }

    protected override void OnDisable() => timer.Stop();

    void TellStarter()
    {
        if (timer.IsRunning) return;
        start.Words = T(RoomParser.MyCurrentRoomParser switch
        {
            { IsPrivate: false } => "RESULT.NEXT_GAME",
            { IsMyRoomCreator: true } => "RESULT.NEXT_GAME_BY_ME",
            { IsCreatorHere: true } => "RESULT.NEXT_GAME_BY_HOST",
            _ => "RESULT.HOST_LEFT",
        });
    }
}
