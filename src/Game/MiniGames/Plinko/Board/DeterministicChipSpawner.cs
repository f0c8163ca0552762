namespace Tarvo.Game.MiniGames.Plinko.Board;

/// <summary>Drops chips, and tells when each has landed and when none is left. Its middle is that of the top row of pegs.</summary>
public sealed class DeterministicChipSpawner : BaseMiniGameWithState
{
    const int ChipsAtFirst = 3;

    ObjectPool chipPool = null!;

    /// <summary>With the id of the chip.</summary>
    public event Action<string>? OnChipCompletedEvent;

    /// <summary>What the chips fall past.</summary>
    public List<IChipSensor> Sensors { get; } = [];

    public bool HasActiveChips => chipPool.PooledObjects.Any(chip => chip.ActiveSelf);

    /// <summary>One chip for each path, in any order.</summary>
    public List<DeterministicPlinkoChip> Spawn(IEnumerable<Path> paths)
    {
        List<DeterministicPlinkoChip> chips =
            [.. EnumerableUtils.Shuffle(paths).Select(path => chipPool.GetObject()!.Get<DeterministicPlinkoChip>()!.Setup(path))];
        if (!HasActiveChips) CompleteGame();
        return chips;
    }

    /// <summary>Takes all chips away, and reports none of them.</summary>
    public void Clear() => chipPool.ResetObjects();

    internal void OnChipCompleted(string id)
    {
        OnChipCompletedEvent?.Invoke(id);
        if (!HasActiveChips) CompleteGame();
    }

    protected override Part[] Build()
    {
        chipPool = new(NewChip, ChipsAtFirst, 0, willGrow: true);
        return [];
    }

    SceneObject NewChip()
    {
        var chip = new DeterministicPlinkoChip(this).AtCenter(0, 0, DeterministicPlinkoChip.Width, DeterministicPlinkoChip.Width).Object;
        chip.SetParent(Object);
        return chip;
    }
}
