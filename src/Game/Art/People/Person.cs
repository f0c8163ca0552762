/*
 * Paints a person in layers on a sheet 100 wide, from back to front. Draw lays down the back hair,
 * lets the Outfit paint itself with this person as its argument, then paints the head over both.
 * DrawBackHair, DrawNeck and DrawHead are public as well, so a layer can be painted by itself. The
 * record holds no drawing state, only the chosen parts and colours.
 */
using static Tarvo.Game.Art.Paths;

namespace Tarvo.Game.Art.People;

enum Beard { None, Stubble, Moustache, Goatee, Full, Long }

enum Glasses { None, Round, Square, Sun, Patch }

enum Mouth { Grin, Smile, Smirk, Laugh }

/// <summary>Somebody from the chest up, put together from parts. The head is in the middle of a sheet of 100, the eyes at 47.</summary>
sealed partial record Person(Hair Hair, Color HairColor, Color Skin, Outfit Outfit, Color Cloth)
{
    static readonly Color pupil = Color.Hex("#24141A"), throat = Color.Hex("#6A1C2A"), lipstick = Color.Hex("#DC3C58");

    public Beard Beard { get; init; }
    public Glasses Glasses { get; init; }
    public Mouth Mouth { get; init; }
    public Color Iris { get; init; } = Color.Hex("#6A3A1E");
    public bool HasEarrings { get; init; }
    public bool IsOld { get; init; }
    public Action<Pen>? Hat { get; init; }

    /// <summary>
    /// Follows from the hair alone, so another hairstyle may also change the face, the neck and the
    /// blush.
    /// </summary>
    bool IsWoman => Hair.IsWomans;

    string Face => IsWoman
        ? "M30 42C30 14 70 14 70 42C70 58 61 70 50 70C39 70 30 58 30 42Z"
        : "M29.5 42C29.5 14 70.5 14 70.5 42C70.5 50 70 57 66.5 62.5C63 68 57 71.5 50 71.5C43 71.5 37 68 33.5 62.5C30 57 29.5 50 29.5 42Z";

    public void Draw(Pen pen)
    {
        DrawBackHair(pen);
        Outfit.Draw(pen, this);
        DrawHead(pen);
    }

    public void DrawBackHair(Pen pen) => pen.Fill(Hair.Back, HairColor.Darker(0.12f), HairColor.Darker(0.36f));

    /// <param name="neckline">The bare skin below the neck.</param>
    public void DrawNeck(Pen pen, string neckline)
    {
        var neck = (IsWoman ? Box(43.5f, 60, 13, 17) : Box(41.5f, 60, 17, 17)) + neckline;
        pen.Fill(neck, SkinIn(0.05f));
        // The shade under the chin, clipped to the neck. At 0.24 SkinIn keeps about 89% of the red
        // but only 76% of the blue.
        using (pen.Inside(neck)) pen.Fill(Oval(50, 62, 14, 13), SkinIn(0.24f));
    }

    public void DrawHead(Pen pen)
    {
        // Ears come before the face, whose edge at about x 30 then covers their inner half.
        if (!Hair.CoversEars) pen.Both(() => DrawEar(pen));
        pen.Radial(Face, 47, 45, 30, Skin.Lighter(0.14f), Skin, SkinIn(0.1f));
        using (pen.Inside(Face))
        {
            // The shadow of the fringe: the same shape 2 lower, clipped to the face. The hair
            // painted later hides all but the strip below it.
            using (pen.At(0, 2)) pen.Fill(Hair.Front, SkinIn(0.17f));
            pen.Both(() => pen.Glow(36.5f, 56, 6.5f, Color.Hex("#FF5A5A").WithAlpha(IsWoman ? 0.42f : 0.2f)));
        }
        DrawBeard(pen);
        DrawEyes(pen);
        DrawMouth(pen);
        DrawMoustache(pen);
        DrawNose(pen);
        // Comes after the eyes and beard so that the fringe falls over them; glasses, earrings and
        // hat then lie on top of the hair.
        pen.Fill(Hair.Front, HairColor.Lighter(0.1f), HairColor, HairColor.Darker(0.12f));
        pen.Line(Hair.Strands, HairColor.Lighter(0.45f).WithAlpha(0.45f), 1.1f);
        DrawGlasses(pen);
        if (HasEarrings) pen.Both(() => pen.Line(Disc(29, 57.5f, 2.7f), Hues.Gold, 1.4f));
        Hat?.Invoke(pen);
    }

    /// <summary>Skin stays warm in the shade.</summary>
    Color SkinIn(float shade) => Color.Lerp(Skin, Skin * new Color(0.55f, 0.12f, 0.02f), shade);

    void DrawEar(Pen pen)
    {
        pen.Fill(Oval(29, 49.5f, 4, 5.2f), SkinIn(0.07f));
        pen.Line("M29 47.4Q26.6 48.4 28.6 52", SkinIn(0.26f), 1);
    }
}
