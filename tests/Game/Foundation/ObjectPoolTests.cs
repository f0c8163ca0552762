using Tarvo.Engine;
using Tarvo.Game.Foundation;

namespace Tarvo.Tests.Game.Foundation;

public class ObjectPoolTests : EngineTest
{
    ObjectPool Pool(int initial = 0, int most = 3, bool willGrow = false, bool useFromHead = false)
    {
        var number = 0;
        return new(() => engine.Create($"{++number}"), initial, most, willGrow, useFromHead);
    }

    static string Names(IEnumerable<SceneObject?> objects) => string.Join(' ', objects.Select(it => it?.Name ?? "none"));

    [Fact]
    public void A_full_pool_gives_nothing_until_one_comes_back()
    {
        var pool = Pool();
        Assert.Equal("1 2 3 none", Names(pool.GetObjects(4)));
        pool.PooledObjects[1].SetActive(false);

        Assert.Equal("2 none", Names(pool.GetObjects(2)));
    }

    [Fact]
    public void A_pool_may_grow_or_use_its_oldest_again()
    {
        Assert.Equal("1 2 3 4", Names(Pool(willGrow: true).GetObjects(4)));

        var pool = Pool(useFromHead: true);
        Assert.Equal("1 2 3 1 2", Names(pool.GetObjects(5)));
        Assert.Equal("3 1 2", Names(pool.PooledObjects));
    }

    [Fact]
    public void Shrinking_spares_the_first_and_the_used()
    {
        var pool = Pool(initial: 2, willGrow: true);
        var all = pool.GetObjects(5);
        foreach (var i in new[] { 0, 2, 4 }) all[i].SetActive(false);
        pool.Shrink();

        Assert.Equal("1 2 4", Names(pool.PooledObjects));
        Assert.Equal("2 4", Names(pool.ActiveObjects));
        pool.Dispose();
        Assert.All(all, it => Assert.True(it.IsDestroyed));
    }
}
