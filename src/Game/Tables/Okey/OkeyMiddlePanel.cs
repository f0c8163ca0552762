using Tarvo.Game.Tables.Pieces;
using Tarvo.Game.Tables.Placements;
using Tarvo.Rules.Tiles;

namespace Tarvo.Game.Tables.Okey;

/// <summary>The stack with the number of its tiles, and the indicator.</summary>
public sealed class OkeyMiddlePanel : View
{
    const float EmptyAlpha = 0.2f;

    Image indicatorCardImage = null!;
    Label deckSizeText = null!, okeyText = null!;

    public Image StackCardImage { get; private set; } = null!;

    /// <summary>Where a tile is drawn, and where the last one is dropped.</summary>
    public UIRect StackMiddle { get; private set; } = null!;

    public MoveHighlight Highlight { get; } = new();
    public IGamePlacement FinishDeckPlacement => field ??= new GamePlacement(StackCardImage.Rect);

    public int IndicatorId
    {
        get;
        set
        {
            field = value;
            ShowPack();
        }
    } = CardActor.CARD_BACK;

    /// <summary>Named beside the indicator, because the okey itself always lies face down.</summary>
    public int OkeyId { set => okeyText.Words = value < 0 ? "" : T("OKEY.OKEY_NUMBER", Tile.GetTileNumber(value, value)); }

    public int DeckSize
    {
        get;
        set
        {
            field = value;
            deckSizeText.Text = $"{value}";
            StackCardImage.Tint = Color.White.WithAlpha(value > 0 ? 1 : EmptyAlpha);
        }
    }

    public void PanelStatus(bool status) => Object.SetActive(status);

    protected override Part[] Build()
    {
        var size = OkeyInspectorElements.TileSize;
        StackMiddle = TagList.Area(TagList.Stack, 18).Rect;
        StackCardImage = Panel(Tiles.Back, Highlight.Fill(-6, -6, -6, -6), StackMiddle.Object).Sized(size.X, size.Y);
        indicatorCardImage = Panel(Tiles.Back).Named("Indicator").Sized(size.X, size.Y);
        var count = Column(
            deckSizeText = Title("", 44, align: TextAlign.Right).Named("DeckSize"),
            Note(T("OKEY.TILES_LEFT"), 22, TextAlign.Right));
        var caption = Column(Note(T("OKEY.INDICATOR")), okeyText = Label("", 22, color: Palette.Gold));
        return [Row(count.Sized(96), StackCardImage, indicatorCardImage, caption.Sized(96)).Gaps(22)];
    }

    protected override void OnEnable()
    {
        Listen(CardPackController.OnCardDeckProgressComplete, ShowPack);
        ShowPack();
    }

    void ShowPack()
    {
        StackCardImage.Sprite = CardPackController.Instance.GetCardSprite(CardActor.CARD_BACK);
        indicatorCardImage.Sprite = CardPackController.Instance.GetCardSprite(IndicatorId);
    }
}
