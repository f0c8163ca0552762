using System.Numerics;
using System.Runtime.InteropServices;
using Tarvo.Engine.Drawing;

namespace Tarvo.Engine.UI;

public enum VerticalAlign { Top, Middle, Bottom }

/// <summary>
/// A text. <see cref="Text"/> is drawn as it stands, so it suits what players wrote;
/// <see cref="Markup"/> may hold colours, sizes, small pictures and links.
/// </summary>
public sealed partial class Label : Graphic, IContent
{
    /// <summary>Small and capital letters together have their middle above that of the line, by this part of their size.</summary>
    public const float Rise = 0.065f;

    readonly List<Markup.Link> links = [];
    string text = "", markup = "";
    TextLayout? layout;
    float heldWidth;
    (Vector2 Room, Color Color) laidOutFor;
    Vector2? naturalSize;
    (float Width, Vector2 Size)? wrapped, narrowed;

    public Label() => TakesHits = false;

    /// <summary>The visible text. Setting it shows every character as it stands.</summary>
    public string Text
    {
        get => markup.Length == 0 ? text : Layout.Text;
        set
        {
            if (markup.Length == 0 && text == value) return;
            heldWidth = IsSteady && DiffersOnlyInNumbers(text, value) ? Math.Max(heldWidth, NaturalSize.X) : 0;
            (text, markup) = (value, "");
            Changed();
        }
    }

    /// <summary>The text with its tags, see <see cref="UI.Markup"/>; empty when it has none.</summary>
    public string Markup
    {
        get => markup;
        set
        {
            if (markup == value && text.Length == 0) return;
            (text, markup) = ("", value);
            Changed();
        }
    }

    /// <summary>Height of the letters in units.</summary>
    public float Size { get; set => Restyle(ref field, value); } = 26;
    public FontWeight Weight { get; set => Restyle(ref field, value); } = FontWeight.Bold;
    public TextAlign Align { get; set => Restyle(ref field, value); }
    public VerticalAlign VerticalAlign { get; set => Restyle(ref field, value); } = VerticalAlign.Middle;

    /// <summary>Whether lines that are too wide go on below.</summary>
    public bool Wraps { get; set => Restyle(ref field, value); }

    /// <summary>How small the letters may get to fit, in units.</summary>
    public float SmallestSize { get; set => Restyle(ref field, value); } = float.PositiveInfinity;

    /// <summary>Whether text that doesn't fit ends in "…".</summary>
    public bool Shortens { get; set => Restyle(ref field, value); }

    /// <summary>What the label says in place of a text that would end in "…": half a number is a wrong one.</summary>
    public Func<string>? InShort { get; set; }

    /// <summary>Whether ending in "…" is meant, as for players' names, and no sign of a box that is too small.</summary>
    public bool MayBeCut { get; set; }

    /// <summary>Whether it keeps its room, and its line stays where it is, when a number in it loses digits: for what counts.</summary>
    public bool IsSteady { get; set; }

    /// <summary>Whether the end of the text is left out.</summary>
    public bool IsCut => Layout.IsShortened;

    /// <summary>Whether the letters reach beyond the rectangle. The air above and below a line may.</summary>
    public bool Overflows => Layout.Size.X > Rect.Width + 1 || Layout.Size.Y - (LineHeight - 1) * ShownSize > Rect.Height + 1;

    /// <summary>The height of the letters as they are drawn, after shrinking to fit.</summary>
    public float ShownSize => Size * (PlainScale ?? Layout.Scale);

    /// <summary>What needs more lines gets smaller or is cut off.</summary>
    public int MaxLines { get; set => Restyle(ref field, value); } = int.MaxValue;

    /// <summary>Whether a last word that would stand alone on its line takes the one before it along.</summary>
    public bool AvoidsOrphans { get; set => Restyle(ref field, value); }

    /// <summary>Height of a line as a multiple of <see cref="Size"/>.</summary>
    public float LineHeight { get; set => Restyle(ref field, value); } = 1.2f;

    public Shadow? Shadow { get; set => Change(ref field, value); }

    // Rounded up, so that the same text surely fits when it gets this width.
    public float PreferredWidth => MathF.Ceiling(Math.Max(NaturalSize.X, heldWidth));

    public float PreferredHeight(float width) =>
        Wraps && width < NaturalSize.X ? SizeWithin(width, ref wrapped).Y : NaturalSize.Y;

    /// <summary>The width of the longest line where the text has to go on below.</summary>
    internal float WidthWithin(float most) => Wraps ? MathF.Ceiling(SizeWithin(most, ref narrowed).X) : most;

    /// <summary>The text as it is laid out in the rectangle.</summary>
    public TextLayout Layout
    {
        get
        {
            // Only a text that adapts to its rectangle has to be made anew when that changes.
            var room = new Vector2(Adapts ? Rect.Width : float.PositiveInfinity, AdaptsToHeight ? Rect.Height : float.PositiveInfinity);
            var color = markup.Length > 0 ? Tint with { A = 1 } : Color.White;
            if (layout != null && laidOutFor == (room, color)) return layout;
            layout?.Dispose();
            laidOutFor = (room, color);
            return layout = Make(room);
        }
    }

    /// <summary>The link at a point of the screen, by the name that the markup gives it.</summary>
    public string? LinkAt(Vector2 world)
    {
        var local = Rect.ToLocal(world);
        var letter = Layout.LetterAt(new Vector2(local.X - Rect.Min.X, Rect.Max.Y - local.Y) - Corner());
        foreach (var link in links)
            if (letter >= link.Start && letter < link.End) return link.Id;
        return null;
    }

    protected override void Draw(Painter painter)
    {
        if (text.Length == 0 && markup.Length == 0) return;
        var opacity = painter.Opacity;
        painter.Opacity *= Tint.A;
        if (PlainScale is { } scale) DrawPlain(painter, scale);
        else DrawLayout(painter);
        painter.Opacity = opacity;
    }

    void DrawLayout(Painter painter)
    {
        var (shown, corner) = (Layout, Corner());
        if (Shadow is { } shadow) painter.TextShadow(shown, corner, shadow);
        painter.Text(shown, corner, markup.Length > 0 ? null : Tint with { A = 1 });
    }

    protected override void OnDestroy()
    {
        line.Dispose();
        layout?.Dispose();
        layout = null;
    }

    /// <summary>Where the laid-out text stands in the rectangle, from its upper left corner.</summary>
    internal Vector2 Corner()
    {
        var corner = CornerOf(Layout.Size, Layout.Scale);
        // A text that was laid out for a certain width is aligned in it already.
        return float.IsFinite(laidOutFor.Room.X) ? corner with { X = 0 } : corner;
    }

    Vector2 CornerOf(Vector2 size, float scale)
    {
        var free = Rect.Size - size;
        return new(
            Align switch { TextAlign.Left => 0, TextAlign.Center => Math.Min(free.X, Rect.Width - heldWidth * scale) / 2, _ => free.X },
            VerticalAlign switch { VerticalAlign.Top => 0, VerticalAlign.Middle => free.Y / 2 - Rise * Size * scale, _ => free.Y });
    }

    static bool DiffersOnlyInNumbers(ReadOnlySpan<char> one, ReadOnlySpan<char> other)
    {
        const string numbers = "0123456789.,+−";
        while (true)
        {
            one = one.TrimStart(numbers);
            other = other.TrimStart(numbers);
            if (one.IsEmpty || other.IsEmpty) return one.IsEmpty && other.IsEmpty;
            if (one[0] != other[0]) return false;
            one = one[1..];
            other = other[1..];
        }
    }

    float SmallestScale => Math.Min(1, SmallestSize / Size);
    bool Adapts => Wraps || AdaptsToHeight;
    bool AdaptsToHeight => Shortens || SmallestScale < 1;

    /// <summary>The size without any limits.</summary>
    Vector2 NaturalSize => naturalSize ??=
        IsPlain ? new(line.Width, Size * LineHeight) : Adapts ? Measure(new(float.PositiveInfinity)) : Layout.Size;

    Vector2 SizeWithin(float width, ref (float Width, Vector2 Size)? known)
    {
        if (known?.Width != width) known = (width, Measure(new(width, float.PositiveInfinity)));
        return known.Value.Size;
    }

    Vector2 Measure(Vector2 room)
    {
        using var measured = Make(room);
        return measured.Size;
    }

    TextLayout Make(Vector2 room)
    {
        var style = new TextStyle(Size, Weight, markup.Length > 0 ? Tint with { A = 1 } : Color.White);
        var format = new TextFormat
        {
            Width = room.X,
            Height = room.Y,
            Align = Align,
            Wraps = Wraps && float.IsFinite(room.X),
            MaxLines = MaxLines,
            AvoidsOrphans = AvoidsOrphans,
            SmallestScale = SmallestScale,
            Shortens = Shortens && float.IsFinite(room.X),
            LineHeight = LineHeight,
        };
        links.Clear();
        var pictures = Engine.Stage.SmallPictures;
        var runs = markup.Length == 0 ? [new TextRun(text, style)] : UI.Markup.Read(markup, style, pictures, links);
        var made = new TextLayout(CollectionsMarshal.AsSpan(CharacterPictures.Insert(runs, pictures)), format);
        if (!made.IsShortened || InShort == null) return made;
        made.Dispose();
        return new TextLayout(InShort(), style, format);
    }

    void Restyle<T>(ref T field, T value)
    {
        if (Change(ref field, value)) Changed();
    }

    void Changed()
    {
        layout?.Dispose();
        layout = null;
        naturalSize = null;
        wrapped = narrowed = null;
        isPlain = null;
        ContentChanged();
        Redraw();
    }
}

/// <summary>Tells which link of the label beside it was clicked.</summary>
public sealed class HyperlinkHandler : Component, IPointerClick
{
    /// <summary>With the name that the markup gives the link.</summary>
    public event Action<string>? Clicked;

    public void OnPointerClick(PointerEvent e)
    {
        if (Object.Get<Label>()?.LinkAt(e.Position) is { } link) Clicked?.Invoke(link);
    }

    protected override void OnEnable()
    {
        if (Object.Get<Label>() is { } label) label.TakesHits = true;
    }
}
