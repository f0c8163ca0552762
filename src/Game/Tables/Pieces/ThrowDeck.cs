using Tarvo.Game.Tables.Okey;
using Tarvo.Game.Tables.Pieces.Sorters;
using Tarvo.Game.Tables.Placements;

namespace Tarvo.Game.Tables.Pieces;

/// <summary>A pile of discarded tiles. It remembers all their ids, and has views only of the newest two.</summary>
public sealed class ThrowDeck : Deck
{
    public const int VisibleCount = 2;

    /// <param name="Placement">Follows the pile's rectangle.</param>
    /// <param name="States">That rectangle's position in each <see cref="STATE"/>.</param>
    public sealed record Args(GamePlacement Placement, DiscardedTilesPopover Popover, IReadOnlyList<Vector2> States)
    {
        public enum STATE { Default, MyTurn }
    }

    readonly List<int> cardIds = [];
    readonly Args? args;

    /// <param name="playerId">The seat that throws here.</param>
    /// <param name="args">None for a pile that has no list and never moves.</param>
    public ThrowDeck(SceneObject defaultParent, ICardSorter sorter, int playerId, Args? args) : base(defaultParent, sorter)
    {
        (PlayerId, this.args) = (playerId, args);
        HideDiscardedTilesPopover();
    }

    public int PlayerId { get; }

    /// <summary>The oldest first.</summary>
    public IReadOnlyList<int> CardIds => cardIds;

    public override void Add(CardActor card, bool isSort)
    {
        var isNew = !Contains(card);
        base.Add(card, isSort);
        if (!isNew) return;
        Add([card.Id]);
        if (Count <= VisibleCount) return;
        var oldest = Items[0];
        base.Remove(oldest);
        oldest.Release();
    }

    /// <summary>Adds tiles that lie too deep to be seen.</summary>
    public void Add(IEnumerable<int> ids)
    {
        cardIds.AddRange(ids);
        RefreshPopover();
    }

    public override bool Remove(CardActor card)
    {
        if (!base.Remove(card)) return false;
        cardIds.Remove(card.Id);
        RefreshPopover();
        return true;
    }

    public override void Clear()
    {
        base.Clear();
        cardIds.Clear();
        RefreshPopover();
    }

    /// <summary>Takes the newest tile off the pile.</summary>
    public CardActor? GetCard() => Items is [.., var top] && Remove(top) ? top : null;

    /// <summary>Whether the newest tile may be taken.</summary>
    public void SetActive(bool isActive) => Items.LastOrDefault()?.CanPlay = isActive;

    public void ShowDiscardTiles() => args?.Popover.Show();

    public void HideDiscardedTilesPopover() => args?.Popover.Hide();

    /// <summary>Moves the pile with its tiles.</summary>
    public void SetState(Args.STATE state, double animTime)
    {
        if (args is not { Placement: var placement }) throw new InvalidOperationException("This pile has only one place");
        var to = args.States[(int)state];
        if (args.States.All(place => place == to)) return;
        var arrival = placement.Position + to - placement.Pivot.Position;
        Tween.KillAll(placement.Pivot);
        // A tile that was thrown meanwhile aimed at where the pile was then.
        placement.Pivot.MoveTo(to, animTime).OnComplete(() => Sort(isImmediately: false));
        foreach (var card in Items) card.MoveCard(new MoveArgs(placement) { ToPosition = arrival, AnimTime = animTime });
    }

    void RefreshPopover() => args?.Popover.DiscardedCards = cardIds;
}
