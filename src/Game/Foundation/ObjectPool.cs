namespace Tarvo.Game.Foundation;

/// <summary>
/// Copies of one template under one parent, to be used again and again. A copy is in use while it is active:
/// who is done with one switches it off.
/// </summary>
public sealed class ObjectPool : IDisposable
{
    readonly List<SceneObject> pooledObjects = [];
    readonly Func<SceneObject> copy;
    readonly int initialPoolSize, maxPoolSize;
    readonly bool willGrow, useFromHead;
    bool alreadyDisposed;

    /// <param name="maxPoolSize">Counts only if the pool may not grow.</param>
    /// <param name="useFromHead">When all copies are in use and there may be no more, the one that serves longest is used again.</param>
    public ObjectPool(string resourcePath, SceneObject poolingTarget, int initialPoolSize,
        int maxPoolSize, bool willGrow, bool useFromHead = false)
        : this(() => poolingTarget.Engine.Templates.Create(resourcePath, poolingTarget)
            ?? throw new ArgumentException($"There is no template {resourcePath}"), initialPoolSize, maxPoolSize, willGrow, useFromHead)
    { }

    /// <param name="copy">Makes one more object under the pool's parent.</param>
    public ObjectPool(Func<SceneObject> copy, int initialPoolSize, int maxPoolSize, bool willGrow, bool useFromHead = false)
    {
        this.copy = copy;
        this.initialPoolSize = initialPoolSize;
        this.maxPoolSize = maxPoolSize;
        this.willGrow = willGrow;
        this.useFromHead = useFromHead;
        for (var i = 0; i < initialPoolSize; i++) Add();
    }

    public IReadOnlyList<SceneObject> PooledObjects => pooledObjects;
    public List<SceneObject> ActiveObjects => pooledObjects.FindAll(pooled => pooled.ActiveSelf);

    /// <summary>An object that nobody uses, switched on; none when the pool is exhausted.</summary>
    public SceneObject? GetObject()
    {
        var free = pooledObjects.Find(pooled => !pooled.ActiveSelf);
        if (free == null && (willGrow || pooledObjects.Count < maxPoolSize)) free = Add();
        if (free == null && useFromHead && pooledObjects.Count > 0)
        {
            free = pooledObjects.Pop();
            free.SetActive(false);
            pooledObjects.Add(free);
        }
        free?.SetActive(true);
        return free;
    }

    public List<SceneObject?> GetObjects(int count) => [.. Enumerable.Range(0, count).Select(_ => GetObject())];

    public void ResetObjects()
    {
        foreach (var pooled in pooledObjects) pooled.SetActive(false);
    }

    /// <summary>Destroys what is not in use beyond the initial size.</summary>
    public void Shrink()
    {
        for (var i = pooledObjects.Count - 1; i >= initialPoolSize; i--)
        {
            if (pooledObjects[i].ActiveSelf) continue;
            pooledObjects[i].Destroy();
            pooledObjects.RemoveAt(i);
        }
    }

    public void RemoveAllObjects()
    {
        for (var i = pooledObjects.Count - 1; i >= 0; i--) pooledObjects[i].Destroy();
        pooledObjects.Clear();
    }

    public void Dispose()
    {
        if (alreadyDisposed) return;
        alreadyDisposed = true;
        RemoveAllObjects();
    }

    SceneObject Add()
    {
        var made = copy();
        made.SetActive(false);
        pooledObjects.Add(made);
        return made;
    }
}
