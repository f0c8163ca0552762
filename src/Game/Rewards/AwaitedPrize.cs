using Tarvo.Game.Account;
using Tarvo.Game.Rewards.Screens;

namespace Tarvo.Game.Rewards;

/// <summary>
/// A prize that the server pays with its answer. The answer is heard also when the screen that asked has closed by then, so that
/// the player still sees what came.
/// </summary>
sealed class AwaitedPrize
{
    readonly Listening listening = new();
    AccountViewModel? askedFor;
    string? once;
    double askedAt;

    /// <summary>The balances without the prize, and without what reward pop-ups had counted by then.</summary>
    long chips, tarvoMoney;

    /// <summary>
    /// Whether an answer can still come: the server gives none to a request that it refuses. Only for requests with a name in
    /// <see cref="AbstractSFSZoneRequest.Once"/>.
    /// </summary>
    public bool IsDue => listening.IsActive && ConnectionManager.LobbyPayments.IsDue(once);

    /// <summary>
    /// Sends the request. Two can be on their way, so the handler hears every answer that comes in time.
    /// Where other screens send the same request, the handler calls <see cref="End"/>, and leaves their answers to them.
    /// </summary>
    public void Ask<T>(AbstractSFSZoneRequest request, IListenable<T> channel, Action<T> onAnswer)
    {
        (once, askedAt) = (request.Once, GameEngine.Current.Time.Now);
        End();
        listening.To(channel, answer =>
        {
            if (GameEngine.Current.Time.Now - askedAt < ConnectionManager.LongestSilence) onAnswer(answer);
            else End();
        });
        listening.To(ServerChannels.OnConnectionLost, _ =>
        {
            if (!ConnectionManager.Instance.IsWaiting(request)) End();
        });
        listening.To(ServerChannels.OnServerStateChanged, _ => askedAt = GameEngine.Current.Time.Now); // the request goes out again
        listening.To(AccountChannels.OnAnotherPlayer, _ => End());
        request.Send();
        askedFor = GameManager.Account!;
        chips = askedFor.Chip - askedFor.CountedRewards.Chips - Uncounted(PRODUCT_TYPES.CHIP);
        tarvoMoney = askedFor.TarvoMoney - askedFor.CountedRewards.Money - Uncounted(PRODUCT_TYPES.TARVO_MONEY);

        // What the request costs. Where the server tracks requests the account has counted it by now.
        long Uncounted(PRODUCT_TYPES currency) =>
            !ConnectionManager.LobbyPayments.IsTracked && request.Price is { } price && price.ProductType == currency ? price.Value : 0;
    }

    public void End() => listening.Dispose();

    /// <summary>The pop-up. Its counters start at the balances without this prize.</summary>
    public RewardClaimMenu.Args ClaimOf(IReadOnlyList<ProductItem> prize)
    {
        var account = GameManager.Account!;
        var counted = account.CountedRewards;
        if (account != askedFor) // the player has signed in again since
            counted = (counted.Chips + askedFor!.CountedRewards.Chips, counted.Money + askedFor.CountedRewards.Money);
        // The balances mostly get the prize just after the answer. Until then they tell what the player has spent meanwhile.
        return new(prize, Math.Min(chips + counted.Chips, account.Chip), Math.Min(tarvoMoney + counted.Money, account.TarvoMoney));
    }
}
