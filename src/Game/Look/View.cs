namespace Tarvo.Game.Look;

/// <summary>
/// A part of the interface. Where much belongs to it, what it is made of stands in a file of its own (Layout).
/// It is built as soon as it has an object, so it can be filled before it is shown. Without a size it takes that of its parts.
/// </summary>
public abstract class View : Component
{
    /// <summary>Makes what it shows, from back to front. Runs once; what it needs comes through the constructor.</summary>
    protected abstract Part[] Build();

    protected override void OnAttach()
    {
        this.Fit(width: !Rect.HasOwnWidth, height: !Rect.HasOwnHeight);
        Object.Adopt(Build());
    }

    /// <summary>Hears a channel until the view is hidden.</summary>
    protected void Listen<TModel>(IListenable<TModel> channel, Action<TModel> handler) => Subscriptions.Listen(this, channel, handler);

    protected void Listen<TModel>(IListenable<TModel> channel, Action handler) => Subscriptions.Listen(this, channel, handler);

    /// <summary>Hears a channel before all who listen already, until the view is hidden.</summary>
    protected void ListenFirst<TModel>(IListenable<TModel> channel, Action<TModel> handler) =>
        Subscriptions.ListenFirst(this, channel, handler);

    /// <summary>Hears a plain event until the view is hidden.</summary>
    protected void Listen<THandler>(Action<THandler> add, Action<THandler> remove, THandler handler) where THandler : Delegate =>
        Subscriptions.Listen(this, add, remove, handler);
}
