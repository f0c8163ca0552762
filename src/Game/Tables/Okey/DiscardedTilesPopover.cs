using Tarvo.Game.Tables.Pieces;
using Tarvo.Game.Tables.Screens;
using Tarvo.Rules.Tiles;

namespace Tarvo.Game.Tables.Okey;

/// <summary>All that one seat has discarded, the oldest first. It stays open while the game goes on.</summary>
public sealed class DiscardedTilesPopover : BaseOfPopover, IDiscardList
{
    const int TilesInRow = 5;
    const float TileWidth = 46;

    ColumnLayout rows = null!;
    Label emptyNote = null!;

    public IReadOnlyList<int> DiscardedCards
    {
        private get;
        set
        {
            field = value;
            if (IsOnScreen) Reload();
        }
    } = [];

    protected override Part[] Build() =>
    [
        Panel(WidgetPlates.Callout,
            Scroll(rows = Column().Gaps(4)).Fill(14, 12, 78, 12),
            emptyNote = Note(T("OKEY.NO_DISCARDS"), 22, TextAlign.Center).Wrapped().Fill(14, 12, 78, 12),
            Button(Plates.Quiet, Icons.Close).Named("CloseDiscards").OnClick(Hide).AtRight(10, 10, 64, 64)).Fill().Arrives(0),
    ];

    protected override void OnShow()
    {
        Listen(CardPackController.OnCardDeckProgressComplete, Reload);
        Reload();
    }

    static Image TileOf(int id)
    {
        var isOkey = GameManager.CurrentGame is ITileGame game && Tile.IsOkey(id, game.SpecialId);
        return Panel(CardPackController.Instance.GetCardSprite(isOkey ? CardActor.CARD_BACK : id))
            .Named("Discarded").Sized(TileWidth, Tiles.Size(TileWidth).Y);
    }

    void Reload()
    {
        emptyNote.Object.SetActive(DiscardedCards.Count == 0);
        rows.Refill(DiscardedCards.Chunk(TilesInRow).Select(ids => Row([.. ids.Select(id => (Part)TileOf(id))]).Gaps(4)));
    }
}
