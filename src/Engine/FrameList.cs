namespace Tarvo.Engine;

/// <summary>Things that each frame visits in the order in which they came. They may come and go while it does.</summary>
abstract class FrameList<T> where T : class
{
    T[] items = new T[64];
    int count;

    /// <summary>All that were there after the last visit, and those that came since.</summary>
    protected ReadOnlySpan<T> Items => items.AsSpan(0, count);

    /// <summary>Adds one that must not be here yet. During a visit it waits for the next.</summary>
    protected void Append(T item)
    {
        if (count == items.Length) Array.Resize(ref items, count * 2);
        items[count++] = item;
    }

    /// <summary>Does the work of one. What gives false leaves the list.</summary>
    protected abstract bool Visit(T item);

    protected void VisitAll()
    {
        int kept = 0, end = count;
        for (var i = 0; i < end; i++)
        {
            var item = items[i];
            if (Visit(item)) items[kept++] = item;
        }
        if (kept == end) return;
        Array.Copy(items, end, items, kept, count - end);
        var left = count - (end - kept);
        Array.Clear(items, left, count - left);
        count = left;
    }
}
