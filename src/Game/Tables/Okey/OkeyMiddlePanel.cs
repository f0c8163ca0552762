using Tarvo.Game.Tables.Pieces;
using Tarvo.Game.Tables.Placements;

namespace Tarvo.Game.Tables.Okey;

/// <summary>The stack with the number of its tiles, and the indicator.</summary>
public sealed class OkeyMiddlePanel : View
{
    const float EmptyAlpha = 0.2f;

    Image indicatorCardImage = null!;
    Label deckSizeText = null!;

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
        return [Row(count.Sized(96), StackCardImage, indicatorCardImage, Note(T("OKEY.INDICATOR")).Sized(96)).Gaps(22)];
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
