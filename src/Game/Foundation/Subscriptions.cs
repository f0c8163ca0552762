namespace Tarvo.Game.Foundation;

/// <summary>
/// Subscriptions of a component that end when it is next disabled or destroyed. Make them each time it is shown;
/// the same method on the same channel counts once.
/// </summary>
public static class Subscriptions
{
    extension(Component owner)
    {
        public void Listen<T>(IListenable<T> channel, Action<T> handler)
        {
            owner.EndOnDisable((channel, handler), () => channel.RemoveListener(handler));
            channel.AddListener(handler);
        }

        /// <summary>For a handler that only needs to know that it happened.</summary>
        public void Listen<T>(IListenable<T> channel, Action handler)
        {
            Action<T> listener = _ => handler();
            owner.EndOnDisable((channel, handler), () => channel.RemoveListener(listener));
            channel.AddListener(listener);
        }

        /// <summary>Hears before all who listen already.</summary>
        public void ListenFirst<T>(IListenable<T> channel, Action<T> handler)
        {
            owner.EndOnDisable((channel, handler), () => channel.RemoveListener(handler));
            channel.AddListenerToFirst(handler);
        }

        /// <summary>For a plain event: <c>Listen(h => news.OnChange += h, h => news.OnChange -= h, Refresh)</c>.</summary>
        public void Listen<THandler>(Action<THandler> add, Action<THandler> remove, THandler handler) where THandler : Delegate
        {
            remove(handler);
            add(handler);
            owner.EndOnDisable(new object(), () => remove(handler));
        }
    }
}
