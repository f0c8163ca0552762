namespace Tarvo.Game.Tables.Screens;

partial class GameHUD
{
    /// <summary>A picture of the table that depends on the room and the game. The first choice serves all that none names.</summary>
    public sealed record TableArgs(Image Image, params TableArgsData[] Data)
    {
        /// <summary>The same for all games of a kind of room.</summary>
        public TableArgs(Image image, VectorSprite usual, VectorSprite privately, VectorSprite knockout)
            : this(image, [new(ROOM_TYPE.PUBLIC, default, usual), .. For(ROOM_TYPE.PRIVATE, privately), .. For(ROOM_TYPE.KNOCKOUT, knockout)]) { }

        public void Update(ROOM_TYPE room, GAME_TYPES game) =>
            Image.Sprite = Data.FirstOrDefault(choice => choice.RoomType == room && choice.GameType == game, Data[0]).Sprite;

        static IEnumerable<TableArgsData> For(ROOM_TYPE room, VectorSprite sprite) =>
            Enum.GetValues<GAME_TYPES>().Select(game => new TableArgsData(room, game, sprite));
    }

    public sealed record TableArgsData(ROOM_TYPE RoomType, GAME_TYPES GameType, VectorSprite Sprite);
}
