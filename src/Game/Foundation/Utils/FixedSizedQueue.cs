namespace Tarvo.Game.Foundation.Utils;

/// <summary>A queue that lets go of its oldest elements when it is full.</summary>
public class FixedSizedQueue<T>(int limit) : Queue<T>(limit)
{
    public int Limit { get; set; } = limit;

    public new void Enqueue(T item)
    {
        while (Count >= Limit) Dequeue();
        base.Enqueue(item);
    }
}
