using Tarvo.Game.Account;

namespace Tarvo.Game.Chests;

/// <summary>The next steps of the chain as a row of cards. After a claim the front card leaves and comes back as the last.</summary>
public sealed partial class OpportunityChain : BaseTarvoMonoBehaviour
{
    public const int PoolSize = 5;

    const double Interval = 0.06, MoveSeconds = 0.5;

    static readonly EaseFunction arriving = Ease.OutBackBy(0.75f);

    enum OpportunityChainState { NotActive, Ready }

    static OpportunityChainModel Chain => Account.OpportunityChain;

    protected override void OnEnable()
    {
        Listen(ChestChannels.OnOpportunityChainProgress, OnOpportunityChainProgress);
        Listen(AccountChannels.OnSetAccount, UpdatePanel);
        UpdatePanel();
    }

    protected override void OnDisable() => Tween.KillAll(this);

    void UpdatePanel()
    {
        Tween.KillAll(this);
        var isRunning = GameManager.Account?.OpportunityChain.IsExist == true;
        states.SetState(isRunning ? OpportunityChainState.Ready : OpportunityChainState.NotActive);
        if (!isRunning) return;
        timer.StartCountDown(Chain.RemainingTime);
        cards.ForEach(Recycle);
        separators.ForEach(Recycle);
        SetupChain();
    }

    static void Recycle(OpportunityCard card)
    {
        card.Clear();
        card.Rect.Position = Entrance;
    }

    static void Recycle(Image separator) => (separator.Rect.Position, separator.Rect.Scale) = (Entrance, Vector3.One);

    void SetupChain()
    {
        var setup = new Sequence(this);
        foreach (var (slot, card) in cards.Index())
        {
            card.Load(Chain.GetStepByItemIndex(slot), isHighlighted: slot == 0);
            setup.Insert(2 * slot * Interval, card.Rect.MoveTo(PlaceOf(slot), MoveSeconds).Ease(arriving));
        }
        foreach (var (slot, separator) in separators.Index())
            setup.Insert((2 * slot + 1) * Interval, separator.Rect.MoveTo(PlaceOf(slot + 0.5f), MoveSeconds).Ease(arriving));
        setup.Insert(setup.Length / 3, cards[0].Unlock);
    }

    void OnOpportunityChainProgress(OpportunityChainProgressViewModel progress)
    {
        if (progress.NextChain != null)
        {
            UpdatePanel();
            return;
        }
        if (!Chain.IsExist) return;
        Tween.CompleteAll(this);
        if (!cards[0].IsChestDue) ShiftChain();
    }

    void ShiftChain()
    {
        if (!Object.ActiveInHierarchy) return;
        var (card, separator) = (MoveToBack(cards), MoveToBack(separators));
        card.Complete();
        new Sequence(this)
            .Insert(1, separator.Rect.MoveXTo(PlaceOf(0.5f).X - 50, MoveSeconds).Ease(Ease.InBack))
            .Join(separator.Rect.ScaleTo(0, MoveSeconds).Ease(Ease.InBack))
            .OnComplete(() =>
            {
                Recycle(card);
                Recycle(separator);
                if (GameManager.Account != null) SetupChain();
            });
    }

    static TItem MoveToBack<TItem>(List<TItem> queue)
    {
        queue.Add(queue[0]);
        queue.RemoveAt(0);
        return queue[^1];
    }
}
