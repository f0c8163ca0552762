namespace Tarvo.Game.Widgets.Unused;

public static class AsyncTemplateInstantiate
{
    /// <summary>A routine that makes many things without holding up a frame: after each slice of real time it updates and waits.</summary>
    public static IEnumerator<Wait> CreateItemsRoutine<TItem>(
        IEnumerable<TItem> items, Action<TItem> addItem, TimeSpan slice, Action? updateItems = null, Action? onCreateComplete = null)
    {
        var (start, isUpdated) = (TimeProvider.System.GetTimestamp(), false);
        foreach (var item in items)
        {
            addItem(item);
            isUpdated = TimeProvider.System.GetElapsedTime(start) >= slice;
            if (!isUpdated) continue;
            updateItems?.Invoke();
            yield return Wait.Frame;
            start = TimeProvider.System.GetTimestamp();
        }
        if (!isUpdated) updateItems?.Invoke();
        onCreateComplete?.Invoke();
    }
}
