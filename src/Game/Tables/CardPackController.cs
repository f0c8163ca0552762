namespace Tarvo.Game.Tables;

/// <summary>Dresses the cards and tiles at the table.</summary>
public static class CardPackController
{
    public enum PACK_TYPE { CARD, TILE }

    public static PACK_TYPE GetPackTypeByGame(MAIN_GAME_TYPES game) => game == MAIN_GAME_TYPES.OKEY ? PACK_TYPE.TILE : PACK_TYPE.CARD;
}
