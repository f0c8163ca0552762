namespace Tarvo.Game.Foundation.Utils;

public static class EngineUtils
{
    /// <summary>"Lobby/Header/Coins": the names down to the object, at most so many.</summary>
    /// <param name="detailsFunc">Adds something to the name at each level, counted from the object up.</param>
    public static string GetObjectPathInScene(SceneObject target, int maxDeep, Func<int, string>? detailsFunc = null)
    {
        var names = new List<string>();
        for (var at = target; at != null && names.Count < maxDeep; at = at.Parent)
            names.Insert(0, at.Name + detailsFunc?.Invoke(names.Count));
        return string.Join('/', names);
    }

    /// <summary>So many colours at even steps along a gradient through the given ones.</summary>
    public static Color[] GenerateGradientPoints(IReadOnlyList<Color> points, int step) =>
        [.. Enumerable.Range(0, step).Select(i => GenerateGradientPoint(points, step == 1 ? 0 : i / (step - 1f)))];

    /// <summary>The colour of a gradient at a share of its way.</summary>
    public static Color GenerateGradientPoint(IReadOnlyList<Color> points, float t)
    {
        if (points.Count < 2)
        {
            GameEngine.Current.Log.Error("At least two points are required");
            return Color.White;
        }
        var way = Math.Clamp(t, 0, 1) * (points.Count - 1);
        var from = Math.Min((int)way, points.Count - 2);
        return Color.Lerp(points[from], points[from + 1], way - from);
    }

    /// <summary>Shows so many views of a growing list: makes those that are missing and hides those that are too many.</summary>
    public static void CreateObjects<T>(int itemCount, Func<T> create, List<T> totalObjects,
        List<T> activeObjects, Action<T>? onInstantiate = null)
        where T : Component =>
        CreateObjects(itemCount, create, view => view.Object, totalObjects, activeObjects, onInstantiate);

    /// <inheritdoc cref="CreateObjects{T}(int, Func{T}, List{T}, List{T}, Action{T})"/>
    public static void CreateObjects(int itemCount, Func<SceneObject> create, List<SceneObject> totalObjects,
        List<SceneObject> activeObjects, Action<SceneObject>? onInstantiate = null) =>
        CreateObjects(itemCount, create, view => view, totalObjects, activeObjects, onInstantiate);

    /// <summary>
    /// The screen in units of an interface that was drawn for another size. A narrower screen keeps the width of that, a wider one the
    /// height.
    /// </summary>
    public static Vector2 GetCanvasWidthHeightAfterScale(Vector2 referenceResolution)
    {
        var screen = GameEngine.Current.Screen;
        var wider = (float)screen.PixelWidth / screen.PixelHeight / (referenceResolution.X / referenceResolution.Y);
        return wider <= 1 ? referenceResolution with { Y = referenceResolution.Y / wider }
            : referenceResolution with { X = referenceResolution.X * wider };
    }

    /// <summary>1 for true, or for false when it is reversed.</summary>
    public static int ToInt(bool source, bool reverse = false) => source != reverse ? 1 : 0;

    static void CreateObjects<T>(int itemCount, Func<T> create, Func<T, SceneObject> objectOf, List<T> totalObjects,
        List<T> activeObjects, Action<T>? onInstantiate)
    {
        while (totalObjects.Count < itemCount)
        {
            var made = create();
            onInstantiate?.Invoke(made);
            totalObjects.Add(made);
        }
        activeObjects.Clear();
        activeObjects.AddRange(totalObjects.Take(itemCount));
        for (var i = 0; i < totalObjects.Count; i++) objectOf(totalObjects[i]).SetActive(i < itemCount);
    }
}
