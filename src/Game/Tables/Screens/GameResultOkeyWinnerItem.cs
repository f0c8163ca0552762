using Tarvo.Game.Tables.Hud;
using Tarvo.Game.Tables.Okey;
using Tarvo.Game.Tables.Pieces;
using Tarvo.Game.Tables.Seats;
using Tarvo.Rules.Tiles;

namespace Tarvo.Game.Tables.Screens;

/// <summary>The rack of whoever stands first in a result of classic Okey.</summary>
sealed class GameResultOkeyWinnerItem : View
{
    const int RowCount = 2, ColumnCount = 16, LastColumn = 12;
    const float TileWidth = 44, Step = 46, RowStep = 76, Margin = 14;

    RowLayout row = null!;

    /// <summary>As it would lie on the table: the okey face down.</summary>
    public static Image TileOf(int id, float width)
    {
        var isOkey = GameManager.CurrentGame is OkeyGame game && Tile.IsOkey(id, game.SpecialId);
        return Panel(CardPackController.Instance.GetCardSprite(isOkey ? CardActor.CARD_BACK : id))
            .Named("Tile").Sized(width, Tiles.Size(width).Y);
    }

    /// <summary>The tile that ended a round. An okey counts double, so it has to be seen.</summary>
    public static RowLayout LastTile(int id, float width, Color color) =>
        Row(TileOf(id, width).Turned(-20), Label(T("RESULT.FINISHED"), 24, color: color)).Gaps(16);

    /// <param name="lastTile">None when somebody else ended the round.</param>
    public void UpdateItem(PlayerActor? player, List<List<int>> groups, int? lastTile)
    {
        if (player == null) return;
        var rack = Panel(TableTops.Rack).Named("Rack").Sized(ColumnCount * Step + 2 * Margin, RowCount * RowStep + 6);
        Tile.PlaceGroups<int>(RowCount, ColumnCount, [.. groups.Select(group => group.ToArray())], (line, column, id) =>
            rack.Object.Adopt(TileOf(id, TileWidth).At(Margin + column * Step, 10 + line * RowStep)));
        if (lastTile is { } tile) rack.Object.Adopt(LastTile(tile, TileWidth, Palette.Text).At(Margin + LastColumn * Step, 10 + RowStep));
        var winner = Column(Row(new SideFaces([player], 96)).Centered(), Label(player.PlayerName, 24, align: TextAlign.Center).Cuttable());
        row.Refill([winner.Gaps(6).Sized(160), rack]);
        Object.SetActive(true);
    }

    protected override Part[] Build() => [row = Row().Gaps(20, new Padding(0, 12, 0, 0)).Centered()];
}
