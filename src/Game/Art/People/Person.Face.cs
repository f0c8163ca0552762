/*
 * Paints the features of the face, one method for each, from the person's own settings. Paired
 * features are drawn for the left half and mirrored at x = 50 by Pen.Both, while highlights that
 * must fall the same way on both sides are drawn outside it. Later paint covers earlier paint, so
 * callers must draw the beard before the mouth and the eyes before the glasses. Clips and tilts
 * are held by using and end with their block.
 */
using static Tarvo.Game.Art.Paths;

namespace Tarvo.Game.Art.People;

partial record Person
{
    /// <summary>
    /// Serves as both the white of the eye and the clip for the iris, so the two always agree.
    /// </summary>
    const string Eye = "M36.8 47.8C37.4 42.6 44.8 42.4 45.6 48.2C43.6 51.2 38.6 51.2 36.8 47.8Z";

    /// <summary>
    /// With Scarf the hair colour is that of the cloth, and a violet scarf would give violet brows,
    /// so a fixed brown is used instead.
    /// </summary>
    Color BrowColor => Hair == Hair.Scarf ? Hues.Cocoa.Darker(0.4f) : HairColor.Darker(0.28f);

    void DrawEyes(Pen pen)
    {
        pen.Both(() =>
        {
            pen.Fill(Eye, Color.White);
            using (pen.Inside(Eye))
            {
                pen.Fill(Disc(41.6f, 47, 3.05f), Iris.Darker(0.5f), Iris.Lighter(0.12f));
                pen.Fill(Disc(41.6f, 47, 1.65f), pupil);
            }
            // Drawn after the clip has ended, so the lid line keeps its full width.
            pen.Line("M36.8 47.6C37.4 42.8 44.6 42.4 45.6 47.8", pupil, IsWoman ? 1.25f : 0.85f);
            if (IsWoman) pen.Fill("M38.4 44.6L34.4 44.6Q35.2 46.8 37.2 47.6Z", pupil);
            pen.Fill(IsWoman ? "M35.4 41.4Q40 36.8 45.8 39.8Q46.2 41 45.2 41Q40.4 39 35.4 41.4Z"
                : "M34.8 41.6Q39 36.2 45.8 38.8Q47 40.6 45.6 41.4Q40 39.6 34.8 41.6Z", BrowColor);
            if (IsOld) pen.Line("M35 49L33 50M37.6 52.2Q41 53.6 44 52.2M43 56.5Q40.4 58.4 40.2 61.4", SkinIn(0.17f), 0.7f);
        });
        // The pupils lie at x = 41.6 and 58.4, and both glints sit 1.1 to the right of them.
        // Mirroring would turn one glint the other way.
        pen.Fill(Disc(42.7f, 45.8f, 0.95f) + Disc(59.5f, 45.8f, 0.95f), Color.White);
    }

    void DrawNose(Pen pen)
    {
        if (IsWoman)
        {
            pen.Line("M47.8 54.8Q50 56.6 52.2 54.8", SkinIn(0.3f), 1.1f);
            return;
        }
        // The first colour is transparent, so the bridge fades into the face and only the tip is
        // shaded.
        pen.Fill("M48.4 48Q48 52 46.2 54.4Q46 57.2 50 57.4Q54 57.2 53.8 54.4Q52 52 51.6 48Z", Skin.WithAlpha(0), SkinIn(0.08f),
            SkinIn(0.26f));
        pen.Shine(Oval(49.6f, 53.6f, 1.6f, 1.1f), 0.28f);
    }

    void DrawMouth(Pen pen)
    {
        if (Mouth is Mouth.Smile or Mouth.Smirk)
        {
            // A smirk is the smile turned by -7 around (46, 61). The turn lasts until the return
            // below.
            using var tilt = pen.Turned(Mouth == Mouth.Smirk ? -7 : 0, 46, 61);
            if (IsWoman) pen.Fill("M43.4 60Q47.6 58.6 50 59.8Q52.4 58.6 56.6 60Q54.6 64.8 50 64.8Q45.4 64.8 43.4 60Z", lipstick);
            else if (Beard is Beard.Full or Beard.Long) pen.Fill("M43.4 60.4H56.6Q55 65.4 50 65.4Q45 65.4 43.4 60.4Z", SkinIn(0.12f));
            pen.Line("M43.2 60Q50 64.6 56.8 60", throat, IsWoman ? 0.8f : 1.25f);
            return;
        }
        // Laugh gets the deeper opening, down to y = 67; whatever is left after Smile and Smirk
        // gets the one that ends at 65.2.
        var opening = Mouth == Mouth.Laugh
            ? "M42.6 59.2Q50 60.6 57.4 59.2Q56.4 67 50 67Q43.6 67 42.6 59.2Z"
            : "M42.8 59.6Q50 61 57.2 59.6Q55.4 65.2 50 65.2Q44.6 65.2 42.8 59.6Z";
        // The outline comes before the filling, which hides its inner half, so a width of 1.8
        // shows as lips 0.9 thick.
        pen.Line(opening, IsWoman ? lipstick : SkinIn(0.25f), IsWoman ? 1.8f : 1);
        pen.Fill(opening, throat);
        using var inside = pen.Inside(opening);
        pen.Fill(Oval(50, 59.4f, 9, Mouth == Mouth.Laugh ? 3 : 3.7f), Color.White);
        // The top of the tongue is at y = 64.4, so it shows for 2.6 units in a laugh and for only
        // 0.8 in the smaller opening.
        pen.Fill(Oval(50, 67.2f, 4.4f, 2.8f), Color.Hex("#F0707C"));
    }

    void DrawBeard(Pen pen)
    {
        // The inner edge shared by three beards. It starts with a line and closes the path, so it
        // must follow an outline that ends on the right side of the face.
        const string cheeks = "L70.6 44H68.6C68 53 64 57 58 56.6Q50 54 42 56.6C36 57 32 53 31.4 44H29.4Z";
        // Moustache and None have no case and paint nothing here; DrawMoustache deals with the
        // former.
        switch (Beard)
        {
            case Beard.Stubble:
                // At 0.24 opacity the skin shows through the stubble.
                pen.Fill("M29.5 46C29.5 62 38 71.6 50 71.6C62 71.6 70.5 62 70.5 46" + cheeks, HairColor.WithAlpha(0.24f));
                break;
            case Beard.Goatee: pen.Lit("M43.6 66Q50 68.4 56.4 66Q56.6 74 50 75Q43.4 74 43.6 66Z", HairColor); break;
            case Beard.Full: pen.Fill("M29 48C28 66 38 76 50 76C62 76 72 66 71 48" + cheeks, HairColor, HairColor.Darker(0.2f)); break;
            case Beard.Long:
                pen.Fill("M29 48C25 68 38 76 43 83Q47 82 50 88Q53 82 57 83C62 76 75 68 71 48" + cheeks, HairColor, HairColor.Darker(0.2f));
                pen.Both(() => pen.Line("M36 63Q37 71 42 75M46 70Q45 75 48 80", HairColor.Darker(0.35f), 0.8f));
                break;
        }
    }

    void DrawMoustache(Pen pen)
    {
        // The remaining kinds, Goatee, Full, Long and Moustache, all get a moustache, the one for
        // Goatee being thinner.
        if (Beard is Beard.None or Beard.Stubble) return;
        var shape = Beard == Beard.Goatee
            ? "M50.2 57C46 55.8 42.6 57.4 41 61.4Q45.6 59.2 50.2 59.6Z"
            : "M50.2 56.4C45 53.8 42.6 59 37 57.6C38.4 62.8 46.4 62 50.2 59.4Z";
        pen.Both(() => pen.Fill(shape, HairColor.Lighter(0.08f), HairColor.Darker(0.25f)));
    }

    void DrawGlasses(Pen pen)
    {
        if (Glasses == Glasses.None) return;
        // The patch covers the right eye only, so it returns before the mirrored drawing.
        if (Glasses == Glasses.Patch)
        {
            pen.Line("M31 35L70 50", Hues.Coal, 1.5f);
            pen.Lit("M52.6 42.6H65Q66 53 59 53Q52 53 52.6 42.6Z", Hues.Coal);
            return;
        }
        var (lens, frame) = Glasses switch
        {
            Glasses.Round => (Disc(40.8f, 47.2f, 6.8f), Color.Hex("#8A5A1E")),
            Glasses.Square => (Box(33.4f, 42, 14.2f, 10.8f, 3.2f), Hues.Coal),
            _ => ("M32.6 42.4H48C48.4 50 45 54 40 54C35 54 32.2 50 32.6 42.4Z", pupil),
        };
        pen.Both(() =>
        {
            // Dark lenses are filled and hide the eyes; the others get just a faint shine.
            if (Glasses == Glasses.Sun) pen.Fill(lens, pupil, Hues.Slate);
            else pen.Shine(lens, 0.16f);
            // Lens, half the bridge and the side arm form one stroke. The bridge starts at x =
            // 47.6, where the round (40.8 + 6.8) and square (33.4 + 14.2) lenses end, and meets
            // its mirror image at 50.
            pen.Line(lens + "M47.6 45.6Q49 44.6 50 44.6M33.4 45L29.6 44", frame, 1.35f);
        });
        // Drawn outside Both so that the glints slant the same way on both lenses.
        if (Glasses == Glasses.Sun) pen.Line("M36 48L39.6 44.6M55.4 48L59 44.6", Color.White.WithAlpha(0.5f), 1.2f);
    }
}
