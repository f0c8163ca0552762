namespace Tarvo.Engine;

/// <summary>Factories of ready-made objects, by path.</summary>
public sealed class Templates
{
    readonly GameEngine engine;
    readonly Dictionary<string, Func<GameEngine, SceneObject>> factories = [];

    internal Templates(GameEngine engine) => this.engine = engine;

    /// <summary>Names a factory. A later one of the same path takes its place.</summary>
    public void Register(string path, Func<GameEngine, SceneObject> factory) => factories[path] = factory;

    /// <summary>
    /// Makes the object under a parent, or gives nothing if the path is unknown. Its components wake when the whole of it stands.
    /// </summary>
    public SceneObject? Create(string path, SceneObject? parent = null)
    {
        if (!factories.TryGetValue(path, out var factory)) return null;
        var made = engine.BuildAsleep(() => factory(engine));
        made.SetParent(parent ?? engine.UsualParent);
        return made;
    }
}
