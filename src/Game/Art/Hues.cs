namespace Tarvo.Game.Art;

/// <summary>The colours of drawn things, and how light and shade change them.</summary>
public static class Hues
{
    public static readonly Color
        Gold = Color.Hex("#FFB822"), Yellow = Color.Hex("#FFD52E"), Orange = Color.Hex("#FF8A1E"), Red = Color.Hex("#F03C46"),
        Wine = Color.Hex("#B3203C"), Pink = Color.Hex("#FF8FB8"), Violet = Color.Hex("#A868FA"), Purple = Color.Hex("#7442D0"),
        Navy = Color.Hex("#2A4F8F"), Blue = Color.Hex("#3CA0F5"), Sky = Color.Hex("#9EE4FF"), Teal = Color.Hex("#22B8B8"),
        Green = Color.Hex("#3CC060"), Forest = Color.Hex("#16875A"), Brown = Color.Hex("#B06A32"), Cocoa = Color.Hex("#5A3420"),
        Bronze = Color.Hex("#DF8F4E"), Sand = Color.Hex("#E8B468"), Cream = Color.Hex("#FFF3D6"), Snow = Color.Hex("#F4F6FC"),
        Silver = Color.Hex("#C3CEE2"), Slate = Color.Hex("#586484"), Coal = Color.Hex("#283048");

    static readonly Color night = Color.Hex("#1A0A1E");

    public static Color Lighter(this Color color, float amount = 0.3f) => Color.Lerp(color, Color.White.WithAlpha(color.A), amount);

    /// <summary>Shade deepens a colour instead of greying it: its weaker parts go first. White turns cool, and yellow orange.</summary>
    public static Color Darker(this Color color, float amount = 0.2f)
    {
        var strongest = Math.Max(color.R, Math.Max(color.G, color.B)) + 0.001f;
        float Shaded(float part, float cool) => part * (1 - Math.Min(1, amount * (cool + 1.6f * Math.Min(0.5f, 1 - part / strongest))));
        var warmth = Math.Max(0, color.R - color.B);
        return new(Shaded(color.R, 0.8f - 0.4f * warmth), Shaded(color.G, 0.75f + 0.3f * warmth), Shaded(color.B, 0.5f), color.A);
    }

    /// <summary>The dark line around a thing of this colour.</summary>
    public static Color Rim(this Color color) => Color.Lerp(color.Darker(0.3f), night, 0.62f);
}
