/*
 * Lays out the Pişti table and holds the fixed places between which its cards move. Build creates
 * the stock and its label, to which DeckCount and ShowPack write, so neither may be used before it
 * has run. PistiInputControl carries a press in the answer menu back to the running game, which
 * must be a PistiGame.
 */
using Tarvo.Game.Tables.Input;
using Tarvo.Game.Tables.Pieces;
using Tarvo.Game.Tables.Placements;
using Tarvo.Game.Tables.Seats;

namespace Tarvo.Game.Tables.Pisti;

public sealed class PistiInputControl : CardBaseInputControl
{
    public static void ResponseBluff(bool response) => ((PistiGame)Game).ResponseBluff(response);
}

/// <summary>The table of Pişti: one pile in the middle, and the stock beside it.</summary>
public sealed class PistiInspectorElements() : CardTableElements(new PistiInputControl())
{
    /// <summary>
    /// Counted from the middle of the table with y upward. They are static and can be changed, so a
    /// new value would hold for later tables too.
    /// </summary>
    public static readonly IGamePlacement
        GroundPlacement = new VirtualGamePlacement(new(0, 40), GroundScale),
        OpenCardPlacement = new VirtualGamePlacement(new(0, 80)),
        DealTableDeckPlacement = new VirtualGamePlacement(new(-400, 60), 0.6f);

    Image stock = null!;
    Label deckCountText = null!;

    public Particles GroundBlast { get; } = new() { Kind = Showers.Confetti };
    public CanMakeBluffMenu CanMakeBluffMenu { get; } = new();
    public ResponseBluffMenu ResponseBluffPopover { get; } = new();

    /// <summary>Cards in the stock, which is gone with the last of them.</summary>
    public int DeckCount
    {
        get;
        set
        {
            field = value;
            // The label is a child of the stock and disappears with it at zero.
            stock.Object.SetActive(value > 0);
            deckCountText.Text = $"{value}";
        }
    }

    public void ShowPack() => stock.Sprite = CardPackController.Instance.GetCardSprite(CardActor.CARD_BACK);

    protected override Part[] Build()
    {
        var (place, size) = (DealTableDeckPlacement.Position, CardConfig.Size * DealTableDeckPlacement.Scale);
        var count = Panel(Plates.Bubble, deckCountText = Title("", 30, Palette.BlueText, TextAlign.Center).Fill()).AtFoot(0, 0, 68, 44);
        // The sign of y changes because placements count upward and this layout downward; cards
        // thus set off from where the stock is drawn.
        stock = Panel(Cards.Back, count).AtCenter(place.X, -place.Y, size.X, size.Y);
        return
        [
            .. Table((shape, isLeft) => new PistiPlayerActor { Shape = shape, IsLeftPlayer = isLeft }, stock),
            CardsDefaultParent = Layer("Cards"),
            GroundBlast.Fill(),
            CanMakeBluffMenu.AtCenter(380, -30, 0, 0),
            ResponseBluffPopover.AtCenter(370, -30, 0, 0),
        ];
    }
}
