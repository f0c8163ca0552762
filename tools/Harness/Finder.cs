namespace Tarvo.Harness;

/// <summary>
/// Finds things as a player does. A name is that of an object, a text on screen or the key of one; "Row/Delete" is the
/// thing called "Delete" in the one called "Row". Only what the pointer would meet counts.
/// </summary>
public static class Finder
{
    /// <summary>Where to try an object, as shares of its size: the middle first, then the edges, for cards in a fan.</summary>
    static readonly Vector2[] spots =
    [
        new(0.5f), new(0.12f, 0.85f), new(0.12f, 0.5f), new(0.88f, 0.5f), new(0.5f, 0.88f), new(0.5f, 0.12f),
    ];

    public static Vector2? Reach(string path)
    {
        var root = GameEngine.Current.Root;
        var named = Named(root, path).ToList();
        if (named.Count == 0) named = [.. path.Split('/').Aggregate<string, IEnumerable<SceneObject>>([root], Below)];
        // What can be pressed comes before a heading of the same words, and what is in sight before what needs scrolling.
        named = [.. named.OrderBy(thing => HandlerOf(thing)?.Get<Control>() == null)];
        return named.Select(SpotOn).FirstOrDefault(spot => spot != null) ?? named.Select(Reach).FirstOrDefault(spot => spot != null);
    }

    /// <summary>Scrolls to the object where that is what keeps the pointer from it.</summary>
    public static Vector2? Reach(SceneObject thing)
    {
        if (SpotOn(thing) is { } spot) return spot;
        if (thing.InParents<ScrollView>() is not { } scroll || SpotOn(scroll.Object) == null) return null;
        scroll.Reveal(thing.Rect);
        return SpotOn(thing);
    }

    /// <summary>Whether it is active and not faded out; it may be covered.</summary>
    public static bool IsVisible(this Component component) =>
        component is { Enabled: true, Object.ActiveInHierarchy: true } and not Graphic { Tint.A: 0 }
        && component.Object.AndParents().All(at => at.Get<OpacityGroup>() is not { Enabled: true, Alpha: 0 } && at.Rect.Scale.X != 0);

    public static IEnumerable<SceneObject> AndParents(this SceneObject thing)
    {
        for (var at = thing; at != null; at = at.Parent) yield return at;
    }

    /// <summary>The active objects from here down, in the order in which they are drawn.</summary>
    public static List<SceneObject> AndChildren(this SceneObject top)
    {
        List<SceneObject> all = [];
        Add(top);
        return all;

        void Add(SceneObject thing)
        {
            if (!thing.ActiveInHierarchy) return;
            all.Add(thing);
            foreach (var child in thing.Children) Add(child);
        }
    }

    public static SceneObject? TopAt(GameEngine engine, Vector2 place)
    {
        List<SceneObject> hits = [];
        engine.Stage.FindHits(place, hits);
        return hits.FirstOrDefault();
    }

    /// <summary>A place in the window where the pointer meets the object.</summary>
    public static Vector2? SpotOn(SceneObject thing)
    {
        if (!thing.ActiveInHierarchy) return null;
        var (rect, window, handler) = (thing.Rect, thing.Engine.Screen.Size, HandlerOf(thing));
        foreach (var spot in spots)
        {
            var place = rect.ToWorld(rect.Min + spot * rect.Size);
            if (place != Vector2.Clamp(place, Vector2.Zero, window) || TopAt(thing.Engine, place) is not { } top) continue;
            if (top.IsIn(thing) || (handler != null && HandlerOf(top) == handler && !IsClipped(thing, place))) return place;
        }
        return null;
    }

    public static bool IsClipped(SceneObject thing, Vector2 place) =>
        thing.AndParents().Skip(1).Any(at => at.Get<Clip>() is { Enabled: true } && !at.Rect.Contains(place));

    static SceneObject? HandlerOf(SceneObject thing) =>
        thing.AndParents()
            .FirstOrDefault(at => at.Get<IPointerClick>() != null || at.Get<IPointerDown>() != null || at.Get<IDrag>() != null);

    static IEnumerable<SceneObject> Below(IEnumerable<SceneObject> tops, string name) => tops.SelectMany(top => Named(top, name));

    static IEnumerable<SceneObject> Named(SceneObject top, string name)
    {
        var text = Localization.IsKeyExist(name) ? Localization.GetText(name) : name;
        return top.AndChildren().Where(thing => thing.Name == name || (thing.Get<Label>() is { } label && label.Text == text));
    }
}
