namespace Tarvo.Game.Widgets;

/// <summary>The widgets as single calls, for layouts.</summary>
public static partial class WidgetKit
{
    /// <summary>What the content of <see cref="BarBeside"/> leaves free at its right.</summary>
    public const float BarRoom = 16;

    static readonly VectorSprite tagPlate = Plates.Flat(Color.White, 12);

    /// <summary>A bubble for <c>anchor.With(…)</c>, hidden until it is shown.</summary>
    public static UITooltip Tooltip(Words text, Side side = Side.Above)
    {
        var tooltip = new UITooltip { Side = side }.Sized(0, 0);
        tooltip.Text = text;
        return tooltip;
    }

    /// <summary>The corner with which something that stands beside its parent points to it.</summary>
    /// <param name="distance">From the parent's edge to the middle of the turned square.</param>
    public static Image Tail(VectorSprite square, Side side, float size, float distance)
    {
        var middle = side.Outward() * distance;
        return Panel(square).AtCenter(middle.X, -middle.Y, size, size).Turned(45);
    }

    /// <summary>A small "i" that explains something when it is pressed.</summary>
    public static Button InfoButton(Words text, Side side = Side.Above)
    {
        var tooltip = Tooltip(text, side);
        var button = Button(Plates.Quiet, Icons.InformationVariant, 0.7f).Sized(48, 48).Reach(8).With(tooltip);
        button.Object.Name = "Info";
        button.Clicked += tooltip.ToggleState;
        return button;
    }

    /// <summary>Says what a button without words does, while the pointer is over it.</summary>
    public static Button Hinted(this Button button, Words text, Side side = Side.Above)
    {
        var hint = Tooltip(text, side);
        button.StateChanged += () =>
        {
            // Not when the button has come under a pointer that rests, as after a change of screens.
            var isPointedAt = button is { IsHovered: true, IsPressed: false } && button.Engine.Pointer.MovedAt >= button.Engine.Time.Now;
            if (isPointedAt) hint.Show();
            else hint.Hide();
        };
        return button.With(hint);
    }

    /// <summary>An unseen cover over the whole window, for behind something that a press beside it closes.</summary>
    public static ScreenCover Backdrop(Action close) => New<HitArea>("Backdrop").Object.Add(new ScreenCover(close));

    /// <summary>A picture from an address. The view keeps the picture while it is hidden.</summary>
    public static GifImage WebImage(string? address = null)
    {
        var image = new GifImage { CanCacheImage = true, PhotoDestroyTime = GifImage.PhotoDestoryTime.ON_DESTROY }.Sized(96, 96);
        if (address != null) image.AssetUrl = address;
        return image;
    }

    /// <summary>A picture that stays hidden until it is given an address.</summary>
    public static AdaptiveIcon OptionalImage()
    {
        var icon = new AdaptiveIcon { CanCacheImage = true, PhotoDestroyTime = GifImage.PhotoDestoryTime.ON_DESTROY }.Sized(48, 48);
        icon.Object.SetActive(false);
        return icon;
    }

    /// <summary>A list, or with columns a grid, for any number of entries of one height.</summary>
    public static InfinityScrollView<TRow> ScrollList<TRow>(Func<TRow> makeRow, float rowHeight, int columns = 1, float gap = 12)
        where TRow : Component
    {
        var rows = New<RowList>("Rows");
        (rows.Spacing, rows.Columns) = (gap, columns);
        var scroll = Scroll(rows);
        (rows.Rect.SizeDelta, rows.Rect.Position) = (new(-BarRoom, 0), new(-BarRoom / 2, 0));
        return BarBeside(scroll).Object.Add(new InfinityScrollView<TRow>(scroll, rows, makeRow, rowHeight));
    }

    /// <summary>Hangs the scroll bar over the right edge, so that what scrolls ends where all else on the screen does.</summary>
    public static LayoutItem BarBeside(ScrollView scroll) => New<LayoutItem>("List", scroll.Fill(0, 0, -BarRoom));

    /// <summary>A padlock that waits for its <see cref="LockAnimation.Play"/>.</summary>
    public static LockAnimation Padlock() => new LockAnimation { Duration = 2.8, PlayOnEnable = false }.Sized(64, 64).Named("Padlock");

    public static SpinnerGraphic Spinner(Color? color = null)
    {
        var spinner = New<SpinnerGraphic>("Spinner").Sized(64, 64);
        spinner.Tint = color ?? Palette.SoftBlue;
        return spinner;
    }

    /// <summary>Content that has to be fetched. It starts as loading.</summary>
    public static StatusView WithStatus(Part content, Part empty) => new(content, empty);

    public static EmptyState EmptyNote(VectorSprite picture, Words text, Part action = default) => new(picture, text, action);

    /// <summary>It is 20 high; with a caption it needs 30.</summary>
    public static ProgressMeter ProgressBar(float value = 0)
    {
        var bar = New<ProgressMeter>("Progress").Sized(240, 20);
        bar.Value = value;
        return bar;
    }

    public static AmountLabel Amount(VectorSprite treasure, long amount = 0, float size = 28, Color? color = null) =>
        new(treasure, Title("", size, color ?? Palette.Gold)) { Amount = amount };

    public static AmountLabel Chips(long amount = 0, float size = 28, Color? color = null) => Amount(Treasures.Chip, amount, size, color);

    public static AmountLabel Gems(long amount = 0, float size = 28, Color? color = null) => Amount(Treasures.Gem, amount, size, color);

    public static PriceTag PriceButton(ProductItem? price = null, Plate? plate = null, float size = 30) =>
        new(plate ?? Plates.Green, size) { Price = price };

    public static ProductItemComponent ProductIcon(ProductItem item, float size)
    {
        var cell = new ProductItemComponent(size);
        cell.SetData(item);
        return cell;
    }

    /// <summary>As wide as its products; in a wider place they stand in the middle.</summary>
    public static ProductStrip ProductRow(IEnumerable<ProductItem>? products = null, float size = 120)
    {
        var row = Row().Gaps(0.2f * size).Centered();
        var strip = row.Object.Add(new ProductStrip(size));
        strip.Show(products ?? []);
        return strip;
    }

    /// <summary>A short word on a coloured plate: "NEW", "7 DAYS". Red unless told otherwise.</summary>
    public static RowLayout Tag(Words text, Color? color = null) => Tag(Title(text, 20).Over(SharpShadow), color ?? Palette.Alert);

    /// <summary>A light on the corner of something in a list that the player hasn't seen yet. Where all is new, words would shout.</summary>
    public static Image NewMark() => Panel(Plates.Badge).Sized(26, 26).Named("New");

    /// <summary>A tag for <c>button.With(…)</c> that says "NEW" until the player has met the feature.</summary>
    public static NewFeatureTag NewTag(NewFeatureTag.NEW_FEATURES feature)
    {
        var tag = Tag(T("FEATURE.NEW")).AtCenter();
        return Group(tag).AtRight(8, 0, 0, 0).Object.Add(new NewFeatureTag(tag, feature));
    }

    /// <summary>A player's level, wherever it stands beside a name or a photo.</summary>
    public static RowLayout LevelTag(out Label level, float size = 20) =>
        Tag(level = Title("", size, Palette.DarkText), Palette.Gold).Centered().AtLeast(width: 2.1f * size);

    /// <summary>For a tag whose text changes.</summary>
    public static RowLayout Tag(Label text, Color color)
    {
        var tag = Row(text).Gaps(0, new Padding(12, 4, 12, 4));
        var plate = tag.Object.Add<Image>();
        (plate.Sprite, plate.Tint, plate.TakesHits) = (tagPlate, color, false);
        return tag;
    }

    /// <summary>A tag for the edge of a small button: it is no higher than its text, so that it leaves the icon free.</summary>
    public static RowLayout FlatTag(Label text, Color color) => Tag(text, color).Gaps(0, new Padding(12, 0, 12, 0));
}
