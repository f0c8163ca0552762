using Tarvo.Game.Tables.Screens;

namespace Tarvo.Game.Tables.Chat.Screens;

/// <summary>A page of the table's chat. The room, the table and a switch of the player's decide whether it can be used.</summary>
public abstract class PublicChatTab(USER_APP_SETTINGS setting) : UITabItem
{
    protected static RoomParser Room => RoomParser.MyCurrentRoomParser;
    protected static bool IsHorseRace => Room.RoomType == ROOM_TYPE.HORSE_RACE;
    protected static bool IsLockedForMatching => GameHUD.IsBlurActiveOnMatching && !IsHorseRace;
    protected static bool IsLockedForCheat => GameManager.IsChatLockedForCheat && !IsHorseRace;

    protected abstract void UpdateState();

    protected override void OnShow()
    {
        this.ListenToSetting(setting, UpdateState);
        Listen(PublicChatController.OnChatLockStatusChange, UpdateState);
        Listen(GameHUD.OnGameStateUpdate, UpdateState);
        Listen(ServerChannels.OnRoomVariablesUpdate, UpdateState);
        UpdateState();
    }

    protected Button ActivateButton() => Button(Plates.Green, T("TABLE_CHAT.TURN_ON"), 26)
        .OnClick(() => UserAppSettings.SetAppSettings(setting, true, sendToServer: true));
}
