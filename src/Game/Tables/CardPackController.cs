using Tarvo.Engine.Drawing;

namespace Tarvo.Game.Tables;

/// <summary>Dresses the cards and tiles at the table.</summary>
public sealed class CardPackController
{
    public enum PACK_TYPE { CARD, TILE }

    /// <summary>A change of pack has ended: true when another deck is in use now.</summary>
    public static readonly Channel<bool> OnCardDeckProgressComplete = new("internal-carddeckprogresscomplete");

    static readonly EngineLocal<CardPackController> instance = new(() => new());

    public static CardPackController Instance => instance.Value;

    public static PACK_TYPE GetPackTypeByGame(MAIN_GAME_TYPES game) => game == MAIN_GAME_TYPES.OKEY ? PACK_TYPE.TILE : PACK_TYPE.CARD;

    /// <summary>The face of a card or tile; -1 gives the back.</summary>
    public VectorSprite GetCardSprite(int id) => Art.Cards.Of(id);
}
