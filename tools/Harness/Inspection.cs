/*
 * Searches the object tree of the running client for texts and controls that a player couldn't
 * read or press, and for amounts written in another language's manner. Both public methods work
 * inside player.Ask and finish their lists there, because a lazy query would otherwise run after
 * Ask has returned. Single labels and controls go through FaultOf, and pairs through Overlaps. The
 * order of the tree list matters throughout: what comes later counts as lying above what comes
 * earlier.
 */
using System.Text.RegularExpressions;
using Tarvo.Engine.Drawing;

namespace Tarvo.Harness;

/// <summary>What is wrong with a screen and can be found without eyes.</summary>
public static partial class Inspection
{
    /// <summary>
    /// Tolerance is how far an edge may stick out, or two areas may overlap, before it counts.
    /// </summary>
    const float SmallestLetters = 20, Tolerance = 1.5f;

    public static IEnumerable<string> Faults(TestPlayer player) => player.Ask(() =>
    {
        var things = player.Engine.Root.AndChildren();
        // Blank labels show nothing, and Letters needs at least one line, since Max throws on an
        // empty sequence.
        var labels = Visible<Label>(things).Where(label => label.Text.Trim() != "").ToList();
        List<string?> faults =
        [
            .. player.Errors,
            .. player.Warnings.Where(warning => warning.EndsWith(Localization.MissingText, StringComparison.Ordinal))
                .Select(warning => $"{warning}: add it to assets/Localizations"),
            .. labels.Select(FaultOf),
            .. Overlaps(labels, things),
            .. Visible<Control>(things).Where(control => control.IsUsable).Select(FaultOf),
        ];
        // A null stands for a label or control without fault and is dropped here; equal sentences
        // are reported once.
        return faults.OfType<string>().Distinct().ToList();
    });

    /// <summary>Amounts that are written as in another language: "1.250" in English, or "1,250" in Turkish.</summary>
    public static IEnumerable<string> ForeignNumbers(TestPlayer player) => player.Ask(() =>
    {
        // The foreign separator is the one that the current language doesn't use for groups.
        var foreign = Localization.Numbers.NumberGroupSeparator == "," ? AmountWithPoints() : AmountWithCommas();
        return Visible<Label>(player.Engine.Root.AndChildren()).Where(label => foreign.IsMatch(label.Text))
            .Select(label => $"The text {Describe(label)} writes a number as another language does").ToList();
    });

    /// <summary>
    /// Exactly three digits must follow the point: "1.250" and "1.250.000" match, "1.25" and
    /// "1.2500" don't.
    /// </summary>
    [GeneratedRegex(@"\d\.\d{3}(?!\d)")]
    private static partial Regex AmountWithPoints();

    [GeneratedRegex(@"\d,\d{3}(?!\d)")]
    private static partial Regex AmountWithCommas();

    static IEnumerable<T> Visible<T>(List<SceneObject> things) where T : Component =>
        things.Select(thing => thing.Get<T>()).OfType<T>().Where(component => component.IsVisible());

    /// <summary>
    /// The first case that fits names the fault, so a label yields one sentence at most.
    /// </summary>
    static string? FaultOf(Label label)
    {
        if (label.Object.InParents<TextInput>() != null) return null;
        var fault =
            label is { IsCut: true, MayBeCut: false } ? "is cut off" :
            label.Overflows ? $"needs {label.Layout.Size:0} and has {label.Rect.Size:0}" :
            label.ShownSize < SmallestLetters - 0.01f ? $"has letters of {label.ShownSize:0.#}" :
            LeavesWindow(label.Object, Letters(label)) ? "leaves the window" : null;
        return fault == null ? null : $"The text {Describe(label)} {fault}";
    }

    static string? FaultOf(Control control)
    {
        var (thing, corners) = (control.Object, control.Rect.WorldCorners);
        // Such a group lets the pointer through, so its controls needn't be reachable.
        if (thing.AndParents().Any(at => at.Get<OpacityGroup>() is { Enabled: true, BlocksHits: false })) return null;
        if (LeavesWindow(thing, new(corners.Min, corners.Max))) return $"The control {PathOf(thing)} leaves the window";
        // A control whose middle is clipped away, as in a scrolled list, is no fault, nor is one
        // that has some spot to press. Only the rest are asked what covers them.
        if (Finder.IsClipped(thing, corners.Middle) || Finder.SpotOn(thing) != null) return null;
        if (Finder.TopAt(thing.Engine, corners.Middle) is not { } cover) return $"The pointer can't meet the control {PathOf(thing)}";
        return IsAbove(cover, thing) ? null : $"The control {PathOf(thing)} is covered by {PathOf(cover)}";
    }

    /// <summary>Texts below another text, or below a part of a control that they don't belong to, such as its badge.</summary>
    static IEnumerable<string> Overlaps(List<Label> labels, List<SceneObject> things)
    {
        // Looking up places here spares a search through the list for each pair.
        var places = things.Index().ToDictionary(it => it.Item, it => it.Index);
        var texts = labels.ConvertAll(label => (Label: label, Area: Letters(label), Place: places[label.Object]));
        // Pairs each visible graphic with its nearest control. Labels are left out because they
        // are compared as texts, and window-wide controls because they would lie over nearly
        // everything.
        var parts = (
            from graphic in Visible<Graphic>(things)
            where graphic is not (Label or HitArea or Image { TakesHits: false }) // which is light that reaches further than its tile
            let control = graphic.Object.AndParents().FirstOrDefault(at => at.Get<Control>() != null)
            where control != null && !FillsWindow(control)
            select (graphic, control)).ToList();
        foreach (var (lower, area, place) in texts)
        {
            foreach (var upper in texts)
            {
                // Asking for a higher place keeps a label from meeting itself and reports each
                // pair once.
                if (upper.Place > place && Covers(upper.Label, upper.Area))
                    yield return $"The texts {Describe(lower)} and {Describe(upper.Label)} overlap";
            }
            foreach (var (graphic, control) in parts)
            {
                var corners = graphic.Rect.WorldCorners;
                // A text inside the same control is spared, so a button's own parts don't count as
                // covering its caption.
                if (places[graphic.Object] > place && !lower.Object.IsIn(control) && Covers(graphic, new(corners.Min, corners.Max)))
                    yield return $"The text {Describe(lower)} is covered by {PathOf(graphic.Object)} and needs more room";
            }

            bool Covers(Graphic upper, Area its)
            {
                // The larger minimum and the smaller maximum bound the shared area. Spans 0 to 100
                // and 90 to 150 share 10; 0 to 100 and 120 to 150 give -20, which means they are
                // apart.
                var shared = new Area(Vector2.Max(area.Min, its.Min), Vector2.Min(area.Max, its.Max));
                return shared.Size.X > Tolerance && shared.Size.Y > Tolerance
                    && AreBothSeen(lower.Object, upper.Object, (shared.Min + shared.Max) / 2, things);
            }
        }
    }

    /// <summary>
    /// Needs lower to stand before upper in the list, or the range throws; Overlaps checks that
    /// first. With places 10 and 14 it looks at 11 to 13: a visible graphic there that contains the
    /// point already hides the lower text, so no overlap is seen.
    /// </summary>
    static bool AreBothSeen(SceneObject lower, SceneObject upper, Vector2 place, List<SceneObject> things) =>
        SheetOf(lower) == SheetOf(upper) && !Finder.IsClipped(lower, place) && !Finder.IsClipped(upper, place)
        && !things[(things.IndexOf(lower) + 1)..things.IndexOf(upper)].Exists(between =>
            between.Get<Graphic>() is { } graphic and not (Label or HitArea) && graphic.IsVisible() && graphic.Contains(place));

    /// <summary>Whether it covers on purpose: it is on another sheet, or in or on a shade over the whole window.</summary>
    static bool IsAbove(SceneObject cover, SceneObject thing)
    {
        if (SheetOf(cover) != SheetOf(thing)) return true;
        List<SceneObject> hits = [];
        thing.Engine.Stage.FindHits(thing.Rect.WorldCorners.Middle, hits);
        // Only hits listed before the first one that belongs to the control, or holds it, can be a
        // shade over it.
        return hits.TakeWhile(hit => !hit.IsIn(thing) && !thing.IsIn(hit)).Any(FillsWindow);
    }

    /// <summary>
    /// Only the width is measured: in a window 1280 wide, 1278.5 is enough.
    /// </summary>
    static bool FillsWindow(SceneObject thing) =>
        thing.Rect.WorldCorners is var corners && corners.Max.X - corners.Min.X >= thing.Engine.Screen.Size.X - Tolerance;

    /// <summary>The screen or raised canvas that something belongs to.</summary>
    static SceneObject? SheetOf(SceneObject thing) =>
        thing.AndParents().FirstOrDefault(at => at.Get<BaseOfMenu>() != null || at.Get<Canvas>() is { Enabled: true });

    /// <summary>
    /// What a Clip further up holds may reach outside, as it is cut there. Otherwise, in a window
    /// 1280 wide, a right edge at 1281 passes and one at 1282 doesn't.
    /// </summary>
    static bool LeavesWindow(SceneObject thing, Area area) =>
        thing.Parent?.InParents<Clip>() == null
        && (Math.Min(area.Min.X, area.Min.Y) < -Tolerance
            || (area.Max - thing.Engine.Screen.Size) is { X: > Tolerance } or { Y: > Tolerance });

    /// <summary>Where the letters stand in the window, without the air above and below them.</summary>
    static Area Letters(Label label)
    {
        var (rect, layout) = (label.Rect, label.Layout);
        var size = new Vector2(layout.Lines.Max(line => line.Width), layout.Size.Y);
        // The share of the free space that lies left of and below the text; Y grows upwards. A
        // centred text 120 wide in a rect of 200 starts at 0.5 * 80 = 40.
        var share = new Vector2(
            label.Align switch { TextAlign.Left => 0, TextAlign.Center => 0.5f, _ => 1 },
            label.VerticalAlign switch { VerticalAlign.Top => 1, VerticalAlign.Middle => 0.5f, _ => 0 });
        // A quarter of the letter size is taken off at the top and at the bottom: 10 each for size
        // 40.
        var (corner, air) = (rect.Min + share * (rect.Size - size), new Vector2(0, 0.25f * label.Size));
        var (from, to) = (rect.ToWorld(corner + air), rect.ToWorld(corner + size - air));
        // A turned or mirrored label can swap the corners, so they are sorted again.
        return new(Vector2.Min(from, to), Vector2.Max(from, to));
    }

    static string Describe(Label label) => $"\"{label.Text[..Math.Min(label.Text.Length, 50)]}\" ({PathOf(label.Object.Parent!)})";

    /// <summary>
    /// Names the thing and up to three parents, outermost first.
    /// </summary>
    static string PathOf(SceneObject thing) => string.Join('/', thing.AndParents().Take(4).Reverse().Select(at => at.Name));
}
