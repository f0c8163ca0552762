using Tarvo.Game.Tables.Screens;

namespace Tarvo.Game.Tables;

public static class TableAccess
{
    extension(GameManager)
    {
        /// <summary>None until the table screen has been built.</summary>
        public static GamePlayControl? GamePlayControl => Tables.GamePlayControl.Current;

        public static GameRoomController RoomController => GameRoomController.Instance;

        /// <summary>None before the first table.</summary>
        public static GameHUD? GameHud => MenuManager.GetMenu(Menus.GameTable) as GameHUD;

        /// <summary>The game on the table; none away from one.</summary>
        public static TurnBasedGame? CurrentGame => GameManager.GamePlayControl?.Game;
    }
}
