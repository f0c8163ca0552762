using Tarvo.Game.Tables.Screens;

namespace Tarvo.Game.Tables.Okey;

/// <summary>All that one seat has discarded, the oldest first. It stays open while the game goes on.</summary>
/// <param name="closesAtLeft">The upper corner beside which the close button stands, so that it covers no tile.</param>
public sealed class DiscardedTilesPopover(int tilesInRow, float tileWidth, bool closesAtLeft) : BaseOfPopover
{
    const float Gap = 2, Margin = 6, CloseKeySize = 34;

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

    float Width => tilesInRow * (tileWidth + Gap) - Gap + 2 * Margin;

    /// <summary>It is as wide as a row of its tiles.</summary>
    public DiscardedTilesPopover Placed(Vector2 center, float height) => this.AtCenter(center.X, center.Y, Width, height);

    protected override Part[] Build() =>
    [
        Panel(WidgetPlates.Callout,
            Scroll(rows = Column().Gaps(Gap)).Fill(Margin, 10, Margin, 10),
            emptyNote = Note(T("OKEY.NO_DISCARDS"), 20, TextAlign.Center).Wrapped().Fill(Margin, 10, Margin, 10),
            Button(Plates.Quiet, Icons.Close, 0.61f).Named("CloseDiscards").Reach(6).OnClick(OnClickClose)
                .AtHead((closesAtLeft ? -1 : 1) * (Width / 2 + 11), 9, CloseKeySize, CloseKeySize)).Fill().Arrives(0),
    ];

    protected override void OnShow()
    {
        Listen(CardPackController.OnCardDeckProgressComplete, Reload);
        Reload();
    }

    void OnClickClose()
    {
        Hide();
        ((OkeyGame)GameManager.CurrentGame!).OnDiscardsClosed();
    }

    Part TileOf(int id) => GameResultOkeyWinnerItem.TileOf(id, tileWidth).Named("Discarded");

    void Reload()
    {
        emptyNote.Object.SetActive(DiscardedCards.Count == 0);
        rows.Refill(DiscardedCards.Chunk(tilesInRow).Select(ids => Row([.. ids.Select(TileOf)]).Gaps(Gap)));
    }
}
