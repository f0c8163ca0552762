using SkiaSharp;

namespace Tarvo.Game.Tables.Pieces;

// What only moves the picture (dimming, hovering, refusing) leaves the rectangle alone, so a card never slips from under the pointer.
partial class CardActor : IPointerHover
{
    /// <summary>How far and how quickly a piece that can be taken rises under the pointer.</summary>
    internal const float HoverRise = 12;
    internal const double HoverSeconds = 0.08;

    const float Sinking = 0.08f, Corner = 0.1f;

    static readonly Color dimmed = new(0.72f, 0.72f, 0.72f), dimmedDark = new(0.45f, 0.45f, 0.45f);

    static readonly VectorSprite
        swapNew = Mark(Palette.Green, Icons.Plus),
        swapSame = Mark(Palette.Blue, Icons.UndoVariant),
        bluff = Mark(Color.Hex("#8A55D6"), Icons.EyeOff),
        meld = Mark(Palette.Green, Icons.ArrowUpBold),
        newCard = new((painter, size) => painter.Outline(size.ToArea(), Palette.Gold, 0.06f * size.X, Corner * size.X)),
        loading = new((painter, size) => painter.Icon(Icons.TimerSand, size.ToArea().Shrunk(0.2f * size.X), Palette.BlueText));

    Tween? dimming, rising, refusing;
    bool isHovered;

    /// <summary>Setting it, also to what it was, makes a faded card opaque again.</summary>
    public HIGHLIHTS Highlight
    {
        get;
        set
        {
            Tint = Color.White;
            if (!Change(ref field, value)) return;
            dimming?.Kill();
            dimming = Tween.To(() => Dim, dim => Dim = dim, value == HIGHLIHTS.NON_PLAYABLE ? 1 : 0, 0.16).For(this);
        }
    }

    /// <summary>Whether the picture keeps its shape in a rectangle of another one.</summary>
    public bool IsPreserveAspect { get; set => Change(ref field, value); }

    Vector2 PictureSize => IsPreserveAspect ? config.Size * Math.Min(Rect.Width / config.Size.X, Rect.Height / config.Size.Y) : Rect.Size;

    float Dim { get; set => Change(ref field, value); }
    float Rise { get; set => Change(ref field, value); }
    float Refusal { get; set => Change(ref field, value); }

    /// <summary>Lifts the card a little, shakes it and drops it back, to say that this card can't be taken.</summary>
    public void Refuse()
    {
        refusing?.Kill();
        refusing = Tween.To(() => 1f, left => Refusal = left, 0, 0.36).Ease(Ease.Linear).For(this);
    }

    void IPointerHover.OnPointerEnter() => Hover(true);

    void IPointerHover.OnPointerExit() => Hover(false);

    protected override void Draw(Painter painter)
    {
        if (!IsOnScreen) return;
        var shake = 9 * Refusal * MathF.Sin(5 * MathF.PI * Refusal);
        var rise = (HoverRise * Rise + 26 * MathF.Sin(MathF.PI * Refusal * Refusal)) * (MoveUpOnSelected ? 1 : -1);
        var inset = (Rect.Size - PictureSize) / 2;
        var area = PictureSize.ToArea().Moved(inset.X + shake, inset.Y + Dim * Sinking * Rect.Width - rise);
        var pack = CardPackController.Instance.CurrentDeck.Art;
        var picture = pack.Of(leavingAs ?? (ShowsFace ? Id : CARD_BACK));
        painter.Sprite(picture, area, Tint * Color.Lerp(Color.White, pack.IsDark ? dimmedDark : dimmed, Dim));
        if (HighlightMark is { } mark) painter.Sprite(mark, area, Tint);
        if (IsNewCard) painter.Sprite(newCard, area, Tint);
        if (IsLoading) painter.Sprite(loading, area, Tint);
    }

    VectorSprite? HighlightMark => Highlight switch
    {
        HIGHLIHTS.SWAP_NEW => swapNew,
        HIGHLIHTS.SWAP_SAME => swapSame,
        HIGHLIHTS.BLUFF => bluff,
        HIGHLIHTS.MELD => meld,
        _ => null,
    };

    void Hover(bool isOver)
    {
        isHovered = isOver;
        ShowHover();
    }

    void ShowHover()
    {
        float to = isHovered && CanPlay && !isSelected ? 1 : 0;
        rising?.Kill();
        if (Rise != to) rising = Tween.To(() => Rise, rise => Rise = rise, to, HoverSeconds).For(this);
    }

    void ResetLook()
    {
        Highlight = HIGHLIHTS.DEFAULT;
        Tween.KillAll(this);
        Dim = Rise = Refusal = 0;
        isHovered = false;
    }

    /// <summary>A coloured rim, and a sign at the left edge, which is all that a fan shows.</summary>
    static VectorSprite Mark(Color color, Icons icon) => new((painter, size) =>
    {
        var (area, width) = (size.ToArea(), size.X);
        painter.Rect(area, color.WithAlpha(0.12f), Corner * width);
        painter.Outline(area, color, 0.035f * width, Corner * width);
        var (middle, radius) = (new Vector2(0.23f * width, 0.68f * size.Y), 0.15f * width);
        painter.Circle(middle, radius, color);
        var sign = SKRect.Create(middle.X - radius, middle.Y - radius, 2 * radius, 2 * radius);
        painter.Icon(icon, sign.Shrunk(0.3f * radius), Color.White);
    });
}
