using Tarvo.Game.Tables.Pieces;
using Tarvo.Game.Tables.Placements;
using Tarvo.Rules.Tiles;

namespace Tarvo.Game.Tables.Okey;

/// <summary>The stack with the number of its tiles, and the indicator.</summary>
/// <param name="tileWidth">Tiles that are wider than those in play have their words below them, all others beside them.</param>
public sealed class OkeyMiddlePanel(float tileWidth) : View
{
    const float EmptyAlpha = 0.2f;

    Image indicatorCardImage = null!, topTile = null!;
    RisingTile rising = null!;
    Label deckSizeText = null!, okeyText = null!;

    public Image StackCardImage { get; private set; } = null!;

    public MoveHighlight Highlight { get; } = new();

    /// <summary>Where a tile lies that comes from the stack or goes there.</summary>
    public IGamePlacement FinishDeckPlacement =>
        field ??= new GamePlacement(StackCardImage.Rect, tileWidth / OkeyInspectorElements.TileSize.X);

    /// <summary>Whether the player can take the top tile, which then rises under the pointer.</summary>
    public bool CanDraw { set => rising.CanBeTaken = value; }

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
    public int OkeyId
    {
        set => okeyText.Words = value < 0 ? "" : T($"OKEY.OKEY_IS_{Tile.GetTileColor(value, value)}", Tile.GetTileNumber(value, value));
    }

    public int DeckSize
    {
        get;
        set
        {
            field = value;
            deckSizeText.Text = $"{value}";
            StackCardImage.Tint = Color.White.WithAlpha(value > 1 ? 1 : EmptyAlpha); // no tile lies under the last one
            topTile.Tint = Color.White.WithAlpha(value > 0 ? 1 : 0);
        }
    }

    public void PanelStatus(bool status) => Object.SetActive(status);

    protected override Part[] Build()
    {
        Object.Add<FadeIn>();
        var size = Tiles.Size(tileWidth);
        var isLarge = tileWidth > OkeyInspectorElements.TileSize.X;
        var (left, right) = isLarge ? (TextAlign.Center, TextAlign.Center) : (TextAlign.Right, TextAlign.Left);
        topTile = Panel(Tiles.Back, Highlight.Fill(-6, -6, -6, -6)).Named("TopTile").Fill();
        topTile.TakesHits = false;
        StackCardImage = Panel(Tiles.Back, topTile, TagList.Area(TagList.Stack, 18)).Sized(size.X, size.Y);
        rising = StackCardImage.Object.Add(new RisingTile(topTile.Rect));
        indicatorCardImage = Panel(Tiles.Back).Named("Indicator").Sized(size.X, size.Y);
        var count = Column(
            deckSizeText = Title("", 44, align: left).Named("DeckSize"),
            Note(T("OKEY.TILES_LEFT"), 22, left));
        var caption = Column(Note(T("OKEY.INDICATOR"), 22, right), okeyText = Label("", 26, color: Palette.Gold, align: right));
        return isLarge
            ? [Row(
                Column(StackCardImage, count).Gaps(6).Centered().Sized(204),
                Column(indicatorCardImage, caption).Gaps(22).Centered().Sized(204)).Aligned(0.5f, 0)]
            : [Row(
                count.Sized(92), // clear of the light around the stack
                Row(StackCardImage, indicatorCardImage, caption.Sized(204)).Gaps(18)).Gaps(26, new Padding(12, 6, 12, 6)).On(Plates.Glass)];
    }

    protected override void OnEnable()
    {
        Listen(CardPackController.OnCardDeckProgressComplete, ShowPack);
        ShowPack();
    }

    void ShowPack()
    {
        StackCardImage.Sprite = topTile.Sprite = CardPackController.Instance.GetCardSprite(CardActor.CARD_BACK);
        indicatorCardImage.Sprite = CardPackController.Instance.GetCardSprite(IndicatorId);
    }

    sealed class RisingTile(UIRect tile) : Component, IPointerHover
    {
        bool isHovered;

        public bool CanBeTaken
        {
            get;
            set
            {
                if (field == value) return;
                field = value;
                Show();
            }
        }

        public void OnPointerEnter() => Hover(true);

        public void OnPointerExit() => Hover(false);

        void Hover(bool isOver)
        {
            isHovered = isOver;
            Show();
        }

        void Show()
        {
            Tween.KillAll(tile);
            tile.MoveYTo(isHovered && CanBeTaken ? CardActor.HoverRise : 0, CardActor.HoverSeconds);
        }
    }
}
