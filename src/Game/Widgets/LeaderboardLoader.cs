namespace Tarvo.Game.Widgets;

/// <summary>A ranking as the server answers it.</summary>
public interface IInfinityResponse<out TItem>
{
    IReadOnlyList<TItem> InfinityItems { get; }

    bool HighlightAvailable { get; }

    /// <summary>The player's own rank, from 1.</summary>
    int HighlightIndex { get; }
}

/// <summary>A row or a podium place that fills itself from the whole answer.</summary>
public interface IInfinityBaseItem<in TResponse>
{
    void Load(TResponse data, int index, object?[] additionalParams);
}

/// <summary>Fills a podium place by place, then gives the rest of a ranking to a list and scrolls to the player's own rank.</summary>
public sealed class LeaderboardLoader<TRow, TResponse, TItem>(InfinityScrollView<TRow> list, params IInfinityBaseItem<TResponse>[] podium)
    where TRow : Component, IInfinityBaseItem<TResponse>
    where TResponse : class, IInfinityResponse<TItem>
{
    const double PlaceSeconds = 0.5;

    Routine? loading;

    public InfinityScrollView<TRow> InfinityScrollView => list;

    /// <summary>The places of the podium.</summary>
    public int ItemCount => podium.Length;

    public TResponse? InfinityResponse { get; set; }

    public bool PlaySound { get; init; } = true;

    /// <param name="onComplete">Called before the first place appears: the moment to show the ranking's view.</param>
    public void LoadItems(Component host, Action? onComplete = null,
        Func<bool>? scrollMyRankCondition = null, params object?[] additionalParams)
    {
        var response = InfinityResponse ?? throw new InvalidOperationException("There is no ranking to load");
        loading?.Stop();
        loading = host.StartRoutine(Load(response, onComplete, scrollMyRankCondition, additionalParams));
    }

    IEnumerator<Wait> Load(TResponse response, Action? onComplete, Func<bool>? scrollsToMyRank, object?[] parameters)
    {
        var count = response.InfinityItems.Count;
        list.Clear();
        foreach (var place in podium) ((Component)place).Object.SetActive(false);
        onComplete?.Invoke();
        foreach (var (index, place) in podium.Take(count).Index())
        {
            ((Component)place).Object.SetActive(true);
            place.Load(response, index, parameters);
            yield return Wait.Seconds(PlaceSeconds);
        }
        if (count > ItemCount && PlaySound) AudioManager.Play(SOUNDS.LEADERBOARD_PROFILES);
        list.Setup(count - ItemCount, (row, index) => row.Load(response, index + ItemCount, parameters));
        if (scrollsToMyRank?.Invoke() == true && response.HighlightAvailable) list.ScrollTo(response.HighlightIndex - ItemCount - 1);
    }
}
