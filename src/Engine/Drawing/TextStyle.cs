namespace Tarvo.Engine.Drawing;

public enum FontWeight { Regular, Bold, Black }

/// <summary>How letters look. The size is the height of a line without its spacing, in units.</summary>
public readonly record struct TextStyle(float Size, FontWeight Weight, Color Color, bool IsItalic = false);

/// <summary>A piece of text in one style, or a small picture that stands in the line like a letter.</summary>
public readonly record struct TextRun
{
    /// <summary>What stands in the text for a small picture.</summary>
    const string Placeholder = "\uFFFC";

    public TextRun(string text, TextStyle style)
    {
        Text = text;
        Style = style;
    }

    /// <summary>A picture as high as the letters; the ratio is its width by its height.</summary>
    public TextRun(VectorSprite picture, TextStyle style, float ratio = 1)
    {
        Text = Placeholder;
        Picture = picture;
        Style = style;
        Ratio = ratio;
    }

    /// <summary>For a picture: the characters that it stands for.</summary>
    public string Text { get; init; }
    public TextStyle Style { get; }
    public VectorSprite? Picture { get; }

    /// <summary>The width of the picture by its height.</summary>
    public float Ratio { get; }
}

public enum TextAlign { Left, Center, Right }

/// <summary>The space for a text and how it uses it.</summary>
public sealed record TextFormat
{
    /// <summary>Only the text's own line breaks count.</summary>
    public static readonly TextFormat OneLine = new() { Wraps = false };

    public float Width { get; init; } = float.PositiveInfinity;
    public float Height { get; init; } = float.PositiveInfinity;
    public TextAlign Align { get; init; }

    /// <summary>Whether lines that are too wide go on below. Without it, only the text's own line breaks count.</summary>
    public bool Wraps { get; init; } = true;

    public int MaxLines { get; init; } = int.MaxValue;

    /// <summary>Whether a last word that would stand alone on its line takes the one before it along.</summary>
    public bool AvoidsOrphans { get; init; }

    /// <summary>How small the text may get to fit, as a part of its size.</summary>
    public float SmallestScale { get; init; } = 1;

    /// <summary>Whether text that doesn't fit ends in "…" instead of running over.</summary>
    public bool Shortens { get; init; }

    /// <summary>Height of a line as a multiple of the size of its letters.</summary>
    public float LineHeight { get; init; } = 1.2f;
}
