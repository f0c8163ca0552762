namespace Tarvo.Game.Widgets;

/// <summary>A ranking as the server answers it.</summary>
public interface IInfinityResponse<out TItem>
{
    IReadOnlyList<TItem> InfinityItems { get; }

    bool HighlightAvailable { get; }

    /// <summary>The player's own row, from 1.</summary>
    int HighlightIndex { get; }
}

/// <summary>A row or a podium place that fills itself from the whole answer.</summary>
public interface IInfinityBaseItem<in TResponse>
{
    void Load(TResponse data, int index);

    /// <param name="additionalParams">What the screen has given to the loader.</param>
    void Load(TResponse data, int index, object[] additionalParams) => Load(data, index);
}

/// <summary>Fills a podium place by place, then gives the rest of a ranking to a list and scrolls to the player's own rank.</summary>
public sealed class LeaderboardLoader<TRow, TResponse, TItem>(InfinityScrollView<TRow> list, params IInfinityBaseItem<TResponse>[] podium)
    where TRow : Component, IInfinityBaseItem<TResponse>
    where TResponse : class, IInfinityResponse<TItem>
{
    const double PlaceSeconds = 0.5;

    readonly OpacityGroup fader = list.Object.Add<OpacityGroup>();
    Routine? loading;
    object[] additionalParams = [];

    public InfinityScrollView<TRow> InfinityScrollView => list;

    public TResponse? InfinityResponse { get; set; }

    /// <summary>Between the last place and the list.</summary>
    public double SecondsBeforeRows { get; init; } = PlaceSeconds;

    /// <summary>Whether the rows below the podium are heard.</summary>
    public bool PlaySound { get; init; } = true;

    /// <param name="host">The routine ends with it.</param>
    /// <param name="onComplete">Told when the former ranking is gone, and before the first place appears.</param>
    /// <param name="scrollMyRankCondition">Asked at the end whether to scroll to the player's own rank. Without it, it does.</param>
    public void LoadItems(
        Component host, Action? onComplete = null, Func<bool>? scrollMyRankCondition = null, params object[] additionalParams)
    {
        this.additionalParams = additionalParams;
        var response = InfinityResponse ?? throw new InvalidOperationException("There is no ranking to load");
        loading?.Stop();
        loading = host.StartRoutine(Load(response, onComplete, scrollMyRankCondition));
    }

    /// <summary>Puts a newer answer into the places and rows that are there, all at once.</summary>
    public void Refresh()
    {
        var response = InfinityResponse ?? throw new InvalidOperationException("There is no ranking to load");
        loading?.Stop();
        foreach (var (index, place) in podium.Index())
        {
            var isTaken = index < response.InfinityItems.Count;
            ((Component)place).Object.SetActive(isTaken);
            if (isTaken) place.Load(response, index, additionalParams);
        }
        ShowRows(response, restart: false);
    }

    void ShowRows(TResponse response, bool restart) => list.Setup(
        response.InfinityItems.Count - podium.Length, (row, index) => row.Load(response, index + podium.Length, additionalParams), restart);

    IEnumerator<Wait> Load(TResponse response, Action? onComplete, Func<bool>? scrollMyRankCondition)
    {
        var count = response.InfinityItems.Count;
        var last = Math.Min(count, podium.Length) - 1;
        list.Clear();
        foreach (var place in podium) ((Component)place).Object.SetActive(false);
        onComplete?.Invoke();
        foreach (var (index, place) in podium.Take(count).Index())
        {
            ((Component)place).Object.SetActive(true);
            place.Load(response, index, additionalParams);
            AudioManager.Play(SOUNDS.LEADERBOARD_PODIUM);
            yield return Wait.Seconds(index < last ? PlaceSeconds : SecondsBeforeRows);
        }
        if (count > podium.Length && PlaySound) AudioManager.Play(SOUNDS.LEADERBOARD_PROFILES);
        fader.Alpha = 0;
        fader.FadeTo(1, Motion.Screen);
        ShowRows(response, restart: true);
        // A player on the podium has no row in the list, which then stays at its top.
        if (response.HighlightAvailable && scrollMyRankCondition?.Invoke() != false) list.ScrollTo(response.HighlightIndex - podium.Length - 1);
    }
}
