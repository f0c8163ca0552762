using Tarvo.Game.Lobby.GameTiles;
using Tarvo.Game.Tables.Hud;
using Tarvo.Game.Tables.Messages;
using Tarvo.Game.Tables.Seats;

namespace Tarvo.Game.Tables.Screens;

// The scores stand on a ruled pad, as in a coffee house.
partial class ScoreBoardTab
{
    const float IndexWidth = 170, RowHeight = 64, SheetCorner = 24;

    /// <summary>So many lines fill the sheet.</summary>
    const int Lines = 6;

    static readonly Color ink = Palette.BlueText, redInk = Palette.RedSuit, pencil = Color.Hex("#7A6A4C"), rule = Color.Hex("#D9CCAB");

    static readonly VectorSprite
        sheet = new(DrawSheet, 16),
        stripe = Plates.Flat(rule.WithAlpha(0.25f), 0),
        stroke = Plates.Flat(ink, 0),
        line = Plates.Flat(rule, 0),
        pill = Plates.Flat(Color.White, 20);

    RowLayout heads = null!, totals = null!;
    ColumnLayout rounds = null!;
    Image poster = null!, gameLogo = null!;
    Label gameName = null!, target = null!;

    protected override Part[] Build()
    {
        poster = New<Image>("Poster", Column(
            gameLogo = New<Image>("Game").Sized(height: 240),
            gameName = Title("", 38, align: TextAlign.Center).Over(SoftShadow).Wrapped(2),
            target = Label("", 26, align: TextAlign.Center).Wrapped()).Gaps(16, padding: 24).Aligned(0, 0.45f));
        var pad = Column(
            heads = Row().Gaps(0, new Padding(0, 0, 0, 10)),
            Stroke(),
            Scroll(rounds = Column().Named("Rounds")).Grow(),
            Stroke(),
            totals = Row().Named("Totals").Sized(height: 104)).Gaps(0, new Padding(0, 52, 0, 0));
        return [Row(poster.Sized(320), pad.On(sheet).Grow()).Gaps(24).Stretched()];
    }

    void ShowGame(GAME_TYPES game) =>
        (poster.Sprite, gameLogo.Sprite, gameName.Words) = (MainMenuGamePlayBtn.GroundOf(game), GameArt.Of(game), T(game));

    static Image Stroke() => Panel(stroke).Sized(height: 3);

    static RowLayout Heading(Label text) => Row(text).Gaps(0, new Padding(24, 0, 8, 0)).Sized(IndexWidth);

    static ColumnLayout Head(List<PlayerActor> side) => Column(
        Row(new SideFaces(side, 96)).Centered(),
        Column([.. side.Select(seat => Title(seat.ShownName, 26, ink, TextAlign.Center).Cuttable())])
    ).Gaps(6, new Padding(10, 0, 10, 0)).Grow();

    static RowLayout Round(RoundScore[] scores, int number) => Ruled(number,
    [
        Heading(Label(T("GAME_SCORE_BOARD_TOUR", number), 26, color: pencil)),
        .. scores.Select(score => Cell(score, 36, score.Score < 0 ? redInk : ink, pencil).Grow()),
    ]);

    static RowLayout Ruled(int number, params ReadOnlySpan<Part> cells)
    {
        var row = Row([.. cells, Panel(line).AtBottom(0, 0, 0, 2).Wide().Free()]).Sized(height: RowHeight);
        return number % 2 == 1 ? row.On(stripe) : row;
    }

    static RowLayout Total(List<PlayerActor> side, RoundScore total)
    {
        var plate = Cell(total, 44, Palette.BlackSuit, Palette.BlackSuit).Gaps(16, new Padding(24, 0, 24, 0)).AtLeast(140, 72).On(pill);
        plate.Object.Get<Image>()!.Tint = side[0].Color.Color;
        return Row(plate).Centered().Grow();
    }

    static RowLayout Cell(RoundScore score, float size, Color color, Color asideColor) => Row(
        Title(Counter.Text(score.Score), size, color).Named("Score"),
        AsideOf(score) is { } aside ? Label(aside, 22, color: asideColor) : null).Gaps(16).Centered();

    static void DrawSheet(Painter painter, Vector2 size)
    {
        var area = size.ToArea();
        painter.Rect(area.Moved(0, 8), Color.Hex("#CDB98C"), SheetCorner);
        painter.Rect(area, Gradient.Down(Color.Hex("#FFFDF4", "#F4E9CF")), SheetCorner);
        painter.Rect(area with { Left = IndexWidth, Right = IndexWidth + 3 }, redInk.WithAlpha(0.4f));
        const int rings = 16;
        for (var ring = 0; ring < rings; ring++)
        {
            var x = size.X * (ring + 1) / (rings + 1);
            painter.Circle(new(x, 24), 9, ink);
            painter.Rect(new(x - 5, -10, x + 5, 27), Gradient.Across(Color.White, Palette.Offline), 5);
        }
    }
}
