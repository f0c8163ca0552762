namespace Tarvo.Game.Knockout;

/// <summary>Which stage this table decides, and how. It is filled once, so it stays as it is while the result is shown.</summary>
public sealed class KnockoutGameTableHUD : BaseTarvoMonoBehaviour
{
    Label stageCount = null!, gameTarget = null!;

    protected override Part[] Build() =>
        [Row(Icon(Icons.FlagVariant, Palette.Gold).Sized(32, 32), stageCount = Title("", 24), gameTarget = Note("")).Gaps(10)];

    protected override void OnEnable()
    {
        var room = RoomParser.MyCurrentRoomParser;
        stageCount.Words = Account.Knockout is { } entry
            ? T("KNOCKOUT.STAGE", entry.KnockoutIndex + 1, OnlineSettings.KnockoutConfig.StageCount)
            : T("KNOCKOUT.STAGE", "-", "-");
        gameTarget.Words = T($"TARGET_GAME_{room.GameFinishType}_KNOCKOUT",
            room.GameFinishType == GAME_FINISH_TYPE.ROUND ? room.RoundCount : room.FinishMax);
    }
}
